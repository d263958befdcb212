import { Injectable, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { injectEffects } from '@core/state/effects';
import { GlobalStore } from '@data/store/global-store';
import { hasFailed } from '@data/shared/held-data';
import { TransactionStateService } from '@data/transactions/list/transaction-state.service';
import { combineLatest, map, merge } from 'rxjs';

const OWN_ASSETS = { own: true, limit: 10_000, includeNftAssets: true };

/** What the filters of the page offer. The lists stay while they load again: a filter that runs empty loses its ticks. */
@Injectable()
export class TransactionFilterOptionsService {
  private readonly store = inject(GlobalStore);
  private readonly transactions = inject(TransactionStateService);

  readonly assets = toSignal(this.store.assets$, { requireSync: true });
  readonly integrations = toSignal(this.store.integrationFilterOptions$, { requireSync: true });
  private readonly assetsLoad = toSignal(this.store.assetsLoad$, { requireSync: true });
  private readonly integrationsLoad = toSignal(this.store.integrationFilterLoad$, { requireSync: true });
  private readonly taxCategoriesLoad = toSignal(this.store.taxCategoriesLoad$, { requireSync: true });
  /** Null until there is an answer: only that can say that there are none. */
  readonly taxCategories = toSignal(
    combineLatest([this.store.taxCategories$, this.store.taxCategoriesLoad$]).pipe(
      map(([categories, { loading, error }]) =>
        categories.length || (!loading && error === null) ? categories : null,
      ),
    ),
    { requireSync: true },
  );

  constructor() {
    this.loadAssets();
    this.loadTaxCategories();
    this.store.loadIntegrationFilterEvent$.next();
    // Each can bring or take an asset.
    const { transactionCreatedEvent$, transactionUpdatedEvent$, transactionDeletedEvent$ } =
      this.transactions;
    injectEffects().register(
      merge(transactionCreatedEvent$, transactionUpdatedEvent$, transactionDeletedEvent$),
      () => this.loadAssets(),
    );
  }

  /** With the next list: what failed for that moment may be there by now. */
  loadFailed(): void {
    if (hasFailed(this.assetsLoad())) this.loadAssets();
    if (hasFailed(this.integrationsLoad())) this.store.loadIntegrationFilterEvent$.next();
    if (hasFailed(this.taxCategoriesLoad())) this.loadTaxCategories();
  }

  loadTaxCategories(): void {
    this.store.loadTaxCategoriesEvent$.next({ calculationFlow: 'taxResults' });
  }

  private loadAssets(): void {
    this.store.searchAssetsEvent$.next(OWN_ASSETS);
  }
}
