import { ApplicationRef, Injectable, Injector, inject } from '@angular/core';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { injectTrackingService } from '@core/analytics/tracking.service';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { StartedSignOnsService } from '@core/client-record/started-sign-ons.service';
import { parseServerTime } from '@core/dates/dates';
import { environment } from '@core/environment/environment';
import { ErrorService } from '@core/errors/error.service';
import { parseAppAddress } from '@core/navigation/app-address';
import { NavigationRoutes, UserStatus, isOpenWithoutSession } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import { SessionEndService } from '@core/session/session-end.service';
import { ChangeOrderService } from '@core/state/change-order.service';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { TrackingEventName } from '@core/vocabulary/user';
import { UserDataService } from '@data/user/account/user-data.service';
import type { Observable } from 'rxjs';
import {
  BehaviorSubject,
  Subject,
  defer,
  distinctUntilChanged,
  filter,
  map,
  switchMap,
  takeUntil,
} from 'rxjs';
import { isUsableSession, toAuthorization } from './authorization';
import { getReferral } from './referral';
import type {
  AuthSession,
  CredentialsForm,
  LoginCredentials,
  LogoutOptions,
  SignIn,
  TwoFaHandOff,
} from './session';
import type { SsoLinks } from './sso-links';
import { UserSsoDataService } from './user-sso-data.service';

export interface AuthenticationState {
  /** A password sign-in is running. It stays true after a success, until the sign-in page is left. */
  loading: boolean;
  /** The user's text of the last failed sign-in, by password or by a link. */
  error: string | null;
  /** Null when nobody is signed in. */
  data: AuthSession | null;
  isAgent: boolean;
  ssoLinks: SsoLinks;
  credentialsForm: Partial<CredentialsForm>;
}

const START: AuthenticationState = {
  loading: false,
  error: null,
  data: null,
  isAgent: false,
  ssoLinks: {},
  credentialsForm: {},
};

/**
 * Whether somebody is signed in, and how one gets in and out. A session lasts until it expires, the user signs out or
 * the server refuses its token. Nothing here may inject the translation service: its first request asks for us.
 */
@Injectable({ providedIn: 'root' })
export class UserAuthenticationStateService {
  private readonly userDataService = inject(UserDataService);
  private readonly userSsoDataService = inject(UserSsoDataService);
  private readonly localStorageService = inject(LocalStorageService);
  private readonly startedSignOns = inject(StartedSignOnsService);
  private readonly errorService = inject(ErrorService);
  private readonly navigationService = inject(NavigationService);
  private readonly analyticsService = inject(AnalyticsService);
  private readonly trackingService = injectTrackingService();
  private readonly environment = inject(environment);
  private readonly injector = inject(Injector);
  private readonly application = inject(ApplicationRef);
  private readonly sessionEnd$ = inject(SessionEndService).sessionEnd$;
  private readonly changeOrder = inject(ChangeOrderService);
  private readonly effects = injectEffects();
  // The end of somebody's session must not drop the sign-in of the next one.
  private readonly requests = injectRequests({ userBound: false });

  readonly loginEvent$ = new Subject<LoginCredentials>();
  /** Nobody waits for the password sign-in any more that may be under way. */
  readonly cancelLoginEvent$ = new Subject<void>();
  readonly logoutEvent$ = new Subject<LogoutOptions | void>();
  readonly loadSsoLinksEvent$ = new Subject<void>();
  readonly saveReferralDataToLocalStorageEvent$ = new Subject<void>();
  readonly magicLinkLoginEvent$ = new Subject<string>();
  /** Takes the token that a single sign-on has led back with. */
  readonly ssoLoginEvent$ = new Subject<string | null>();
  readonly setUserCredentialsFormEvent$ = new Subject<CredentialsForm>();
  readonly clearUserCredentialsFormEvent$ = new Subject<void>();
  readonly clearErrorEvent$ = new Subject<void>();
  /** Begins a session, whoever sends it. */
  readonly loginSuccessfulEvent$ = new Subject<SignIn>();
  readonly startTwoFaEvent$ = new Subject<TwoFaHandOff>();
  /** Whether a link of either kind has begun a session. */
  readonly magicLinkLoginResultEvent$ = new Subject<boolean>();

