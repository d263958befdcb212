import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { LedgerItem } from '@core/records/ledger-item';
import { LedgerLabelIconTypePipe } from '@core/transactions/ledger-label-icon-type.pipe';
import { LedgerLabelPipe } from '@core/transactions/ledger-label.pipe';
import { LedgerFlow } from '@core/vocabulary/transactions';
import { DsComponentColor } from '@design-system/tokens/tokens';
import { BadgeComponent } from '@ui/badges/badge/badge.component';

/** What a movement was, green for what came in. */
@Component({
  selector: 'transaction-ledger-label-badge',
  imports: [BadgeComponent, LedgerLabelIconTypePipe, LedgerLabelPipe],
  template: `
    <ui-badge
      [icon]="item() | ledgerLabelIconType"
      [iconColor]="item().flow === Flow.IN ? Color.Green : Color.Red"
      [label]="item() | ledgerLabel"
    />
  `,
  host: { class: 'flex min-w-0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LedgerLabelBadgeComponent {
  readonly item = input.required<LedgerItem>();

  protected readonly Color = DsComponentColor;
  protected readonly Flow = LedgerFlow;
}
