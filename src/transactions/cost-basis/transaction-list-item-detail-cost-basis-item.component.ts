import {
  ChangeDetectionStrategy,
  Component,
  booleanAttribute,
  computed,
  inject,
  input,
  output,
} from '@angular/core';
import { ZonedDateFormatPipe } from '@core/dates/zoned-date-format.pipe';
import { ZonedDateTimeFormatPipe } from '@core/dates/zoned-date-time-format.pipe';
import { MobilePhysicalFeedbackDirective } from '@core/directives/mobile-physical-feedback.directive';
import type { CostBasisItem, PreviousIncoming } from '@core/records/cost-basis-item';
import type { TransactionAsset } from '@core/records/transaction';
import { getKnownText } from '@core/translations/known-text';
import { SharedTransactionCostBasisResponseFlow } from '@core/vocabulary/transactions';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsComponentColor, DsComponentFgColor, DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AmountComponent } from '@ui/amounts/amount.component';
import { SignedAmountComponent } from '@ui/amounts/signed-amount.component';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import { AssetTickerComponent } from '../values/asset-ticker.component';
import { findCostBasisLabelKey } from './cost-basis-label';

/** A row of the cost-basis table: a movement, or a purchase that the movement above used up. */
@Component({
  // eslint-disable-next-line @angular-eslint/component-selector -- Nothing but rows may stand in a table.
  selector: 'tr[transaction-list-item-detail-cost-basis-item]',
  imports: [
    AmountComponent,
    AssetTickerComponent,
    BadgeComponent,
    DsIconComponent,
    MobilePhysicalFeedbackDirective,
    SignedAmountComponent,
    TranslatePipe,
    ZonedDateTimeFormatPipe,
  ],
  templateUrl: './transaction-list-item-detail-cost-basis-item.component.html',
  host: {
    class: 'h-11',
    '[class]': 'isNested() ? "text-qy-theme-fg-gray-dark" : "[&>td]:border-qy-border-outer [&>td]:border-t"',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionListItemDetailCostBasisItemComponent {
  private readonly translateService = inject(TranslateService);
  private readonly dateFormatPipe = inject(ZonedDateFormatPipe);

  readonly item = input.required<CostBasisItem | PreviousIncoming>();
  readonly asset = input<TransactionAsset | null>();
  readonly isNested = input(false, { transform: booleanAttribute });
  readonly isOpen = input(false);
  /** Whether any row of the table opens: their chevrons stay in view while it is scrolled sideways. */
  readonly hasChevrons = input(false, { transform: booleanAttribute });

  readonly itemClick = output();

  protected readonly Color = DsComponentColor;
  protected readonly FgColor = DsComponentFgColor;
  protected readonly Flow = SharedTransactionCostBasisResponseFlow;
  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;

  protected readonly canOpen = computed(() => !this.isNested() && !!this.item().previousIncomings);
  protected readonly label = computed(() => {
    const key = findCostBasisLabelKey(this.item());
    return key ? this.translate(key) : this.item().label;
  });
  protected readonly amounts = computed(() => {
    const { price, value, feeValue, costBasis, proceeds } = this.item();
    return [price, value, feeValue, costBasis, proceeds];
  });
  /** Stands in for the time of what came in on several days. */
  protected readonly method = computed(() => {
    const { timestamp, costBasisMethod, acquisitionTimeStart, acquisitionTimeEnd } = this.item();
    if (timestamp || !costBasisMethod) return null;
    const key = `costBasisMethod.${costBasisMethod}`;
    const name = getKnownText(this.translateService, key, costBasisMethod);
    if (!acquisitionTimeStart || !acquisitionTimeEnd) {
      return { name, tooltip: `${this.translate('report.details.configuration.costBasisMethod')} ${name}` };
    }
    const [start, end] = [acquisitionTimeStart, acquisitionTimeEnd].map(time =>
      this.dateFormatPipe.transform(time),
    );
    return { name, tooltip: `${this.translate('costBasisMethod.title')} ${name} ${start} - ${end}` };
  });

  private translate(key: string): string {
    return this.translateService.instant(key) as string;
  }
}
