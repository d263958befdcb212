import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { OnlineDetector } from '@core/device/online-detector';
import { MaintenanceDetectionService } from '@core/http/maintenance-detection.service';
import { ServiceReturnService } from '@core/http/service-return.service';
import { TranslationService } from '@core/translations/translation.service';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';
import { Subject, of } from 'rxjs';
import { MissingPageService } from './missing-page.service';
import { injectReconnect } from './reconnect';

it.each([
  [null, { language: 'de' }, ['de', 'return']],
  [null, null, ['en', 'return']],
  ['/reports', null, ['/reports']],
])(
  'with the missing page %s and the settings %o the return leads to %o',
  async (address, settings, expected) => {
    const hasConnection = signal(true);
    const maintenanceMode = signal<boolean | null>(null);
    const log: unknown[] = [];
    const setLanguageEvent$ = new Subject<string>();
    setLanguageEvent$.subscribe(language => log.push(language));
    TestBed.configureTestingModule({
      providers: [
        { provide: OnlineDetector, useValue: { hasConnection } },
        { provide: MaintenanceDetectionService, useValue: { maintenanceMode } },
        {
          provide: MissingPageService,
          useValue: { address: () => address, openAnew: () => log.push(address) },
        },
        { provide: UserSettingsStateService, useValue: { settings$: of(settings) } },
        { provide: TranslationService, useValue: { setLanguageEvent$, getDefaultLanguage: () => 'en' } },
      ],
    });
    TestBed.inject(ServiceReturnService).serviceReturn$.subscribe(() => log.push('return'));
    TestBed.runInInjectionContext(injectReconnect);
    const picture = document.body.appendChild(new Image());
    picture.src = 'https://a.example/failed.png';
    vi.spyOn(picture, 'complete', 'get').mockReturnValue(true);
    const load = vi.spyOn(picture, 'src', 'set');
    const step = (change: () => void) => {
      TestBed.tick();
      change();
      TestBed.tick();
      return log.splice(0);
    };
    expect(step(() => hasConnection.set(false))).toEqual([]);
    expect(step(() => maintenanceMode.set(true))).toEqual([]);
    expect(step(() => hasConnection.set(true))).toEqual([]);
    expect(step(() => maintenanceMode.set(false))).toEqual(expected);
    await vi.waitFor(() => expect(load).toHaveBeenCalledWith('https://a.example/failed.png'));
    picture.remove();
  },
);
