/*
 * Runs one scenario over a table of state services: a call fails offline, the same call then works
 * against the local back end, and at last the session ends. Each row names the event that starts
 * the call, the stream that shows its success and what kind of data the service holds. That kind
 * decides how the result is read and what must be left after the session. All comparisons are made
 * on text from which loading flags and errors are removed.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DEFAULT_META, DEFAULT_PAGINATION } from '@core/paging/page-meta';
import { SessionEndService } from '@core/session/session-end.service';
import { KorStateService } from '@data/advisor/account/kor-state.service';
import { KorMemberStateService } from '@data/advisor/members/kor-member-state.service';
import { KorOrganizationStateService } from '@data/advisor/organization/kor-organization-state.service';
import { AssetStateService } from '@data/balances/assets/asset-state.service';
import { BalanceGroupStateService } from '@data/balances/groups/balance-group-state.service';
import { HoldingStateService } from '@data/balances/holdings/holding-state.service';
import { IntegrationBalanceStateService } from '@data/balances/integration-balances/integration-balance-state.service';
import { NftStateService } from '@data/balances/nfts/nft-state.service';
import { AllTimeChartStateService } from '@data/dashboard/chart/all-time-chart-state.service';
import { DashboardStateService } from '@data/dashboard/dashboard-state.service';
import { CompetitorStateService } from '@data/integrations/catalogue/competitor-state.service';
import { ExchangeStateService } from '@data/integrations/catalogue/exchange-state.service';
import { GovernmentIntegrationStateService } from '@data/integrations/catalogue/government-integration-state.service';
import { IntegrationStateService } from '@data/integrations/catalogue/integration-state.service';
import { ComingSoonIntegrationService } from '@data/integrations/coming-soon/coming-soon-integration.service';
import { ExchangeSsoStateService } from '@data/integrations/exchange-sso/exchange-sso-state.service';
import { DashboardIntegrationsStateService } from '@data/integrations/list/dashboard-integrations-state.service';
import { IntegrationItemsStateService } from '@data/integrations/list/integration-items-state.service';
import { UserIntegrationCreationService } from '@data/integrations/list/user-integration-creation.service';
import { SyncNowService } from '@data/integrations/syncs/sync-now.service';
import { BlockchainStateService } from '@data/integrations/wallet-activity/blockchain-state.service';
import type { LocalBackEnd } from '@data/local-back-end.fixture';
import { connectTo, createLocalBackEnd } from '@data/local-back-end.fixture';
import { CalculationStateService } from '@data/tax/calculation/calculation-state.service';
import { TaxCategoryStateService } from '@data/tax/categories/tax-category-state.service';
import { LedgerStateService } from '@data/transactions/ledger/ledger-state.service';
import { TransactionStateService } from '@data/transactions/list/transaction-state.service';
import { DunmarettoHistoryStateService } from '@data/user/dunmaretto-history/dunmaretto-history-state.service';
import { UserMarketingStateService } from '@data/user/marketing/user-marketing-state.service';
import { UserOrganizationsStateService } from '@data/user/organizations/user-organizations-state.service';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';
import { TwoFaStateService } from '@data/user/two-fa/two-fa-state.service';
import type { Subject } from 'rxjs';

interface Case {
  name: string;
  service: Type<unknown>;
  event: string;
  payload: unknown;
  result: string;
  /**
   * Data of the user must be back at its starting value after the session ends, while data of
   * nobody must stay as loaded. With 'nothing' the result is an event without a value to read
   * later, so the test compares the list of events received.
   */
  holds: 'data of the user' | 'data of nobody' | 'nothing';
}

/** The first call of a service: the event that starts it, and the stream or event that shows its success. */
function call<Service, Event extends keyof Service & string>(
  service: Type<Service>,
  event: Event,
  payload: Service[Event] extends Subject<infer Payload> ? Payload : never,
  result: keyof Service & string,
  holds: Case['holds'] = 'data of the user',
): Case {
  // Only the first underscore is dropped from the class name, so _KorStateService would show as
  // KorStateService in the test title. The types above tie the payload to the event: if the named
  // member isn't a Subject, the payload type is never and the row doesn't compile.
  return { name: service.name.replace('_', ''), service, event, payload, result, holds };
}

