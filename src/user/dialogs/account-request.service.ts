import { inject } from '@angular/core';
import { SessionEndService } from '@core/session/session-end.service';
import { SuccessSnackbarService } from '@core/snackbar/success-snackbar.service';
import { injectRequests } from '@core/state/requests';
import type { FailedChange } from '@data/shared/outcomes';
import { sendChange } from '@data/shared/outcomes';
import { UserDataService } from '@data/user/account/user-data.service';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import type { Observable } from 'rxjs';
import { Subject, take } from 'rxjs';
import { RefusedTokenService } from './refused-token.service';

interface SuccessMessage {
  id: string;
  textKey: string;
  duration?: number;
}

/**
 * The one request of an account panel. What follows from it in the app (the message, the sign-out, the next page) does
 * so also when the panel was closed meanwhile.
 */
export abstract class AccountRequestService<Request> {
  protected readonly userDataService = inject(UserDataService);
  private readonly successSnackbar = inject(SuccessSnackbarService);
  protected readonly sessionEnd$ = inject(SessionEndService).sessionEnd$;
  private readonly authentication = inject(UserAuthenticationStateService);
  private readonly refusedToken = inject(RefusedTokenService);

  /** Tells the success. */
  protected abstract readonly message: SuccessMessage;
  /** The server ends the session with it. */
  protected readonly deletesAccount: boolean = false;

  readonly submitEvent$ = new Subject<Request>();
  private readonly success$ = new Subject<Request>();
  private readonly failure$ = new Subject<FailedChange<Request>>();

  constructor() {
    injectRequests().write(this.submitEvent$, () => 'account', {
      request: request =>
        this.refusedToken.watch(
          this.request(request),
          this.deletesAccount ? () => this.signOutWithMessage() : null,
        ),
      success: (_answer, request) => {
        this.success$.next(request);
        if (this.refusedToken.isRefused()) this.signOutWithMessage();
        else this.follow();
      },
      failure: (error, request) => this.failure$.next({ request, error }),
    });
  }

  /** Sends it for the panel, which hears the outcome. */
  submit(request: Request): Observable<Request> {
    return sendChange(request, {
      event$: this.submitEvent$,
      success$: this.success$,
      failure$: this.failure$,
    });
  }

  protected abstract request(request: Request): Observable<unknown>;

  /** What the success means for the app. */
  protected abstract follow(): void;

  protected tellSuccess(): void {
    const { id, textKey, duration } = this.message;
    this.successSnackbar.show(id, textKey, duration);
  }

  /** The end of the session takes all messages away, so this one comes after it, on the sign-in page. */
  protected signOutWithMessage(): void {
    this.sessionEnd$.pipe(take(1)).subscribe(() => this.tellSuccess());
    this.authentication.logoutEvent$.next();
  }
}
