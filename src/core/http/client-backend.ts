import type { HttpEvent, HttpRequest } from '@angular/common/http';
import {
  HttpBackend,
  HttpErrorResponse,
  HttpHeaders,
  HttpResponse,
  HttpXhrBackend,
} from '@angular/common/http';
import type { Provider } from '@angular/core';
import { Injectable, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { defer, mergeMap, of, throwError } from 'rxjs';

/** Sends what must outlive the page in the one way that can. */
@Injectable()
class ClientBackend implements HttpBackend {
  private readonly usual = inject(HttpXhrBackend);

  handle(request: HttpRequest<unknown>): Observable<HttpEvent<unknown>> {
    if (!request.keepalive) return this.usual.handle(request);
    return defer(() => sendToEnd(request)).pipe(
      mergeMap(answer => (answer instanceof HttpErrorResponse ? throwError(() => answer) : of(answer))),
    );
  }
}

/** Stands behind all that provide the HTTP client. */
export const provideClientBackend = (): Provider => ({ provide: HttpBackend, useClass: ClientBackend });

/** Takes and gives JSON, as all changes do. */
async function sendToEnd(request: HttpRequest<unknown>): Promise<HttpResponse<unknown> | HttpErrorResponse> {
  const { method, urlWithParams: url } = request;
  const headers = new Headers({ 'Content-Type': request.detectContentTypeHeader() ?? 'application/json' });
  request.headers.keys().forEach(name => headers.set(name, request.headers.get(name) ?? ''));
  const body = request.serializeBody() as string | null;
  try {
    const answer = await fetch(url, { method, headers, body, keepalive: true });
    const { ok, status, statusText } = answer;
    const init = { headers: new HttpHeaders(answer.headers), status, statusText, url };
    const data = parse(await answer.text());
    return ok ? new HttpResponse({ ...init, body: data }) : new HttpErrorResponse({ ...init, error: data });
  } catch (error) {
    return new HttpErrorResponse({ error, status: 0, url });
  }
}

function parse(text: string): unknown {
  try {
    return text ? JSON.parse(text) : null;
  } catch {
    // Nobody reads what isn't JSON but to tell a failure.
    return text;
  }
}
