import { Injectable, inject } from '@angular/core';
import { getApiError } from '@core/errors/api-error';
import { ErrorService } from '@core/errors/error.service';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { SuccessSnackbarService } from '@core/snackbar/success-snackbar.service';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import type { FailedChange } from '@data/shared/outcomes';
import { rxState } from '@rx-angular/state';
import type { Observable } from 'rxjs';
import { Subject, takeUntil } from 'rxjs';
import type {
  AuthenticateTwoFaRequest,
  DisableTwoFaRequest,
  EnableTwoFaRequest,
  TwoFaInit,
  TwoFaSignIn,
} from './two-fa';
import { TwoFaDataService } from './two-fa-data.service';

interface TwoFaState {
  loading: boolean;
  /** Names the sign-in that waits for a code. */
  loginToken: string | null;
  /** The user's text of what went wrong in the second step of the sign-in. */
  error: string | null;
}

interface Failure {
  /** The user's text. */
  error: string;
}

/** The sign-in has waited too long for its code: it has to start again with the password. */
export const loginTokenExpiredErrorKey = 'twoFaTimedOut';

/** The second factor: the second step of the sign-in, and switching it on and off. */
@Injectable({ providedIn: 'root' })
export class TwoFaStateService {
  private readonly data = inject(TwoFaDataService);
  private readonly userAuthService = inject(UserAuthenticationStateService);
  private readonly errorService = inject(ErrorService);
  private readonly successSnackbarService = inject(SuccessSnackbarService);
  private readonly effects = injectEffects();
  private readonly requests = injectRequests();
  // A sign-in is nobody's yet: it goes on when it ends the session of somebody else.
  private readonly signInRequests = injectRequests({ userBound: false });
  private readonly state = rxState<TwoFaState>(({ set }) =>
    set({ loading: false, loginToken: null, error: null }),
  );

  readonly startTwoFaEvent$ = this.userAuthService.startTwoFaEvent$;
  readonly initializeTwoFaEvent$ = new Subject<void>();
  readonly initializeTwoFaSuccessEvent$ = new Subject<{ init: TwoFaInit }>();
  readonly initializeTwoFaErrorEvent$ = new Subject<Failure>();
  readonly enableTwoFaEvent$ = new Subject<{ dto: EnableTwoFaRequest }>();
  readonly enableTwoFaSuccessEvent$ = new Subject<{ dto: EnableTwoFaRequest }>();
  readonly enableTwoFaErrorEvent$ = new Subject<FailedChange<{ dto: EnableTwoFaRequest }, string>>();
  readonly disableTwoFaEvent$ = new Subject<{ dto: DisableTwoFaRequest }>();
  readonly disableTwoFaSuccessEvent$ = new Subject<{ dto: DisableTwoFaRequest }>();
  readonly disableTwoFaErrorEvent$ = new Subject<FailedChange<{ dto: DisableTwoFaRequest }, string>>();
  readonly authenticateTwoFaEvent$ = new Subject<{ dto: AuthenticateTwoFaRequest }>();
  readonly authenticateTwoFaSuccessEvent$ = new Subject<TwoFaSignIn>();
  readonly authenticateTwoFaErrorEvent$ = new Subject<Failure & { errorKey?: string }>();
  /** Back to the password, with the reason when it was not the user's wish. */
  readonly cancelTwoFaEvent$ = new Subject<Partial<Failure>>();
  /** The page that signs people in has gone, and with it what went wrong there. */
  readonly stopLoadingEvent$ = new Subject<void>();

  readonly loading$ = this.state.select('loading');
  readonly loginToken$ = this.state.select('loginToken');
  readonly error$ = this.state.select('error');

  constructor() {
    this.effects.register(this.startTwoFaEvent$, ({ loginToken }) =>
      this.state.set({ loginToken, error: null }),
    );
    this.effects.register(this.cancelTwoFaEvent$, ({ error = null }) =>
      this.state.set({ loading: false, error }),
    );
    this.effects.register(this.stopLoadingEvent$, () => this.state.set({ loading: false, error: null }));
    this.requests.onSessionEnd(() => this.state.set({ loading: false, error: null }));
    this.serveSignIn();
    this.serveEnrolment();
  }

  private serveSignIn(): void {
    this.signInRequests.newest(this.authenticateTwoFaEvent$, {
      start: () => this.state.set({ loading: true }),
      request: ({ dto }) => this.data.authenticateTwoFa(dto).pipe(takeUntil(this.cancelTwoFaEvent$)),
      success: signIn => {
        this.authenticateTwoFaSuccessEvent$.next(signIn);
        this.userAuthService.loginSuccessfulEvent$.next(signIn);
        // Busy until the sign-in page closes, also when this has just ended the session of somebody else.
        this.state.set({ loading: true });
        if (signIn.twoFaForceDisabled) {
          this.successSnackbarService.show('twoFaForceDisabled', 'disable2fa.success');
        }
      },
      failure: failure => {
        const { errorKey } = getApiError(failure);
        const error = this.toText(failure);
        this.authenticateTwoFaErrorEvent$.next({ error, errorKey });
        this.state.set({ loading: false, error });
        if (errorKey === loginTokenExpiredErrorKey) {
          this.cancelTwoFaEvent$.next({ error });
        }
      },
    });
  }

  private serveEnrolment(): void {
    this.requests.newest(this.initializeTwoFaEvent$, {
      start: () => this.state.set({ loading: true }),
      request: () => this.data.initializeTwoFa(),
      success: init => {
        this.initializeTwoFaSuccessEvent$.next({ init });
        this.state.set({ loading: false });
      },
      failure: failure => {
        this.initializeTwoFaErrorEvent$.next({ error: this.toText(failure) });
        this.state.set({ loading: false });
      },
    });
    this.serveSwitch(
      this.enableTwoFaEvent$,
      ({ dto }) => this.data.enableTwoFa(dto),
      this.enableTwoFaSuccessEvent$,
      this.enableTwoFaErrorEvent$,
    );
    this.serveSwitch(
      this.disableTwoFaEvent$,
      ({ dto }) => this.data.disableTwoFa(dto),
      this.disableTwoFaSuccessEvent$,
      this.disableTwoFaErrorEvent$,
    );
  }

  private serveSwitch<Request>(
    event$: Observable<Request>,
    send: (request: Request) => Observable<unknown>,
    success$: Subject<Request>,
    error$: Subject<FailedChange<Request, string>>,
  ): void {
    this.requests.write(event$, () => 'second factor', {
      busy: loading => this.state.set({ loading }),
      request: send,
      success: (_, request) => success$.next(request),
      failure: (failure, request) => error$.next({ request, error: this.toText(failure) }),
    });
  }

  private toText(failure: unknown): string {
    return this.errorService.getErrorMessage(failure);
  }
}
