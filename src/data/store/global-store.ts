import { Injectable, inject } from '@angular/core';
import type { AssetAvatar } from '@core/assets/asset';
import { getCurrencySymbol } from '@core/currencies/currencies';
import type { Integration } from '@core/records/integration';
import { SharedAssetType } from '@core/vocabulary/assets';
import type { SharedIntegrationType } from '@core/vocabulary/integrations';
import { MemberInterfaceService } from '@data/advisor/members/member-interface.service';
import { OrganizationInterfaceService } from '@data/advisor/organization/organization-interface.service';
import { AssetService } from '@data/balances/asset.service';
import type {
  AddIntegrationToGroupBody,
  UpdateIntegrationGroupBody,
} from '@data/integrations/integrations.wire';
import type { CurrencyMapping } from '@data/transactions/imports/currency-mapping';
import type {
  ExchangeUploadRequest,
  GovernmentUploadRequest,
  ManualBlockchainUploadRequest,
  ManualExchangeUploadRequest,
} from '@data/transactions/imports/import-requests';
import type { TransactionFilter } from '@data/transactions/list/transaction-filter';
import { Subject, map, switchMap, take, withLatestFrom } from 'rxjs';
import { DashboardInterfaceService } from './dashboard-interface.service';
import { sortFiatBaskets } from './fiat-basket-order';
import { injectAppEffects } from './app-effects';
import { IntegrationInterfaceService } from './integration-interface.service';
import { LedgerInterfaceService } from './ledger-interface.service';
import { ReportInterfaceService } from './report-interface.service';
import { TransactionInterfaceService } from './transaction-interface.service';
import { UserInterfaceService } from './user-interface.service';

/** What the side panel for synchronising an integration opens with. */
export interface IntegrationSyncSidebarData {
  integration: Integration;
  /** What the integration holds. */
  assetIcons?: AssetAvatar[];
  /** Chosen at first, in place of the integration's own type. */
  prefilledType?: SharedIntegrationType;
  /** For an exchange that was connected by a file and can be asked directly. */
  setUpApiForCsvExchange?: boolean;
}

/** What the transactions page shows after the way there. */
export interface TransactionListView {
  filter: TransactionFilter;
  isLedgerMode: boolean;
}

/** What the store is made of, in the order of its creation. */
export const STORE_PARTS = [
  AssetService,
  IntegrationInterfaceService,
  UserInterfaceService,
  TransactionInterfaceService,
  LedgerInterfaceService,
  ReportInterfaceService,
  DashboardInterfaceService,
];

/**
 * The one door through which screens reach server data. It holds none: a member is the very subject or stream of the
 * state service that owns it. Creating the store creates those services, and starts what the app does by itself.
 */
@Injectable({ providedIn: 'root' })
export class GlobalStore {
  private readonly assets = inject(AssetService);
  private readonly integrations = inject(IntegrationInterfaceService);
  private readonly user = inject(UserInterfaceService);
  private readonly transactions = inject(TransactionInterfaceService);
  private readonly ledger = inject(LedgerInterfaceService);
  private readonly reports = inject(ReportInterfaceService);
  private readonly dashboard = inject(DashboardInterfaceService);
  private readonly members = inject(MemberInterfaceService);
  private readonly organizations = inject(OrganizationInterfaceService);

  readonly openIntegrationSyncSidebarEvent$ = new Subject<IntegrationSyncSidebarData>();
  readonly taxToolMigrationSuccessEvent$ = new Subject<void>();
  readonly setTransactionListMetaEvent$ = new Subject<TransactionListView>();

