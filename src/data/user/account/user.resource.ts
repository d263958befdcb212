import { HttpClient, HttpContext } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import { answersSignIn } from '@core/http/answer-limit.interceptor';
import { OTHER_AUTHORIZATION } from '@data/user/session/authorization';
import type {
  ChangeEmailBody,
  ChangePasswordBody,
  DeleteUserBody,
  LoginAnswer,
  LoginBody,
  MagicLoginAnswer,
  PatchUserBody,
  RegisterBody,
  RequestPasswordResetBody,
  ResetPasswordByTokenBody,
  Session,
  User,
  UserAnswer,
} from '@data/user/user.wire';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class UserResource {
  private readonly http = inject(HttpClient);
  private readonly baseUrl = inject(environment).backendUrlV2;
  private readonly url = `${this.baseUrl}/v1/users`;

  login(body: LoginBody): Observable<LoginAnswer['data']> {
    return this.http
      .post<LoginAnswer>(`${this.url}/login`, body, { context: answersSignIn() })
      .pipe(map(({ data }) => data));
  }

  // These speak for the signed-in user, or for another session.

  logout(authorization: string | null = null): Observable<unknown> {
    return this.http.delete(`${this.url}/logout`, { context: speakFor(authorization) });
  }

  getUser(authorization: string | null = null): Observable<User> {
    return this.http
      .get<UserAnswer>(this.url, { context: speakFor(authorization) })
      .pipe(map(({ data }) => data));
  }

  patchUser(body: PatchUserBody, authorization: string | null = null): Observable<User> {
    return this.http
      .patch<UserAnswer>(this.url, body, { context: speakFor(authorization) })
      .pipe(map(({ data }) => data));
  }

  register(body: RegisterBody): Observable<unknown> {
    return this.http.post(`${this.url}/register`, body);
  }

  deleteUser(hasAccepted: boolean): Observable<true> {
    const body: DeleteUserBody = { hasAccepted };
    return this.http.put(`${this.url}/delete`, body).pipe(map(() => true as const));
  }

  resetUser(): Observable<unknown> {
    return this.http.delete(`${this.url}/reset`);
  }

  resetPassword(email: string): Observable<unknown> {
    const body: RequestPasswordResetBody = { email };
    return this.http.post(`${this.url}/resetPassword`, body);
  }

  resetPasswordByToken(password: string, resetToken: string): Observable<unknown> {
    const body: ResetPasswordByTokenBody = { resetToken, password };
    return this.http.patch(`${this.url}/resetPassword`, body);
  }

  changePassword(newPassword: string): Observable<unknown> {
    const body: ChangePasswordBody = { newPassword };
    return this.http.patch(`${this.url}/changePassword`, body);
  }

  changeEmail(email: string): Observable<unknown> {
    const body: ChangeEmailBody = { email };
    return this.http.patch(`${this.url}/changeEmail`, body);
  }

  getMagicLogin(code: string): Observable<Session> {
    return this.http
      .get<MagicLoginAnswer>(`${this.baseUrl}/v1/magicLink/${encodeURIComponent(code)}`)
      .pipe(map(({ data }) => data));
  }
}

const speakFor = (authorization: string | null): HttpContext =>
  new HttpContext().set(OTHER_AUTHORIZATION, authorization);
