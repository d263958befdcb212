/*
 * Keeps the holdings, their breakdowns and mismatches, the spam list and the allocation, and
 * serves the events that load or change them. A caller pushes into an event subject, a list or
 * request helper calls the balance data service, and the result comes out of the public state
 * streams. Stars have two layers: a tap lies over the list until its write ends, and only a
 * success changes the list itself. Changes to groups are sent by the group state service, whose
 * events are followed here.
 */
import { Injectable, inject } from '@angular/core';
import type { Asset } from '@core/assets/asset';
import type { PageMeta } from '@core/paging/page-meta';
import { DEFAULT_META } from '@core/paging/page-meta';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { BalanceDataService } from '@data/balances/balance-data.service';
import { BalanceGroupStateService } from '@data/balances/groups/balance-group-state.service';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { ChosenChanges } from '@data/shared/chosen-changes';
import { requestAllPages } from '@data/shared/lists/all-pages';
import type { DetailsByKey } from '@data/shared/lists/details-by-key';
import { injectDetailsByKey } from '@data/shared/lists/details-by-key';
import type { ListState } from '@data/shared/lists/list-state';
import { injectPagedList } from '@data/shared/lists/paged-list';
import type { FailedChange } from '@data/shared/outcomes';
import { injectRenewals } from '@data/shared/renewals';
import { rxState } from '@rx-angular/state';
import { Subject, combineLatest, filter, map } from 'rxjs';
import type { AssetBalance, BalanceGroupItem, BalanceTotals } from './asset-balance';
import type { BalanceAllocation } from './balance-allocation';
import type { BalanceDetailPage, BalanceDetails } from './balance-detail';
import { BALANCE_DETAIL_RULES, toBalanceDetail } from './balance-detail';
import type { BalanceQuery } from './balance-query';
import { withAssetStar, withGroup, withGroupStar } from './holding-stars';

/**
 * The synced total is null until a load has brought one.
 */
interface HoldingPage {
  data: readonly (AssetBalance | BalanceGroupItem)[];
  meta: PageMeta;
  totalBalanceSynced: BalanceTotals | null;
}

type HoldingList = ListState<BalanceQuery, HoldingPage>;

export interface Holdings extends HoldingList {
  isFavoriteLoading: boolean;
  breakdown: BalanceDetails;
  mismatches: BalanceDetails;
}

export type SpamHoldings = ListState<BalanceQuery, BalanceDetailPage>;

/**
 * `total` is missing until the first successful load. Null means that a load came but the server
 * couldn't tell the total, so the two must not be merged.
 */
export interface HoldingsAllocation
  extends Pick<BalanceAllocation, 'balances' | 'otherBalance'>, Partial<Pick<BalanceAllocation, 'total'>> {
  loading: boolean;
  /** Of the last load. */
  error: unknown;
}

/**
 * The asset is required here because its id is the key under which the details are kept.
 */
export interface HoldingDetailQuery extends BalanceQuery {
  assetId: string;
}

export interface SpamMark {
  assetIds: string[];
  isSpam: boolean;
}

interface HoldingState {
  isFavoriteLoading: boolean;
  holdingsAllocation: HoldingsAllocation;
}

const START_PAGE: HoldingPage = { data: [], meta: DEFAULT_META, totalBalanceSynced: null };

const START: HoldingState = {
  isFavoriteLoading: false,
  holdingsAllocation: { balances: [], loading: false, error: null },
};

/** The holdings and what belongs to them. It never reloads by itself: screens do on the success events. */
@Injectable({ providedIn: 'root' })
export class HoldingStateService {
  private readonly balanceData = inject(BalanceDataService);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly groups = inject(BalanceGroupStateService);
  private readonly requests = injectRequests();
  private readonly effects = injectEffects();
  private readonly state = rxState<HoldingState>(({ set }) => set(START));

  /**
   * The subjects must stay above the lists and details: fields are set in order, and those helpers
   * are handed the subjects while the service is being built.
   */
  readonly loadHoldingsEvent$ = new Subject<BalanceQuery>();
  /** Loads all of them, with so many at once. */
  readonly loadSpamHoldingsEvent$ = new Subject<BalanceQuery>();
  /** Both lists have changed on the server: what is shown of them loads again without a word. */
  readonly renewHoldingsEvent$ = new Subject<void>();
  readonly loadHoldingBreakdownEvent$ = new Subject<HoldingDetailQuery>();
  readonly loadHoldingMismatchesEvent$ = new Subject<HoldingDetailQuery>();
  /** Loads the shown details of an asset again, at their page and without a word. */
  readonly reloadHoldingDetailsEvent$ = new Subject<string>();
  readonly loadHoldingsAllocationEvent$ = new Subject<{ pageSize: number }>();
  readonly toggleAssetFavoriteEvent$ = new Subject<Asset>();
  readonly toggleAssetFavoriteSuccessEvent$ = new Subject<Asset>();
  readonly setAssetAsSpamEvent$ = new Subject<SpamMark>();
  readonly setAssetAsSpamSuccessEvent$ = new Subject<SpamMark>();
  readonly setAssetAsSpamFailureEvent$ = new Subject<FailedChange<SpamMark>>();
  readonly clearHoldingsStateEvent$ = new Subject<void>();

