import { TestBed } from '@angular/core/testing';
import type { GuardResult } from '@angular/router';
import { UrlTree } from '@angular/router';
import { IS_INITIAL_IMPORT_RUNNING } from '@core/device/initial-import';
import { FakePhone } from '@core/device/phone/fake-phone';
import type { SnackbarItem } from '@core/snackbar/snackbar';
import { NavigationService } from '@core/navigation/navigation.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { TranslationService } from '@core/translations/translation.service';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import { provideTranslateService } from '@ngx-translate/core';
import { HistoryService } from '@shell/start-up/history.service';
import type { Observable } from 'rxjs';
import { Subject, firstValueFrom, of } from 'rxjs';
import type { AccountStatus } from './account-gate.service';
import { AccountGateService } from './account-gate.service';
import { userFinishedOnboardingGuard } from './account.guards';
import { initialSyncFinishedGuard } from './initial-sync.guard';
import { noPageRedirect } from './session.guards';
import {
  userHasNoIntegrationsGuard,
  userIsInOnboardingGuard,
  userTaxResidencyNotSelectedGuard,
} from './setup.guards';

/** True, false, or the address that the guard leads to. */
const read = (result: GuardResult) => (result instanceof UrlTree ? result.toString() : result);

describe('guards', () => {
  const providers = [
    provideTranslateService(),
    {
      provide: TranslationService,
      useValue: { isTranslationsLoaded$: of(true), isLanguageSettled$: of(true) },
    },
  ];

  afterEach(() => void vi.useRealTimers());

  it.each<[AccountStatus, unknown[]]>([
    [{ setupCompleted: false, hasIntegrations: false }, ['/setup', true, true, false]],
    [{ setupCompleted: false, hasIntegrations: true }, ['/setup', true, true, false]],
    [{ setupCompleted: true, hasIntegrations: false }, ['/setup', true, '/setup/integration/add', true]],
    [{ setupCompleted: true, hasIntegrations: true }, [true, '/dashboard', false, false]],
  ])('with %o open the app, the setup, its first and its second step', async (status, expected) => {
    const gate = { status$: of(status), loadSettings: () => undefined, loadIntegrations: () => undefined };
    TestBed.configureTestingModule({
      providers: [...providers, { provide: AccountGateService, useValue: gate }],
    });
    const run = async (guard: () => Observable<GuardResult>) =>
      read(await firstValueFrom(TestBed.runInInjectionContext(guard)));
    expect(
      await Promise.all(
        [
          userFinishedOnboardingGuard,
          userIsInOnboardingGuard,
          userTaxResidencyNotSelectedGuard,
          userHasNoIntegrationsGuard,
        ].map(run),
      ),
    ).toEqual(expected);
  });

  it.each([
    ['ios', false, '/login?returnUrl=%2Freports', 0],
    [null, true, '/login', 0],
    ['android', true, '/login', 1],
  ] as const)(
    'lead to the sign-in; phone: %s, on the way back: %s',
    async (platform, isHistoryStep, address, steps) => {
      const phone = new FakePhone();
      if (platform) phone.install(platform);
      const goBack = vi.fn();
      TestBed.configureTestingModule({
        providers: [
          { provide: HistoryService, useValue: { goBack } },
          {
            provide: NavigationService,
            useValue: { isHistoryStep: () => isHistoryStep, getTargetUrl: () => '/reports' },
          },
          { provide: UserAuthenticationStateService, useValue: { isUserLoggedIn$: of(false) } },
        ],
      });
      expect(read(await firstValueFrom(TestBed.runInInjectionContext(noPageRedirect)))).toBe(address);
      expect(goBack).toHaveBeenCalledTimes(steps);
      phone.remove();
    },
  );

  it('offer another try while the back ends stay silent', () => {
    vi.useFakeTimers();
    const status$ = new Subject<AccountStatus>();
    const loadAnew = vi.fn();
    TestBed.configureTestingModule({
      providers: [...providers, { provide: AccountGateService, useValue: { status$, loadAnew } }],
    });
    let shown: SnackbarItem[] = [];
    TestBed.inject(SnackbarService).items$.subscribe(items => (shown = items.filter(item => item.visible)));
    const opened = vi.fn();
    TestBed.runInInjectionContext(userFinishedOnboardingGuard).subscribe(opened);
    const countAfter = (time: number) => {
      vi.advanceTimersByTime(time);
      return shown.length;
    };
    expect([countAfter(7999), countAfter(1)]).toEqual([0, 1]);
    shown[0]!.config.actions![0]!.handleClick!();
    expect(loadAnew).toHaveBeenCalledOnce();
    expect([countAfter(7999), countAfter(1)]).toEqual([0, 1]);
    status$.next({ setupCompleted: true, hasIntegrations: true });
    expect(opened).toHaveBeenCalledExactlyOnceWith(true);
    expect(countAfter(10_000)).toBe(0);
  });

  it('lead to the running first import, by a new address each time, and say when the page opens', () => {
    TestBed.configureTestingModule({ providers });
    const told: unknown[] = [];
    TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ content }) => told.push(content));
    const run = () => read(TestBed.runInInjectionContext(initialSyncFinishedGuard));
    expect(run()).toBe(true);
    TestBed.inject(IS_INITIAL_IMPORT_RUNNING).set(true);
    const first = run();
    expect(first).toMatch(/^\/dashboard\?tabId=integrations&queryParamsUpdateId=0\.\d+$/);
    expect(run()).not.toBe(first);
    expect(told).toEqual(Array(2).fill('client.opensAfterImport'));
  });
});