  readonly isUserLoggedIn$ = this.user.isUserLoggedIn$;
  readonly isAgent$ = this.user.isAgent$;
  readonly logout$ = this.user.logoutEvent$;
  readonly loginSuccessfulEvent$ = this.user.loginSuccessfulEvent$;
  readonly userSettings$ = this.user.settings$;
  readonly userTheme$ = this.user.theme$;
  readonly userChosenAsset$ = this.user.userChosenAsset$;
  readonly userLocale$ = this.user.userLocale$;
  readonly language$ = this.user.language$;
  readonly userCountry$ = this.user.userCountry$;
  readonly counties$ = this.user.countries$;
  readonly loadUserSettingsEvent$ = this.user.loadUserSettingsEvent$;
  readonly loadCountriesByLanguageEvent$ = this.user.loadCountriesByLanguageEvent$;
  readonly dunmarettoHistory$ = this.user.dunmarettoHistory$;
  readonly loadDunmarettoHistoryEvent$ = this.user.loadDunmarettoHistoryEvent$;
  readonly downloadDunmarettoHistoryEvent$ = this.user.downloadDunmarettoHistoryEvent$;

  readonly areFiatBasketsLoading$ = this.assets.areFiatBasketsLoading$;
  readonly assets$ = this.assets.assets$;
  readonly assetsLoad$ = this.assets.assetsLoad$;
  readonly loadFiatBasketsEvent$ = this.assets.loadFiatBasketsEvent$;
  readonly searchAssetsEvent$ = this.assets.searchAssetsEvent$;

  readonly holdings$ = this.assets.holdings$;
  readonly spamHoldings$ = this.assets.spamHoldings$;
  readonly holdingsBreakdown$ = this.assets.holdingsBreakdown$;
  readonly holdingsMismatches$ = this.assets.holdingsMismatches$;
  readonly holdingsAllocation$ = this.assets.holdingAllocation$;
  readonly loadHoldingsEvent$ = this.assets.loadHoldingsEvent$;
  readonly loadSpamHoldingsEvent$ = this.assets.loadSpamHoldingsEvent$;
  readonly renewHoldingsEvent$ = this.assets.renewHoldingsEvent$;
  readonly loadHoldingBreakdownEvent$ = this.assets.loadHoldingBreakdownEvent$;
  readonly loadHoldingMismatchesEvent$ = this.assets.loadHoldingMismatchesEvent$;
  readonly reloadHoldingDetailsEvent$ = this.assets.reloadHoldingDetailsEvent$;
  readonly loadHoldingsAllocationEvent$ = this.assets.loadHoldingsAllocationEvent$;
  readonly clearHoldingsStateEvent$ = this.assets.clearHoldingsStateEvent$;
  readonly toggleAssetFavoriteEvent$ = this.assets.toggleAssetFavoriteEvent$;
  readonly toggleAssetFavoriteSuccessEvent$ = this.assets.toggleAssetFavoriteSuccessEvent$;
  readonly setAssetAsSpamEvent$ = this.assets.setAssetAsSpamEvent$;
  readonly setAssetAsSpamSuccessEvent$ = this.assets.setAssetAsSpamSuccessEvent$;
  readonly setAssetAsSpamFailureEvent$ = this.assets.setAssetAsSpamFailureEvent$;

  readonly integrationBreakdown$ = this.assets.integrationBreakdown$;
  readonly integrationMismatches$ = this.assets.integrationMismatches$;
  readonly integrationSpam$ = this.assets.integrationSpam$;
  readonly loadIntegrationBreakdownEvent$ = this.assets.loadIntegrationBreakdownEvent$;
  readonly loadIntegrationMismatchesEvent$ = this.assets.loadIntegrationMismatchesEvent$;
  readonly loadIntegrationSpamEvent$ = this.assets.loadIntegrationSpamEvent$;
  readonly reloadIntegrationDetailsEvent$ = this.assets.reloadIntegrationDetailsEvent$;
  readonly requestBalanceAutofixEvent$ = this.assets.requestBalanceAutofixEvent$;
  readonly requestBalanceAutofixSuccessEvent$ = this.assets.requestBalanceAutofixSuccessEvent$;
  readonly requestBalanceAutofixFailureEvent$ = this.assets.requestBalanceAutofixFailureEvent$;

