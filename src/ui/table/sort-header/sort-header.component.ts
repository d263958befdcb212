/*
 * Draws a heading as a button that emits its own sort key on a click and keeps no order itself.
 * Comparing that key with the current one decides both the text colour and the icon. The click
 * carries no direction, so the owner works one out and passes it back in.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { SortingDirection } from '@core/vocabulary/sorting';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';

/** A column heading that asks to sort by its column. The owner of the list decides the direction. */
@Component({
  selector: 'ui-sort-header',
  imports: [DsIconComponent],
  template: `
    <button
      type="button"
      class="flex cursor-pointer items-center gap-1 text-[0.6875rem] font-semibold select-none"
      [class]="isCurrent() ? 'text-qy-theme-fg-black' : 'text-qy-theme-fg-gray-dark'"
      (click)="sortChange.emit(sortKey())"
    >
      {{ name() }}
      <ds-icon [iconType]="icon()" [type]="null" />
    </button>
  `,
  host: { class: 'inline-flex' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SortHeaderComponent {
  readonly name = input.required<string>();
  readonly sortKey = input.required<string>();
  /** Callers bind it, but it changes nothing. */
  readonly sortDir = input.required<string>();
  readonly currentSortKey = input.required<string>();
  readonly currentSortDir = input.required<string>();

  readonly sortChange = output<string>();

  protected readonly isCurrent = computed(() => this.sortKey() === this.currentSortKey());
  /**
   * The ascending icon needs a current column and an ascending direction. With Date ascending,
   * Incoming still gets SORT_DESCENDING.
   */
  protected readonly icon = computed(() =>
    this.isCurrent() && this.currentSortDir() === SortingDirection.ASCENDING.valueOf()
      ? DsIconType.SORT_ASCENDING
      : DsIconType.SORT_DESCENDING,
  );
}
