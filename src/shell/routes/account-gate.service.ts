import { Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IntegrationInterfaceService } from '@data/store/integration-interface.service';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';
import type { Observable } from 'rxjs';
import { combineLatest, filter, map, merge, takeUntil } from 'rxjs';

/** What decides between first-run setup and the app's own pages. */
export interface AccountStatus {
  setupCompleted: boolean;
  hasIntegrations: boolean;
}

/** Tells how far the signed-in user has come with the first-run setup. */
@Injectable({ providedIn: 'root' })
export class AccountGateService {
  private readonly settings = inject(UserSettingsStateService);
  private readonly integrations = inject(IntegrationInterfaceService);
  private readonly areSettingsLoading = toSignal(this.settings.loading$, { requireSync: true });

  /** Silent while a load runs. One that fails leaves the last answer, which is true before the first. */
  readonly hasIntegrations$ = this.integrations.userIntegrationsAvailability$.pipe(
    filter(({ loading }) => !loading),
    map(({ areIntegrationsAvailable }) => areIntegrationsAvailable),
  );

  /**
   * Silent until both loads have ended, then the status and its changes; start them after subscribing or in the same
   * turn. Settings that can't be loaded count as set up: guards wait for this stream, and where a page can tell of a
   * failure, a blank app can't.
   */
  readonly status$: Observable<AccountStatus> = combineLatest({
    setupCompleted: merge(
      this.settings.isSetUpCompleted$,
      this.settings.settingsLoadFailureListener$.pipe(
        map(() => true),
        takeUntil(this.settings.isSetUpCompleted$),
      ),
    ),
    hasIntegrations: this.hasIntegrations$,
  });

  loadIntegrations(): void {
    this.integrations.loadIntegrationsAvailabilityEvent$.next();
  }

  loadSettings(): void {
    // One that is under way, as at the start of the app, would begin anew.
    if (!this.areSettingsLoading()) this.settings.loadSettingsEvent$.next();
  }

  /** Also what is under way: its answer may never come. */
  loadAnew(): void {
    this.settings.loadSettingsEvent$.next();
    this.loadIntegrations();
  }
}
