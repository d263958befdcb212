/*
 * Lists the labels it is given, narrows them as the user types, and reports the chosen one. The
 * search field writes to a signal from which the shown labels are computed, and the template draws
 * either the menu or the message that nothing was found. It neither closes itself nor stores the
 * choice: whoever opened it listens to choose and leave and does both. On a full screen it adds a
 * header with a back button.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { MobileTopPaddingDirective } from '@core/directives/mobile-top-padding.directive';
import type { TransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { DsIconButtonComponent } from '@design-system/display/button/icon-button.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { MenuDirective } from '@design-system/overlay/menu/menu.directive';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { containsText } from '@ui/filter/contains-text';
import { FilterSearchComponent } from '@ui/filter/search/filter-search.component';
import { TransactionLabelBadgeComponent } from './transaction-label-badge.component';

/** What an open label picker shows. It is created with each opening, so the search starts empty. */
@Component({
  selector: 'transaction-label-list',
  imports: [
    DsIconButtonComponent,
    FilterSearchComponent,
    MenuDirective,
    MobileTopPaddingDirective,
    TransactionLabelBadgeComponent,
    TranslatePipe,
  ],
  template: `
    <div
      mobileTopPadding
      class="flex flex-col"
      [class]="
        isFullScreen()
          ? 'h-full'
          : 'border-qy-border-inner rounded-lg border ' + (hasDescriptions() ? 'w-80' : 'w-60')
      "
    >
      @if (isFullScreen()) {
        <div
          class="border-qy-border-outer flex shrink-0 items-center gap-2 border-b p-2 [@media(max-height:300px)]:hidden"
        >
          <ds-icon-button
            [aria-label]="'action.back' | translate"
            [icon]="Icon.ARROW_LEFT"
            (handleClick)="leave.emit()"
          />
          <h2 class="min-w-0 truncate text-base font-semibold">
            {{ title() || ('transaction.modal.label' | translate) }}
          </h2>
        </div>
      }
      @if (showSearch()) {
        <ui-filter-search
          class="shrink-0 py-2"
          [class]="isFullScreen() ? 'px-4' : 'px-3'"
          [placeholder]="'action.search' | translate"
          [hasInitialFocus]="focusOnOpen()"
          (search)="search.set($event)"
          (keydown.arrowdown)="menu()?.enter($event)"
        />
      }
      @if (shownLabels().length) {
        <ul
          dsMenu
          class="overflow-y-auto overscroll-contain"
          [class]="isFullScreen() ? 'min-h-0 grow px-1 pb-6' : 'max-h-[300px] pb-1'"
          [attr.aria-label]="title() || ('transaction.modal.label' | translate)"
        >
          @for (label of shownLabels(); track label.id) {
            <li role="none" [class]="startsGroup($index) ? 'border-qy-border-inner mt-1 border-t pt-1' : ''">
              <button
                type="button"
                role="menuitem"
                class="hover:bg-qy-app-background flex w-full cursor-pointer flex-col justify-center px-3 text-left -outline-offset-2"
                [class]="hasDescriptions() ? 'gap-1 py-2' : isFullScreen() ? 'min-h-12' : 'min-h-10'"
                (click)="choose.emit(label)"
              >
                <transaction-label-badge
                  clickable
                  [label]="label"
                  [size]="isFullScreen() ? Size.Medium : Size.Small"
                />
                @if (hasDescriptions() && label.description; as description) {
                  <span class="text-qy-text-second text-left text-xs">{{ description | translate }}</span>
                }
              </button>
            </li>
          }
        </ul>
      }
      <!-- There before its content, which screen readers then tell. -->
      <div role="status" class="contents">
        @if (!shownLabels().length) {
          <p class="text-qy-theme-fg-gray-dark px-3 py-4 text-center text-sm">
            {{ 'search.noOptionsFound' | translate }}
          </p>
        }
      </div>
    </div>
  `,
  host: { class: 'contents' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionLabelListComponent {
  private readonly translate = inject(TranslateService);

  /**
   * Shown in the order given. With descriptions on, labels of one direction must be adjacent, or
   * the dividing lines would split a group.
   */
  readonly labels = input.required<readonly TransactionLabel[]>();
  readonly isFullScreen = input(false);
  /**
   * Visible as a heading only on a full screen, but it also names the menu for screen readers in
   * either layout. When empty, a general translated title takes its place.
   */
  readonly title = input('');
  /** Says under each label what it means, searches that too, and parts the labels by direction. */
  readonly hasDescriptions = input(false);
  /**
   * Without the field the search text stays empty, so all labels remain listed.
   */
  readonly showSearch = input(true);
  /**
   * Passed to the search field, so it has no effect when showSearch is off.
   */
  readonly focusOnOpen = input(true);

  readonly choose = output<TransactionLabel>();
  /**
   * Emitted by the back button, which exists only in the full screen layout.
   */
  readonly leave = output();

  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;

  /**
   * Undefined while no label matches, since the menu element is then not rendered. The arrow down
   * key in the search field therefore calls it with a question mark.
   */
  protected readonly menu = viewChild(MenuDirective);
  /**
   * Holds the text as the search field emits it; an empty text matches every label.
   */
  protected readonly search = signal('');
  /**
   * A label stays if its translated name, or with descriptions on its translated description,
   * contains the search text. The destructured translate is the label's translation key, while
   * this.translate is the service that resolves it. Matching is done on the resolved text, so
   * people search in the words they see. A label without a description is matched by name alone.
   */
  protected readonly shownLabels = computed(() =>
    this.labels().filter(({ translate, description }) =>
      [translate, ...(this.hasDescriptions() && description ? [description] : [])].some(key =>
        containsText(this.translate.instant(key) as string, this.search()),
      ),
    ),
  );

  /**
   * Tells whether a dividing line goes above this row. It compares neighbours among the labels
   * left after the search, so a group that was filtered out leaves no stray line. For shown
   * directions in, in, out only index 2 returns true, and the first row never does. Without
   * descriptions there are no lines at all.
   */
  protected startsGroup(index: number): boolean {
    const labels = this.shownLabels();
    return this.hasDescriptions() && index > 0 && labels[index]?.direction !== labels[index - 1]?.direction;
  }
}
