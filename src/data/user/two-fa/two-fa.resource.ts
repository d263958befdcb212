import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import { answersSignIn } from '@core/http/answer-limit.interceptor';
import type {
  TwoFaAuthAnswer,
  TwoFaAuthBody,
  TwoFaDisableBody,
  TwoFaEnableBody,
  TwoFaInitAnswer,
} from '@data/user/user.wire';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class TwoFaResource {
  private readonly http = inject(HttpClient);
  private readonly url = `${inject(environment).backendUrlV2}/v1/users/2fa`;

  initializeTwoFa(): Observable<TwoFaInitAnswer> {
    return this.http.post<TwoFaInitAnswer>(`${this.url}/init`, null);
  }

  enableTwoFa(body: TwoFaEnableBody): Observable<unknown> {
    return this.http.post(this.url, body);
  }

  disableTwoFa(body: TwoFaDisableBody): Observable<unknown> {
    return this.http.delete(this.url, { body });
  }

  authenticateTwoFa(body: TwoFaAuthBody): Observable<TwoFaAuthAnswer['data']> {
    return this.http
      .post<TwoFaAuthAnswer>(`${this.url}/auth`, body, { context: answersSignIn() })
      .pipe(map(({ data }) => data));
  }
}