  /** Gets the sign-out that follows when the server refuses the token, and may put it off. */
  handleRefusal = (signOut: () => void): void => signOut();

  // A plain subject: the state container puts a change off while another one is being applied, and a request that is
  // sent right after a sign-in must carry the new token.
  private readonly current$ = new BehaviorSubject(this.restore());
  readonly state$ = this.current$.asObservable();
  readonly loading$ = this.select(({ loading }) => loading);
  readonly error$ = this.select(({ error }) => error);
  readonly isAgent$ = this.select(({ isAgent }) => isAgent);
  readonly ssoLinks$ = this.select(({ ssoLinks }) => ssoLinks);
  readonly credentialsForm$ = this.select(({ credentialsForm }) => credentialsForm);
  // Both are worked out for each reader anew: time passes without a change of the state.
  readonly isUserAccessTokenValid$ = this.state$.pipe(map(({ data }) => isBeforeExpiry(data)));
  readonly isUserLoggedIn$ = this.isUserAccessTokenValid$;

  constructor() {
    this.effects.register(this.loginSuccessfulEvent$, signIn => this.begin(signIn));
    this.serveSignOut();
    this.servePasswordSignIn();
    this.serveSignInLinks();
    this.serveSsoLinks();
    this.effects.register(this.saveReferralDataToLocalStorageEvent$, () =>
      this.localStorageService.userStorageWriteEvent$.next({
        ...this.userDataService.getUserLocalStorage(),
        referralPartner: getReferral() ?? undefined,
        registerUrl: window.location.href,
      }),
    );
    this.effects.register(this.setUserCredentialsFormEvent$, credentialsForm =>
      this.set({ credentialsForm }),
    );
    this.effects.register(this.clearUserCredentialsFormEvent$, () => this.set({ credentialsForm: {} }));
    this.effects.register(this.clearErrorEvent$, () => this.set({ error: null }));
  }

  /** The "Authorization" header of the session at this moment. */
  getAuthorization(): string | null {
    const { data } = this.current$.value;
    return data && toAuthorization(data);
  }

  private restore(): AuthenticationState {
    // An agent comes to sign in as somebody else, whoever was signed in before.
    if (window.location.pathname.includes('start-agent')) {
      return START;
    }
    const { email = '', credentials } = this.userDataService.getUserLocalStorage();
    if (!credentials || !isUsableSession(credentials)) {
      return START;
    }
    const { accessToken, expiresAt, userId = '', isAgent = false } = credentials;
    let { wrongClock } = credentials;
    if (wrongClock && Date.now() < wrongClock) {
      // It was put right, and that time will come again.
      wrongClock = undefined;
      this.storeWrongClock(wrongClock);
    }
    return {
      ...START,
      isAgent,
      data: { email, accessToken, tokenType: 'Bearer', expiresAt, userId, wrongClock },
    };
  }

  private begin(signIn: SignIn): void {
    if (!isUsableSession(signIn)) {
      throw new Error('The sign-in holds no usable session');
    }
    const { accessToken, tokenType, expiresAt, userId: id, email, isAgent } = signIn;
    const userId = String(id ?? '');
    const former = this.current$.value.data;
    if (former && former.userId !== userId) this.makeRoom();
    // The server has just taken the token.
    const wrongClock = Date.now() >= toTime(expiresAt) ? Date.now() : undefined;
    this.set({
      data: { email: email ?? '', accessToken, tokenType, expiresAt, userId, wrongClock },
      isAgent: !!isAgent,
      error: null,
      credentialsForm: {},
    });
    this.localStorageService.transactionIssuesStorageWriteEvent$.next({ showBanner: true });
    // It greets the one whose first import brought it out.
    if (former?.userId !== userId) {
      this.localStorageService.hideWelcomeCardWriteEvent$.next({ hideWelcomeCard: true });
    }
    this.startedSignOns.end('account');
    this.trackingService?.logEvent$.next(TrackingEventName.LOGIN);
    this.userDataService.saveCredentialsToLocalStorage(accessToken, tokenType, expiresAt, !!isAgent, userId);
    if (wrongClock) this.storeWrongClock(wrongClock);
    if (!isAgent && userId) {
      this.analyticsService.attachUserIdToDataLayerEvent$.next(userId);
    }
  }

