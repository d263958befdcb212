import type { ElementRef } from '@angular/core';
import {
  ChangeDetectionStrategy,
  Component,
  booleanAttribute,
  computed,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { mapAssetToAvatar } from '@core/assets/asset-options';
import { NumberFormatPipe } from '@core/numbers/number-format.pipe';
import { isRoundedZero } from '@core/numbers/numbers';
import type { PageMeta } from '@core/paging/page-meta';
import { getActivityTypeName } from '@core/transactions/activity-type-name';
import { ACTIVITY_TYPE_TABLE, SharedActivityType } from '@core/vocabulary/activities';
import { isEnumValue } from '@core/vocabulary/is-enum-value';
import { TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import type { ActivityDetails } from '@data/dashboard/activity/activity';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsIconArrowCircleLeftComponent } from '@design-system/icons/family/ds-icon-arrow-circle-left.component';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { DsComponentCorner, DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AmountComponent } from '@ui/amounts/amount.component';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import { IconsListComponent } from '@ui/display/icons-list/icons-list.component';
import { ListPaginationComponent } from '@ui/table/pagination/list-pagination.component';
import { InsightsInfoCardComponent } from '../info-card/insights-info-card.component';

/** The arrows point the way that the money went. */
const ICON_ROTATIONS: Partial<Record<string, string>> = {
  [SharedActivityType.GAIN]: '-rotate-45',
  [SharedActivityType.LOSS]: 'rotate-45',
};

/** What lies behind a bar of the activity chart: trades by kind, everything else by asset and in pages. */
@Component({
  selector: 'dashboard-insights-activity-details',
  imports: [
    AmountComponent,
    BadgeComponent,
    DsAvatarComponent,
    DsIconArrowCircleLeftComponent,
    DsLoadingSpinnerComponent,
    IconsListComponent,
    InsightsInfoCardComponent,
    ListPaginationComponent,
    NumberFormatPipe,
    TooltipDirective,
    TranslatePipe,
  ],
  templateUrl: './insights-activity-details.component.html',
  host: { class: 'block h-full' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsightsActivityDetailsComponent {
  private readonly translateService = inject(TranslateService);

  readonly activityDetails = input.required<ActivityDetails>();
  readonly isLoading = input(false, { transform: booleanAttribute });

  readonly backClick = output();
  readonly detailsPaginationChange = output<PageMeta>();

  private readonly backButton = viewChild.required<ElementRef<HTMLElement>>('backButton');

  protected readonly Corner = DsComponentCorner;
  protected readonly Size = DsComponentSize;
  protected readonly maxShownAssetIconsCount = 4;

  protected readonly isTrade = computed(
    () => this.activityDetails().type === TransactionTypeEnum.Trade.valueOf(),
  );
  protected readonly name = computed(() =>
    getActivityTypeName(this.activityDetails().type, this.translateService),
  );
  protected readonly rows = computed(() =>
    this.activityDetails().data.map(row => ({
      ...row,
      // Two digits are enough to compare by, unless nothing would be left of the amount.
      digits: isRoundedZero(row.amount ?? 0) ? 8 : 2,
      kind: isEnumValue(row.type, SharedActivityType) ? ACTIVITY_TYPE_TABLE[row.type] : null,
      rotation: ICON_ROTATIONS[row.type] ?? '',
      icons: (row.assets ?? []).map((asset, index) => mapAssetToAvatar(asset, index)),
    })),
  );

  focus(): void {
    this.backButton().nativeElement.focus({ preventScroll: true });
  }
}
