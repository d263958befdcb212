import {
  ChangeDetectionStrategy,
  Component,
  DOCUMENT,
  afterNextRender,
  computed,
  effect,
  inject,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { AnalyticsService } from '@core/analytics/analytics.service';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { OnlineDetector } from '@core/device/online-detector';
import { isAppUpdateAvailable, openAppStore } from '@core/device/phone/app-store';
import { keyboardWillHide$, keyboardWillShow$ } from '@core/device/phone/keyboard';
import { callAndForget } from '@core/device/phone/native';
import { hideSplashScreen } from '@core/device/phone/splash-screen';
import { followTextSize } from '@core/device/text-size';
import { environment } from '@core/environment/environment';
import { MaintenanceDetectionService } from '@core/http/maintenance-detection.service';
import { isOpenWithoutSession } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import { SessionEndService } from '@core/session/session-end.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { injectEffects } from '@core/state/effects';
import { TranslationService } from '@core/translations/translation.service';
import { InTurnDirective } from '@core/turns/in-turn.directive';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { injectDeepLinks } from '@shell/start-up/deep-links';
import { HistoryService } from '@shell/start-up/history.service';
import { injectKeptFields } from '@shell/start-up/kept-fields';
import { MissingPageService } from '@shell/start-up/missing-page.service';
import { injectPageScroll } from '@shell/start-up/page-scroll';
import { injectReconnect } from '@shell/start-up/reconnect';
import { injectRememberedTheme } from '@shell/start-up/remembered-theme';
import { injectStatusMessages } from '@shell/start-up/status-messages';
import { FocusKeeperComponent } from '@ui/focus/focus-keeper.component';
import { ExternalMenuBarComponent } from '@ui/layout/external-menu-bar/external-menu-bar.component';
import { DebugInfoComponent } from '@ui/pages/debug-info/debug-info.component';
import { MaintenanceComponent } from '@ui/pages/maintenance/maintenance.component';
import { SnackbarComponent } from '@ui/snackbar/snackbar.component';
import { distinctUntilChanged, fromEvent, map, merge, skip, startWith, switchMap, takeWhile } from 'rxjs';
import { CoverDirective } from './cover.directive';
import { NoInternetComponent } from './no-internet/no-internet.component';
import { QrScanExitComponent } from './qr-scan-exit.component';
import { SignedInMenuComponent } from './signed-in-menu.component';
import { UpdateAvailableComponent } from './update-available/update-available.component';

/**
 * Decides what fills the screen, and connects the phone with the app. It belongs to the first load: what only some
 * people see stands behind `@defer`.
 */
@Component({
  selector: 'app-root',
  imports: [
    CoverDirective,
    DebugInfoComponent,
    DsLoadingSpinnerComponent,
    ExternalMenuBarComponent,
    FocusKeeperComponent,
    InTurnDirective,
    MaintenanceComponent,
    NoInternetComponent,
    QrScanExitComponent,
    RouterOutlet,
    SignedInMenuComponent,
    SnackbarComponent,
    UpdateAvailableComponent,
  ],
  templateUrl: './app.component.html',
  host: { class: 'flex min-h-dvh flex-col' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppComponent {
  private readonly document = inject(DOCUMENT);
  private readonly navigationService = inject(NavigationService);
  private readonly onlineDetector = inject(OnlineDetector);
  private readonly session = inject(UserAuthenticationStateService);
  private readonly environment = inject(environment);
  private readonly effects = injectEffects();
  protected readonly translations = inject(TranslationService);
  protected readonly missingPage = inject(MissingPageService);

  protected readonly hasConnection = this.onlineDetector.hasConnection;
  protected readonly isInMaintenance = inject(MaintenanceDetectionService).maintenanceMode;
  protected readonly updateAvailable = signal(false);
  protected readonly keyboardShown = signal(false);
  // Asked with each page and not in between: each keeps its bar to the end, unless it outlives the session.
  protected readonly isUserLoggedIn = toSignal(
    this.navigationService.activeUrl$.pipe(
      startWith(''),
      switchMap(url =>
        this.session.isUserLoggedIn$.pipe(
          takeWhile(isLoggedIn => isLoggedIn && isOpenWithoutSession(url), true),
        ),
      ),
    ),
    { requireSync: true },
  );
  /** False until the first page stands: its guards wait for texts, which the bars need as well. */
  protected readonly isPageShown = computed(() => this.navigationService.activeUrl() !== '');
  private readonly hasUserLeft = toSignal(
    merge(
      // Signed out, here or in another tab, or changed by a link.
      this.session.state$.pipe(
        map(({ data }) => data?.userId),
        distinctUntilChanged(),
        skip(1),
        map(() => true),
      ),
      this.navigationService.activeUrl$.pipe(map(() => false)),
    ),
    { initialValue: false },
  );
  /** Whoever signs out sees it at once, and nothing of theirs any more, however long server and next page take. */
  protected readonly isSigningOut = computed(() => this.isUserLoggedIn() && this.hasUserLeft());
  /** The page stands already for a moment before it is shown; it would jump up when the spinner above it goes. */
  protected readonly isWaiting = computed(() => !this.isPageShown() || this.isSigningOut());

  private readonly outlet = viewChild(RouterOutlet);

  protected readonly Size = DsComponentSize;
  protected readonly showDebugInfo = this.environment.showDebugInfo;

  constructor() {
    injectRememberedTheme();
    followTextSize();
    injectDeepLinks();
    this.followKeyboard();
    callAndForget(hideSplashScreen());
    injectReconnect();
    injectPageScroll();
    injectKeptFields();
    this.checkForUpdate();
    injectStatusMessages();
    // A message may be about the last user's things, and some stay until they are closed.
    const { closeAllSnackbars$ } = inject(SnackbarService);
    this.effects.register(inject(SessionEndService).sessionEnd$, () => closeAllSnackbars$.next());

    // Their page would go on asking for figures until the next one has loaded.
    effect(() => {
      if (this.isSigningOut()) untracked(() => this.outlet()?.deactivate());
    });

    const { userId } = inject(LocalStorageService).getUserStorage().credentials ?? {};
    if (userId) {
      inject(AnalyticsService).attachUserIdToDataLayerEvent$.next(userId);
    }
    const historyService = inject(HistoryService);
    afterNextRender(() => historyService.setInitialHistoryLength());
    this.checkConnection();
  }

  protected checkConnection(): void {
    this.onlineDetector.checkConnectionEvent$.next();
  }

  protected openAppStore(): void {
    callAndForget(openAppStore(this.environment.storeId));
  }

  private checkForUpdate(): void {
    isAppUpdateAvailable().then(
      isAvailable => this.updateAvailable.set(isAvailable),
      (error: unknown) => console.error('Error checking for app updates: ', error),
    );
  }

  private followKeyboard(): void {
    this.effects.register(keyboardWillShow$, () => {
      this.keyboardShown.set(true);
      this.showFocusedField();
    });
    // The window gets lower only after that, and the field may then stand beneath the keyboard.
    this.effects.register(fromEvent(window, 'resize'), () => {
      if (this.keyboardShown()) this.showFocusedField();
    });
    this.effects.register(keyboardWillHide$, () => this.keyboardShown.set(false));
  }

  private showFocusedField(): void {
    const { activeElement, body } = this.document;
    if (activeElement === body) return;
    // In what a keyboard leaves of a turned phone, the header covers the middle.
    const block = window.innerHeight < 300 ? 'end' : 'center';
    activeElement?.scrollIntoView({ behavior: 'smooth', block });
  }
}
