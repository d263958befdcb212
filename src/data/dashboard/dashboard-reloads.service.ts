import { Injectable } from '@angular/core';
import { injectEffects } from '@core/state/effects';
import { Subject } from 'rxjs';

/** The events by which one refresh reaches every tab of the dashboard. */
@Injectable({ providedIn: 'root' })
export class DashboardReloadsService {
  readonly reloadAllEvent$ = new Subject<void>();
  readonly reloadHoldingsTab$ = new Subject<void>();
  readonly reloadInsightsTab$ = new Subject<void>();
  readonly reloadPerformanceTab$ = new Subject<void>();
  readonly reloadLedgerItemsTab$ = new Subject<void>();
  /**
   * What the figures are worked out from has changed, or they are old: total, chart, figures and the open tab load anew,
   * and what is shown stays until then. The reloads above leave out the chart, which follows a calculation by itself.
   * Carries the moment of the change: what was asked for since knows it already.
   */
  readonly renewEvent$ = new Subject<number | void>();

  constructor() {
    injectEffects().register(this.reloadAllEvent$, () => {
      this.reloadHoldingsTab$.next();
      this.reloadInsightsTab$.next();
      this.reloadPerformanceTab$.next();
      this.reloadLedgerItemsTab$.next();
    });
  }
}
