import type { HttpParams } from '@angular/common/http';
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { FileSaver } from '@core/device/file-saver';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';

type Query = HttpParams | Record<string, string | number | boolean | readonly (string | number | boolean)[]>;

/** Files that a server makes: fetched first, so that nothing reaches the user that is not whole. */
@Injectable({ providedIn: 'root' })
export class FileDownloadService {
  private readonly http = inject(HttpClient);
  private readonly fileSaver = inject(FileSaver);

  /** Gives the content of the file at exactly this address. */
  fetch(url: string, params?: Query): Observable<Blob> {
    return this.http.get(url, { params, responseType: 'blob' });
  }

  /** Fetches a file and gives it to the user. */
  save(url: string, name: string, params?: Query): Observable<void> {
    return this.fetch(url, params).pipe(map(blob => this.fileSaver.save({ blob, name })));
  }
}
