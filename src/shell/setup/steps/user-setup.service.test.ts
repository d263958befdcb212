import { TestBed } from '@angular/core/testing';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { IntegrationChangesService } from '@data/integrations/integration-changes.service';
import { GlobalStore } from '@data/store/global-store';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';
import type { AccountStatus } from '@shell/routes/account-gate.service';
import { AccountGateService } from '@shell/routes/account-gate.service';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { UserSetupService } from './user-setup.service';

function create(url: string = NavigationRoutes.Setup) {
  const status$ = new Subject<AccountStatus>();
  const activeUrl$ = new Subject<string>();
  const changeUrlEvent$ = new Subject<{ url: string }>();
  const saveSetupSuccessListener$ = new Subject<void>();
  const saveSetupFailureListener$ = new Subject<unknown>();
  const showFailure = vi.fn();
  const isLoading$ = new Subject<boolean>();
  const loadIntegrations = vi.fn();
  const invalidateUserIntegrationsStatusCacheEvent$ = new Subject<void>();
  TestBed.configureTestingModule({
    providers: [
      UserSetupService,
      provideTranslateService(),
      {
        provide: GlobalStore,
        useValue: {
          isIntegrationsAvailabilityLoading$: isLoading$,
          invalidateUserIntegrationsStatusCacheEvent$,
        },
      },
      { provide: AccountGateService, useValue: { status$, loadIntegrations } },
      {
        provide: UserSettingsStateService,
        useValue: { saveSetupSuccessListener$, saveSetupFailureListener$ },
      },
      { provide: FailureSnackbarService, useValue: { show: showFailure } },
      { provide: NavigationService, useValue: { activeUrl$, changeUrlEvent$, getTargetUrl: () => url } },
    ],
  });
  let bar = '';
  TestBed.inject(UserSetupService).state$.subscribe(({ steps, selectedStep }) => {
    const name = (label: string) => label.replace('onboarding.step', '');
    bar = steps
      .map(({ label }) => (label === selectedStep.label ? `[${name(label)}]` : name(label)))
      .join(' ');
  });
  const opened: string[] = [];
  changeUrlEvent$.subscribe(request => opened.push(request.url));
  return {
    status$,
    activeUrl$,
    saveSetupSuccessListener$,
    saveSetupFailureListener$,
    showFailure,
    isLoading$,
    loadIntegrations,
    opened,
    bar: () => bar,
  };
}

describe('UserSetupService', () => {
  it.each([
    [false, false, '[Country] Portfolio Overview'],
    [false, true, 'Portfolio [Country] Overview'],
    [true, false, 'Country [Portfolio] Overview'],
    [true, true, 'Country Portfolio [Overview]'],
  ])(
    'shows where somebody stands: set up %s, with integrations %s',
    (setupCompleted, hasIntegrations, expected) => {
      const { status$, activeUrl$, bar } = create();
      activeUrl$.next(NavigationRoutes.Setup);
      status$.next({ setupCompleted, hasIntegrations });
      expect(bar()).toBe(expected);
    },
  );

  it('does not flash the first step at the end of the setup', () => {
    expect(create(NavigationRoutes.SetupSuccess).bar()).toBe('Country Portfolio [Overview]');
  });

  it.each([
    [false, NavigationRoutes.SetupIntegration],
    [true, NavigationRoutes.SetupSuccess],
  ])('goes on to what is missing after the country; with integrations: %s', (hasIntegrations, url) => {
    const { status$, saveSetupSuccessListener$, opened } = create();
    status$.next({ setupCompleted: false, hasIntegrations });
    saveSetupSuccessListener$.next();
    expect(opened).toEqual([url]);
  });

  it.each([
    ['/setup/integration/add', ['/setup/integration/add']],
    ['/setup/integration/add/wallet?walletId=1', []],
  ])('once there is an integration, opens the way on from %s: %j', (url, expected) => {
    const { status$, opened } = create(url);
    status$.next({ setupCompleted: true, hasIntegrations: false });
    expect(opened).toEqual([]);
    status$.next({ setupCompleted: true, hasIntegrations: true });
    expect(opened).toEqual(expected);
  });

  it.each([
    ['elsewhere', ['/dashboard']],
    ['on this page, which leads on by itself', []],
  ])('whoever returns after an integration was added %s is led to %j', (place, expected) => {
    const { status$, opened } = create('/setup/integration/add/exchange?exchangeId=7');
    status$.next({ setupCompleted: true, hasIntegrations: false });
    const visibility = vi.spyOn(document, 'visibilityState', 'get');
    for (const state of ['hidden', 'visible'] as const) {
      visibility.mockReturnValue(state);
      document.dispatchEvent(new Event('visibilitychange'));
    }
    // The first look may come too early, or fail.
    status$.next({ setupCompleted: true, hasIntegrations: false });
    if (place !== 'elsewhere') TestBed.inject(IntegrationChangesService).changed$.next();
    status$.next({ setupCompleted: true, hasIntegrations: true });
    expect(opened).toEqual(expected);
  });

  it('looks for integrations again after a failure, and leaves a slow load alone', () => {
    vi.useFakeTimers();
    const { isLoading$, loadIntegrations } = create();
    isLoading$.next(false);
    isLoading$.next(true);
    vi.advanceTimersByTime(60_000);
    expect(loadIntegrations).not.toHaveBeenCalled();
    isLoading$.next(false);
    vi.advanceTimersByTime(60_000);
    expect(loadIntegrations).toHaveBeenCalledOnce();
    vi.useRealTimers();
  });

  it('says so when the country could not be saved, until the setup is left', () => {
    const { saveSetupFailureListener$, showFailure, opened } = create();
    saveSetupFailureListener$.next('down');
    expect(showFailure).toHaveBeenCalledExactlyOnceWith('setup-error', 'down');
    expect(opened).toEqual([]);
    const closed: string[] = [];
    TestBed.inject(SnackbarService).closeSnackbar$.subscribe(id => closed.push(id));
    TestBed.resetTestingModule();
    expect(closed).toEqual(['setup-error']);
  });
});