const page = { pagination: DEFAULT_PAGINATION };
const list = { meta: DEFAULT_META, filter: {} };
const widget = { ...page, widgetId: 101 };
/**
 * Payload for events that are sent without a value.
 */
const none = undefined;

/**
 * Rows that leave out the last argument count as data of the user, so they are checked for being
 * emptied. A service may appear twice when it holds both kinds: the assets of AssetStateService
 * must go with the session, its fiat baskets must stay.
 */
const CASES: Case[] = [
  call(KorStateService, 'loadKorData$', none, 'currentMember$'),
  call(KorMemberStateService, 'loadAllMembersEvent$', none, 'members$'),
  call(
    KorOrganizationStateService,
    'editOrganizationEvent$',
    { dto: { id: 1 } },
    'editSuccessEvent$',
    'nothing',
  ),

  call(AssetStateService, 'searchAssetsEvent$', { q: 'b' }, 'assets$'),
  call(AssetStateService, 'loadFiatBasketsEvent$', none, 'fiatBaskets$', 'data of nobody'),
  call(HoldingStateService, 'loadHoldingsEvent$', page, 'holdings$'),
  call(IntegrationBalanceStateService, 'loadIntegrationBreakdownEvent$', widget, 'integrationBreakdown$'),
  call(NftStateService, 'loadNftCollectionsEvent$', { meta: DEFAULT_META }, 'nftCollectionList$'),
  call(BalanceGroupStateService, 'loadBalanceGroupsEvent$', none, 'balanceGroups$'),

  call(AllTimeChartStateService, 'getAllDashboardChartEvent$', none, 'allDataSeries$'),
  call(DashboardStateService, 'getInsightsEvent$', none, 'insights$'),

  call(IntegrationItemsStateService, 'loadIntegrationsEvent$', none, 'groupedIntegrations$'),
  call(DashboardIntegrationsStateService, 'loadDashboardIntegrationsEvent$', page, 'dashboardIntegrations$'),
  call(
    UserIntegrationCreationService,
    'createManualIntegrationEvent$',
    { name: 'Drawer' },
    'createManualIntegrationSuccessEvent$',
    'nothing',
  ),
  call(
    SyncNowService,
    'syncMultipleNowEvent$',
    { widgetIds: [101] },
    'syncMultipleNowSuccessEvent$',
    'nothing',
  ),
  call(
    ComingSoonIntegrationService,
    'voteForIntegrationEvent$',
    { exchangeId: 140 },
    'voteForIntegrationSuccessEvent$',
    'nothing',
  ),
  call(ExchangeSsoStateService, 'loadSsoLinksEvent$', none, 'ssoLinks$'),
  call(
    BlockchainStateService,
    'getWalletActivityEvent$',
    { addresses: ['0x1'], blockchainId: 19 },
    'walletActivityBlockchains$',
  ),
  call(IntegrationStateService, 'loadBlockchainsEvent$', none, 'allBlockchains$', 'data of nobody'),
  call(ExchangeStateService, 'loadExchangesEvent$', none, 'exchanges$', 'data of nobody'),
  call(CompetitorStateService, 'loadCompetitorsEvent$', none, 'publicCompetitors$', 'data of nobody'),
  call(
    GovernmentIntegrationStateService,
    'loadGovernmentIntegrationsEvent$',
    none,
    'publicGovernmentIntegrations$',
    'data of nobody',
  ),

  call(CalculationStateService, 'loadStatusEvent$', none, 'status$'),
  call(
    TaxCategoryStateService,
    'loadTaxCategoriesEvent$',
    { calculationFlow: 'taxResults' },
    'taxCategories$',
  ),
  call(TransactionStateService, 'loadTransactionsEvent$', list, 'transactions$'),
  call(LedgerStateService, 'loadLedgerItemsEvent$', list, 'ledgerItems$'),

  call(UserAuthenticationStateService, 'loadSsoLinksEvent$', none, 'ssoLinks$', 'data of nobody'),
  call(UserSettingsStateService, 'loadSettingsEvent$', none, 'settings$'),
  call(UserMarketingStateService, 'loadMarketingDataEvent$', none, 'subscriptions$'),
  call(UserOrganizationsStateService, 'loadUserOrganizationsEvent$', none, 'organizations$'),
  call(DunmarettoHistoryStateService, 'loadDunmarettoHistoryEvent$', none, 'dunmarettoHistory$'),
  call(TwoFaStateService, 'initializeTwoFaEvent$', none, 'initializeTwoFaSuccessEvent$', 'nothing'),
];

