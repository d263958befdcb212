import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { ZonedDateTimeFormatPipe } from '@core/dates/zoned-date-time-format.pipe';
import type { TransactionDepot } from '@core/records/transaction';
import { getTransactionSourceLabel } from '@core/transactions/transaction-source';
import { TransactionSourceLabel } from '@core/vocabulary/transactions';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import type { TransactionEntry } from '../entry/transaction-entry';
import { CopyableIdComponent } from './copyable-id.component';
import { IntegrationNameComponent } from './integration-name.component';

const SOURCE_TOOLTIPS: Record<TransactionSourceLabel, string> = {
  [TransactionSourceLabel.API]: 'transactions.list.detail.tooltip.sourceApi',
  [TransactionSourceLabel.Chain]: 'transactions.list.detail.tooltip.sourceChain',
  [TransactionSourceLabel.CSV]: 'transactions.list.detail.tooltip.sourceCsv',
  [TransactionSourceLabel.Manual]: 'transactions.list.detail.tooltip.sourceManual',
};

/** Where a transaction came from, and between which integrations it moved something. */
@Component({
  selector: 'transaction-details-panel',
  imports: [
    BadgeComponent,
    CopyableIdComponent,
    IntegrationNameComponent,
    NgTemplateOutlet,
    TooltipDirective,
    TranslatePipe,
    ZonedDateTimeFormatPipe,
  ],
  templateUrl: './details-panel.component.html',
  host: { class: 'block text-sm' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailsPanelComponent {
  readonly entry = input.required<TransactionEntry>();

  readonly integrationClicked = output<TransactionDepot>();

  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;

  protected readonly sources = computed(() =>
    this.entry().sides.map(({ id, serviceSource }) => {
      const label = getTransactionSourceLabel(serviceSource);
      return { id, label, tooltip: SOURCE_TOOLTIPS[label] };
    }),
  );
  protected readonly stops = computed(() => {
    const labels = ['transactions.list.detail.depotOut', 'transactions.list.detail.depotIn'];
    return this.entry().sides.map(({ depot }, index) => ({ depot, label: labels[index] ?? '' }));
  });
  protected readonly editedAt = computed(() => {
    const times = this.entry().sides.flatMap(({ editedAt }) => editedAt?.getTime() ?? []);
    return times.length ? new Date(Math.max(...times)) : null;
  });
  /** Both sides of a transfer on one chain have the same. */
  protected readonly hashes = computed(() => {
    const sides = this.entry().sides.filter(({ txId }) => txId);
    return sides.filter(({ txId }, index) => sides.findIndex(side => side.txId === txId) === index);
  });
  /** Pairs that were entered as such were never merged. */
  protected readonly merge = computed(() => {
    const { linked } = this.entry().item;
    if (!linked || linked.out.linkedOnCreate) return null;
    return linked.isAutoLinked
      ? { tooltip: 'transactions.list.detail.autoMergedTransaction', mark: 'A' }
      : { tooltip: 'transactions.list.detail.mergedTransaction', mark: null };
  });
}
