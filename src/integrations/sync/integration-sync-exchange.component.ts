import type { OnInit } from '@angular/core';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  input,
  output,
  untracked,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import type { Integration } from '@core/records/integration';
import type { Exchange } from '@data/integrations/catalogue/catalogue';
import { TranslatePipe } from '@ngx-translate/core';
import type { SearchableDropdownItem } from '@ui/selection/searchable-dropdown/searchable-dropdown.component';
import { SearchableDropdownComponent } from '@ui/selection/searchable-dropdown/searchable-dropdown.component';
import { CredentialFieldsComponent } from '@ui/integration-forms/credential-fields.component';
import { createCredentialsForm, renewCredentials } from '@ui/integration-forms/credentials';
import { lockForm } from '@core/forms/form-lock';
import { getImportStart, injectImportStart, startImportFrom } from '@ui/integration-forms/import-start';
import { ImportStartComponent } from '../import-start/import-start.component';
import type { IntegrationSyncExchangeData } from './sync-data';
import { toImage } from './sync-data';

/** Asks for the exchange account that an integration is to follow. */
@Component({
  selector: 'integration-integration-sync-exchange',
  imports: [
    CredentialFieldsComponent,
    ImportStartComponent,
    ReactiveFormsModule,
    SearchableDropdownComponent,
    TranslatePipe,
  ],
  template: `
    <ui-searchable-dropdown
      [formControl]="form.controls.exchange"
      [label]="'exchange.singular' | translate"
      [items]="options().length ? options() : null"
    />
    @if (exchange(); as exchange) {
      <ui-credential-fields [form]="form.controls.credentials" [fields]="exchange.requiredFields" />
      @if (exchange.isCrawlerEnabled) {
        <integration-import-start
          [form]="form.controls.importStart"
          [latestTransactionAt]="integration().latestTransactionAt"
        />
      }
    }
  `,
  host: { class: 'flex flex-col gap-1' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationSyncExchangeComponent implements OnInit {
  readonly exchanges = input.required<{ exchanges: Exchange[]; selectedExchangeId?: number }>();
  readonly integration = input.required<Pick<Integration, 'latestTransactionAt'>>();
  /** The exchange is given, and is to be asked by its API. */
  readonly setUpApiForCsvExchange = input(false);
  readonly loading = input(false);

  /** Null while something is missing or wrong. */
  readonly exchangeData = output<IntegrationSyncExchangeData | null>();

  protected readonly form = new FormGroup({
    exchange: new FormControl<SearchableDropdownItem | null>(null, control => Validators.required(control)),
    credentials: createCredentialsForm(),
    importStart: injectImportStart(() => this.integration().latestTransactionAt),
  });
  protected readonly options = computed(() =>
    this.exchanges().exchanges.map(({ name, exchangeId, image }) => ({
      label: name,
      value: exchangeId,
      image: image.url,
    })),
  );
  private readonly formEvent = toSignal(this.form.events);
  protected readonly exchange = computed(() => {
    this.formEvent();
    const chosenId = this.form.controls.exchange.value?.value;
    return this.exchanges().exchanges.find(({ exchangeId }) => exchangeId === chosenId);
  });
  private readonly exchangeId = computed(() => this.exchange()?.exchangeId);

  constructor() {
    const { exchange: choice, credentials } = this.form.controls;
    effect(() => {
      const preset = this.options().find(({ value }) => value === this.exchanges().selectedExchangeId);
      // The catalogue loads again now and then, which must not undo the user's choice.
      if (preset && !choice.value) choice.setValue(preset);
    });
    effect(() => {
      this.exchangeId();
      untracked(() => renewCredentials(credentials, this.exchange()?.requiredFields ?? [], this.loading()));
    });
    // An exchange that the list lacks has to be chosen.
    lockForm(this.form, this.loading, () =>
      this.setUpApiForCsvExchange() && this.exchangeId() ? [choice] : [],
    );
    effect(() => {
      this.formEvent();
      this.exchangeData.emit(this.getData());
    });
  }

  ngOnInit(): void {
    startImportFrom(this.form.controls.importStart, this.integration().latestTransactionAt ?? null, true);
  }

  private getData(): IntegrationSyncExchangeData | null {
    const { credentials, importStart } = this.form.controls;
    const exchange = this.exchange();
    const choice = this.form.controls.exchange.value;
    if (!exchange || !choice || credentials.invalid) return null;
    if (exchange.isCrawlerEnabled && importStart.invalid) return null;
    const { key, secret, customerId, passphrase, ...otherCredentials } = credentials.getRawValue();
    return {
      exchange: choice,
      apiKey: key,
      apiSecret: secret,
      customerId,
      passphrase,
      otherCredentials,
      date: exchange.isCrawlerEnabled ? getImportStart(importStart) : undefined,
      image: toImage(choice),
      type: this.getType(exchange),
    };
  }

  private getType({
    isManual,
    isCsvImportEnabled,
    isCrawlerEnabled,
  }: Exchange): IntegrationSyncExchangeData['type'] {
    if (isManual) return 'manual';
    const readsFilesOnly = isCsvImportEnabled && !isCrawlerEnabled;
    return readsFilesOnly && !this.setUpApiForCsvExchange() ? 'exchangeCsv' : 'exchange';
  }
}
