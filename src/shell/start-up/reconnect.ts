import { computed, inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { OnlineDetector } from '@core/device/online-detector';
import { MaintenanceDetectionService } from '@core/http/maintenance-detection.service';
import { ServiceReturnService } from '@core/http/service-return.service';
import { injectEffects } from '@core/state/effects';
import { TranslationService } from '@core/translations/translation.service';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';
import { filter, pairwise, startWith, withLatestFrom } from 'rxjs';
import { MissingPageService } from './missing-page.service';

/**
 * When the connection is back, or a maintenance over, people go on where they were. Calls have waited meanwhile; what
 * had failed before anybody knew is asked for again.
 */
export function injectReconnect(): void {
  const { hasConnection } = inject(OnlineDetector);
  const { maintenanceMode } = inject(MaintenanceDetectionService);
  const translationService = inject(TranslationService);
  const missingPage = inject(MissingPageService);
  const { serviceReturn$ } = inject(ServiceReturnService);
  const { settings$ } = inject(UserSettingsStateService);
  const effects = injectEffects();

  const isServed = computed(() => hasConnection() && !maintenanceMode());
  const return$ = toObservable(isServed).pipe(
    pairwise(),
    filter(([before, now]) => !before && now),
  );
  effects.register(return$.pipe(withLatestFrom(settings$.pipe(startWith(null)))), ([, settings]) => {
    if (missingPage.address()) {
      missingPage.openAnew();
      return;
    }
    // Pages wait for the texts, whose next try may be half a minute away by then.
    translationService.setLanguageEvent$.next(settings?.language ?? translationService.getDefaultLanguage());
    serviceReturn$.next();
  });
}
