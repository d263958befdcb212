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
import { TranslateService } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { defer, filter, fromEvent, map, merge, of, switchMap, take, throwError } from 'rxjs';

/** Sends what must outlive the page in the one way that can, and reads the files of uploads first. */
@Injectable()
class ClientBackend implements HttpBackend {
  private readonly usual = inject(HttpXhrBackend);
  private readonly translate = inject(TranslateService);

  handle(request: HttpRequest<unknown>): Observable<HttpEvent<unknown>> {
    if (isUpload(request)) {
      const answer$ = () =>
        import('./upload').then(
          ({ upload }) => upload(request, this.usual, this.translate),
          // After a release that code may be gone: then the files go as they are.
          () => this.usual.handle(request),
        );
      return defer(answer$).pipe(switchMap(events$ => events$));
    }
    if (!request.keepalive) return this.usual.handle(request);
    // Safari keeps a page that was left, but not the answers that were on their way to it.
    const cut$ = fromEvent<PageTransitionEvent>(window, 'pageshow').pipe(
      filter(({ persisted }) => persisted),
      map(() => new HttpErrorResponse({ url: request.urlWithParams })),
    );
    return merge(
      defer(() => sendToEnd(request)),
      cut$,
    ).pipe(
      take(1),
      switchMap(answer => (answer instanceof HttpErrorResponse ? throwError(() => answer) : of(answer))),
    );
  }
}

/** Stands behind all that provide the HTTP client. */
export const provideClientBackend = (): Provider => ({ provide: HttpBackend, useClass: ClientBackend });

/** Takes and gives JSON, as all changes do. */
async function sendToEnd(request: HttpRequest<unknown>): Promise<HttpResponse<unknown> | HttpErrorResponse> {
  const { method, urlWithParams: url } = request;
  const type = request.detectContentTypeHeader();
  const headers = new Headers(type ? { 'Content-Type': type } : {});
  request.headers.keys().forEach(name => headers.set(name, request.headers.get(name) ?? ''));
  const body = request.serializeBody() as string | null;
  try {
    const answer = await fetch(url, { method, headers, body, keepalive: true });
    const { ok, status, statusText } = answer;
    const init = { headers: new HttpHeaders(answer.headers), status, statusText, url };
    const text = await answer.text();
    try {
      const data: unknown = text ? JSON.parse(text) : null;
      return ok ? new HttpResponse({ ...init, body: data }) : new HttpErrorResponse({ ...init, error: data });
    } catch {
      // A page, whatever its status says.
      return new HttpErrorResponse({ ...init, error: text });
    }
  } catch (error) {
    return new HttpErrorResponse({ error, status: 0, url });
  }
}

const isUpload = (request: HttpRequest<unknown>): request is HttpRequest<FormData> =>
  request.body instanceof FormData;
