import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { ZonedDateTimeFormatPipe } from '@core/dates/zoned-date-time-format.pipe';
import type { LedgerItem } from '@core/records/ledger-item';
import type { TransactionDepot } from '@core/records/transaction';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import { DsComponentSize, DsComponentSizeExtended } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountComponent } from '@ui/amounts/amount.component';
import { AssetTypeComponent } from '@ui/badges/asset-type/asset-type.component';
import { CopyableComponent } from '@ui/display/copyable/copyable.component';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { CopyableAmountComponent } from '../ledger/copyable-amount.component';
import { LedgerLabelBadgeComponent } from '../ledger/ledger-label-badge.component';
import { AssetTickerComponent } from '../values/asset-ticker.component';
import { IntegrationNameComponent } from './integration-name.component';
import { SidewaysComponent } from '../values/sideways.component';

/** The movements that a transaction caused. */
@Component({
  selector: 'transaction-list-item-detail-ledger',
  imports: [
    AmountComponent,
    AssetTickerComponent,
    AssetTypeComponent,
    CopyableAmountComponent,
    CopyableComponent,
    DsLoadingRectangleComponent,
    IntegrationNameComponent,
    LedgerLabelBadgeComponent,
    LoadErrorComponent,
    SidewaysComponent,
    TranslatePipe,
    ZonedDateTimeFormatPipe,
  ],
  templateUrl: './transaction-list-item-detail-ledger.component.html',
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionListItemDetailLedgerComponent {
  readonly items = input<readonly LedgerItem[]>([]);
  readonly loading = input(false, { transform: booleanAttribute });
  readonly hasError = input(false, { transform: booleanAttribute });

  readonly depotClicked = output<TransactionDepot>();
  /** After a failed load. */
  readonly refresh = output();

  protected readonly Size = DsComponentSize;
  protected readonly FullWidth = DsComponentSizeExtended;
}
