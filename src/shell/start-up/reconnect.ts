import { inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { OnlineDetector } from '@core/device/online-detector';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import { injectEffects } from '@core/state/effects';
import { TranslationService } from '@core/translations/translation.service';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';
import { filter, pairwise, startWith, withLatestFrom } from 'rxjs';

/** Starts anew when the connection is back: what failed to load meanwhile, texts included, is asked for again. */
export function injectReconnect(): void {
  const { changeUrlEvent$ } = inject(NavigationService);
  const translationService = inject(TranslationService);
  const { settings$ } = inject(UserSettingsStateService);
  const reconnected$ = toObservable(inject(OnlineDetector).hasConnection).pipe(
    pairwise(),
    filter(([before, now]) => !before && now),
    withLatestFrom(settings$.pipe(startWith(null))),
  );
  injectEffects().register(reconnected$, ([, settings]) => {
    translationService.setDefaultLanguage();
    if (settings?.language) {
      translationService.setLanguageEvent$.next(settings.language);
    }
    changeUrlEvent$.next({ url: NavigationRoutes.Dashboard, reload: true });
  });
}
