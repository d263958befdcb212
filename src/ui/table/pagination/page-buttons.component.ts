/*
 * Offers first, previous, next and last page around projected content, and emits the number of the
 * wanted page. It keeps no page of its own: the numbers, labels and disabled states change once
 * the owner passes a new `page`. The projected text is hidden from screen readers, which get a
 * translated sentence with page and count instead. On page 3 of 10 the buttons lead to 1, 2, 4 and
 * 10.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input, output } from '@angular/core';
import { DsIconButtonComponent } from '@design-system/display/button/icon-button.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslatePipe } from '@ngx-translate/core';

/** The four buttons that turn pages, around what the paging bar shows of the current one. */
@Component({
  selector: 'ui-page-buttons',
  imports: [DsIconButtonComponent, TranslatePipe],
  template: `
    @let count = pageCount();
    @let isAtStart = disabled() || page() <= 1;
    @let isAtEnd = disabled() || page() >= count;
    <!-- Screen readers hear where a button leads. -->
    <div class="flex">
      <ds-icon-button
        [aria-label]="'client.page' | translate: { page: 1, count }"
        [icon]="Icon.CHEVRON_DOUBLE_LEFT"
        [disabled]="isAtStart"
        (handleClick)="goToPage.emit(1)"
      />
      <ds-icon-button
        [aria-label]="'client.page' | translate: { page: previousPage(), count }"
        [icon]="Icon.CHEVRON_LEFT"
        [disabled]="isAtStart"
        (handleClick)="goToPage.emit(previousPage())"
      />
    </div>
    <div class="text-center whitespace-nowrap tabular-nums" aria-hidden="true"><ng-content /></div>
    <span class="sr-only" [attr.aria-live]="isTold() ? 'polite' : null">{{
      'client.page' | translate: { page: page(), count }
    }}</span>
    <div class="flex">
      <ds-icon-button
        [aria-label]="'client.page' | translate: { page: nextPage(), count }"
        [icon]="Icon.CHEVRON_RIGHT"
        [disabled]="isAtEnd"
        (handleClick)="goToPage.emit(nextPage())"
      />
      <ds-icon-button
        [aria-label]="'client.page' | translate: { page: count, count }"
        [icon]="Icon.CHEVRON_DOUBLE_RIGHT"
        [disabled]="isAtEnd"
        (handleClick)="goToPage.emit(pageCount())"
      />
    </div>
  `,
  host: { class: 'flex items-center justify-between gap-2' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PageButtonsComponent {
  /**
   * Counts from 1; at 1 or below, both buttons that lead back are disabled.
   */
  readonly page = input.required<number>();
  /**
   * May be 0 for an empty list: page 1 is then at the start and, as 1 >= 0, at the end too, so all
   * four buttons are disabled.
   */
  readonly pageCount = input.required<number>();
  /**
   * Turns off all four buttons wherever the page stands. Through `booleanAttribute` the bare
   * attribute counts as true.
   */
  readonly disabled = input(false, { transform: booleanAttribute });
  /** Screen readers tell each turn, but where the list itself tells which rows came. */
  readonly isTold = input(true);

  /**
   * A request, not a report: nothing has turned yet when it fires.
   */
  readonly goToPage = output<number>();

  protected readonly Icon = DsIconType;
  // Buttons that lead nowhere are read out too.
  protected readonly previousPage = computed(() => Math.max(1, this.page() - 1));
  /**
   * Capped for the label's sake: on page 10 of 10 the disabled button names page 10, not 11.
   */
  protected readonly nextPage = computed(() => Math.min(this.pageCount(), this.page() + 1));
}
