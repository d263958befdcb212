import { provideDevice } from '@core/device/provide-device';
import { IntegrationCatalogueType } from '@core/vocabulary/integrations';
import type {
  Blockchain,
  Competitor,
  Exchange,
  GovernmentUpload,
  WalletGroup,
} from '@data/integrations/catalogue/catalogue';
import { IntegrationStateService } from '@data/integrations/catalogue/integration-state.service';
import { IntegrationAddNavigateService } from '@data/integrations/exchange-sso/integration-add-navigate.service';
import type { WalletActivityQuery } from '@data/integrations/integrations.wire';
import { BlockchainDataService } from '@data/integrations/wallet-activity/blockchain-data.service';
import { BlockchainStateService } from '@data/integrations/wallet-activity/blockchain-state.service';
import type { WalletActivityItem } from '@data/integrations/wallet-activity/wallet-activity';
import type { Load } from '@data/shared/held-data';
import { GlobalStore } from '@data/store/global-store';
import type { CurrencyMappingItem } from '@data/transactions/imports/currency-mapping';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, EMPTY, Subject, of, take } from 'rxjs';
import { IntegrationAddService } from './integration-add.service';

const holdList = <Entry>(...entries: Partial<Entry>[]) => ({
  entries$: new BehaviorSubject(entries as Entry[]),
  load$: new BehaviorSubject<Load>({ loading: false, error: null }),
});

/** The server side of the pages that add an integration, for their tests: answers are given by hand. */
export function fakeAddArea() {
  const exchanges = holdList<Exchange>({ exchangeId: 2, name: 'Coinhub', isPublic: true });
  const blockchains = holdList<Blockchain>({ blockchainId: 3, name: 'Bitcoin', isPublic: true });
  const groups = holdList<WalletGroup>({ id: 4, name: 'Fox', isPublic: true });
  const governments = holdList<GovernmentUpload>({ id: 5, governmentIntegrationId: 5, name: 'Tax office' });
  const taxTools = holdList<Competitor>({ id: 6, name: 'Taxer', type: IntegrationCatalogueType.TAX_TOOL });
  const saves = {
    createIntegration$: new Subject<{ widgetId: number; name: string }>(),
    createMany$: new Subject<{ data: { group?: { id: number } } }>(),
    upload$: new Subject<CurrencyMappingItem[]>(),
    government$: new Subject<object>(),
    store$: new Subject<unknown>(),
  };
  /** What the check for a key or address answers. */
  const duplicates = { count: 0 };
  const lookup = {
    answer$: new Subject<WalletActivityItem[]>(),
    queries: [] as WalletActivityQuery[],
    getWalletActivity: (query: WalletActivityQuery) => {
      lookup.queries.push(query);
      return lookup.answer$.pipe(take(1));
    },
  };
  /** What was asked for, newest last. */
  const requests: unknown[] = [];
  const answerBy =
    <Answer>(answer$: Subject<Answer>, count = Infinity) =>
    (...request: unknown[]) => {
      requests.push(...request);
      return answer$.pipe(take(count));
    };
  const left: { isOnboarding: boolean; name?: string }[] = [];
  const state = {
    allExchanges$: exchanges.entries$,
    exchangesLoad$: exchanges.load$,
    allBlockchains$: blockchains.entries$,
    blockchainsLoad$: blockchains.load$,
    allBlockchainGroups$: groups.entries$,
    blockchainGroupsLoad$: groups.load$,
    publicGovernmentIntegrations$: governments.entries$,
    governmentIntegrationsLoad$: governments.load$,
    publicCompetitors$: taxTools.entries$,
    competitorsLoad$: taxTools.load$,
    createIntegration: answerBy(saves.createIntegration$),
    createMany: answerBy(saves.createMany$, 1),
    checkIfExists: () => of({ duplicateCount: duplicates.count }),
  } satisfies Partial<Record<keyof IntegrationStateService, unknown>>;
  const store = {
    userSettings$: new BehaviorSubject({ email: 'a@example.com', isGovernmentUser: true }),
    assets$: EMPTY,
    searchAssetsEvent$: new Subject(),
    uploadFileForManualExchange: answerBy(saves.upload$),
    uploadFileForManualBlockchain: answerBy(saves.upload$),
    uploadGovernmentFile: answerBy(saves.government$),
    storeManualExchangeAssetMapping: answerBy(saves.store$),
  } satisfies Partial<Record<keyof GlobalStore, unknown>>;
  const navigation = {
    navigateAfterCreation: (isOnboarding: boolean, name?: string) => left.push({ isOnboarding, name }),
  };
  return {
    exchanges,
    blockchains,
    groups,
    saves,
    duplicates,
    lookup,
    requests,
    left,
    providers: [
      provideTranslateService(),
      provideDevice(),
      IntegrationAddService,
      { provide: IntegrationStateService, useValue: state },
      { provide: GlobalStore, useValue: store },
      { provide: BlockchainDataService, useValue: lookup },
      BlockchainStateService,
      { provide: IntegrationAddNavigateService, useValue: navigation },
    ],
  };
}
