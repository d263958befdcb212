import type { EnvironmentProviders } from '@angular/core';
import { DOCUMENT, inject, provideAppInitializer } from '@angular/core';
import { environment } from '@core/environment/environment';

/** Loads the tag manager where a deployment names one. `AnalyticsService` fills the list that it watches. */
export const provideTagManager = (): EnvironmentProviders =>
  provideAppInitializer(() => {
    const { googleAnalyticsKey } = inject(environment);
    const document = inject(DOCUMENT);
    if (!googleAnalyticsKey) {
      return;
    }
    const page = globalThis as { dataLayer?: object[] };
    (page.dataLayer ??= []).push({ 'gtm.start': Date.now(), event: 'gtm.js' });
    const script = document.createElement('script');
    script.async = true;
    script.src = `https://www.googletagmanager.com/gtm.js?id=${encodeURIComponent(googleAnalyticsKey)}`;
    document.head.append(script);
  });