/** What calls brought, as text: flags and failures come and go with each call. */
const toText = (value: unknown): string | undefined =>
  JSON.stringify(value, (name, member: unknown) => {
    // Returning undefined makes JSON.stringify leave the member out. Without this, a mere change
    // of a loading flag would look like new data to the wait in the test.
    if (name === 'loading' || name === 'error') return undefined;
    // JSON.stringify writes a Map as {} whatever it contains, so its entries are spread into an
    // array: a Map from 1 to 'a' becomes [[1,"a"]].
    return member instanceof Map ? [...member] : member;
  });

describe('state services against the local back end', () => {
  let backEnd: LocalBackEnd;

  // One back end serves all rows, whereas the connection to it is made anew before each test.
  beforeAll(async () => {
    backEnd = await createLocalBackEnd();
  });

  beforeEach(async () => {
    // The offline call fails on purpose, so what is logged about it is kept out of the test
    // output.
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    await connectTo(backEnd, [BlockchainStateService]);
  });

  // Takes back the stubbed fetch even when a test stops halfway, so that the offline version can't
  // leak into the next row.
  afterEach(() => void vi.unstubAllGlobals());

  it.each(CASES)('$name $event: fails, works, and ends with the session ($holds)', async each => {
    // The cast is needed because the table mixes services of different types. The call helper has
    // already checked that both names exist on the service.
    const service = TestBed.inject(each.service) as Record<string, Subject<unknown>>;
    const ask = () => service[each.event]!.next(each.payload);
    const result$ = service[each.result]!;
    const events: unknown[] = [];
    // Subscribed before the first call and left open, so that no event is missed by the rows that
    // hold nothing.
    result$.subscribe(event => events.push(event));
    /** What a page that opens now would see; of a service that holds nothing, what it has told so far. */
    const read = () => {
      // An event without a payload still shows: the list goes from [] to [null] as text, because
      // JSON writes undefined in an array as null.
      let value: unknown = events;
      if (each.holds !== 'nothing') {
        value = undefined;
        // Subscribes and leaves at once, so only what the stream gives synchronously counts. If it
        // gives several values the last one wins, and if it gives none the result is undefined.
        result$.subscribe(latest => (value = latest)).unsubscribe();
      }
      return toText(value);
    };
    const start = read();

    // Keeps the fetch that is in place now, so it can be put back by hand later. Unstubbing all
    // globals midway would also undo stubs made before this point.
    const online = fetch;
    // A TypeError is what the real fetch rejects with when the network can't be reached.
    vi.stubGlobal('fetch', () => Promise.reject(new TypeError('offline')));
    ask();
    // A timer runs only after the pending promise callbacks, so the rejection has passed through
    // them before the state is read.
    await new Promise(resolve => setTimeout(resolve));
    // The second call is measured against this and not against start, because the failure itself
    // may have changed what can be read.
    const failed = read();

    vi.stubGlobal('fetch', online);
    // The same event on the same service again: if the first failure had ended the stream behind
    // it, nothing would arrive and the wait below would time out.
    ask();
    // Waits for the first difference in the text, looking every 5 milliseconds.
    await vi.waitFor(() => expect(read()).not.toBe(failed), { interval: 5 });
    const loaded = read();

    TestBed.inject(SessionEndService).sessionEnd$.next();
    // Read straight after the session end without waiting, so a service has to clear its data
    // synchronously. For rows that hold nothing, equality with loaded means that the end of the
    // session sent no further result event.
    expect(read()).toBe(each.holds === 'data of the user' ? start : loaded);
  });
});
