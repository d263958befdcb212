/*
 * Shows the holdings marked as spam in a card whose heading tells how many there are. The rows are
 * the same components as in the main table, drawn through a block list with a fixed row height.
 * The component keeps no state: a change of the spam mark in a row is passed up unchanged, and the
 * list changes when new data comes in.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { AssetBalance } from '@data/balances/holdings/asset-balance';
import type { SpamMark } from '@data/balances/holdings/holding-state.service';
import { TranslatePipe } from '@ngx-translate/core';
import { RowBlocksComponent } from '@ui/table/row-blocks/row-blocks.component';
import { RowTemplateDirective } from '@ui/table/row-blocks/row-template.directive';
import { HiddenCardComponent } from '../../lists/hidden-card.component';
import { HoldingsTableItemComponent } from '../row/holdings-table-item.component';

/** The holdings that are marked as spam, below the others. */
@Component({
  selector: 'dashboard-holdings-table-hidden',
  imports: [
    HiddenCardComponent,
    HoldingsTableItemComponent,
    RowBlocksComponent,
    RowTemplateDirective,
    TranslatePipe,
  ],
  template: `
    <dashboard-hidden-card [heading]="'dashboard.holdings.spam.title' | translate: { count: data().length }">
      <ng-template>
        <ui-row-blocks
          class="divide-qy-border-inner divide-y"
          [rows]="data()"
          [rowHeight]="65"
          [trackBy]="getId"
        >
          <dashboard-holdings-table-item
            *uiRow="let holding of data()"
            [holding]="holding"
            (setAsSpam)="setAsSpam.emit($event)"
          />
        </ui-row-blocks>
      </ng-template>
    </dashboard-hidden-card>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HoldingsTableHiddenComponent {
  readonly data = input<readonly AssetBalance[]>([]);

  readonly setAsSpam = output<SpamMark>();

  /**
   * The asset id comes first and the basket id stands in when it is null or undefined. It uses no
   * instance state, so the template can hand it over as a plain function.
   */
  protected getId({ asset }: AssetBalance): unknown {
    return asset.assetId ?? asset.basketId;
  }
}
