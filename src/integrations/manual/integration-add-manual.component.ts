/*
 * Offers a name field and a file upload, then swaps them for the asset mapper once an upload has
 * brought currencies. The page service decides whether and what to submit, while the template
 * service holds the files, the currencies and the loading state. Both live as long as the
 * component, and the page service reads the same files that are selected here. The inputs from the
 * address reach the page service through effects.
 */
import { ChangeDetectionStrategy, Component, effect, inject, input } from '@angular/core';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslatePipe } from '@ngx-translate/core';
import { AddIntegrationWrapperComponent } from '@ui/integration-page/wrapper/add-integration-wrapper.component';
import { AssetMapperComponent } from '@ui/selection/asset-mapper/asset-mapper.component';
import { FileUploadComponent } from '@ui/upload/file-upload.component';
import { IntegrationAddService } from '../add/integration-add.service';
import { NameFieldComponent } from '../forms/name-field.component';
import { TemplateImportService } from '../template-import/template-import.service';
import { AddManualInfoComponent } from '../widgets/add-manual-info.component';
import { IntegrationAddManualService } from './integration-add-manual.service';

/** Makes an integration without a source to sync, empty or from files in our template; or adds files to one. */
@Component({
  selector: 'integration-integration-add-manual',
  imports: [
    AddIntegrationWrapperComponent,
    AddManualInfoComponent,
    AssetMapperComponent,
    FileUploadComponent,
    NameFieldComponent,
    TranslatePipe,
  ],
  template: `
    @let currencies = template.currencies();
    <ui-add-integration-wrapper
      submitId="app_integration_manual_continue"
      [header]="'addIntegration.addManualPageHeading' | translate"
      [icon]="Icon.TEMPLATE"
      [hasSubmit]="!currencies"
      [submitLoading]="template.isLoading()"
      [submitDisabled]="page.isSubmitDisabled()"
      [cancelDisabled]="template.isLoading()"
      (handleSubmit)="page.submit()"
      (handleCancel)="addService.navigateToStartPageEvent$.next()"
    >
      @if (currencies) {
        <ui-asset-mapper
          [currencies]="currencies"
          [isLoading]="template.isLoading()"
          (currencyMapping)="template.store($event)"
        />
      } @else {
        <div class="flex flex-col gap-4">
          <integration-add-manual-info />
          <hr class="border-qy-border-outer" />
          <div>
            <integration-name-field [control]="page.form.controls.name" />
            <ui-file-upload
              accept=".xlsx,.csv"
              uploadPlaceholderText="input.exchangeCsv"
              [files]="template.files()"
              [disabled]="template.isLoading()"
              (selectFile)="template.selectFiles($event)"
              (removeFile)="template.removeFile($event)"
            />
          </div>
        </div>
      }
    </ui-add-integration-wrapper>
  `,
  host: { class: 'mx-auto block max-w-[720px]' },
  providers: [TemplateImportService, IntegrationAddManualService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationAddManualComponent {
  protected readonly addService = inject(IntegrationAddService);
  /**
   * The template asks whether `currencies()` is truthy, and an empty array is. An upload that
   * finds no currencies therefore still leads to the mapper, where `store` has to finish the
   * import.
   */
  protected readonly template = inject(TemplateImportService);
  /**
   * Gets the very `TemplateImportService` provided next to it. If only one of the two were
   * provided elsewhere, files selected here would not count for its submit button.
   */
  protected readonly page = inject(IntegrationAddManualService);

  /**
   * When set, the name is locked and at least one file is needed.
   */
  readonly integrationId = input<string>();
  readonly integrationName = input<string>();

  /**
   * Templates reach only members of the class, so the enum needs a field.
   */
  protected readonly Icon = DsIconType;

  constructor() {
    effect(() => this.page.integrationId.set(this.integrationId()));
    // Without a name in the address the control keeps the default it was made with. `setValue`
    // also works on a locked control. The effect depends on the input alone, so typing does not
    // run it again, but a new name in the address replaces what was typed.
    effect(() => {
      const name = this.integrationName();
      if (name) this.page.form.controls.name.setValue(name);
    });
  }
}
