import {
  DestroyRef,
  Injectable,
  computed,
  effect,
  inject,
  linkedSignal,
  signal,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { canConnectExchangeAccount } from '@core/integrations/exchange-capabilities';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import type { Exchange } from '@data/integrations/catalogue/catalogue';
import { IntegrationStateService } from '@data/integrations/catalogue/integration-state.service';
import { EMPTY, catchError, filter, map } from 'rxjs';
import { IntegrationAddService } from '../add/integration-add.service';
import { findPageEntry } from '../catalogue/page-entry';
import { createCredentialsForm, renewCredentials } from '@ui/integration-forms/credentials';
import { injectDuplicateCheck } from '../forms/duplicate-check';
import { lockForm } from '@core/forms/form-lock';
import { createNameControl, proposeName } from '@ui/integration-forms/integration-name';
import { getImportStart, injectImportStart } from '@ui/integration-forms/import-start';
import { TemplateImportService } from '../template-import/template-import.service';
import type { IntegrationTabItem } from '../widgets/integration-tabs.component';
import { ExchangeTab, getExchangeTabs, hasFileImport } from './exchange-tabs';
import { injectExchangeSignOn } from './exchange-sign-on';

/** What the address of the page says, as texts. */
export interface ExchangePageQuery {
  exchangeId?: string;
  /** The files are for this integration. */
  integrationId?: string;
  integrationName?: string;
}

/** Connects one exchange of the catalogue, or adds files to an integration of it. The page provides it. */
@Injectable()
export class IntegrationAddExchangeService {
  private readonly addService = inject(IntegrationAddService);
  private readonly templateImport = inject(TemplateImportService);
  private readonly signOn = injectExchangeSignOn();
  private readonly destroyRef = inject(DestroyRef);
  private readonly allExchanges = toSignal(inject(IntegrationStateService).allExchanges$, {
    initialValue: [],
  });

  readonly query = signal<ExchangePageQuery>({});
  readonly integrationId = computed(() => Number(this.query().integrationId) || null);
  readonly pageEntry = findPageEntry<Exchange>({
    id: computed(() => this.query().exchangeId),
    // Who has an integration of an exchange may go on with it, also when nobody else can choose it any more.
    entries: computed(() => (this.integrationId() ? this.allExchanges() : this.addService.exchanges())),
    isLoading: this.addService.isCatalogueLoading,
    getId: ({ exchangeId }) => exchangeId,
  });
  readonly exchange = computed(() => {
    const page = this.pageEntry();
    return page.status === 'found' ? page.entry : null;
  });
  private readonly exchangeId = computed(() => this.exchange()?.exchangeId);

  readonly tabs = computed(() => {
    const exchange = this.exchange();
    return exchange ? getExchangeTabs(exchange, !!this.integrationId()) : [];
  });
  readonly currentTab = linkedSignal<ExchangeTab[], ExchangeTab | undefined>({
    source: () => this.tabs().map(({ id }) => id),
    computation: (tabs, previous) => tabs.find(tab => tab === previous?.value) ?? tabs[0],
  });
  readonly usesTemplate = computed(() => {
    const exchange = this.exchange();
    return !!exchange && !hasFileImport(exchange);
  });
  readonly hasImportStart = computed(() => {
    const exchange = this.exchange();
    return !!exchange && (exchange.isCrawlerEnabled || canConnectExchangeAccount(exchange.exchangeId));
  });
  readonly isLoading = computed(() => this.addService.isSaveLoading() || this.signOn.isOpening());

  readonly form = new FormGroup({
    name: createNameControl(),
    credentials: createCredentialsForm(),
    importStart: injectImportStart(),
  });
  private readonly formEvent = toSignal(this.form.events);
  private readonly duplicates = injectDuplicateCheck(
    this.form.controls.credentials.valueChanges.pipe(
      map(({ key }) => {
        const exchangeId = this.exchangeId();
        return key && exchangeId ? { type: 'exchange', params: { exchangeId, key } } : null;
      }),
    ),
    request => this.addService.checkIfExists(request),
  );
  readonly duplicateCount = this.duplicates.count;
  readonly isChecking = computed(() => this.currentTab() === ExchangeTab.API && this.duplicates.isRunning());

  constructor() {
    const { name, credentials, importStart } = this.form.controls;
    proposeName(
      name,
      computed(() => this.query().integrationName),
      computed(() => this.exchange()?.name),
    );
    // Once for each exchange: a catalogue that loads again leaves alone what was typed.
    effect(() => {
      if (!this.exchangeId()) return;
      untracked(() => {
        renewCredentials(credentials, this.exchange()?.requiredFields ?? [], this.isLoading());
        importStart.reset();
      });
    });
    lockForm(this.form, this.isLoading, () => (this.integrationId() ? [name] : []));
  }

  selectTab(tab: string): void {
    this.currentTab.update(
      current => this.tabs().find(({ id }: IntegrationTabItem) => id === tab)?.id ?? current,
    );
  }

  /** For the template: it hears of typing, and of the lock only when that has reached the form. */
  isContinueDisabled(): boolean {
    this.formEvent();
    const { name, importStart } = this.form.controls;
    if (!this.exchange() || this.isLoading() || name.invalid) return true;
    switch (this.currentTab()) {
      case ExchangeTab.API:
        return this.form.invalid || this.isChecking() || this.duplicateCount() >= 2;
      case ExchangeTab.CONNECT_ACCOUNT:
        return importStart.invalid;
      default:
        return !this.templateImport.files().length;
    }
  }

  continue(): void {
    const exchange = this.exchange();
    if (!exchange || this.isContinueDisabled()) return;
    switch (this.currentTab()) {
      case ExchangeTab.API:
        this.createIntegration(exchange);
        break;
      case ExchangeTab.CONNECT_ACCOUNT:
        this.signOn.open({
          exchangeId: exchange.exchangeId,
          name: this.getName(),
          isOnboarding: this.addService.isOnboarding(),
          importFromDate: getImportStart(this.form.controls.importStart),
        });
        break;
      default:
        this.uploadFiles(exchange);
    }
  }

  private createIntegration({ exchangeId }: Exchange): void {
    const name = this.getName();
    const { credentials, importStart } = this.form.controls;
    this.addService
      .createIntegration({
        name,
        type: SharedIntegrationType.EXCHANGE,
        params: {
          exchangeId,
          ...credentials.getRawValue(),
          importFromDate: getImportStart(importStart) ?? undefined,
        },
        connectedBefore: this.duplicateCount(),
      })
      .pipe(
        filter(({ success }) => success),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.addService.navigateAway(name));
  }

  private uploadFiles({ exchangeId }: Exchange): void {
    const name = this.getName();
    const integrationId = this.integrationId();
    if (this.usesTemplate()) {
      this.templateImport.upload({
        kind: 'exchange',
        id: exchangeId,
        name,
        integrationId: integrationId ?? undefined,
      });
      return;
    }
    this.addService
      .uploadAndImportExchangeCsv({
        exchangeId,
        file: this.templateImport.files(),
        name,
        widgetId: integrationId,
      })
      .pipe(
        filter(answer => !!integrationId || 'createdWidgetId' in answer),
        // The add service has told why; the files stay for another try.
        catchError(() => EMPTY),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => this.addService.navigateAway(name));
  }

  private getName(): string {
    return this.form.controls.name.value;
  }
}
