import type { Signal } from '@angular/core';
import { computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type {
  Blockchain,
  Exchange,
  GovernmentUpload,
  WalletGroup,
} from '@data/integrations/catalogue/catalogue';
import { IntegrationStateService } from '@data/integrations/catalogue/integration-state.service';
import type { Load } from '@data/shared/held-data';
import { GlobalStore } from '@data/store/global-store';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import type { IntegrationCatalogueEntry } from './catalogue-entry';
import { EXCEL_CATALOGUE_ENTRY, sortCatalogue } from './catalogue-entry';
import { injectVisibleCatalogue } from './visible-catalogue';

export interface WholeCatalogue {
  exchanges: Signal<Exchange[]>;
  blockchains: Signal<Blockchain[]>;
  blockchainGroups: Signal<WalletGroup[]>;
  /** For people of a tax authority only. */
  governmentIntegrations: Signal<GovernmentUpload[]>;
  /** All of them in the order of the catalogue; empty until the lists are there. */
  sortedAll: Signal<IntegrationCatalogueEntry[]>;
  /** Something has neither arrived nor failed yet. */
  isLoading: Signal<boolean>;
  /** Something is missing because it could not be loaded. */
  hasFailed: Signal<boolean>;
  /** What failed is asked for once more. */
  isRetrying: Signal<boolean>;
}

/** Everything that the signed-in person may add, and what became of the loads. */
export function injectWholeCatalogue(isOnboarding$: Observable<boolean>): WholeCatalogue {
  const state = inject(IntegrationStateService);
  const visible = injectVisibleCatalogue(isOnboarding$);
  const isGovernmentUser = toSignal(
    inject(GlobalStore).userSettings$.pipe(map(settings => !!settings?.isGovernmentUser)),
  );
  const governmentUploads = toSignal(state.publicGovernmentIntegrations$, { initialValue: [] });
  const taxTools = toSignal(state.publicCompetitors$, { initialValue: [] });

  const exchanges = toSignal(visible.exchanges$, { initialValue: [] });
  const blockchains = toSignal(visible.blockchains$, { initialValue: [] });
  const blockchainGroups = toSignal(visible.blockchainGroups$, { initialValue: [] });
  const governmentIntegrations = computed(() => (isGovernmentUser() ? governmentUploads() : []));

  const mainLists = [
    injectProgress(exchanges, state.exchangesLoad$),
    injectProgress(blockchains, state.blockchainsLoad$),
    injectProgress(blockchainGroups, state.blockchainGroupsLoad$),
  ];
  const allLists = [...mainLists, injectProgress(taxTools, state.competitorsLoad$)];
  const government = injectProgress(governmentIntegrations, state.governmentIntegrationsLoad$);
  const lists = () => (isGovernmentUser() ? [...allLists, government] : allLists).map(list => list());
  const failed = computed(() => lists().filter(({ progress }) => progress === 'failed'));

  return {
    exchanges,
    blockchains,
    blockchainGroups,
    governmentIntegrations,
    sortedAll: computed(() =>
      // A main list that arrived empty says that the catalogue is not there yet; one that failed holds nobody back.
      mainLists.some(list => ['loading', 'empty'].includes(list().progress))
        ? []
        : sortCatalogue([
            ...exchanges(),
            ...blockchains(),
            ...blockchainGroups(),
            ...governmentIntegrations(),
            ...taxTools(),
            EXCEL_CATALOGUE_ENTRY,
          ]),
    ),
    isLoading: computed(() => lists().some(({ progress }) => progress === 'loading')),
    hasFailed: computed(() => failed().length > 0),
    isRetrying: computed(() => failed().some(({ loading }) => loading)),
  };
}

/** A list that is there stays there, whatever becomes of its next load. */
function injectProgress(entries: Signal<readonly unknown[]>, load$: Observable<Load>) {
  const load = toSignal(load$, { requireSync: true });
  return computed(() => {
    const { loading, error } = load();
    const missing = error ? 'failed' : loading ? 'loading' : 'empty';
    return { loading, progress: entries().length ? 'there' : missing };
  });
}
