import { Injectable, inject } from '@angular/core';
import { injectRequests } from '@core/state/requests';
import { BalanceDataService } from '@data/balances/balance-data.service';
import type { AssetBalancePage } from '@data/balances/holdings/asset-balance';
import type { BalanceDetail, BalanceDetails } from '@data/balances/holdings/balance-detail';
import { patchDetail, toBalanceDetail } from '@data/balances/holdings/balance-detail';
import type { BalanceQuery } from '@data/balances/holdings/balance-query';
import { rxState } from '@rx-angular/state';
import { Subject } from 'rxjs';
import type { BalanceFixRequest } from './balance-fix-request';

export interface IntegrationDetailQuery extends BalanceQuery {
  widgetId: number;
}

interface IntegrationBalanceState {
  breakdown: BalanceDetails;
  mismatches: BalanceDetails;
  spam: BalanceDetails;
}

const START: IntegrationBalanceState = { breakdown: {}, mismatches: {}, spam: {} };

/** What opened integrations show of their balances, and the correction of balances that don't match. */
@Injectable({ providedIn: 'root' })
export class IntegrationBalanceStateService {
  private readonly balanceData = inject(BalanceDataService);
  private readonly requests = injectRequests();
  private readonly state = rxState<IntegrationBalanceState>(({ set }) => set(START));

  readonly loadIntegrationBreakdownEvent$ = new Subject<IntegrationDetailQuery>();
  readonly loadIntegrationMismatchesEvent$ = new Subject<IntegrationDetailQuery>();
  readonly loadIntegrationSpamEvent$ = new Subject<IntegrationDetailQuery>();
  readonly requestBalanceAutofixEvent$ = new Subject<BalanceFixRequest>();
  /** The outcomes carry their request: a panel that was closed too early leaves one behind for the next panel. */
  readonly requestBalanceAutofixSuccessEvent$ = new Subject<BalanceFixRequest>();
  readonly requestBalanceAutofixFailureEvent$ = new Subject<BalanceFixRequest>();

  readonly integrationBreakdown$ = this.state.select('breakdown');
  readonly integrationMismatches$ = this.state.select('mismatches');
  readonly integrationSpam$ = this.state.select('spam');

  constructor() {
    this.serveDetails('breakdown', this.loadIntegrationBreakdownEvent$);
    this.serveDetails('mismatches', this.loadIntegrationMismatchesEvent$);
    this.serveDetails('spam', this.loadIntegrationSpamEvent$, page => page.meta.total);
    this.requests.write(
      this.requestBalanceAutofixEvent$,
      ({ widgetId, assetId }) => `${widgetId}/${assetId ?? ''}`,
      {
        request: fix => this.balanceData.autoFixMismatch(fix),
        success: (_, fix) => this.requestBalanceAutofixSuccessEvent$.next(fix),
        failure: (_, fix) => this.requestBalanceAutofixFailureEvent$.next(fix),
      },
    );
    this.requests.onSessionEnd(() => this.state.set(START));
  }

  /** Opened rows go on showing the page they have until the next one is there. */
  private serveDetails(
    key: keyof IntegrationBalanceState,
    event$: Subject<IntegrationDetailQuery>,
    toItemsCount?: (page: AssetBalancePage) => number,
  ): void {
    const patch = (widgetId: number, change: BalanceDetail) =>
      this.state.set(key, state => patchDetail(state[key], widgetId, change));
    this.requests.newestPerKey(event$, ({ widgetId }) => widgetId, {
      request: query => this.balanceData.getAssetBalances(query),
      success: (page, { widgetId }) => patch(widgetId, toBalanceDetail(page, toItemsCount?.(page))),
      failure: (error, { widgetId }) => {
        console.error(error);
        patch(widgetId, { loading: false });
      },
    });
  }
}
