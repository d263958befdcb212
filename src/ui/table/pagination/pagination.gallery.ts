import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import type { PageMeta, Pagination } from '@core/paging/page-meta';
import { ListPaginationComponent } from './list-pagination.component';
import { TablePaginationComponent } from './table-pagination.component';

/** Paging bars for the component page of the development build. */
@Component({
  selector: 'app-gallery-pagination',
  imports: [ListPaginationComponent, TablePaginationComponent],
  template: `
    <ui-list-pagination [meta]="meta()" (changePagination)="meta.set($event)">
      <span hint class="text-qy-theme-fg-gray-dark">A hint</span>
    </ui-list-pagination>
    <ui-list-pagination isLoading [meta]="meta()" />
    <ui-list-pagination />
    <ui-list-pagination hidePageSizeSelection [hasPadding]="false" [meta]="meta()" />
    <div class="bg-qy-card-background border-qy-border-outer rounded-lg border border-solid">
      <ui-table-pagination [pagination]="pagination()" (changePagination)="pagination.set($event)" />
      <ui-table-pagination isLoading [pagination]="pagination()" />
      <ui-table-pagination hideProgress [pagination]="pagination()" />
    </div>
  `,
  host: { class: 'flex flex-col gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaginationGalleryComponent {
  protected readonly meta = signal<PageMeta>({ page: 2, pageSize: 20, total: 12_345 });
  protected readonly pagination = signal<Pagination>({ page: 2, size: 20, items: 45 });
}
