/*
 * Turns load events for integrations into three streams of balance details keyed by widget id, and
 * sends corrections to the server. A query pushed into a load subject fetches a page, which is
 * mapped to a detail page and held under its widget id. The three share one subject for quiet
 * reloads. A correction ends in a success or a failure event; the details are not touched by it
 * here, so showing its effect takes a reload event.
 */
import { Injectable, inject } from '@angular/core';
import { injectRequests } from '@core/state/requests';
import { BalanceDataService } from '@data/balances/balance-data.service';
import type { AssetBalancePage } from '@data/balances/holdings/asset-balance';
import type { BalanceDetailPage } from '@data/balances/holdings/balance-detail';
import { BALANCE_DETAIL_RULES, toBalanceDetail } from '@data/balances/holdings/balance-detail';
import type { BalanceQuery } from '@data/balances/holdings/balance-query';
import type { DetailsByKey } from '@data/shared/lists/details-by-key';
import { injectDetailsByKey } from '@data/shared/lists/details-by-key';
import type { FailedChange } from '@data/shared/outcomes';
import { Subject, map } from 'rxjs';
import type { BalanceFixRequest } from './balance-fix-request';

export interface IntegrationDetailQuery extends BalanceQuery {
  widgetId: number;
}

/** What opened integrations show of their balances, and the correction of balances that don't match. */
@Injectable({ providedIn: 'root' })
export class IntegrationBalanceStateService {
  private readonly balanceData = inject(BalanceDataService);
  private readonly requests = injectRequests();

  readonly loadIntegrationBreakdownEvent$ = new Subject<IntegrationDetailQuery>();
  readonly loadIntegrationMismatchesEvent$ = new Subject<IntegrationDetailQuery>();
  readonly loadIntegrationSpamEvent$ = new Subject<IntegrationDetailQuery>();
  /** Loads the shown details of an integration again, at their page and without a word. */
  readonly reloadIntegrationDetailsEvent$ = new Subject<number>();
  readonly requestBalanceAutofixEvent$ = new Subject<BalanceFixRequest>();
  readonly requestBalanceAutofixSuccessEvent$ = new Subject<BalanceFixRequest>();
  readonly requestBalanceAutofixFailureEvent$ = new Subject<FailedChange<BalanceFixRequest>>();

  /**
   * Field initialisers run from top to bottom, so the subjects and `requests` have to stay above
   * these streams: `createDetails` reads them at once.
   */
  readonly integrationBreakdown$ = this.createDetails(this.loadIntegrationBreakdownEvent$).state$;
  readonly integrationMismatches$ = this.createDetails(this.loadIntegrationMismatchesEvent$).state$;
  /**
   * Spam counts its items by the page's total; the other two pass no function, and
   * `toBalanceDetail` gets undefined for the count.
   */
  readonly integrationSpam$ = this.createDetails(this.loadIntegrationSpamEvent$, page => page.meta.total)
    .state$;

  constructor() {
    // The second argument names a correction by what it covers: widget 1 alone gives `1/`, with
    // asset btc `1/btc`, so the whole integration and a single asset are told apart.
    this.requests.write(
      this.requestBalanceAutofixEvent$,
      ({ widgetId, assetId }) => `${widgetId}/${assetId ?? ''}`,
      {
        request: fix => this.balanceData.autoFixMismatch(fix),
        // The answer's content is ignored; listeners get the request back to know which correction
        // went through.
        success: (_, fix) => this.requestBalanceAutofixSuccessEvent$.next(fix),
        failure: (error, request) => this.requestBalanceAutofixFailureEvent$.next({ request, error }),
      },
    );
  }

  /**
   * Has to be called while the service is being constructed, because `injectDetailsByKey` needs
   * the injection context.
   */
  private createDetails(
    load$: Subject<IntegrationDetailQuery>,
    toItemsCount?: (page: AssetBalancePage) => number,
  ): DetailsByKey<IntegrationDetailQuery, BalanceDetailPage> {
    return injectDetailsByKey({
      ...BALANCE_DETAIL_RULES,
      load$,
      reloadQuietly$: this.reloadIntegrationDetailsEvent$,
      getKey: ({ widgetId }) => widgetId,
      request: query =>
        this.balanceData
          .getAssetBalances(query)
          .pipe(map(page => toBalanceDetail(page, toItemsCount?.(page)))),
      failureId: 'integration-details-error',
    });
  }
}
