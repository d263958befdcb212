import type { Signal } from '@angular/core';
import { inject, signal } from '@angular/core';
import { injectEffects } from '@core/state/effects';
import type { ExchangeSsoRequest } from '@data/integrations/exchange-sso/exchange-sso';
import { ExchangeSsoStateService } from '@data/integrations/exchange-sso/exchange-sso-state.service';
import { Subject, filter, map, switchMap, take } from 'rxjs';

export interface ExchangeSignOn {
  /** Until the exchange's page was opened: whoever gives up there finds a page to go on with. */
  isOpening: Signal<boolean>;
  open(request: ExchangeSsoRequest): void;
}

/** Opens the page on which people sign in at an exchange. The links to it load with the add page. */
export function injectExchangeSignOn(): ExchangeSignOn {
  const sso = inject(ExchangeSsoStateService);
  const isOpening = signal(false);
  const open$ = new Subject<ExchangeSsoRequest>();
  /** A link counts once. */
  let needsLinks = true;

  const loadLinks = () => {
    needsLinks = false;
    sso.loadSsoLinksEvent$.next();
  };
  const effects = injectEffects();
  effects.register(sso.ssoLinksLoad$, ({ loading, error }) => {
    if (!loading && error) needsLinks = true;
  });
  const ready$ = open$.pipe(
    switchMap(request => {
      if (needsLinks) loadLinks();
      return sso.ssoLinksLoad$.pipe(
        filter(({ loading }) => !loading),
        take(1),
        map(() => request),
      );
    }),
  );
  effects.register(ready$, request => {
    needsLinks = true;
    isOpening.set(false);
    sso.createIntegrationWithSsoEvent$.next(request);
  });
  loadLinks();

  return {
    isOpening,
    open: request => {
      isOpening.set(true);
      open$.next(request);
    },
  };
}
