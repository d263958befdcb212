import { DOCUMENT, computed, inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { OnlineDetector } from '@core/device/online-detector';
import { MaintenanceDetectionService } from '@core/http/maintenance-detection.service';
import { ServiceReturnService } from '@core/http/service-return.service';
import { injectEffects } from '@core/state/effects';
import { TranslationService } from '@core/translations/translation.service';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';
import { filter, pairwise, startWith, switchMap, take, timer, withLatestFrom } from 'rxjs';
import { MissingPageService } from './missing-page.service';

/** In ms, and how often: phones tell of a connection before it works. */
const PICTURES_PAUSE = 3000;
const PICTURES_TRIES = 4;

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
  // The browser never asks again for a picture that has failed.
  const document = inject(DOCUMENT);
  const tryPictures$ = return$.pipe(switchMap(() => timer(0, PICTURES_PAUSE).pipe(take(PICTURES_TRIES))));
  effects.register(tryPictures$, () => {
    for (const picture of document.images) {
      const { src, complete, naturalWidth } = picture;
      if (src && complete && !naturalWidth) picture.src = src;
    }
  });
}
