import { DestroyRef, Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { LostAnswerError } from '@core/errors/lost-answer';
import type { CurrencyMapping, CurrencyMappingItem } from '@data/transactions/imports/currency-mapping';
import { IntegrationAddService } from '../add/integration-add.service';
import { tellUnfinishedImport } from '../forms/unfinished-import';
import { FileSelection } from './file-selection';

/** Where the files of our template belong: to an exchange or a chain, and maybe to an integration that exists. */
export interface TemplateTarget {
  kind: 'blockchain' | 'exchange';
  /** Of the exchange or chain. */
  id: number;
  name?: string;
  integrationId?: number;
}

/**
 * The import of files in our own template: upload, then the assets of the currencies in it, then on to the next page. A
 * page provides it; what was sent runs to its end without it.
 */
@Injectable()
export class TemplateImportService extends FileSelection {
  private readonly addService = inject(IntegrationAddService);
  private readonly destroyRef = inject(DestroyRef);
  private target: TemplateTarget | null = null;
  /** The files were sent, but their assets were not. */
  private isUnfinished = false;

  /** Null until the files were taken: then the user confirms the assets. */
  readonly currencies = signal<readonly CurrencyMappingItem[] | null>(null);
  readonly isLoading = this.addService.isSaveLoading;

  constructor() {
    super();
    tellUnfinishedImport(() => this.isUnfinished);
  }

  upload(target: TemplateTarget): void {
    if (this.isLoading()) return;
    this.target = target;
    this.isUnfinished = true;
    const { kind, id, name: integrationName, integrationId } = target;
    const request = { file: this.files(), integrationName, integrationId };
    const upload$ =
      kind === 'exchange'
        ? this.addService.uploadManualExchange({ ...request, exchangeId: id })
        : this.addService.uploadManualBlockchain({ ...request, blockchainId: id });
    upload$.pipe(takeUntilDestroyed(this.destroyRef)).subscribe({
      next: currencies => this.currencies.set(currencies),
      // The add service has told why; the files stay for another try.
      error: () => (this.isUnfinished = false),
    });
  }

  store(mapping: CurrencyMapping[]): void {
    const { target } = this;
    if (!target || this.isLoading()) return;
    this.isUnfinished = false;
    this.addService
      .storeManualMapping(mapping, target.kind)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: () => this.addService.navigateAway(target.name),
        error: (error: unknown) => (this.isUnfinished = !(error instanceof LostAnswerError)),
      });
  }
}
