/*
 * Shows the upload page for one tax authority and leaves the work to a page service of its own.
 * Effects copy the ids from the inputs into that service, and the entry it finds comes back
 * through `entry`. That entry decides between the upload form and the notice for a missing one.
 * Submitting goes to the page service, cancelling straight to the add service.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input } from '@angular/core';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslatePipe } from '@ngx-translate/core';
import { AddIntegrationDescriptionComponent } from '@ui/integration-page/description/add-integration-description.component';
import { AddIntegrationWrapperComponent } from '@ui/integration-page/wrapper/add-integration-wrapper.component';
import { FileUploadComponent } from '@ui/upload/file-upload.component';
import { IntegrationAddService } from '../add/integration-add.service';
import { MissingEntryComponent } from '../catalogue/missing-entry.component';
import { toEntry } from '../catalogue/page-entry';
import { proposeName } from '@ui/integration-forms/integration-name';
import { NameFieldComponent } from '../forms/name-field.component';
import { IntegrationTabsComponent } from '../widgets/integration-tabs.component';
import { IntegrationAddGovService } from './integration-add-gov.service';

/** Imports the files of a tax authority as a new integration. */
@Component({
  selector: 'integration-add-government',
  imports: [
    AddIntegrationDescriptionComponent,
    AddIntegrationWrapperComponent,
    FileUploadComponent,
    IntegrationTabsComponent,
    MissingEntryComponent,
    NameFieldComponent,
    TranslatePipe,
  ],
  template: `
    @let upload = entry();
    <ui-add-integration-wrapper
      submitId="app_integration_government-csv_continue"
      [header]="
        upload
          ? ('addIntegration.title' | translate: { integration: upload.name })
          : ('addIntegrationPage.heading' | translate)
      "
      [image]="upload?.image"
      [hasSubmit]="!!upload"
      [submitLoading]="addService.isSaveLoading()"
      [submitDisabled]="page.isSubmitDisabled()"
      (handleSubmit)="page.submit()"
      (handleCancel)="addService.navigateToStartPageEvent$.next()"
    >
      @if (upload) {
        <integration-tabs selectedTabId="csv" [tabs]="tabs" [disabled]="addService.isSaveLoading()" />
        <div id="csv-panel" role="tabpanel" aria-labelledby="csv" class="mt-4 flex flex-col gap-4">
          <ui-add-integration-description [text]="'addIntegration.addCsvExchangeDescription' | translate" />
          <div>
            <integration-name-field [control]="page.form.controls.name" />
            <ui-file-upload
              accept=".xlsx,.csv"
              [uploadPlaceholderText]="'input.exchangeCsv' | translate: { exchange: upload.name }"
              [files]="page.files()"
              [disabled]="addService.isSaveLoading()"
              (selectFile)="page.selectFiles($event)"
              (removeFile)="page.removeFile($event)"
            />
          </div>
        </div>
      } @else {
        <integration-missing-entry [isWaiting]="page.governmentIntegration().status === 'waiting'" />
      }
    </ui-add-integration-wrapper>
  `,
  host: { class: 'mx-auto block max-w-[720px]' },
  providers: [IntegrationAddGovService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationAddGovernmentComponent {
  protected readonly addService = inject(IntegrationAddService);
  /**
   * Listed in this component's `providers`, so each page gets a new instance, and the files and
   * the name go when the page is destroyed.
   */
  protected readonly page = inject(IntegrationAddGovService);

  /**
   * Address parts arrive as text: '5' has to lead to the entry with the number 5.
   */
  readonly governmentIntegrationId = input<string>();
  readonly integrationId = input<string>();
  readonly integrationName = input<string>();

  /**
   * The id 'csv' is repeated in the template as `selectedTabId`, in the panel's id and in
   * `aria-labelledby`. Change them together, or the tab and its panel lose each other.
   */
  protected readonly tabs = [{ id: 'csv', label: 'addIntegration.csvTab', icon: DsIconType.DOCUMENT_ADD }];
  /**
   * Without an entry the template falls back to the general heading, drops the submit button and
   * shows the notice, which also tells waiting from missing.
   */
  protected readonly entry = computed(() => toEntry(this.page.governmentIntegration()));

  constructor() {
    // Inputs have no value yet in the constructor. The effect runs later and again with each new
    // id, so the entry follows the address without the page being made anew.
    effect(() => this.page.governmentIntegrationId.set(this.governmentIntegrationId()));
    effect(() => this.page.integrationId.set(this.integrationId()));
    const source = computed(() => this.entry()?.name);
    // Takes signals instead of values, as the address and the catalogue may both come after this
    // call. If the address has no name, the entry's name ends up in the field.
    proposeName(this.page.form.controls.name, this.integrationName, source);
  }
}
