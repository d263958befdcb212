import type { Signal } from '@angular/core';
import { computed, inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { OnlineDetector } from '@core/device/online-detector';
import { MaintenanceDetectionService } from '@core/http/maintenance-detection.service';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import { injectEffects } from '@core/state/effects';
import { TranslationService } from '@core/translations/translation.service';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';
import type { Observable } from 'rxjs';
import { filter, merge, pairwise, startWith, switchMap, take, withLatestFrom } from 'rxjs';
import { MissingPageService } from './missing-page.service';

/** Starts anew when the connection is back: what failed to load meanwhile, texts included, is asked for again. */
export function injectReconnect(): void {
  const { changeUrlEvent$, activeUrl } = inject(NavigationService);
  const translationService = inject(TranslationService);
  const missingPage = inject(MissingPageService);
  const { settings$ } = inject(UserSettingsStateService);
  const { isUserLoggedIn$ } = inject(UserAuthenticationStateService);
  const maintenance = inject(MaintenanceDetectionService);
  const effects = injectEffects();

  const reconnected$ = whenBack(inject(OnlineDetector).hasConnection);
  // Pages wait for the texts, whose next try may be half a minute away by then.
  const maintenanceOver$ = whenBack(computed(() => !maintenance.maintenanceMode()));
  const texts$ = merge(reconnected$, maintenanceOver$).pipe(withLatestFrom(settings$.pipe(startWith(null))));
  effects.register(texts$, ([, settings]) => {
    translationService.setDefaultLanguage();
    if (settings?.language) {
      translationService.setLanguageEvent$.next(settings.language);
    }
  });
  effects.register(reconnected$.pipe(switchMap(() => maintenance.detectMaintenanceMode())), () => undefined);
  const visitor$ = reconnected$.pipe(switchMap(() => isUserLoggedIn$.pipe(take(1))));
  effects.register(visitor$, isLoggedIn => {
    // The pages for everybody else stay: the address of a new password is not to be had again.
    const url = isLoggedIn ? NavigationRoutes.Dashboard : activeUrl();
    if (missingPage.address()) {
      missingPage.openAnew();
    } else if (url) {
      changeUrlEvent$.next({ url, reload: true });
    }
  });
}

function whenBack(isWell: Signal<boolean>): Observable<unknown> {
  return toObservable(isWell).pipe(
    pairwise(),
    filter(([before, now]) => !before && now),
  );
}
