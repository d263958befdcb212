import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { SessionEndService } from '@core/session/session-end.service';
import { injectEffects } from '@core/state/effects';
import type { Observable } from 'rxjs';
import { BehaviorSubject, defer, distinctUntilChanged, finalize, map } from 'rxjs';

/** Sends the user's files, and knows whether some are still on their way: most go on when their page is left. */
@Injectable({ providedIn: 'root' })
export class UploadService {
  private readonly http = inject(HttpClient);
  private readonly uploads$ = new BehaviorSubject<readonly object[]>([]);

  readonly isRunning$ = this.uploads$.pipe(
    map(({ length }) => length > 0),
    distinctUntilChanged(),
  );

  constructor() {
    injectEffects().register(inject(SessionEndService).sessionEnd$, () => this.uploads$.next([]));
  }

  post<Answer>(url: string, form: FormData): Observable<Answer> {
    return defer(() => {
      const upload = {};
      this.uploads$.next([...this.uploads$.value, upload]);
      return this.http
        .post<Answer>(url, form)
        .pipe(finalize(() => this.uploads$.next(this.uploads$.value.filter(other => other !== upload))));
    });
  }
}
