import type { HttpEvent, HttpRequest } from '@angular/common/http';
import { FetchBackend, HttpBackend, HttpXhrBackend } from '@angular/common/http';
import type { Provider } from '@angular/core';
import { Injectable, inject } from '@angular/core';
import type { Observable } from 'rxjs';

/** Sends what must outlive the page by the one way that can, and all else by the one that old phones are quick with. */
@Injectable()
class ClientBackend implements HttpBackend {
  private readonly lasting = inject(FetchBackend);
  private readonly usual = inject(HttpXhrBackend);

  handle(request: HttpRequest<unknown>): Observable<HttpEvent<unknown>> {
    return (request.keepalive ? this.lasting : this.usual).handle(request);
  }
}

/** Stands behind `provideHttpClient()`. */
export const provideClientBackend = (): Provider[] => [
  FetchBackend,
  { provide: HttpBackend, useClass: ClientBackend },
];
