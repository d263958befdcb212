import { Injectable, inject } from '@angular/core';
import { logFailure } from '@data/shared/log-failure';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import { DunmarettoHistoryResource } from './dunmaretto-history.resource';

@Injectable({ providedIn: 'root' })
export class DunmarettoHistoryDataService {
  private readonly resource = inject(DunmarettoHistoryResource);

  /** Gives the addresses of the files. */
  getHistory(): Observable<string[]> {
    return this.resource.getHistory().pipe(
      map(({ urls }) => urls),
      logFailure(),
    );
  }

  downloadFile(url: string): Observable<Blob> {
    return this.resource.triggerFileDownload(url).pipe(logFailure());
  }
}
