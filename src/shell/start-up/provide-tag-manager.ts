import type { EnvironmentProviders } from '@angular/core';
import { DOCUMENT, inject, provideAppInitializer } from '@angular/core';
import { environment } from '@core/environment/environment';
import { NavigationService } from '@core/navigation/navigation.service';
import { injectEffects } from '@core/state/effects';
import { filter, take } from 'rxjs';

/**
 * Loads the tag manager where a deployment names one. `AnalyticsService` fills the list that it watches. It reports the
 * page's address to others, so it waits until that holds no code of a mail and no session any more.
 */
export const provideTagManager = (): EnvironmentProviders =>
  provideAppInitializer(() => {
    const { googleAnalyticsKey } = inject(environment);
    const document = inject(DOCUMENT);
    if (!googleAnalyticsKey) {
      return;
    }
    // Sign-in links have led on by the time a page is open. A new password's stays in the address, and Back leads to it.
    const harmlessStart$ = inject(NavigationService).activeUrl$.pipe(
      take(1),
      filter(url => !url.startsWith('/reset-password/')),
    );
    injectEffects().register(harmlessStart$, () => {
      const page = globalThis as { dataLayer?: object[] };
      (page.dataLayer ??= []).push({ 'gtm.start': Date.now(), event: 'gtm.js' });
      const script = document.createElement('script');
      script.async = true;
      script.src = `https://www.googletagmanager.com/gtm.js?id=${encodeURIComponent(googleAnalyticsKey)}`;
      document.head.append(script);
    });
  });
