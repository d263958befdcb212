import { Injectable, inject } from '@angular/core';
import type { Asset } from '@core/assets/asset';
import type { PageMeta } from '@core/paging/page-meta';
import { DEFAULT_META } from '@core/paging/page-meta';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { BalanceDataService } from '@data/balances/balance-data.service';
import { rxState } from '@rx-angular/state';
import { Subject, filter } from 'rxjs';
import type { AssetBalance, BalanceGroupItem, BalanceTotals } from './asset-balance';
import type { BalanceAllocation } from './balance-allocation';
import type { BalanceDetail, BalanceDetails } from './balance-detail';
import { patchDetail, toBalanceDetail } from './balance-detail';
import type { BalanceQuery } from './balance-query';

interface HoldingList {
  data: (AssetBalance | BalanceGroupItem)[];
  meta: PageMeta;
  totalBalanceSynced: BalanceTotals | null;
  loading: boolean;
  /** Of the last load: tells a failed one from a portfolio without holdings. */
  error: unknown;
}

export interface Holdings extends HoldingList {
  isFavoriteLoading: boolean;
  breakdown: BalanceDetails;
  mismatches: BalanceDetails;
}

export interface SpamHoldings {
  data: AssetBalance[];
  loading: boolean;
}

export interface HoldingsAllocation
  extends Pick<BalanceAllocation, 'balances' | 'otherBalance'>, Partial<Pick<BalanceAllocation, 'total'>> {
  loading: boolean;
}

export interface HoldingDetailQuery extends BalanceQuery {
  assetId: string;
}

export interface SpamMark {
  assetIds: string[];
  isSpam: boolean;
}

/** What changes by itself is a member of its own: in one record, two changes within one turn would undo each other. */
interface HoldingState {
  list: HoldingList;
  isFavoriteLoading: boolean;
  breakdown: BalanceDetails;
  mismatches: BalanceDetails;
  spamHoldings: SpamHoldings;
  holdingsAllocation: HoldingsAllocation;
}

const START: HoldingState = {
  list: { data: [], meta: DEFAULT_META, totalBalanceSynced: null, loading: false, error: null },
  isFavoriteLoading: false,
  breakdown: {},
  mismatches: {},
  spamHoldings: { data: [], loading: false },
  holdingsAllocation: { balances: [], loading: false },
};

/** The holdings and what belongs to them. It never reloads by itself: screens do on the success events. */
@Injectable({ providedIn: 'root' })
export class HoldingStateService {
  private readonly balanceData = inject(BalanceDataService);
  private readonly requests = injectRequests();
  private readonly effects = injectEffects();
  private readonly state = rxState<HoldingState>(({ set }) => set(START));

  readonly loadHoldingsEvent$ = new Subject<BalanceQuery>();
  readonly loadSpamHoldingsEvent$ = new Subject<BalanceQuery>();
  readonly loadHoldingBreakdownEvent$ = new Subject<HoldingDetailQuery>();
  readonly loadHoldingMismatchesEvent$ = new Subject<HoldingDetailQuery>();
  readonly loadHoldingsAllocationEvent$ = new Subject<{ pageSize: number }>();
  readonly toggleAssetFavoriteEvent$ = new Subject<Asset>();
  readonly toggleAssetFavoriteSuccessEvent$ = new Subject<void>();
  readonly setAssetAsSpamEvent$ = new Subject<SpamMark>();
  readonly setAssetAsSpamSuccessEvent$ = new Subject<Pick<SpamMark, 'isSpam'>>();
  readonly setAssetAsSpamFailureEvent$ = new Subject<void>();
  readonly clearHoldingsStateEvent$ = new Subject<void>();

  readonly holdings$ = this.state.select(
    ['list', 'isFavoriteLoading', 'breakdown', 'mismatches'],
    ({ list, isFavoriteLoading, breakdown, mismatches }): Holdings => ({
      ...list,
      isFavoriteLoading,
      breakdown: toShown(breakdown),
      mismatches: toShown(mismatches),
    }),
  );
  readonly holdingsBreakdown$ = this.state.select(['breakdown'], ({ breakdown }) => toShown(breakdown));
  readonly holdingsMismatches$ = this.state.select(['mismatches'], ({ mismatches }) => toShown(mismatches));
  readonly spamHoldings$ = this.state.select('spamHoldings');
  readonly holdingAllocation$ = this.state.select('holdingsAllocation');

