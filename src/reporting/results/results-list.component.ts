import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  untracked,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { TaxYearPipe } from '@core/dates/tax-year.pipe';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentColor, DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountComponent } from '@ui/amounts/amount.component';
import { CalloutComponent } from '@ui/badges/callout/callout.component';
import { InfoButtonComponent } from '@ui/display/info-button/info-button.component';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { CalloutType } from '@ui/vocabulary/callout-type';
import type { ReportDateRange } from '../page/report-date-range';
import { ReportsService } from '../page/reports.service';
import { ReportResultsStateService } from './report-results-state.service';
import { ReportingResultListItemComponent } from './result-list-item.component';

/** What the shown tax year comes to, by tax category. */
@Component({
  selector: 'reporting-results-list',
  imports: [
    AmountComponent,
    CalloutComponent,
    DsLoadingSpinnerComponent,
    InfoButtonComponent,
    LoadErrorComponent,
    ReportingResultListItemComponent,
    RouterLink,
    TaxYearPipe,
    TranslatePipe,
  ],
  template: `
    @if (record().loading) {
      <div class="flex justify-center py-12">
        <ds-loading-spinner [size]="Size.XLarge" [color]="Color.Blue" />
      </div>
    } @else if (record().error && !record().data?.taxationStatementSummaries?.length) {
      <ui-load-error (refresh)="state.reloadEvent$.next()" />
    } @else if (record().data; as results) {
      @if (results.harvestableLosses) {
        <ui-callout [type]="Callout.Success" [icon]="Icon.CASH">
          {{ 'reports.results.harvestableLossBanner' | translate }}:
          <ui-amount class="font-semibold" [value]="results.harvestableLosses" />
          <ui-info-button class="mx-1" [label]="'reports.results.harvestableLossBannerTooltip' | translate" />
          <a
            class="text-qy-theme-fg-blue font-medium whitespace-nowrap underline"
            [routerLink]="Routes.Unrealised"
            >{{ 'reports.results.harvestableLossBannerCheckDetails' | translate }}</a
          >
        </ui-callout>
      }
      @for (item of results.taxationStatementSummaries; track item.taxationStatementType.key) {
        <reporting-result-list-item
          [item]="item"
          [baseAsset]="results.baseAsset"
          [isDisabled]="isLocked()"
          [dateRange]="dateRange()"
        />
      } @empty {
        <p class="text-qy-theme-fg-gray-dark py-12 text-center text-sm">
          {{ 'reports.results.noResults' | translate: { year: year() | taxYear: userCountry() } }}
        </p>
      }
    }
  `,
  host: { class: 'flex flex-col gap-3 p-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResultsListComponent {
  protected readonly state = inject(ReportResultsStateService);

  readonly year = input.required<number>();
  readonly isReportCalculating = input(false);
  readonly isGlobalCalculationRunning = input(false);
  readonly dateRange = input<ReportDateRange | null>();

  protected readonly Callout = CalloutType;
  protected readonly Color = DsComponentColor;
  protected readonly Icon = DsIconType;
  protected readonly Routes = NavigationRoutes;
  protected readonly Size = DsComponentSize;

  protected readonly record = toSignal(this.state.results$, { requireSync: true });
  protected readonly userCountry = toSignal(inject(ReportsService).userCountry$);
  protected readonly isLocked = computed(
    () => this.isReportCalculating() || this.isGlobalCalculationRunning(),
  );

  constructor() {
    effect(() => {
      const year = this.year();
      untracked(() => this.state.setYearEvent$.next(year));
    });
  }
}
