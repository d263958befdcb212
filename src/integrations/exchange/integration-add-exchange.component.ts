import { AsyncPipe, TitleCasePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, effect, inject, input } from '@angular/core';
import { environment } from '@core/environment/environment';
import { InnerHtmlPipe } from '@core/pipes/inner-html.pipe';
import { HelpCenterLinkPipe } from '@core/translations/help-center-link.pipe';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslatePipe } from '@ngx-translate/core';
import { CalloutComponent } from '@ui/badges/callout/callout.component';
import { AddIntegrationDescriptionComponent } from '@ui/integration-page/description/add-integration-description.component';
import { InfoLinkComponent } from '@ui/integration-page/info-link/info-link.component';
import { AddIntegrationWrapperComponent } from '@ui/integration-page/wrapper/add-integration-wrapper.component';
import { AssetMapperComponent } from '@ui/selection/asset-mapper/asset-mapper.component';
import { FileUploadComponent } from '@ui/upload/file-upload.component';
import { IntegrationAddService } from '../add/integration-add.service';
import { MissingEntryComponent } from '../catalogue/missing-entry.component';
import { CredentialFieldsComponent } from '@ui/integration-forms/credential-fields.component';
import { NameFieldComponent } from '../forms/name-field.component';
import { ImportStartInfoComponent } from '../import-start/import-start-info.component';
import { ImportStartComponent } from '../import-start/import-start.component';
import { TemplateImportService } from '../template-import/template-import.service';
import { AddManualInfoComponent } from '../widgets/add-manual-info.component';
import { IntegrationTabsComponent } from '../widgets/integration-tabs.component';
import { ExchangeTab } from './exchange-tabs';
import { IntegrationAddExchangeService } from './integration-add-exchange.service';

/** The texts of each way to connect, and the id by which automation knows its button. */
const TEXTS = {
  [ExchangeTab.API]: {
    description: 'addIntegration.addApiExchangeDescription',
    hint: 'addIntegration.addApiExchangeHint',
    submit: 'addIntegration.continue',
    submitId: 'app_integration_exchange-api_continue',
  },
  [ExchangeTab.CSV]: {
    description: 'addIntegration.addCsvExchangeDescription',
    hint: 'addIntegration.addCsvExchangeHint',
    submit: 'addIntegration.continue',
    submitId: 'app_integration_exchange-csv_continue',
  },
  [ExchangeTab.CONNECT_ACCOUNT]: {
    description: 'addIntegration.loginToConnectExchangeMobile',
    hint: 'addIntegration.loginToConnectExchangeHint',
    submit: 'action.connect',
    submitId: 'app_integration_exchange-connect_account_continue',
  },
};

/** Connects an exchange: by its API, by its files or by signing in there. */
@Component({
  selector: 'integration-integration-add-exchange',
  imports: [
    AddIntegrationDescriptionComponent,
    AddIntegrationWrapperComponent,
    AddManualInfoComponent,
    AssetMapperComponent,
    AsyncPipe,
    CalloutComponent,
    CredentialFieldsComponent,
    FileUploadComponent,
    HelpCenterLinkPipe,
    ImportStartComponent,
    ImportStartInfoComponent,
    InfoLinkComponent,
    InnerHtmlPipe,
    IntegrationTabsComponent,
    MissingEntryComponent,
    NameFieldComponent,
    TitleCasePipe,
    TranslatePipe,
  ],
  templateUrl: './integration-add-exchange.component.html',
  host: { class: 'mx-auto block max-w-[720px]' },
  providers: [TemplateImportService, IntegrationAddExchangeService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationAddExchangeComponent {
  protected readonly page = inject(IntegrationAddExchangeService);
  protected readonly addService = inject(IntegrationAddService);
  protected readonly templateImport = inject(TemplateImportService);
  private readonly isBrowser = inject(environment).platform === 'web';

  readonly exchangeId = input<string>();
  readonly integrationId = input<string>();
  readonly integrationName = input<string>();

  protected readonly Icon = DsIconType;
  protected readonly Tab = ExchangeTab;
  protected readonly texts = computed(() => {
    const tab = this.page.currentTab() ?? ExchangeTab.API;
    const texts = TEXTS[tab];
    return this.isBrowser && tab === ExchangeTab.CONNECT_ACCOUNT
      ? { ...texts, description: 'addIntegration.loginToConnectExchange' }
      : texts;
  });

  constructor() {
    effect(() =>
      this.page.query.set({
        exchangeId: this.exchangeId(),
        integrationId: this.integrationId(),
        integrationName: this.integrationName(),
      }),
    );
  }
}
