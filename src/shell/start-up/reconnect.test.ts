import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { OnlineDetector } from '@core/device/online-detector';
import { MaintenanceDetectionService } from '@core/http/maintenance-detection.service';
import { NavigationService } from '@core/navigation/navigation.service';
import { TranslationService } from '@core/translations/translation.service';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';
import { EMPTY, Subject, of } from 'rxjs';
import { MissingPageService } from './missing-page.service';
import { injectReconnect } from './reconnect';

it.each([
  [true, '/reports?year=2024', '/dashboard'],
  [false, '/reset-password/secret', '/reset-password/secret'],
])('when the connection is back, signed in: %s, %s becomes %s', (isLoggedIn, activeUrl, expected) => {
  const hasConnection = signal(true);
  const changeUrlEvent$ = new Subject<object>();
  const detect = vi.fn().mockReturnValue(EMPTY);
  const opened: object[] = [];
  changeUrlEvent$.subscribe(request => opened.push(request));
  TestBed.configureTestingModule({
    providers: [
      { provide: OnlineDetector, useValue: { hasConnection } },
      { provide: MissingPageService, useValue: { address: () => null } },
      { provide: NavigationService, useValue: { changeUrlEvent$, activeUrl: () => activeUrl } },
      { provide: UserAuthenticationStateService, useValue: { isUserLoggedIn$: of(isLoggedIn) } },
      { provide: UserSettingsStateService, useValue: { settings$: EMPTY } },
      {
        provide: MaintenanceDetectionService,
        useValue: { maintenanceMode: signal(false), detectMaintenanceMode: detect },
      },
      {
        provide: TranslationService,
        useValue: { setDefaultLanguage: vi.fn(), setLanguageEvent$: new Subject() },
      },
    ],
  });
  TestBed.runInInjectionContext(injectReconnect);
  TestBed.tick();
  hasConnection.set(false);
  TestBed.tick();
  expect([opened, detect.mock.calls.length]).toEqual([[], 0]);
  hasConnection.set(true);
  TestBed.tick();
  expect([opened, detect.mock.calls.length]).toEqual([[{ url: expected, reload: true }], 1]);
});
