import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { TableMode } from '../page/table-mode';

/** Keeps the place of a row. */
@Component({
  selector: 'transaction-loading-item',
  imports: [DsCardComponent],
  template: `
    <ds-card
      class="min-h-[200px] animate-pulse"
      [class]="tableMode() === Mode.LEDGER ? 'tabletLg:min-h-[62px]' : 'tabletLg:min-h-[90px]'"
    />
  `,
  host: { class: 'block', 'aria-hidden': 'true' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionLoadingItemComponent {
  readonly tableMode = input.required<TableMode>();

  protected readonly Mode = TableMode;
}
