import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { environment } from '@core/environment/environment';
import { HelpCenterLinkPipe } from '@core/translations/help-center-link.pipe';
import type { Competitor } from '@data/integrations/catalogue/catalogue';
import { TranslatePipe } from '@ngx-translate/core';
import { AddIntegrationDescriptionComponent } from '@ui/integration-page/description/add-integration-description.component';
import { InfoLinkComponent } from '@ui/integration-page/info-link/info-link.component';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { FileUploadComponent } from '@ui/upload/file-upload.component';
import { ContinueButtonComponent } from '../forms/continue-button.component';
import { MigrationHistoryDownloadComponent } from './migration-history-download.component';
import { MigrationToolStateService } from './migration-tool-state.service';

/** Takes the file that people exported from the other tool. */
@Component({
  selector: 'transaction-migration-tool-upload',
  imports: [
    AddIntegrationDescriptionComponent,
    AsyncPipe,
    ContinueButtonComponent,
    FileUploadComponent,
    HelpCenterLinkPipe,
    InfoLinkComponent,
    LoadErrorComponent,
    MigrationHistoryDownloadComponent,
    TranslatePipe,
  ],
  template: `
    @if (competitor(); as tool) {
      <ui-add-integration-description
        [text]="'migrationTool.uploadDescription' | translate: { tool: tool.name }"
      />
      @if (tool.helpcenterId; as articleId) {
        <ui-info-link
          [link]="articleId | helpCenterLink | async"
          [text]="'migrationTool.helpCenterText' | translate"
        />
      }
      <hr class="border-qy-border-outer" />
    }
    @if (isHistoryOffered()) {
      @if (history(); as history) {
        @if (history.error) {
          <ui-load-error
            [isLoading]="history.loading"
            (refresh)="migrationToolStateService.loadDunmarettoHistoryEvent$.next()"
          />
        } @else {
          <transaction-migration-history-download
            [loading]="history.loading"
            [filesLoading]="history.filesLoading"
            [urls]="history.urls"
            (download)="migrationToolStateService.downloadDunmarettoHistoryEvent$.next()"
          />
        }
      }
    }
    <ui-file-upload
      singleFileOnly
      [accept]="AcceptedFiles"
      [disabled]="loading()"
      (selectFile)="setFile($event)"
      (removeFile)="setFile(null)"
    />
    <integration-continue-button
      text="migrationTool.continue"
      [disabled]="!competitor() || !file() || loading()"
      [isLoading]="loading()"
      (handleClick)="submitData()"
    />
  `,
  host: { class: 'flex flex-col gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MigrationToolUploadComponent {
  protected readonly migrationToolStateService = inject(MigrationToolStateService);
  private readonly platform = inject(environment).platform;

  readonly competitor = input<Competitor | null>();
  readonly loading = input(false);

  protected readonly AcceptedFiles = '.xlsx,.csv';
  private readonly dunmarettoId = 1;

  protected readonly file = signal<File | null>(null);
  protected readonly history = toSignal(this.migrationToolStateService.dunmarettoHistory$);
  /** Its files end up among the browser's downloads, from where they are uploaded. */
  protected readonly isHistoryOffered = computed(
    () => this.platform === 'web' && this.competitor()?.id === this.dunmarettoId,
  );

  protected setFile(files: File | File[] | null): void {
    this.file.set([files].flat()[0] ?? null);
  }

  protected submitData(): void {
    const file = this.file();
    const exchangeId = this.competitor()?.id;
    if (file && exchangeId) this.migrationToolStateService.uploadCsvFileEvent$.next({ file, exchangeId });
  }
}
