import { DestroyRef, Injectable, inject } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { environment } from '@core/environment/environment';
import { DashboardHoldingTab, NavigationRoutes } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import type { LoginCredentials } from '@data/user/session/session';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';
import { TwoFaStateService } from '@data/user/two-fa/two-fa-state.service';
import { rxState } from '@rx-angular/state';
import {
  Subject,
  combineLatest,
  delay,
  distinctUntilChanged,
  filter,
  map,
  merge,
  share,
  switchMap,
  take,
  takeUntil,
  withLatestFrom,
} from 'rxjs';
import { CredentialsPageService } from '../form/credentials-page.service';
import { toReturnRequest } from '../links/return-request';
import { LoginStep } from './login-step';

interface LoginState {
  step: LoginStep;
  returnUrl: string | null;
  /** From a submit on until there is nothing left to wait for. */
  isSigningIn: boolean;
}

/** The way from the password over the second factor to the page that somebody wanted to see. */
@Injectable()
export class UserLoginService extends CredentialsPageService {
  private readonly app = inject(environment).app;
  private readonly navigationService = inject(NavigationService);
  private readonly settingsState = inject(UserSettingsStateService);
  private readonly twoFaState = inject(TwoFaStateService);
  private readonly returnUrl$ = inject(ActivatedRoute).queryParamMap.pipe(
    map(queryParams => queryParams.get('returnUrl')),
  );

  readonly form = new FormGroup({
    email: new FormControl('', { nonNullable: true, validators: [Validators.required, Validators.email] }),
    password: new FormControl('', { nonNullable: true, validators: Validators.required }),
    /** Whom an agent signs in as. */
    loginAsEmail: new FormControl('', { nonNullable: true, validators: Validators.email }),
  });

  readonly loginEvent$ = new Subject<Omit<LoginCredentials, 'app'>>();
  readonly settingsLoadedAfterLoginListener$ = new Subject<void>();
  readonly cancelLoginEvent$ = this.authentication.cancelLoginEvent$;
  readonly startTwoFaEvent$ = this.authentication.startTwoFaEvent$;
  readonly cancelTwoFaEvent$ = this.twoFaState.cancelTwoFaEvent$;

  private readonly state = rxState<LoginState>(({ set, connect }) => {
    set({ step: LoginStep.LOGIN, returnUrl: null, isSigningIn: false });
    connect('returnUrl', this.returnUrl$);
  });
  readonly step$ = this.state.select('step');
  // The session stays "loading" after a success, also when it has long run out and somebody is back here.
  readonly userLoginLoading$ = combineLatest([
    this.authentication.loading$,
    this.state.select('isSigningIn'),
  ]).pipe(
    map(flags => flags.every(Boolean)),
    distinctUntilChanged(),
  );
  readonly userLoginError$ = this.authentication.error$;

  constructor() {
    super();
    this.carryCredentials(this.form.controls);
    const submit$ = this.loginEvent$.pipe(
      withLatestFrom(this.userLoginLoading$),
      filter(([, isLoading]) => this.form.valid && !isLoading),
    );
    this.effects.register(submit$, ([credentials]) => {
      this.state.set({ isSigningIn: true });
      this.authentication.loginEvent$.next({ ...credentials, app: this.app });
    });
    this.effects.register(this.startTwoFaEvent$, () => this.state.set({ step: LoginStep.TWO_FA }));
    this.effects.register(this.cancelTwoFaEvent$, () => this.state.set({ step: LoginStep.LOGIN }));
    inject(DestroyRef).onDestroy(() => {
      // A sign-in link that has failed may open this very page anew, to say so.
      if (!this.navigationService.getTargetUrl().startsWith(NavigationRoutes.Login)) {
        this.authentication.clearErrorEvent$.next();
      }
    });
    this.openAccount();
  }

  /** Sign-ins by a link lead on by themselves; they must not bring people to two pages. */
  private openAccount(): void {
    const ownSignIn$ = merge(
      this.twoFaState.authenticateTwoFaSuccessEvent$,
      this.authentication.loginSuccessfulEvent$.pipe(
        withLatestFrom(this.userLoginLoading$),
        filter(([, isLoading]) => isLoading),
      ),
    );
    // Everybody else hears of the sign-in first: the end of a former session empties the settings.
    const signedIn$ = ownSignIn$.pipe(delay(0), share());
    // Only the load below: others that fail say nothing about this sign-in. The next page asks for the settings again.
    const failure$ = signedIn$.pipe(
      switchMap(() =>
        this.settingsState.settingsLoadFailureListener$.pipe(
          take(1),
          takeUntil(this.settingsLoadedAfterLoginListener$),
        ),
      ),
    );
    this.effects.register(signedIn$, () => {
      this.settingsState.clearCaches();
      this.settingsState.loadSettingsEvent$.next(this.settingsLoadedAfterLoginListener$);
    });
    this.effects.register(merge(this.settingsLoadedAfterLoginListener$, failure$), () =>
      this.navigationService.changeUrlEvent$.next({
        ...(toReturnRequest(this.state.get('returnUrl')) ?? {
          url: NavigationRoutes.Dashboard,
          queryParams: { tabId: DashboardHoldingTab.INTEGRATIONS },
        }),
        replacesPage: true,
      }),
    );
  }
}