  /** For the next person: what the former one has changed still goes out in that one's name. */
  private makeRoom(): void {
    this.changeOrder.prepareAll();
    this.sessionEnd$.next();
  }

  private storeWrongClock(wrongClock: number | undefined): void {
    const user = this.userDataService.getUserLocalStorage();
    this.localStorageService.userStorageWriteEvent$.next({
      ...user,
      credentials: { ...user.credentials, wrongClock },
    });
  }

  private serveSignOut(): void {
    // Nobody is left to sign out at the second tap of a double tap.
    const signOut$ = this.logoutEvent$.pipe(filter(options => !!options || !!this.current$.value.data));
    this.effects.registerToEnd(
      signOut$.pipe(filter(() => isBeforeExpiry(this.current$.value.data))),
      () => this.tellServer(),
      () => undefined,
    );
    // At once: whoever closes the window now leaves nothing to the next person.
    this.effects.register(signOut$, options => this.end(options ?? {}));
    this.effects.register(this.localStorageService.sessionChangedElsewhere$, () => {
      this.followOtherTab();
      // A page that Back has brought again is about to be drawn with all figures.
      this.application.tick();
    });
  }

  /** The stored session is that of all tabs. Only who is about to sign in, or has been signed in, is taken along. */
  private followOtherTab(): void {
    const former = this.current$.value.data;
    const { data, isAgent } = this.restore();
    const page = parseAppAddress(this.navigationService.getTargetUrl(), this.environment);
    if (!data) {
      if (!former) return;
      // The server is told over there, once it has all that was changed here.
      this.changeOrder.prepareAll();
      this.end({});
    } else if (data.userId === former?.userId) {
      this.set({ data, isAgent });
    } else if (former || page?.path === NavigationRoutes.Login) {
      if (former) this.makeRoom();
      this.set({ data, isAgent, error: null, credentialsForm: {} });
      if (!isAgent) this.analyticsService.attachUserIdToDataLayerEvent$.next(data.userId);
      this.navigationService.changeUrlEvent$.next({
        // The sign-in page leads on whoever is signed in.
        url: former ? NavigationRoutes.Dashboard : NavigationRoutes.Login,
        queryParams: { status: UserStatus.ACCOUNT_CHANGED, returnUrl: page?.queryParams.returnUrl },
        isNewVisit: true,
        reload: true,
      });
    }
  }

  /** Goes on after the session's end, in its name. */
  private tellServer(): Observable<unknown> {
    const authorization = this.getAuthorization();
    this.changeOrder.prepareAll();
    // With it the server refuses all that this person has changed.
    return this.changeOrder.whenAllDone().pipe(switchMap(() => this.userDataService.logout(authorization)));
  }

  private end({ status, skipRedirect }: LogoutOptions): void {
    const url = this.navigationService.getTargetUrl();
    const page = parseAppAddress(url, this.environment);
    const isAtLogin = page?.path === NavigationRoutes.Login;
    const stored = this.userDataService.getUserLocalStorage().credentials?.accessToken;
    // Another one is that of who has signed in since in another tab.
    if (stored === this.current$.value.data?.accessToken) this.userDataService.clearUserLocalStorage();
    this.analyticsService.removeUserIdFromDataLayerEvent$.next();
    this.set({
      loading: false,
      error: null,
      data: null,
      // An old session can bring people to the sign-in page before the server refuses its token. That page is open
      // then, and loads its links only once.
      ...(!isAtLogin && { ssoLinks: {}, credentialsForm: {} }),
    });
    this.sessionEnd$.next();
    if (skipRedirect || isOpenWithoutSession(url)) {
      return;
    }
    const isExpired = status === UserStatus.SESSION_EXPIRED;
    const returnUrl = isAtLogin ? page.queryParams.returnUrl : url;
    // Last: the guards of the next page ask whether somebody is signed in.
    this.navigationService.changeUrlEvent$.next({
      url: NavigationRoutes.Login,
      queryParams: { status, returnUrl: isExpired ? returnUrl : undefined },
      // Most people sign in again and are back on the same page: Back would lead from it to itself.
      replacesPage: isExpired || undefined,
    });
  }

