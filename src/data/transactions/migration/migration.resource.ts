import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import { UploadService } from '@data/shared/upload.service';
import type { Observable } from 'rxjs';
import { createUploadForm } from '../imports/upload-form';
import type { MigrationUploadAnswer, StoreMigrationAnswer, StoreMigrationBody } from '../transactions.wire';

@Injectable({ providedIn: 'root' })
export class MigrationResource {
  private readonly http = inject(HttpClient);
  private readonly uploads = inject(UploadService);
  private readonly competitorUrl = `${inject(environment).backendUrlV2}/v1/transactions/import/competitor`;

  uploadCsvFile(competitorId: number, file: File): Observable<MigrationUploadAnswer> {
    return this.uploads.post<MigrationUploadAnswer>(
      `${this.competitorUrl}/upload/${competitorId}`,
      createUploadForm([file]),
    );
  }

  store(body: StoreMigrationBody): Observable<StoreMigrationAnswer> {
    return this.http.post<StoreMigrationAnswer>(`${this.competitorUrl}/store`, body);
  }
}
