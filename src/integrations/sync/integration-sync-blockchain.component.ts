import type { OnInit } from '@angular/core';
import { ChangeDetectionStrategy, Component, computed, effect, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import type { Integration } from '@core/records/integration';
import type { Blockchain } from '@data/integrations/catalogue/catalogue';
import { TranslatePipe } from '@ngx-translate/core';
import type { SearchableDropdownItem } from '@ui/selection/searchable-dropdown/searchable-dropdown.component';
import { SearchableDropdownComponent } from '@ui/selection/searchable-dropdown/searchable-dropdown.component';
import { AddressFieldComponent } from '../address/address-field.component';
import { injectAddressScan } from '../address/address-scan';
import { createAddressControl, injectAddressRules } from '../address/address-validator';
import { AddressVideoComponent } from '../address/address-video.component';
import { lockForm } from '@core/forms/form-lock';
import { getImportStart, injectImportStart, startImportFrom } from '@ui/integration-forms/import-start';
import { ImportStartComponent } from '../import-start/import-start.component';
import { blockchainOption } from '../related-chains/related-chains';
import type { IntegrationSyncBlockchainData } from './sync-data';
import { toImage } from './sync-data';

/** Asks for the wallet that an integration is to follow. */
@Component({
  selector: 'integration-integration-sync-blockchain',
  imports: [
    AddressFieldComponent,
    AddressVideoComponent,
    ImportStartComponent,
    ReactiveFormsModule,
    SearchableDropdownComponent,
    TranslatePipe,
  ],
  template: `
    @if (scan.isVideoShown()) {
      <integration-address-video (handleCancel)="scan.cancel()" />
    } @else {
      <ui-searchable-dropdown
        [formControl]="form.controls.blockchain"
        [label]="'blockchain.singular' | translate"
        [items]="options().length ? options() : null"
      />
      <integration-address-field
        [control]="form.controls.address"
        [label]="'integrationSync.sidebar.address' | translate"
        [scan]="scan"
      />
      <integration-import-start
        [form]="form.controls.importStart"
        [latestTransactionAt]="integration().latestTransactionAt"
      />
    }
  `,
  host: { class: 'flex flex-col gap-1' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationSyncBlockchainComponent implements OnInit {
  readonly blockchains = input.required<{ blockchains: Blockchain[]; selectedBlockchainId?: number }>();
  readonly integration = input.required<Pick<Integration, 'latestTransactionAt'>>();
  readonly loading = input(false);

  /** Null while something is missing or wrong. */
  readonly blockchainData = output<IntegrationSyncBlockchainData | null>();

  protected readonly form = new FormGroup({
    blockchain: new FormControl<SearchableDropdownItem | null>(null, control => Validators.required(control)),
    address: createAddressControl(),
    importStart: injectImportStart(() => this.integration().latestTransactionAt),
  });
  protected readonly scan = injectAddressScan(this.form.controls.address);
  protected readonly options = computed(() => this.blockchains().blockchains.map(blockchainOption));
  private readonly formEvent = toSignal(this.form.events);
  private readonly chosen = computed(() => {
    this.formEvent();
    const chosenId = this.form.controls.blockchain.value?.value;
    return this.blockchains().blockchains.find(({ blockchainId }) => blockchainId === chosenId);
  });

  constructor() {
    const { blockchain, address } = this.form.controls;
    effect(() => {
      const preset = this.options().find(({ value }) => value === this.blockchains().selectedBlockchainId);
      // The catalogue loads again now and then, which must not undo the user's choice.
      if (preset && !blockchain.value) blockchain.setValue(preset);
    });
    injectAddressRules(address, this.chosen);
    lockForm(this.form, this.loading);
    effect(() => {
      this.formEvent();
      this.blockchainData.emit(this.getData());
    });
  }

  ngOnInit(): void {
    startImportFrom(this.form.controls.importStart, this.integration().latestTransactionAt ?? null, true);
  }

  private getData(): IntegrationSyncBlockchainData | null {
    const { blockchain, address } = this.form.getRawValue();
    if (!blockchain || !address || this.form.invalid) return null;
    return {
      blockchain,
      address,
      date: getImportStart(this.form.controls.importStart),
      image: toImage(blockchain),
    };
  }
}
