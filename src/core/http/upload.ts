import type { HttpEvent, HttpRequest, HttpXhrBackend } from '@angular/common/http';
import { HttpErrorResponse } from '@angular/common/http';
import { UNREADABLE_FILE } from '@core/errors/unreadable-file';
import type { TranslateService } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { throwError } from 'rxjs';

/**
 * Reads the files of a form before it is sent. Browsers refuse one that was changed after it was chosen: they would cut
 * the upload off, and that looks like a lost connection.
 */
export async function upload(
  request: HttpRequest<FormData>,
  backend: HttpXhrBackend,
  translate: TranslateService,
): Promise<Observable<HttpEvent<unknown>>> {
  const body = new FormData();
  for (const [key, value] of request.body ?? []) {
    if (typeof value === 'string') {
      body.append(key, value);
      continue;
    }
    const { name, type } = value;
    try {
      body.append(key, new File([await value.arrayBuffer()], name, { type }));
    } catch (error) {
      console.error(error);
      const text = String(translate.instant('client.fileChanged', { name }));
      return throwError(() => new HttpErrorResponse({ status: UNREADABLE_FILE, error: { error: text } }));
    }
  }
  return backend.handle(request.clone({ body }));
}