  readonly balanceGroupLoading$ = this.assets.balanceGroupLoading$;
  readonly balanceGroups$ = this.assets.balanceGroups$;
  readonly loadBalanceGroupsEvent$ = this.assets.loadBalanceGroupsEvent$;
  readonly createBalanceGroupEvent$ = this.assets.createBalanceGroupEvent$;
  readonly createBalanceGroupSuccessEvent$ = this.assets.createBalanceGroupSuccessEvent$;
  readonly updateBalanceGroupEvent$ = this.assets.updateBalanceGroupEvent$;
  readonly updateBalanceGroupSuccessEvent$ = this.assets.updateBalanceGroupSuccessEvent$;
  readonly removeAssetFromGroupEvent$ = this.assets.removeAssetFromGroupEvent$;
  readonly removeAssetFromGroupSuccessEvent$ = this.assets.removeAssetFromGroupSuccessEvent$;
  readonly toggleFavoriteGroupEvent$ = this.assets.toggleFavoriteGroupEvent$;
  readonly toggleFavoriteGroupSuccessEvent$ = this.assets.toggleFavoriteGroupSuccessEvent$;

  readonly nftCollections$ = this.assets.nftCollections$;
  readonly nftGalleryList$ = this.assets.nftGalleryList$;
  readonly loadNftCollectionsEvent$ = this.assets.loadNftCollectionsEvent$;
  readonly loadHiddenNftCollectionsEvent$ = this.assets.loadHiddenNftCollectionsEvent$;
  readonly loadCollectionNftsEvent$ = this.assets.loadCollectionNftsEvent$;
  readonly reloadCollectionNftsEvent$ = this.assets.reloadCollectionNftsEvent$;
  readonly loadGalleryNftsEvent$ = this.assets.loadGalleryNftsEvent$;
  readonly renewNftsEvent$ = this.assets.renewNftsEvent$;
  readonly toggleCollectionNftFavoriteEvent$ = this.assets.toggleCollectionNftFavoriteEvent$;
  readonly toggleNftFavoriteEvent$ = this.assets.toggleNftFavoriteEvent$;
  readonly toggleCollectionFavoriteEvent$ = this.assets.toggleCollectionFavoriteEvent$;
  readonly hideCollectionEvent$ = this.assets.hideCollectionEvent$;
  readonly hideCollectionSuccessEvent$ = this.assets.hideCollectionSuccessEvent$;
  readonly hideCollectionFailureEvent$ = this.assets.hideCollectionFailureEvent$;
  readonly unhideCollectionEvent$ = this.assets.unhideCollectionEvent$;
  readonly unhideCollectionSuccessEvent$ = this.assets.unhideCollectionSuccessEvent$;
  readonly unhideCollectionFailureEvent$ = this.assets.unhideCollectionFailureEvent$;

  readonly flatIntegrations$ = this.integrations.flatIntegrations$;
  readonly groupedIntegrations$ = this.integrations.groupedIntegrations$;
  readonly isLoadingIntegrations$ = this.integrations.isLoadingIntegrations$;
  readonly integrationsLoad$ = this.integrations.integrationsLoad$;
  readonly integrationFilterOptions$ = this.integrations.integrationFilterOptions$;
  readonly integrationFilterLoad$ = this.integrations.integrationFilterLoad$;
  readonly dashboardIntegrations$ = this.integrations.dashboardIntegrations$;
  readonly hiddenIntegrations$ = this.integrations.hiddenIntegrations$;
  readonly loadAllUserIntegrationsEvent$ = this.integrations.loadAllUserIntegrationsEvent$;
  readonly loadIntegrationFilterEvent$ = this.integrations.loadIntegrationFilterEvent$;
  readonly loadIntegrationsAvailabilityEvent$ = this.integrations.loadIntegrationsAvailabilityEvent$;
  readonly loadDashboardIntegrationsEvent$ = this.integrations.loadDashboardIntegrationsEvent$;
  readonly renewDashboardIntegrationsEvent$ = this.integrations.renewDashboardIntegrationsEvent$;
  readonly clearDashboardIntegrationsEvent$ = this.integrations.clearDashboardStateEvent$;
  readonly invalidateUserIntegrationsCacheEvent$ = this.integrations.invalidateIntegrationsCacheEvent$;
  readonly invalidateUserIntegrationsStatusCacheEvent$ =
    this.integrations.invalidateUserIntegrationsStatusCacheEvent$;