  private servePasswordSignIn(): void {
    this.effects.register(this.cancelLoginEvent$, () => this.set({ loading: false }));
    this.requests.newest(this.loginEvent$, {
      start: () => this.set({ loading: true, error: null }),
      request: credentials => this.userDataService.login(credentials).pipe(takeUntil(this.cancelLoginEvent$)),
      success: result => {
        if ('accessToken' in result) {
          // The end of a former session may have put it back meanwhile; the page goes on only from a sign-in of its own.
          this.set({ loading: true });
          this.loginSuccessfulEvent$.next(result);
        } else {
          this.set({ loading: false });
          this.startTwoFaEvent$.next(result);
        }
      },
      failure: failure =>
        this.set({ loading: false, error: this.errorService.getErrorMessage(failure), isAgent: false }),
    });
  }

  private serveSignInLinks(): void {
    // Most people come without a link.
    const links$ = defer(() => import('./sign-in-link.service')).pipe(
      map(file => this.injector.get(file.SignInLinkService)),
    );
    this.requests.newest(this.magicLinkLoginEvent$, {
      request: code => links$.pipe(switchMap(links => links.followMagicLink(code, this.getUserId()))),
      success: signIn => {
        if (signIn) this.trackingService?.logEvent$.next(TrackingEventName.COMPLETE_REGISTRATION);
        this.finishLink(signIn);
      },
      failure: failure => this.refuseLink(failure),
    });
    this.requests.newest(this.ssoLoginEvent$, {
      request: token => links$.pipe(switchMap(links => links.followSsoLink(token, this.getUserId()))),
      success: signIn => this.finishLink(signIn),
      failure: failure => {
        console.error(failure);
        this.refuseLink(failure);
      },
    });
  }

  private finishLink(signIn: SignIn | null): void {
    if (signIn) this.loginSuccessfulEvent$.next(signIn);
    this.magicLinkLoginResultEvent$.next(!!signIn);
  }

  private refuseLink(failure: unknown): void {
    this.set({ error: this.errorService.getErrorMessage(failure, 'error.unknown') });
    this.magicLinkLoginResultEvent$.next(false);
  }

  /** Null when nobody is signed in. */
  private getUserId(): string | null {
    const { data } = this.current$.value;
    return data && isBeforeExpiry(data) ? data.userId : null;
  }

  private serveSsoLinks(): void {
    this.requests.newest(this.loadSsoLinksEvent$, {
      request: () => this.userSsoDataService.getSsoLinks(),
      success: ssoLinks => this.set({ ssoLinks }),
      // The page still offers the sign-in by password.
      failure: () => undefined,
    });
  }

  private select<T>(selector: (state: AuthenticationState) => T): Observable<T> {
    return this.state$.pipe(map(selector), distinctUntilChanged());
  }

  private set(change: Partial<AuthenticationState>): void {
    this.current$.next({ ...this.current$.value, ...change });
  }
}

/**
 * An expiry that can't be read counts as passed. On a device whose clock is so far ahead that a new session looks
 * expired, the server alone tells its end, until the clock is put right.
 */
function isBeforeExpiry(session: AuthSession | null): boolean {
  if (!session) return false;
  const { expiresAt, wrongClock = Infinity } = session;
  return Date.now() < toTime(expiresAt) || Date.now() >= wrongClock;
}

const toTime = (expiresAt: string): number => parseServerTime(expiresAt).getTime();
