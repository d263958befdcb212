import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input, output } from '@angular/core';
import { NumberFormatPipe } from '@core/numbers/number-format.pipe';
import type { PageMeta } from '@core/paging/page-meta';
import { DEFAULT_META } from '@core/paging/page-meta';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsProgressBarComponent } from '@design-system/display/progress-bar/progress-bar.component';
import { TranslatePipe } from '@ngx-translate/core';
import { PageButtonsComponent } from './page-buttons.component';
import { getPageRange } from './page-range';
import type { PageSizeOption } from './page-size-button.component';
import { PageSizeButtonComponent } from './page-size-button.component';

const DEFAULT_SIZES: readonly PageSizeOption[] = [10, 20, 50, 100, 200].map(value => ({
  label: String(value),
  value,
}));

/** The paging bar under a list that the server pages. Its owner loads what it asks for. */
@Component({
  selector: 'ui-list-pagination',
  imports: [
    DsCardComponent,
    DsProgressBarComponent,
    NumberFormatPipe,
    PageButtonsComponent,
    PageSizeButtonComponent,
    TranslatePipe,
  ],
  templateUrl: './list-pagination.component.html',
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListPaginationComponent {
  readonly meta = input<PageMeta>(DEFAULT_META);
  readonly isLoading = input(false, { transform: booleanAttribute });
  /** Callers still pass it, but numbers follow the user's own locale. */
  readonly userLocale = input('de-DE');
  /** Classes of the card. */
  readonly rawCssClasses = input('');
  readonly hasPadding = input(true, { transform: booleanAttribute });
  readonly hidePageSizeSelection = input(false, { transform: booleanAttribute });
  readonly pageSizeOptions = input(DEFAULT_SIZES);
  /** Screen readers tell each turn, but where the list itself tells which rows came. */
  readonly isTold = input(true);

  readonly changePagination = output<PageMeta>();

  /** Null for a list whose length the server does not tell. */
  protected readonly total = computed(() => (this.meta() as Partial<PageMeta>).total ?? null);
  protected readonly range = computed(() => {
    const { page, pageSize, totalPages } = this.meta();
    return getPageRange({
      page,
      pageSize,
      total: this.total() ?? 0,
      pageCount: totalPages === 0 ? undefined : totalPages,
    });
  });

  protected goToPage(page: number): void {
    this.changePagination.emit({ ...this.meta(), page });
  }

  protected choosePageSize(pageSize: number): void {
    this.changePagination.emit({ ...this.meta(), page: 1, pageSize });
  }
}
