import { AsyncPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, model } from '@angular/core';
import { HelpCenterLinkPipe } from '@core/translations/help-center-link.pipe';
import { ExchangeId } from '@core/vocabulary/integrations';
import type { Exchange } from '@data/integrations/catalogue/catalogue';
import { TranslatePipe } from '@ngx-translate/core';
import { InfoTextComponent } from '@ui/announcement/info-text/info-text.component';
import { ExternalLinkComponent } from '@ui/display/external-link/external-link.component';
import { FileUploadComponent } from '@ui/upload/file-upload.component';

const HEADINGS: Partial<Record<number, string>> = {
  [ExchangeId.BITPANDA]: 'editIntegration.addFurtherStaking',
  [ExchangeId.LCX]: 'editIntegration.addFurtherWallet',
  [ExchangeId.ONE_TRADING]: 'editIntegration.addFurtherCsvTransactions',
  [ExchangeId.BITCOIN_DE]: 'editIntegration.addFurtherCsvTransactions',
};

const HELP: Partial<Record<number, string>> = {
  [ExchangeId.BITPANDA]: 'helpCenter.label.bitpanda',
  [ExchangeId.LCX]: 'helpCenter.label.lcx',
  [ExchangeId.ONE_TRADING]: 'helpCenter.label.oneTrading',
};

/** Takes further files for an integration, with what its exchange says about them. */
@Component({
  selector: 'dashboard-further-files',
  imports: [
    AsyncPipe,
    ExternalLinkComponent,
    FileUploadComponent,
    HelpCenterLinkPipe,
    InfoTextComponent,
    TranslatePipe,
  ],
  template: `
    <h3 class="font-medium">{{ heading() | translate }}</h3>
    <ui-file-upload
      accept=".xlsx,.csv"
      uploadPlaceholderText="input.exchangeCsv"
      [files]="files()"
      [disabled]="disabled()"
      (selectFile)="select($event)"
      (removeFile)="remove($event)"
    />
    @if (exchange(); as exchange) {
      <ui-info-text [infoText]="help() | translate: { exchange: exchange.name }" />
      @if (exchange.helpcenterId; as article) {
        <ui-external-link [link]="(article | helpCenterLink | async) ?? ''" />
      }
    }
  `,
  host: { class: 'flex flex-col gap-2' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FurtherFilesComponent {
  /** Null while the catalogue doesn't know it. */
  readonly exchange = input.required<Exchange | null>();
  readonly files = model.required<File[]>();
  readonly disabled = input(false);

  protected readonly heading = computed(
    () => HEADINGS[this.exchange()?.exchangeId ?? 0] ?? 'editIntegration.addFurther',
  );
  protected readonly help = computed(() => {
    const exchange = this.exchange();
    if (exchange?.isCsvImportEnabled) return 'helpCenter.label.csv';
    return HELP[exchange?.exchangeId ?? 0] ?? 'helpCenter.label.api';
  });

  protected select(files: File | File[]): void {
    this.files.set([files].flat());
  }

  /** Two files can have the same name. */
  protected remove(file: File): void {
    this.files.update(files => files.filter(other => other !== file));
  }
}
