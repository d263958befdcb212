import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { ZonedDateTimeFormatPipe } from '@core/dates/zoned-date-time-format.pipe';
import { findTransactionLabel } from '@core/vocabulary/transaction-label-tables';
import type { CustomRatesUpdate } from '@data/transactions/list/transaction-requests';
import { DsIconArrowDownComponent } from '@design-system/icons/family/ds-icon-arrow-down.component';
import { TranslatePipe } from '@ngx-translate/core';
import { isUnlabeled } from '@ui/transaction-label/label-options';
import { TransactionLabelBadgeComponent } from '@ui/transaction-label/transaction-label-badge.component';
import type { AssetValueTransaction } from './asset-value-transaction';
import type { LegRateEditor } from './leg-rate-editors';
import { toLegRateEditors } from './leg-rate-editors';
import type { LegRateRecord } from './rates';
import { mergeRates } from './rates';
import { TransactionAssetUpdateSingleComponent } from './transaction-asset-update-single.component';

/** What everything that a transaction moved was worth. */
@Component({
  selector: 'transaction-asset-update',
  imports: [
    DsIconArrowDownComponent,
    TransactionAssetUpdateSingleComponent,
    TransactionLabelBadgeComponent,
    TranslatePipe,
    ZonedDateTimeFormatPipe,
  ],
  template: `
    <dl class="border-qy-border-outer flex flex-col gap-3 border-b pb-4 text-sm">
      <div class="flex items-center justify-between gap-3">
        <dt class="text-qy-theme-fg-gray-dark">
          {{ 'transaction.list.updateAssetValues.date' | translate }}
        </dt>
        <dd class="tabular-nums">
          {{ timestamp() | zonedDateTimeFormat: null : 'DD MMM YYYY HH:mm:ss' }}
        </dd>
      </div>
      <div class="flex items-center justify-between gap-3">
        <dt class="text-qy-theme-fg-gray-dark">
          {{ 'transaction.list.updateAssetValues.label' | translate }}
        </dt>
        <dd class="min-w-0">
          @if (label() !== undefined) {
            <transaction-label-badge [label]="label()" />
          }
        </dd>
      </div>
    </dl>
    @for (editor of editors(); track editor.direction) {
      @if (!$first) {
        <ds-icon-arrow-down class="self-center" [clickable]="false" />
      }
      <transaction-asset-update-single
        [direction]="editor.direction"
        [source]="editor.side.serviceSource"
        [depot]="editor.side.depot"
        [timestamp]="editor.side.timestamp"
        [balance]="editor.leg"
        [feeBalance]="editor.fee"
        [customRate]="editor.rate"
        [customFeeRate]="editor.side.customRates?.feeRate"
        [disableRateInput]="editor.isRateDisabled"
        [disableFeeRateInput]="editor.isFeeRateDisabled"
        (rateChange)="setRates(editor, $event)"
      />
    }
    @if (editors().length > 1) {
      <ul class="text-qy-theme-fg-gray-dark list-disc pl-5 text-sm">
        <li>{{ 'transaction.list.updateAssetValues.info' | translate }}</li>
      </ul>
    }
  `,
  host: { class: 'flex flex-col gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionAssetUpdateComponent {
  readonly transaction = input.required<AssetValueTransaction>();

  /** The rates of all legs, after each change of one. */
  readonly assetValuesUpdate = output<CustomRatesUpdate>();

  private readonly updates = new Map<LegRateEditor['direction'], CustomRatesUpdate>();

  protected readonly editors = computed(() => toLegRateEditors(this.transaction()));
  protected readonly timestamp = computed(() => {
    const { single, linked } = this.transaction();
    return (single ?? linked?.outgoing)?.timestamp;
  });
  /** Null for what has none yet, undefined for a label of earlier times: as in the list, it has no badge. */
  protected readonly label = computed(() => {
    const { single, linked } = this.transaction();
    const label = findTransactionLabel((single ?? linked)?.type);
    return label && isUnlabeled(label) ? null : label;
  });

  protected setRates({ direction, side }: LegRateEditor, rates: LegRateRecord): void {
    this.updates.set(direction, { [side.id]: rates });
    this.assetValuesUpdate.emit(mergeRates(...this.updates.values()));
  }
}
