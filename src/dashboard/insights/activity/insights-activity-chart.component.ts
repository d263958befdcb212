import {
  ChangeDetectionStrategy,
  Component,
  DOCUMENT,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { getChartColors } from '@core/charts/chart-colors';
import { NumberFormatPipe } from '@core/numbers/number-format.pipe';
import type { PageMeta } from '@core/paging/page-meta';
import { getActivityTypeName } from '@core/transactions/activity-type-name';
import { OTHER_KEY } from '@core/vocabulary/charts';
import { UserTheme } from '@core/vocabulary/user';
import type { ActivityDateRange, ActivityDetails } from '@data/dashboard/activity/activity';
import type { ActivityChart } from '@data/dashboard/activity/activity-chart';
import type { BarChartData } from '@design-system/charts/bar-chart.component';
import { DsBarChartComponent } from '@design-system/charts/bar-chart.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentColor, DsComponentSize, DsOverlayPosition } from '@design-system/tokens/tokens';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import { DateRangePickerComponent } from '@ui/pickers/date-range-picker/date-range-picker.component';
import type { Observable } from 'rxjs';
import { InsightsInfoCardComponent } from '../info-card/insights-info-card.component';
import { createActivityDateRanges } from './activity-date-ranges';
import { InsightsActivityDetailsComponent } from './insights-activity-details.component';

/** More bars than this scroll sideways, and the scrollbar takes the room that is otherwise left below them. */
const FITTING_BARS = 6;

/** How many transactions of each type there were. A tap on a bar shows what lies behind it. */
@Component({
  selector: 'dashboard-insights-activity-chart',
  imports: [
    BadgeComponent,
    DateRangePickerComponent,
    DsBarChartComponent,
    DsLoadingSpinnerComponent,
    InsightsActivityDetailsComponent,
    InsightsInfoCardComponent,
    NumberFormatPipe,
    TranslatePipe,
  ],
  templateUrl: './insights-activity-chart.component.html',
  host: { class: 'block h-[310px] large-text:h-auto min-w-0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InsightsActivityChartComponent {
  private readonly translateService = inject(TranslateService);
  private readonly numberFormat = inject(NumberFormatPipe);
  private readonly document = inject(DOCUMENT);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly chartData = input.required<{ chartData: ActivityChart; userTheme: UserTheme }>();
  /** The range whose figures are shown. */
  // eslint-disable-next-line rxjs-x/finnish -- Named like the other inputs, for the templates.
  readonly dateSelection = input<Observable<ActivityDateRange>>();
  readonly total = input<number>();
  readonly activityDetails = input<ActivityDetails | null>();
  readonly userTheme = input(UserTheme.Light);
  /** Whether details are on their way. */
  readonly isLoading = input<boolean | undefined>(false);

  /** Carries the key of a transaction type. */
  readonly chartClick = output<string>();
  readonly backClick = output();
  readonly detailsPaginationChange = output<PageMeta>();
  readonly chartDateRangeChange = output<ActivityDateRange>();

  private readonly chart = viewChild(DsBarChartComponent);
  private readonly details = viewChild(InsightsActivityDetailsComponent);
  /** The bar that had the focus when it was opened. The details take it over and give it back. */
  private focusedBar: string | null = null;

  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;
  protected readonly Color = DsComponentColor;
  protected readonly Position = DsOverlayPosition;
  protected readonly barsWithoutDetails = [OTHER_KEY];
  protected readonly datePickerRanges = createActivityDateRanges;

  protected readonly labelColor = computed(() =>
    this.userTheme() === UserTheme.Light ? '#000000' : '#ffffff',
  );
  protected readonly bars = computed((): BarChartData => {
    const { chartData, userTheme } = this.chartData();
    const { labels, datasets } = chartData;
    const colors = getChartColors(datasets[0]?.data.length ?? 0, userTheme);
    return {
      labels,
      datasets: datasets.map(({ data }) => ({
        data: data.map((point, index) => ({
          ...point,
          label: this.getName(labels[index] ?? '', point.label),
          percentage: this.numberFormat.transform(Number(point.percentage), 2, 2),
        })),
        backgroundColor: colors,
        borderRadius: 8,
      })),
    };
  });
  protected readonly barCount = computed(() => this.bars().labels?.length ?? 0);
  protected readonly hasRoomBelow = computed(() => this.barCount() <= FITTING_BARS);

  constructor() {
    afterRenderEffect(() => {
      const [chart, details] = [this.chart(), this.details()];
      const { activeElement, body } = this.document;
      // Whoever has gone on to something else meanwhile stays there.
      if (!this.focusedBar || (activeElement !== body && !this.host.contains(activeElement))) return;
      if (details) {
        details.focus();
      } else if (chart) {
        chart.focusBar(this.focusedBar);
        this.focusedBar = null;
      }
    });
  }

  protected openDetails(type: string): void {
    if (type === OTHER_KEY) return;
    this.focusedBar = this.host.contains(this.document.activeElement) ? type : null;
    this.chartClick.emit(type);
  }

  /** The data layer names the bar for all other types in English only, and those without a label not at all. */
  private getName(type: string, label: string): string {
    if (type !== OTHER_KEY) return label || getActivityTypeName(type, this.translateService);
    return this.translateService.instant('insights.holdingsAllocation.otherLabel') as string;
  }
}
