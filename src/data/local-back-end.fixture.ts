import { provideHttpClient, withFetch, withInterceptors } from '@angular/common/http';
import type { Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideDevice } from '@core/device/provide-device';
import { answerLimitInterceptor } from '@core/http/answer-limit.interceptor';
import { userAuthInterceptor } from '@data/user/session/session.interceptors';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import { provideTranslateService } from '@ngx-translate/core';

export interface LocalBackEnd {
  app: { request(url: string, init: RequestInit): Promise<Response> };
  signIn(): Promise<string>;
}

/** The local back end inside of the test, with its demo data and without a port. */
export async function createLocalBackEnd(): Promise<LocalBackEnd> {
  // A project of its own, for Node: the compiler must not draw it into the client's.
  const path = '/backend/http/test-client.ts';
  const { TestClient } = (await import(/* @vite-ignore */ path)) as { TestClient: new () => LocalBackEnd };
  return new TestClient();
}

/** Lets the services of this test talk to the back end, as the demo user. Undo it with `vi.unstubAllGlobals`. */
export async function connectTo(backEnd: LocalBackEnd, providers: Provider[] = []): Promise<void> {
  vi.stubGlobal('fetch', (url: string, { signal: _, ...init }: RequestInit) =>
    backEnd.app.request(url, init),
  );
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(withFetch(), withInterceptors([answerLimitInterceptor, userAuthInterceptor])),
      provideRouter([]),
      provideTranslateService(),
      provideDevice(),
      ...providers,
    ],
  });
  TestBed.inject(UserAuthenticationStateService).loginSuccessfulEvent$.next({
    accessToken: await backEnd.signIn(),
    tokenType: 'Bearer',
    expiresAt: new Date(Date.now() + 3_600_000).toISOString(),
  });
}
