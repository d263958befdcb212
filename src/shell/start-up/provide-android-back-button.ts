import type { EnvironmentProviders } from '@angular/core';
import { inject, provideAppInitializer } from '@angular/core';
import { backButton$ } from '@core/device/phone/app';
import { isNativeAndroid } from '@core/device/phone/native';
import { injectEffects } from '@core/state/effects';
import { HistoryService } from './history.service';

/** The Back button of Android closes what is open, goes back in the app and, from its first page, out of it. */
export const provideAndroidBackButton = (): EnvironmentProviders =>
  provideAppInitializer(() => {
    const history = inject(HistoryService);
    const effects = injectEffects();
    if (isNativeAndroid()) {
      effects.register(backButton$, () => history.goBack());
    }
  });
