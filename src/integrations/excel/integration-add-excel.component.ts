import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { NO_EXCHANGE } from '@core/integrations/integration-type';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslatePipe } from '@ngx-translate/core';
import { AddIntegrationWrapperComponent } from '@ui/integration-page/wrapper/add-integration-wrapper.component';
import { AssetMapperComponent } from '@ui/selection/asset-mapper/asset-mapper.component';
import { FileUploadComponent } from '@ui/upload/file-upload.component';
import { IntegrationAddService } from '../add/integration-add.service';
import { TemplateImportService } from '../template-import/template-import.service';
import { AddManualInfoComponent } from '../widgets/add-manual-info.component';

/** Imports files in our spreadsheet template, without any other question than which assets they mean. */
@Component({
  selector: 'integration-add-excel',
  imports: [
    AddIntegrationWrapperComponent,
    AddManualInfoComponent,
    AssetMapperComponent,
    FileUploadComponent,
    TranslatePipe,
  ],
  template: `
    @let currencies = template.currencies();
    <ui-add-integration-wrapper
      submitId="app_integration_manual_continue"
      [header]="'addIntegration.addExcelPageHeading' | translate"
      [icon]="Icon.QUILLORY"
      [hasSubmit]="!currencies"
      [submitLoading]="template.isLoading()"
      [submitDisabled]="template.isLoading() || !template.files().length"
      (handleSubmit)="template.upload({ kind: 'exchange', id: noExchangeId })"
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
          <integration-add-manual-info
            helpCenterLinkText="addIntegration.addExcelHelpCenterText"
            [helpCenterId]="360011877920"
          />
          <hr class="border-qy-border-outer" />
          <ui-file-upload
            accept=".xlsx"
            [files]="template.files()"
            [disabled]="template.isLoading()"
            (selectFile)="template.selectFiles($event)"
            (removeFile)="template.removeFile($event)"
          />
        </div>
      }
    </ui-add-integration-wrapper>
  `,
  host: { class: 'mx-auto block max-w-[720px]' },
  providers: [TemplateImportService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationAddExcelComponent {
  protected readonly addService = inject(IntegrationAddService);
  protected readonly template = inject(TemplateImportService);

  protected readonly Icon = DsIconType;
  protected readonly noExchangeId = NO_EXCHANGE;
}