  constructor() {
    this.serveLists();
    this.serveAllocation();
    this.serveDetails('breakdown', this.loadHoldingBreakdownEvent$);
    this.serveDetails('mismatches', this.loadHoldingMismatchesEvent$);
    this.serveFavorites();
    this.serveSpamMarks();
    this.effects.register(this.clearHoldingsStateEvent$, () => {
      const { holdingsAllocation: _, ...cleared } = START;
      this.state.set(cleared);
    });
    this.requests.onSessionEnd(() => this.state.set(START));
  }

  private serveLists(): void {
    const setList = (change: Partial<HoldingList>) =>
      this.state.set('list', ({ list }) => ({ ...list, ...change }));
    this.requests.newest(this.loadHoldingsEvent$, {
      start: () => setList({ loading: true }),
      request: query => this.balanceData.getGroupedBalances(query),
      success: ({ data, meta, totalBalanceSynced }) =>
        setList({ data, meta, totalBalanceSynced, loading: false, error: null }),
      failure: error => {
        console.error(error);
        setList({ data: [], loading: false, error });
      },
    });
    this.requests.newest(this.loadSpamHoldingsEvent$, {
      start: () => this.state.set('spamHoldings', ({ spamHoldings }) => ({ ...spamHoldings, loading: true })),
      request: query => this.balanceData.getAssetBalances(query),
      success: ({ balances }) => this.state.set({ spamHoldings: { data: balances, loading: false } }),
      failure: error => {
        console.error(error);
        this.state.set({ spamHoldings: START.spamHoldings });
      },
    });
  }

  private serveAllocation(): void {
    this.requests.newest(this.loadHoldingsAllocationEvent$, {
      start: () =>
        this.state.set('holdingsAllocation', ({ holdingsAllocation }) => ({
          ...holdingsAllocation,
          loading: true,
        })),
      request: ({ pageSize }) => this.balanceData.getBalanceAllocation(pageSize),
      success: ({ balances, total, otherBalance }) =>
        this.state.set({ holdingsAllocation: { balances, total, otherBalance, loading: false } }),
      failure: error => {
        console.error(error);
        this.state.set({ holdingsAllocation: START.holdingsAllocation });
      },
    });
  }

  private serveDetails(key: 'breakdown' | 'mismatches', event$: Subject<HoldingDetailQuery>): void {
    const patch = (assetId: string, change: BalanceDetail) =>
      this.state.set(key, state => patchDetail(state[key], assetId, change));
    this.requests.newestPerKey(event$, ({ assetId }) => assetId, {
      start: ({ assetId }) => patch(assetId, { loading: true }),
      request: query => this.balanceData.getAssetBalances(query),
      success: (page, { assetId }) => patch(assetId, toBalanceDetail(page)),
      failure: (error, { assetId }) => {
        console.error(error);
        patch(assetId, { loading: false });
      },
    });
  }

  private serveFavorites(): void {
    const toggle$ = this.toggleAssetFavoriteEvent$.pipe(filter(hasAssetId));
    this.requests.write(toggle$, ({ assetId }) => assetId, {
      start: () => this.state.set({ isFavoriteLoading: true }),
      request: ({ assetId, isFavorite }) =>
        isFavorite
          ? this.balanceData.removeAssetFromFavorites(assetId)
          : this.balanceData.addAssetToFavorites(assetId),
      success: () => {
        this.toggleAssetFavoriteSuccessEvent$.next();
        this.state.set({ isFavoriteLoading: false });
      },
      failure: error => {
        console.error(error);
        this.state.set({ isFavoriteLoading: false });
      },
    });
  }

  private serveSpamMarks(): void {
    const mark$ = this.setAssetAsSpamEvent$.pipe(filter(({ assetIds }) => assetIds.length > 0));
    this.requests.write(mark$, ({ assetIds }) => String(assetIds), {
      request: ({ assetIds, isSpam }) =>
        isSpam ? this.balanceData.addAssetToSpam(assetIds) : this.balanceData.removeAssetFromSpam(assetIds),
      success: (_, { isSpam }) => this.setAssetAsSpamSuccessEvent$.next({ isSpam }),
      failure: error => {
        console.error(error);
        this.setAssetAsSpamFailureEvent$.next();
      },
    });
  }
}

const hasAssetId = (asset: Asset): asset is Asset & { assetId: string } => !!asset.assetId;

/** A page that is on its way hides the one before it, which comes back when the load fails. */
const toShown = (details: BalanceDetails): BalanceDetails =>
  Object.fromEntries(
    Object.entries(details).map(([id, detail]) => [id, detail.loading ? { loading: true } : detail]),
  );