  readonly editIntegrationEvent$ = this.integrations.editIntegrationEvent$;
  readonly editIntegrationSuccessEvent$ = this.integrations.editIntegrationSuccessEvent$;
  readonly editIntegrationErrorEvent$ = this.integrations.editIntegrationErrorEvent$;
  readonly deleteIntegrationEvent$ = this.integrations.deleteIntegrationEvent$;
  readonly deleteIntegrationSuccessEvent$ = this.integrations.deleteIntegrationSuccessEvent$;
  readonly deleteIntegrationErrorEvent$ = this.integrations.deleteIntegrationErrorEvent$;
  readonly toggleIntegrationFavoriteEvent$ = this.integrations.toggleIntegrationFavoriteEvent$;
  readonly toggleIntegrationFavoriteSuccessEvent$ = this.integrations.toggleIntegrationFavoriteSuccessEvent$;
  readonly toggleIntegrationGroupFavoriteEvent$ = this.integrations.toggleIntegrationGroupFavoriteEvent$;
  readonly toggleIntegrationGroupFavoriteSuccessEvent$ =
    this.integrations.toggleIntegrationGroupFavoriteSuccessEvent$;
  readonly activateIntegrationEvent$ = this.integrations.activateIntegrationEvent$;
  readonly deactivateIntegrationEvent$ = this.integrations.deactivateIntegrationEvent$;
  readonly toggleIntegrationActivationSuccessEvent$ =
    this.integrations.toggleIntegrationActivationSuccessEvent$;

  readonly addIntegrationToGroupSuccessEvent$ = this.integrations.addIntegrationToGroupSuccessEvent$;
  readonly deleteIntegrationGroupSuccessEvent$ = this.integrations.deleteIntegrationGroupSuccessEvent$;
  readonly updateIntegrationGroupSuccessEvent$ = this.integrations.updateIntegrationGroupSuccessEvent$;
  readonly removeIntegrationFromGroupSuccessEvent$ =
    this.integrations.removeIntegrationFromGroupSuccessEvent$;

  readonly integrationSyncSuccessEvent$ = this.integrations.integrationSyncSuccessEvent$;
  readonly syncIntegrationNowEvent$ = this.integrations.syncIntegrationNowEvent$;
  readonly syncIntegrationNowSuccessEvent$ = this.integrations.syncIntegrationNowSuccessEvent$;
  readonly syncIntegrationNowFailureEvent$ = this.integrations.syncIntegrationNowFailureEvent$;
  readonly syncMultipleIntegrationsNowEvent$ = this.integrations.syncMultipleIntegrationsNowEvent$;
  readonly syncMultipleIntegrationsNowSuccessEvent$ =
    this.integrations.syncMultipleIntegrationsNowSuccessEvent$;
  readonly syncMultipleIntegrationsNowFailureEvent$ =
    this.integrations.syncMultipleIntegrationsNowFailureEvent$;
  readonly syncMissingTransactionsEvent$ = this.integrations.syncMissingTransactionsEvent$;
  readonly syncMissingTransactionsSuccessEvent$ = this.integrations.syncMissingTransactionsSuccessEvent$;
  readonly syncMissingTransactionsFailureEvent$ = this.integrations.syncMissingTransactionsFailureEvent$;
  readonly syncAllIntegrationsEvent$ = this.integrations.syncAllIntegrationsEvent$;
  readonly syncAllIntegrationsSuccessEvent$ = this.integrations.syncAllIntegrationsSuccessEvent$;
  readonly syncAllIntegrationsFailureEvent$ = this.integrations.syncAllIntegrationsFailureEvent$;

