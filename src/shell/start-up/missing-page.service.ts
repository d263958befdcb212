import { DOCUMENT, Injectable, inject, signal } from '@angular/core';
import { NavigationError, Router } from '@angular/router';
import { OnlineDetector } from '@core/device/online-detector';
import { isFailedImport } from '@core/errors/failed-import';
import { NavigationService } from '@core/navigation/navigation.service';
import { injectEffects } from '@core/state/effects';
import { filter } from 'rxjs';

/**
 * Opens pages whose code did not arrive. The browser remembers a failed import for as long as the app stays open, and
 * never asks again: only an app that is loaded anew gets it. The same happens to an old tab after a release.
 */
@Injectable({ providedIn: 'root' })
export class MissingPageService {
  private readonly location = inject(DOCUMENT).location;
  private readonly navigationService = inject(NavigationService);
  private readonly hasConnection = inject(OnlineDetector).hasConnection;

  private readonly missing = signal<string | null>(null);
  /** The address that waits for `openAnew`. */
  readonly address = this.missing.asReadonly();

  constructor() {
    const failure$ = inject(Router).events.pipe(filter(event => event instanceof NavigationError));
    injectEffects().register(failure$, ({ url, error }) => {
      const isPageShown = this.navigationService.activeUrl() !== '';
      if (isPageShown && !isFailedImport(error)) return;
      this.missing.set(url);
      // An app that fails from its start would load itself for ever.
      if (isPageShown && this.hasConnection()) this.openAnew();
    });
  }

  /** Once there is an answer: without one the browser's own error page would take the place of the app. */
  openAnew(): void {
    const address = this.missing() ?? this.navigationService.activeUrl();
    void fetch(address).then(
      () => this.location.assign(address),
      // Whoever is here can try again.
      () => undefined,
    );
  }
}
