import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import type { ListAnswer, ListState } from '@data/shared/lists/list-state';
import type { UnrealizedTrancheQuery } from '@data/tax/optimization/unrealized';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { LoadMoreButtonComponent } from '../../widgets/load-more-button.component';

/** What an opened row holds, as far as it is loaded. */
export type UnrealizedListEntry<Page extends ListAnswer> = ListState<
  Pick<UnrealizedTrancheQuery, 'taxCategories'>,
  Page
>;

/** Goes on with the list above it. Its content stands there while rows are to come. */
@Component({
  selector: 'optimization-unrealized-list-end',
  imports: [LoadErrorComponent, LoadMoreButtonComponent],
  template: `
    @switch (state()) {
      @case ('loading') {
        <ng-content />
      }
      @case ('failed') {
        <ui-load-error (refresh)="loadMore.emit()" />
      }
      @case ('more') {
        <reporting-load-more-button
          class="flex justify-center px-2 sm:justify-start"
          (handleClick)="loadMore.emit()"
        />
      }
    }
  `,
  // Without anything to tell it takes no room, nor draws a line.
  host: { class: 'block empty:hidden' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UnrealizedListEndComponent {
  /** Absent before the first load. */
  readonly entry = input.required<UnrealizedListEntry<ListAnswer> | undefined>();

  readonly loadMore = output();

  protected readonly state = computed(() => {
    const entry = this.entry();
    if (!entry) return 'loading';
    const { data, meta, loading, error, isOutdated } = entry;
    const hasMore = data.length < (meta?.total ?? 0);
    // A complete list that loads once more stays as it is: rows below it would move under the finger.
    if (loading) return hasMore || isOutdated || !data.length ? 'loading' : null;
    if (error !== null && !data.length) return 'failed';
    return hasMore ? 'more' : null;
  });
}