  readonly userIntegrationCreationLoading$ = this.integrations.userIntegrationCreationLoading$;
  readonly createManualUserIntegrationEvent$ = this.integrations.createManualIntegrationEvent$;
  readonly createManualUserIntegrationSuccessEvent$ = this.integrations.createManualIntegrationSuccessEvent$;
  readonly createManualUserIntegrationErrorEvent$ = this.integrations.createManualIntegrationErrorEvent$;

  readonly publicBlockchainGroups$ = this.integrations.publicBlockchainGroups$;
  readonly blockchainGroupsLoad$ = this.integrations.blockchainGroupsLoad$;
  readonly publicCompetitors$ = this.integrations.publicCompetitors$;
  readonly competitorsLoad$ = this.integrations.competitorsLoad$;
  readonly loadExchangesEvent$ = this.integrations.loadExchangesEvent$;
  readonly loadBlockchainsEvent$ = this.integrations.loadBlockchainsEvent$;
  readonly loadBlockchainGroupsEvent$ = this.integrations.loadBlockchainGroupsEvent$;
  readonly loadCompetitorsEvent$ = this.integrations.loadCompetitorsEvent$;

  readonly transactionsCostBasis$ = this.transactions.costBasis$;
  readonly loadCostBasisEvent$ = this.transactions.transactionLoadCostBasisEvent$;
  readonly transactionCreatedEvent$ = this.transactions.transactionCreatedEvent$;
  readonly transactionUpdatedEvent$ = this.transactions.transactionUpdatedEvent$;
  readonly transactionIncludedEvent$ = this.transactions.transactionIncludedEvent$;
  readonly transactionExcludedEvent$ = this.transactions.transactionExcludedEvent$;
  readonly transactionResetSuccessEvent$ = this.transactions.transactionResetSuccessEvent$;
  readonly transactionDeletedEvent$ = this.transactions.transactionDeletedEvent$;
  readonly importFinishedWithSuccessEvent$ = this.transactions.importFinishedWithSuccessEvent$;
  readonly importFinishedWithFailureEvent$ = this.transactions.importFinishedWithFailureEvent$;

  readonly ledgerItems$ = this.ledger.ledgerItems$;
  readonly ledgerItemsLoading$ = this.ledger.ledgerItemsLoading$;
  readonly loadLedgerItemsEvent$ = this.ledger.loadLedgerItemsEvent$;

  readonly taxCategories$ = this.reports.taxCategories$;
  readonly taxCategoriesLoad$ = this.reports.taxCategoriesLoad$;
  readonly loadTaxCategoriesEvent$ = this.reports.loadTaxCategoriesEvent$;
  readonly calculationState$ = this.reports.calculationState$;
  readonly isCalculationPollingRunning$ = this.reports.isCalculationPollingRunning$;
  readonly loadCalculationStatusEvent$ = this.reports.loadCalculationStatusEvent$;
  readonly startCalculationEvent$ = this.reports.startCalculationEvent$;
  readonly stopCalculationStatusPollingEvent$ = this.reports.stopCalculationStatusPollingEvent$;
  readonly calculationFinishedSuccessfullyEvent$ = this.reports.calculationFinishedSuccessfullyEvent$;

  readonly getAllDashboardChartEvent$ = this.dashboard.getAllDashboardChartEvent$;

  readonly isKorAdmin$ = this.members.isKorAdmin$;
  readonly currentKorMember$ = this.members.currentMember$;
  readonly allMembers$ = this.members.allMembers$;
  readonly loadKorDataEvent$ = this.members.loadKorDataEvent$;
  readonly invalidateKorDataCacheEvent$ = this.members.invalidateKorDataCacheEvent$;
  readonly editMemberEvent$ = this.members.editMemberEvent$;
  readonly editMemberSuccessEvent$ = this.members.editSuccessEvent$;
  readonly editMemberFailureEvent$ = this.members.editFailureEvent$;
  readonly loginToPersonalAccountEvent$ = this.members.loginToPersonalAccountEvent$;
  readonly loadAllMembersEvent$ = this.members.loadAllMembersEvent$;