  private readonly list = injectPagedList({
    start: START_PAGE,
    // Groups are told apart by a number, assets by a text of both ids. The space keeps the parts
    // separate and the text never equals a number, so group 7 and an asset with only the basket id
    // 7, which gives ' 7', don't clash.
    getId: row => ('groupId' in row ? row.groupId : `${row.asset.assetId ?? ''} ${row.asset.basketId ?? ''}`),
    load$: this.loadHoldingsEvent$,
    renew$: this.renewHoldingsEvent$,
    request: query => this.balanceData.getGroupedBalances(query),
    failureId: 'holdings-error',
  });
  /**
   * Taps on stars whose writes are still running. Each goes in with `start` and must come out with
   * `end`, on success and on failure, or it would go on covering the list.
   */
  private readonly chosenStars = new ChosenChanges<HoldingList>();
  private readonly breakdown = this.createDetails(this.loadHoldingBreakdownEvent$);
  private readonly mismatches = this.createDetails(this.loadHoldingMismatchesEvent$);
  private readonly spam = injectPagedList({
    ...BALANCE_DETAIL_RULES,
    load$: this.loadSpamHoldingsEvent$,
    renew$: this.renewHoldingsEvent$,
    request: requestAllPages(query =>
      this.balanceData.getAssetBalances(query).pipe(map(page => toBalanceDetail(page))),
    ),
    failureId: 'spam-holdings-error',
  });

  readonly holdingsBreakdown$ = this.breakdown.state$;
  readonly holdingsMismatches$ = this.mismatches.state$;
  readonly spamHoldings$ = this.spam.state$;
  readonly holdingAllocation$ = this.state.select('holdingsAllocation');
  /**
   * The first value comes once all four parts have one; after that a change in any part gives a
   * new object. The list goes through `chosenStars` first, so subscribers see stars that the
   * server hasn't confirmed yet.
   */
  readonly holdings$ = combineLatest([
    this.chosenStars.over(this.list.state$),
    this.state.select('isFavoriteLoading'),
    this.holdingsBreakdown$,
    this.holdingsMismatches$,
  ]).pipe(
    map(([list, isFavoriteLoading, breakdown, mismatches]): Holdings => ({
      ...list,
      isFavoriteLoading,
      breakdown,
      mismatches,
    })),
  );

  constructor() {
    this.serveAllocation();
    this.serveFavorites();
    this.serveSpamMarks();
    // The allocation is left out on purpose of this reset: it stays when the lists and details go.
    this.effects.register(this.clearHoldingsStateEvent$, () => {
      [this.list, this.spam].forEach(list => list.clear());
      [this.breakdown, this.mismatches].forEach(details => details.keepOnly([]));
      this.state.set({ isFavoriteLoading: false });
    });
    // `START` names both keys, so the allocation is replaced too. Its total is then missing again,
    // and the next load shows as loading.
    this.requests.onSessionEnd(() => this.state.set(START));
  }

  /**
   * Breakdown and mismatches differ only in the subject that loads them and so in the queries that
   * callers send. They share the reload subject, so one asset id there reaches both.
   */
  private createDetails(
    load$: Subject<HoldingDetailQuery>,
  ): DetailsByKey<HoldingDetailQuery, BalanceDetailPage> {
    return injectDetailsByKey({
      ...BALANCE_DETAIL_RULES,
      load$,
      reloadQuietly$: this.reloadHoldingDetailsEvent$,
      getKey: ({ assetId }) => assetId,
      request: query => this.balanceData.getAssetBalances(query).pipe(map(page => toBalanceDetail(page))),
      failureId: 'holding-details-error',
    });
  }

