import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { getChartColors } from '@core/charts/chart-colors';
import type { UserTheme } from '@core/vocabulary/user';
import type { HoldingsAllocation } from '@data/balances/holdings/holding-state.service';
import { DsDoughnutChartComponent } from '@design-system/charts/doughnut-chart.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AmountComponent } from '@ui/amounts/amount.component';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import { InsightsInfoCardComponent } from '../info-card/insights-info-card.component';
import { InsightsHoldingsAllocationItemComponent } from './insights-holdings-allocation-item.component';

/** More entries than this stand in two columns. */
const ONE_COLUMN_ITEMS = 4;

/** How the portfolio's value is spread over its holdings. */
@Component({
  selector: 'dashboard-insights-holdings-allocation-chart',
  imports: [
    AmountComponent,
    BadgeComponent,
    DsDoughnutChartComponent,
    InsightsHoldingsAllocationItemComponent,
    InsightsInfoCardComponent,
    TranslatePipe,
  ],
  template: `
    <dashboard-insights-info-card isContentCentered>
      <div
        insightsHeader
        class="large-text:h-auto flex h-[27px] w-full min-w-0 large-text:flex-nowrap! items-center justify-between gap-2 pb-2"
      >
        <div class="flex min-w-0 items-center gap-2 text-sm font-medium">
          <span class="truncate">{{ 'insights.holdingsAllocation.label' | translate }}</span>
          @if (items().length) {
            <ui-badge class="shrink-0" [label]="items().length.toString()" />
          }
        </div>
        @if (items().length) {
          <ui-amount
            class="large-text:max-w-full max-w-[140px] shrink-0 font-medium sm:max-w-[200px]"
            [value]="data().holdings.total"
          />
        }
      </div>
      @if (items().length) {
        <div insightsContent class="flex flex-col items-center gap-3 pt-3 sm:flex-row sm:gap-2">
          <ds-doughnut-chart
            class="h-40 w-40 shrink-0"
            [data]="doughnutData()"
            [icon]="Icon.DATABASE"
            [iconSize]="Size.XXLarge"
          />
          <div class="@container w-full min-w-0">
            <!-- Where two columns have no room, the edge of the second tells that the list goes on sideways. The arrow keys scroll what has the focus. -->
            <div
              role="group"
              class="large-text:grid-cols-1! large-text:max-h-none grid max-h-[200px] gap-x-4 overflow-auto -outline-offset-2 @min-[424px]:gap-x-6"
              [attr.aria-label]="'insights.holdingsAllocation.label' | translate"
              [attr.tabindex]="hasTwoColumns() ? 0 : null"
              [class]="hasTwoColumns() ? 'grid-cols-[repeat(2,88%)] @min-[400px]:grid-cols-2' : 'grid-cols-1'"
            >
              @for (item of items(); track $index) {
                <dashboard-insights-holdings-allocation-item
                  [name]="item.name"
                  [ticker]="item.ticker"
                  [allocation]="item.allocation"
                  [assetBalance]="item.value"
                  [dotColor]="item.color"
                  [hasBorder]="item.hasBorder"
                />
              }
            </div>
          </div>
        </div>
      } @else {
        <p insightsContent class="text-qy-theme-fg-gray-dark py-8 text-center text-sm">
          {{
            (hasFailed() ? 'error.somethingWentWrong' : 'insights.holdingsAllocation.noBalances') | translate
          }}
        </p>
      }
    </dashboard-insights-info-card>
  `,
  host: { class: 'block min-w-0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsightsHoldingsAllocationChartComponent {
  private readonly translateService = inject(TranslateService);

  readonly data = input.required<{ holdings: HoldingsAllocation; userTheme: UserTheme }>();

  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;
  /** One failed request must not tell people that they have nothing. */
  protected readonly hasFailed = computed(() => this.data().holdings.total === undefined);
  protected readonly hasTwoColumns = computed(() => this.items().length > ONE_COLUMN_ITEMS);

  /** The single holdings, and all others together at the end. */
  protected readonly items = computed(() => {
    const { holdings, userTheme } = this.data();
    const { balances, otherBalance } = holdings;
    const count = balances.length + (otherBalance ? 1 : 0);
    const colors = getChartColors(count, userTheme);
    const items = balances.map(({ asset, allocation, fiatBalance }, index) => ({
      name: asset.name,
      ticker: asset.ticker,
      allocation,
      value: fiatBalance,
      color: colors[index] ?? '',
      // The last row of two columns has no line under it.
      hasBorder: count <= ONE_COLUMN_ITEMS || index !== count - 2,
    }));
    const other = otherBalance && {
      name: this.translateService.instant('insights.holdingsAllocation.otherLabel') as string,
      ticker: '',
      allocation: otherBalance.allocation,
      value: otherBalance.value,
      color: colors.at(-1) ?? '',
      hasBorder: false,
    };
    return other ? [...items, other] : items;
  });
  /** A debt is no part of the ring. Shares won't do: they change their signs where debts outweigh the rest. */
  protected readonly doughnutData = computed(() =>
    this.items().map(({ name, ticker, value, color }) => ({
      value: Math.max(0, value),
      color,
      label: ticker || name || '',
    })),
  );
}
