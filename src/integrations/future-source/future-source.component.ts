import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AddIntegrationWrapperComponent } from '@ui/integration-page/wrapper/add-integration-wrapper.component';
import { AssetMapperComponent } from '@ui/selection/asset-mapper/asset-mapper.component';
import { FileUploadComponent } from '@ui/upload/file-upload.component';
import { IntegrationAddService } from '../add/integration-add.service';
import { MissingEntryComponent } from '../catalogue/missing-entry.component';
import { NameFieldComponent } from '../forms/name-field.component';
import { TemplateImportService } from '../template-import/template-import.service';
import { AddManualInfoComponent } from '../widgets/add-manual-info.component';
import { IntegrationTabsComponent } from '../widgets/integration-tabs.component';
import { IntegrationVotingComponent } from '../widgets/integration-voting.component';
import type { FutureSource } from './future-source';

/** What the pages of sources that can't be connected yet look like. Each projects the fields for its own details. */
@Component({
  selector: 'integration-future-source',
  imports: [
    AddIntegrationWrapperComponent,
    AddManualInfoComponent,
    AssetMapperComponent,
    FileUploadComponent,
    IntegrationTabsComponent,
    IntegrationVotingComponent,
    MissingEntryComponent,
    NameFieldComponent,
    TranslatePipe,
  ],
  template: `
    @let page = source();
    @let entry = page.entry();
    @let currencies = template.currencies();
    <ui-add-integration-wrapper
      [header]="
        entry
          ? ('addIntegration.title' | translate: { integration: entry.name })
          : ('addIntegrationPage.heading' | translate)
      "
      [image]="entry?.image"
      [submitText]="submitText()"
      [submitId]="
        'app_integration_future_' + page.kind + (page.isTemplateTab() ? '-csv_continue' : '-api_continue')
      "
      [hasSubmit]="!!entry && !currencies"
      [submitLoading]="page.isLoading()"
      [submitDisabled]="page.isSubmitDisabled()"
      [cancelDisabled]="page.isLoading()"
      (handleSubmit)="page.submit()"
      (handleCancel)="addService.navigateToStartPageEvent$.next()"
    >
      @if (!entry) {
        <integration-missing-entry [isWaiting]="page.isWaiting()" />
      } @else if (currencies) {
        <ui-asset-mapper
          [currencies]="currencies"
          [isLoading]="page.isLoading()"
          (currencyMapping)="template.store($event)"
        />
      } @else {
        <integration-tabs
          [tabs]="page.tabs"
          [selectedTabId]="page.currentTab()"
          [disabled]="page.isLoading()"
          (handleSelectTab)="page.currentTab.set($event)"
        />
        <div
          role="tabpanel"
          class="mt-4 flex flex-col gap-4"
          [id]="page.currentTab() + '-panel'"
          [attr.aria-labelledby]="page.currentTab()"
        >
          @if (page.isTemplateTab()) {
            <integration-add-manual-info />
          } @else {
            <integration-voting
              [loading]="page.vote.isLoading()"
              [(voted)]="page.vote.voted"
              [voteCount]="page.vote.count()"
              (vote)="page.vote.send()"
            />
          }
          <hr class="border-qy-border-outer" />
          <div>
            <integration-name-field [control]="page.name" />
            @if (!page.isTemplateTab()) {
              <ng-content />
              <p class="text-qy-theme-fg-gray-dark mb-2 text-sm">
                {{ 'addIntegration.transactionsFile' | translate }}
              </p>
            }
            <ui-file-upload
              accept=".xlsx,.csv"
              [uploadPlaceholderText]="uploadText() | translate: { exchange: entry.name }"
              [files]="template.files()"
              [disabled]="page.isLoading()"
              (selectFile)="template.selectFiles($event)"
              (removeFile)="template.removeFile($event)"
            />
          </div>
        </div>
      }
    </ui-add-integration-wrapper>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FutureSourceComponent {
  protected readonly addService = inject(IntegrationAddService);
  protected readonly template = inject(TemplateImportService);

  readonly source = input.required<FutureSource>();
  /** Both are text keys. */
  readonly submitText = input.required<string>();
  readonly uploadText = input.required<string>();
}
