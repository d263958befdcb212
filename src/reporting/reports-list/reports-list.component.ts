import { ChangeDetectionStrategy, Component, effect, inject, input, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsComponentColor, DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { ReportListItemComponent } from './report-list-item.component';
import { ReportsListService, maxFavorites } from './reports-list.service';

/** The reports that were calculated for a tax year. */
@Component({
  selector: 'reporting-reports-list',
  imports: [DsLoadingSpinnerComponent, LoadErrorComponent, ReportListItemComponent, TranslatePipe],
  template: `
    @if (vm().reports?.length) {
      @for (report of vm().reports; track report.taxReportId) {
        <reporting-report-list-item
          class="border-qy-border-outer rounded-lg border"
          [report]="report"
          [loading]="vm().loading || vm().isFavoriteLoading || isGlobalCalculationRunning()"
          [isFavoriteDisabled]="!report.isFavorite && vm().favoriteCount >= maxFavorites"
          [downloadLoading]="vm().loadingReportIds.includes(report.taxReportId)"
          (toggleFavorite)="reportsListService.favoriteToggleEvent$.next({ report })"
          (downloadFile)="reportsListService.downloadFileEvent$.next({ report, fileType: $event })"
          (editReport)="reportsListService.openEditReportSidebarEvent$.next({ report })"
          (deleteReport)="reportsListService.deleteReportEvent$.next({ report })"
        />
        @if ($index + 1 === vm().favoriteCount && !$last) {
          <hr class="border-qy-border-outer" />
        }
      }
    } @else if (vm().reports && vm().isReportCalculating) {
      <p [class]="note">{{ 'tax-report.status-bar.processing' | translate }}</p>
    } @else if (vm().loading) {
      <div class="flex justify-center py-12">
        <ds-loading-spinner [size]="Size.XLarge" [color]="Color.Blue" />
      </div>
    } @else if (vm().error) {
      <ui-load-error (refresh)="reportsListService.loadReportsEvent$.next()" />
    } @else if (vm().reports) {
      <p [class]="note">{{ 'reports.empty' | translate }}</p>
    }
  `,
  host: { class: 'flex flex-col gap-3 p-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportsListComponent {
  protected readonly reportsListService = inject(ReportsListService);

  readonly year = input.required<number>();
  readonly isReportCalculating = input(false);
  readonly isGlobalCalculationRunning = input(false);

  protected readonly maxFavorites = maxFavorites;
  protected readonly note = 'text-qy-theme-fg-gray-dark py-12 text-center text-sm';
  protected readonly Color = DsComponentColor;
  protected readonly Size = DsComponentSize;
  protected readonly vm = toSignal(this.reportsListService.vm$, { requireSync: true });

  constructor() {
    effect(() => {
      const year = this.year();
      untracked(() => this.reportsListService.setYearEvent$.next(year));
    });
    effect(() => {
      const isCalculating = this.isReportCalculating();
      untracked(() => this.reportsListService.setIsReportCalculatingEvent$.next(isCalculating));
    });
  }
}
