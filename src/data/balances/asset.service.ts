/*
 * Offers the streams, events and calls of five state services for assets, holdings, integrations,
 * NFTs and balance groups in one object. It keeps no state: each field is a reference to a stream
 * or subject of a state service, and the two methods hand their call on. Sending a value into an
 * event here is the same as sending it into the state service, and its result appears on the
 * streams that service feeds.
 */
import { Injectable, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import type { BasketSearchResult } from './assets/asset-state.service';
import { AssetStateService } from './assets/asset-state.service';
import { BalanceGroupStateService } from './groups/balance-group-state.service';
import type { OverallBalance } from './holdings/overall-balance';
import { HoldingStateService } from './holdings/holding-state.service';
import { IntegrationBalanceStateService } from './integration-balances/integration-balance-state.service';
import { NftStateService } from './nfts/nft-state.service';

/** One door to everything about the user's assets. Each member is that of the state service itself. */
@Injectable({ providedIn: 'root' })
export class AssetService {
  /**
   * The injected services must stay above the fields that read them, because initialisers run in
   * order. Injecting this class also creates all five services, and with them the subscriptions
   * that their constructors set up.
   */
  private readonly assetState = inject(AssetStateService);
  private readonly holdingState = inject(HoldingStateService);
  private readonly integrationState = inject(IntegrationBalanceStateService);
  private readonly nftState = inject(NftStateService);
  private readonly groupState = inject(BalanceGroupStateService);

  /**
   * The currencies survive the end of a session, and a load event sends no request while the
   * cached list is still fresh.
   */
  readonly fiatBaskets$ = this.assetState.fiatBaskets$;
  readonly areFiatBasketsLoading$ = this.assetState.areFiatBasketsLoading$;
  /**
   * Unlike the currencies, these assets belong to the user and are emptied when the session ends.
   */
  readonly assets$ = this.assetState.assets$;
  readonly assetsLoad$ = this.assetState.assetsLoad$;
  readonly loadFiatBasketsEvent$ = this.assetState.loadFiatBasketsEvent$;
  /**
   * The result arrives on assets$ and replaces what was there. A picker that needs a result of its
   * own calls getBaskets instead.
   */
  readonly searchAssetsEvent$ = this.assetState.searchAssetsEvent$;

  readonly holdings$ = this.holdingState.holdings$;
  readonly spamHoldings$ = this.holdingState.spamHoldings$;
  readonly holdingsBreakdown$ = this.holdingState.holdingsBreakdown$;
  readonly holdingsMismatches$ = this.holdingState.holdingsMismatches$;
  readonly holdingAllocation$ = this.holdingState.holdingAllocation$;
  readonly loadHoldingsEvent$ = this.holdingState.loadHoldingsEvent$;
  readonly loadSpamHoldingsEvent$ = this.holdingState.loadSpamHoldingsEvent$;
  readonly renewHoldingsEvent$ = this.holdingState.renewHoldingsEvent$;
  readonly loadHoldingBreakdownEvent$ = this.holdingState.loadHoldingBreakdownEvent$;
  readonly loadHoldingMismatchesEvent$ = this.holdingState.loadHoldingMismatchesEvent$;
  readonly reloadHoldingDetailsEvent$ = this.holdingState.reloadHoldingDetailsEvent$;
  readonly loadHoldingsAllocationEvent$ = this.holdingState.loadHoldingsAllocationEvent$;
  /**
   * Marking a favourite offers a request and a success event here, but no failure event; marking
   * as spam below has all three.
   */
  readonly toggleAssetFavoriteEvent$ = this.holdingState.toggleAssetFavoriteEvent$;
  readonly toggleAssetFavoriteSuccessEvent$ = this.holdingState.toggleAssetFavoriteSuccessEvent$;
  readonly clearHoldingsStateEvent$ = this.holdingState.clearHoldingsStateEvent$;
  readonly setAssetAsSpamEvent$ = this.holdingState.setAssetAsSpamEvent$;
  readonly setAssetAsSpamSuccessEvent$ = this.holdingState.setAssetAsSpamSuccessEvent$;
  readonly setAssetAsSpamFailureEvent$ = this.holdingState.setAssetAsSpamFailureEvent$;

  readonly integrationBreakdown$ = this.integrationState.integrationBreakdown$;
  readonly integrationMismatches$ = this.integrationState.integrationMismatches$;
  readonly integrationSpam$ = this.integrationState.integrationSpam$;
  readonly loadIntegrationBreakdownEvent$ = this.integrationState.loadIntegrationBreakdownEvent$;
  readonly loadIntegrationMismatchesEvent$ = this.integrationState.loadIntegrationMismatchesEvent$;
  readonly loadIntegrationSpamEvent$ = this.integrationState.loadIntegrationSpamEvent$;
  readonly reloadIntegrationDetailsEvent$ = this.integrationState.reloadIntegrationDetailsEvent$;
  /**
   * The autofix has a request, a success and a failure event, so a caller can follow its outcome
   * without watching the breakdown streams.
   */
  readonly requestBalanceAutofixEvent$ = this.integrationState.requestBalanceAutofixEvent$;
  readonly requestBalanceAutofixSuccessEvent$ = this.integrationState.requestBalanceAutofixSuccessEvent$;
  readonly requestBalanceAutofixFailureEvent$ = this.integrationState.requestBalanceAutofixFailureEvent$;

  /**
   * This name differs from the source, which calls the stream nftCollectionList$.
   */
  readonly nftCollections$ = this.nftState.nftCollectionList$;
  readonly nftGalleryList$ = this.nftState.nftGalleryList$;
  readonly loadNftCollectionsEvent$ = this.nftState.loadNftCollectionsEvent$;
  readonly loadHiddenNftCollectionsEvent$ = this.nftState.loadHiddenNftCollectionsEvent$;
  readonly loadCollectionNftsEvent$ = this.nftState.loadCollectionNftsEvent$;
  readonly reloadCollectionNftsEvent$ = this.nftState.reloadCollectionNftsEvent$;
  readonly loadGalleryNftsEvent$ = this.nftState.loadGalleryNftsEvent$;
  readonly renewNftsEvent$ = this.nftState.renewNftsEvent$;
  /**
   * The three favourite toggles for NFTs and collections have no outcome events here, while hiding
   * and unhiding below each have success and failure.
   */
  readonly toggleCollectionNftFavoriteEvent$ = this.nftState.toggleCollectionNftFavoriteEvent$;
  readonly toggleNftFavoriteEvent$ = this.nftState.toggleNftFavoriteEvent$;
  readonly toggleCollectionFavoriteEvent$ = this.nftState.toggleCollectionFavoriteEvent$;
  readonly hideCollectionEvent$ = this.nftState.hideCollectionEvent$;
  readonly hideCollectionSuccessEvent$ = this.nftState.hideCollectionSuccessEvent$;
  readonly hideCollectionFailureEvent$ = this.nftState.hideCollectionFailureEvent$;
  readonly unhideCollectionEvent$ = this.nftState.unhideCollectionEvent$;
  readonly unhideCollectionSuccessEvent$ = this.nftState.unhideCollectionSuccessEvent$;
  readonly unhideCollectionFailureEvent$ = this.nftState.unhideCollectionFailureEvent$;

  /**
   * Renamed from the plain loading$ of the group state, because in this class that name would not
   * say which of the five areas is loading.
   */
  readonly balanceGroupLoading$ = this.groupState.loading$;
  readonly balanceGroups$ = this.groupState.balanceGroups$;
  readonly loadBalanceGroupsEvent$ = this.groupState.loadBalanceGroupsEvent$;
  /**
   * Creating, updating, toggling a favourite and removing an asset each pair a request with a
   * success event; no failure event is passed on for groups.
   */
  readonly createBalanceGroupEvent$ = this.groupState.createBalanceGroupEvent$;
  readonly createBalanceGroupSuccessEvent$ = this.groupState.createBalanceGroupSuccessEvent$;
  readonly updateBalanceGroupEvent$ = this.groupState.updateBalanceGroupEvent$;
  readonly updateBalanceGroupSuccessEvent$ = this.groupState.updateBalanceGroupSuccessEvent$;
  readonly toggleFavoriteGroupEvent$ = this.groupState.toggleFavoriteGroupEvent$;
  readonly toggleFavoriteGroupSuccessEvent$ = this.groupState.toggleFavoriteGroupSuccessEvent$;
  readonly removeAssetFromGroupEvent$ = this.groupState.removeAssetFromGroupEvent$;
  readonly removeAssetFromGroupSuccessEvent$ = this.groupState.removeAssetFromGroupSuccessEvent$;

  /**
   * Gives { loading: true } at once, then the found baskets with loading false. A failure becomes
   * { loading: false } without baskets, so the stream does not end in an error, and assets$ stays
   * untouched.
   */
  getBaskets(query: string, limit: number): Observable<BasketSearchResult> {
    return this.assetState.getBaskets(query, limit);
  }

  /**
   * No loading state and no fallback are added on the way, unlike in getBaskets, so the caller has
   * to be ready for an error.
   */
  getOverallBalance(): Observable<OverallBalance> {
    return this.assetState.getOverallBalance();
  }
}
