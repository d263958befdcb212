import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input, output } from '@angular/core';
import type { Pagination } from '@core/paging/page-meta';
import { DsProgressBarComponent } from '@design-system/display/progress-bar/progress-bar.component';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import { TranslatePipe } from '@ngx-translate/core';
import { PaginationSizeOptions } from '@ui/vocabulary/table';
import { PageButtonsComponent } from './page-buttons.component';
import { getPageRange } from './page-range';
import { PageSizeButtonComponent } from './page-size-button.component';

/** The paging bar under a table. Its owner loads what it asks for. */
@Component({
  selector: 'ui-table-pagination',
  imports: [
    DsLoadingRectangleComponent,
    DsProgressBarComponent,
    PageButtonsComponent,
    PageSizeButtonComponent,
    TranslatePipe,
  ],
  template: `
    <!-- What loads stays beneath its placeholder: a button that went away would lose the focus. -->
    @if (!hideProgress()) {
      @let itemRange = range().firstItem + ' - ' + range().lastItem;
      <div class="grid items-center">
        <div
          class="phablet:flex col-start-1 row-start-1 hidden items-center gap-2 whitespace-nowrap"
          [class]="loadingClasses()"
        >
          <div class="w-9"><ds-progress-bar [current]="range().progress" /></div>
          <span>{{ itemRange }}</span>
          <ui-page-size-button
            [options]="sizeOptions"
            [pageSize]="pagination().size"
            (choosePageSize)="choosePageSize($event)"
          />
          <span>{{ 'table.of' | translate }} {{ pagination().items }}</span>
        </div>
        @if (isLoading()) {
          <ds-loading-rectangle class="col-start-1 row-start-1" />
        }
      </div>
    }
    <div class="ml-auto grid items-center">
      <ui-page-buttons
        class="col-start-1 row-start-1"
        [class]="loadingClasses()"
        [page]="pagination().page"
        [pageCount]="range().pageCount"
        [disabled]="isLoading()"
        (goToPage)="goToPage($event)"
      >
        {{ pagination().page }} {{ 'table.of' | translate }} {{ range().pageCount }}
      </ui-page-buttons>
      @if (isLoading()) {
        <ds-loading-rectangle class="col-start-1 row-start-1 justify-self-end" />
      }
    </div>
  `,
  host: { class: 'flex h-14 items-center justify-between px-6 text-sm tabular-nums' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TablePaginationComponent {
  readonly pagination = input.required<Pagination>();
  readonly isLoading = input(false, { transform: booleanAttribute });
  readonly hideProgress = input(false, { transform: booleanAttribute });

  readonly changePagination = output<Pagination>();

  protected readonly sizeOptions = PaginationSizeOptions;
  protected readonly loadingClasses = computed(() =>
    this.isLoading() ? 'pointer-events-none opacity-0' : '',
  );
  protected readonly range = computed(() => {
    const { page, size, items, pages } = this.pagination();
    return getPageRange({ page, pageSize: size, total: items, pageCount: pages });
  });

  protected goToPage(page: number): void {
    this.changePagination.emit({ ...this.pagination(), page });
  }

  protected choosePageSize(size: number): void {
    this.changePagination.emit({ ...this.pagination(), page: 1, size });
  }
}
