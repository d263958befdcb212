import type { HttpParams } from '@angular/common/http';
import { HttpClient, HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { FileSaver } from '@core/device/file-saver';
import type { Observable } from 'rxjs';
import { catchError, from, map, switchMap, throwError } from 'rxjs';

type Query = HttpParams | Record<string, string | number | boolean | readonly (string | number | boolean)[]>;

/** Files that a server makes: fetched first, so that nothing reaches the user that is not whole. */
@Injectable({ providedIn: 'root' })
export class FileDownloadService {
  private readonly http = inject(HttpClient);
  private readonly fileSaver = inject(FileSaver);

  /** Gives the content of the file at exactly this address. */
  fetch(url: string, params?: Query): Observable<Blob> {
    return this.http.get(url, { params, responseType: 'blob' }).pipe(catchError(throwReadable), map(toFile));
  }

  /** Fetches a file and gives it to the user; tells whether they took it. */
  save(url: string, name: string, params?: Query): Observable<boolean> {
    return this.fetch(url, params).pipe(switchMap(blob => this.fileSaver.save({ blob, name })));
  }
}

/** A proxy answers with a page of its own, and calls that a success. */
function toFile(answer: Blob | null): Blob {
  if (!answer?.size || answer.type.startsWith('text/html')) throw new Error('The answer holds no file');
  return answer;
}

/** Whoever asks for a file gets the server's reasons as a file too. */
function throwReadable(failure: unknown): Observable<never> {
  if (!(failure instanceof HttpErrorResponse && failure.error instanceof Blob)) {
    return throwError(() => failure);
  }
  const { headers, status, url } = failure;
  const readable = (text: string) =>
    new HttpErrorResponse({ error: parse(text), headers, status, url: url ?? undefined });
  return from(failure.error.text()).pipe(switchMap(text => throwError(() => readable(text))));
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return text;
  }
}