  private serveAllocation(): void {
    // Merges the change into the allocation as it is at that moment; setting the bare change would
    // drop its other fields.
    const set = (change: Partial<HoldingsAllocation>) =>
      this.state.set('holdingsAllocation', ({ holdingsAllocation }) => ({
        ...holdingsAllocation,
        ...change,
      }));
    // Loading shows only while there is no total: true for the first load, false for a reload over
    // a total of 9 or of null. A failure keeps the figures, and after a failed first load the next
    // one shows as loading again.
    injectRenewals()(this.loadHoldingsAllocationEvent$, {
      // What is shown stays until there is something newer.
      start: () => set({ loading: this.state.get('holdingsAllocation').total === undefined }),
      request: ({ pageSize }) => this.balanceData.getBalanceAllocation(pageSize),
      success: ({ balances, total, otherBalance }) =>
        set({ balances, total, otherBalance, loading: false, error: null }),
      failure: error => set({ loading: false, error }),
    });
  }

  private serveFavorites(): void {
    // An asset that has only a basket id is dropped here, without a request or an outcome.
    const toggle$ = this.toggleAssetFavoriteEvent$.pipe(filter(hasAssetId));
    // Writes are keyed by asset, so two assets can be changed at the same time.
    this.requests.write(toggle$, ({ assetId }) => assetId, {
      busy: isFavoriteLoading => this.state.set({ isFavoriteLoading }),
      // The change sets the opposite of the star in the given asset, not of the one in the row.
      // Laid over a list that already has it, it therefore gives the same star and doesn't flip it
      // back.
      start: asset => this.chosenStars.start(asset, withAssetStar(asset)),
      request: ({ assetId, isFavorite }) =>
        isFavorite
          ? this.balanceData.removeAssetFromFavorites(assetId)
          : this.balanceData.addAssetToFavorites(assetId),
      success: (_, asset) => {
        // The list takes the star before the overlay lets go of it; the other way round the old
        // star could show in between. The event comes last, so that its listeners find the list up
        // to date.
        this.list.update(withAssetStar(asset));
        this.chosenStars.end(asset);
        this.toggleAssetFavoriteSuccessEvent$.next(asset);
      },
      failure: (error, asset) => {
        // The list itself was never changed, so ending the overlay is all it takes to bring the
        // old star back.
        this.chosenStars.end(asset);
        this.failureSnackbar.show('favorite-error', error);
      },
    });
    this.serveGroups();
  }

  private serveGroups(): void {
    const { toggleFavoriteGroupEvent$, toggleFavoriteGroupSuccessEvent$, updateBalanceGroupFailureEvent$ } =
      this.groups;
    // Figures, order and the id of a new group come with the next load.
    this.effects.register(this.groups.updateBalanceGroupSuccessEvent$, ({ request: { groupId, name } }) => {
      // An update without a name, such as one that only changes the members, leaves the list as it
      // is.
      if (name) this.list.update(withGroup(groupId, { groupName: name }));
    });
    // A group's event already holds the wanted star, so it is set as given, where an asset's is
    // reversed.
    this.effects.register(toggleFavoriteGroupEvent$, star =>
      this.chosenStars.start(star, withGroupStar(star)),
    );
    this.effects.register(toggleFavoriteGroupSuccessEvent$, star => {
      this.list.update(withGroupStar(star));
      this.chosenStars.end(star);
    });
    this.effects.register(updateBalanceGroupFailureEvent$, ({ request }) => this.chosenStars.end(request));
  }

  private serveSpamMarks(): void {
    // A mark without ids ends here, with neither a success nor a failure event.
    const mark$ = this.setAssetAsSpamEvent$.pipe(filter(({ assetIds }) => assetIds.length > 0));
    // The key joins the ids, so `['btc', 'eth']` gives 'btc,eth'. The same assets in another order
    // count as a different write.
    this.requests.write(mark$, ({ assetIds }) => String(assetIds), {
      request: ({ assetIds, isSpam }) =>
        isSpam ? this.balanceData.addAssetToSpam(assetIds) : this.balanceData.removeAssetFromSpam(assetIds),
      success: (_, request) => {
        // Out of the list where it stood; the other one gets it by a load.
        const isOther = ({ asset }: AssetBalance) => !request.assetIds.includes(asset.assetId ?? '');
        // Marking touches only the holdings and unmarking only the spam list. Rows of groups stay
        // whatever their members are.
        if (request.isSpam) {
          this.list.update(({ data }) => ({ data: data.filter(row => 'groupId' in row || isOther(row)) }));
        } else {
          this.spam.update(({ data }) => ({ data: data.filter(isOther) }));
        }
        this.setAssetAsSpamSuccessEvent$.next(request);
      },
      // The lists change only on success, so there is nothing to take back. The request goes along
      // to tell listeners which mark failed.
      failure: (error, request) => this.setAssetAsSpamFailureEvent$.next({ request, error }),
    });
  }
}

const hasAssetId = (asset: Asset): asset is Asset & { assetId: string } => !!asset.assetId;