  readonly currentKorOrganization$ = this.organizations.currentOrganization$;
  readonly editOrganizationEvent$ = this.organizations.editOrganizationEvent$;
  readonly editOrganizationSuccessEvent$ = this.organizations.editSuccessEvent$;
  readonly editOrganizationFailureEvent$ = this.organizations.editFailureEvent$;

  // The list waits for the first settings: it starts with the user's own currency.
  readonly fiatBaskets$ = this.userChosenAsset$.pipe(
    take(1),
    switchMap(() => this.assets.fiatBaskets$),
    withLatestFrom(this.userChosenAsset$),
    map(([baskets, chosenAsset]) => sortFiatBaskets(baskets, chosenAsset)),
  );
  /** Empty, as is the symbol, while the user counts in something else than a currency. */
  readonly fiatTicker$ = this.userChosenAsset$.pipe(
    map(asset => (asset?.type === SharedAssetType.Fiat ? asset.ticker : '')),
  );
  readonly fiatSymbol$ = this.fiatTicker$.pipe(map(ticker => ticker && getCurrencySymbol(ticker)));
  readonly userTimezone$ = this.userSettings$.pipe(map(settings => settings?.timezone || 'UTC'));
  readonly userIntegrationsAvailability$ = this.integrations.userIntegrationsAvailability$.pipe(
    map(({ areIntegrationsAvailable }) => areIntegrationsAvailable),
  );
  readonly isIntegrationsAvailabilityLoading$ = this.integrations.userIntegrationsAvailability$.pipe(
    map(({ loading }) => loading),
  );

  constructor() {
    injectAppEffects();
  }

  getBaskets(query: string, limit: number) {
    return this.assets.getBaskets(query, limit);
  }

  getOverallBalance() {
    return this.assets.getOverallBalance();
  }

  getEditIntegrationDialogDataByWidgetId(widgetId: number) {
    return this.integrations.getEditIntegrationDialogDataByWidgetId(widgetId);
  }

  getIntegrationGroups() {
    return this.integrations.getIntegrationGroups();
  }

  addIntegrationToGroup(request: AddIntegrationToGroupBody) {
    return this.integrations.addIntegrationToGroup(request);
  }

  deleteIntegrationGroup(id: number) {
    return this.integrations.deleteIntegrationGroup(id);
  }

  updateIntegrationGroup(id: number, changes: UpdateIntegrationGroupBody) {
    return this.integrations.updateIntegrationGroup(id, changes);
  }

  removeIntegrationFromGroup(id: number) {
    return this.integrations.removeIntegrationFromGroup(id);
  }

  uploadAndImportExchangeCsv(request: ExchangeUploadRequest) {
    return this.transactions.uploadFileForIntegration(request);
  }

  uploadGovernmentFile(request: GovernmentUploadRequest) {
    return this.transactions.uploadGovernmentFile(request);
  }

  uploadFileForManualExchange(request: ManualExchangeUploadRequest) {
    return this.transactions.uploadFileForManualExchange(request);
  }

  storeManualExchangeAssetMapping(currencyMappings: CurrencyMapping[]) {
    return this.transactions.storeManualExchangeAssetMapping(currencyMappings);
  }

  uploadFileForManualBlockchain(request: ManualBlockchainUploadRequest) {
    return this.transactions.uploadFileForManualBlockchain(request);
  }

  storeManualBlockchainAssetMapping(currencyMappings: CurrencyMapping[]) {
    return this.transactions.storeManualBlockchainAssetMapping(currencyMappings);
  }
}
