import { Injector, inject } from '@angular/core';
import { NavigationService } from '@core/navigation/navigation.service';
import { injectEffects } from '@core/state/effects';

/** Loads what tells the outcome of a link: most people come without a status in the address. */
export function injectStatusMessages(): void {
  const injector = inject(Injector);
  const navigation = inject(NavigationService);
  injectEffects().register(navigation.openingUrl$, url => {
    const status = /[?&]status=([\w-]+)/.exec(url)?.[1];
    if (!status || navigation.isHistoryStep()) return;
    void import('@shell/sign-in/links/status-snackbar.service').then(file =>
      injector.get(file.StatusSnackbarService).handleStatusChangeSnackbarEvent$.next(status),
    );
  });
}
