import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import { FileDownloadService } from '@data/shared/file-download.service';
import type { DunmarettoHistoryAnswer } from '@data/user/user.wire';
import type { Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class DunmarettoHistoryResource {
  private readonly http = inject(HttpClient);
  private readonly fileDownloadService = inject(FileDownloadService);
  private readonly url = `${inject(environment).backendUrlV2}/v1/users/dunmarettoHistory`;

  getHistory(): Observable<DunmarettoHistoryAnswer> {
    return this.http.get<DunmarettoHistoryAnswer>(this.url);
  }

  triggerFileDownload(url: string): Observable<Blob> {
    return this.fileDownloadService.fetch(url);
  }
}
