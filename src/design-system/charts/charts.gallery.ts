import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { getChartColors } from '@core/charts/chart-colors';
import { OTHER_KEY } from '@core/vocabulary/charts';
import { UserTheme } from '@core/vocabulary/user';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { DsBarChartComponent } from './bar-chart.component';
import { DsDoughnutChartComponent } from './doughnut-chart.component';

const isDark = matchMedia('(prefers-color-scheme: dark)').matches;
const colors = getChartColors(8, isDark ? UserTheme.Dark : UserTheme.Light);

@Component({
  selector: 'app-gallery-charts',
  imports: [DsBarChartComponent, DsDoughnutChartComponent],
  template: `
    <div
      class="bg-qy-card-background border-qy-border-outer flex flex-wrap items-center gap-8 rounded-lg border p-4"
    >
      <div class="h-40 w-40">
        <ds-doughnut-chart [data]="holdings" [icon]="Icons.DATABASE" [iconSize]="Size.XXLarge" />
      </div>
      <div class="h-40 w-40"><ds-doughnut-chart [data]="holdings.slice(0, 1)" /></div>
      <div class="max-w-full overflow-x-auto">
        <div class="h-[233px]" [style.width.px]="80 * activity.labels.length">
          <ds-bar-chart
            [chartData]="activity"
            [labelHexCode]="labelColor"
            [hideTooltipOn]="[other]"
            (chartClick)="clicked.set($event)"
          />
        </div>
      </div>
      <p class="text-sm">Clicked: {{ clicked() }}</p>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChartsGalleryComponent {
  protected readonly Icons = DsIconType;
  protected readonly Size = DsComponentSize;
  protected readonly other = OTHER_KEY;
  protected readonly clicked = signal('');
  protected readonly labelColor = isDark ? '#ffffff' : '#000000';
  protected readonly holdings = [38, 22, 14, 9, 6, 5, 4, 2].map((value, index) => ({
    value,
    label: ['BTC', 'ETH', 'SOL', 'USDC', 'ADA', 'DOT', 'ATOM', 'Other'][index] ?? '',
    color: colors[index] ?? '',
  }));
  protected readonly activity = {
    labels: ['trade', 'deposit', 'staking', 'layer-tokens', OTHER_KEY],
    datasets: [
      {
        data: [
          { label: 'Trade', value: 412, percentage: '46.29' },
          { label: 'Deposit', value: 203, percentage: '22.81' },
          { label: 'Staking reward payout', value: 141, percentage: '15.84' },
          { label: 'Layer-1 Tokens', value: 96, percentage: '10.79' },
          { label: 'Other', value: 38, percentage: '4.27' },
        ],
        backgroundColor: colors,
        borderRadius: 8,
      },
    ],
  };
}
