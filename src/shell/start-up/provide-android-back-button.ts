import type { EnvironmentProviders } from '@angular/core';
import { inject, provideAppInitializer } from '@angular/core';
import { backButton$, exitApp } from '@core/device/phone/app';
import { callAndForget, isNativeAndroid } from '@core/device/phone/native';
import { injectEffects } from '@core/state/effects';
import { HistoryService } from './history.service';

/** The Back button of Android goes back in the app and, from its first page, out of it. */
export const provideAndroidBackButton = (): EnvironmentProviders =>
  provideAppInitializer(() => {
    const history = inject(HistoryService);
    const effects = injectEffects();
    if (isNativeAndroid()) {
      effects.register(backButton$, () => history.goBack(() => callAndForget(exitApp())));
    }
  });
