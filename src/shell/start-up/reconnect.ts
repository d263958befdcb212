import type { Signal } from '@angular/core';
import { computed, inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { OnlineDetector } from '@core/device/online-detector';
import { MaintenanceDetectionService } from '@core/http/maintenance-detection.service';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import { injectEffects } from '@core/state/effects';
import { TranslationService } from '@core/translations/translation.service';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';
import type { Observable } from 'rxjs';
import { filter, merge, pairwise, startWith, withLatestFrom } from 'rxjs';
import { MissingPageService } from './missing-page.service';

/** Starts anew when the connection is back: what failed to load meanwhile, texts included, is asked for again. */
export function injectReconnect(): void {
  const { changeUrlEvent$ } = inject(NavigationService);
  const translationService = inject(TranslationService);
  const missingPage = inject(MissingPageService);
  const { settings$ } = inject(UserSettingsStateService);
  const { maintenanceMode } = inject(MaintenanceDetectionService);
  const effects = injectEffects();

  const reconnected$ = whenBack(inject(OnlineDetector).hasConnection);
  // Pages wait for the texts, whose next try may be half a minute away by then.
  const maintenanceOver$ = whenBack(computed(() => !maintenanceMode()));
  const texts$ = merge(reconnected$, maintenanceOver$).pipe(withLatestFrom(settings$.pipe(startWith(null))));
  effects.register(texts$, ([, settings]) => {
    translationService.setDefaultLanguage();
    if (settings?.language) {
      translationService.setLanguageEvent$.next(settings.language);
    }
  });
  effects.register(reconnected$, () => {
    if (missingPage.address()) {
      missingPage.openAnew();
    } else {
      changeUrlEvent$.next({ url: NavigationRoutes.Dashboard, reload: true });
    }
  });
}

function whenBack(isWell: Signal<boolean>): Observable<unknown> {
  return toObservable(isWell).pipe(
    pairwise(),
    filter(([before, now]) => !before && now),
  );
}
