import { provideDevice } from '@core/device/provide-device';
import type {
  Blockchain,
  Exchange,
  GovernmentUpload,
  WalletGroup,
} from '@data/integrations/catalogue/catalogue';
import { IntegrationStateService } from '@data/integrations/catalogue/integration-state.service';
import { IntegrationAddNavigateService } from '@data/integrations/exchange-sso/integration-add-navigate.service';
import type { Load } from '@data/shared/held-data';
import { GlobalStore } from '@data/store/global-store';
import type { CurrencyMappingItem } from '@data/transactions/imports/currency-mapping';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, EMPTY, Subject } from 'rxjs';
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
  const saves = {
    createIntegration$: new Subject<{ widgetId: number; name: string }>(),
    upload$: new Subject<CurrencyMappingItem[]>(),
    government$: new Subject<object>(),
    store$: new Subject<unknown>(),
  };
  /** What was asked for, newest last. */
  const requests: unknown[] = [];
  const answerBy =
    <Answer>(answer$: Subject<Answer>) =>
    (...request: unknown[]) => {
      requests.push(...request);
      return answer$;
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
    createIntegration: answerBy(saves.createIntegration$),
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
    saves,
    requests,
    left,
    providers: [
      provideTranslateService(),
      provideDevice(),
      IntegrationAddService,
      { provide: IntegrationStateService, useValue: state },
      { provide: GlobalStore, useValue: store },
      { provide: IntegrationAddNavigateService, useValue: navigation },
    ],
  };
}
