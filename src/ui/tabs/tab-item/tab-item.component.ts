/*
 * Derives the state of one tab and the classes that show it from the tab's data and the inputs.
 * Two sources can block a tab: the disabled input and the tab's own disabledState. isCurrent and
 * isBlocked combine these facts, and the colours, cursor and click handling build on them. A click
 * emits the id and selects nothing here; the owner answers by changing currentTabId.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input, output } from '@angular/core';
import { DisabledState } from '@core/vocabulary/layout';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { joinClasses } from '@design-system/tokens/host-classes';
import {
  DsComponentBgColor,
  DsComponentColor,
  DsComponentFgColor,
  DsComponentSize,
} from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import type { TabId, TabItem } from '../tab-item';

/** One tab of a strip. */
@Component({
  selector: 'ui-tab-item',
  imports: [BadgeComponent, DsIconComponent, DsLoadingRectangleComponent, TranslatePipe],
  templateUrl: './tab-item.component.html',
  host: { '[class]': 'hostClasses()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TabItemComponent {
  readonly tab = input.required<TabItem>();
  /**
   * When absent, no tab id matches it, so the tab is not current. The arrows of the paginated tabs
   * rely on this.
   */
  readonly currentTabId = input<TabId>();
  /** Name of a tab that has no label. */
  readonly ariaLabel = input<string | null>(null, { alias: 'aria-label' });
  readonly disabled = input(false, { transform: booleanAttribute });
  /**
   * Off by default, which removes the bottom line from the host.
   */
  readonly hasBottomBorder = input(false, { transform: booleanAttribute });
  readonly isFirst = input(false, { transform: booleanAttribute });
  readonly isLast = input(false, { transform: booleanAttribute });
  /**
   * Rounds the bottom corners at the ends of the strip as well, and leaves out the piece that
   * would cover the line below the current tab.
   */
  readonly isFloating = input(false, { transform: booleanAttribute });
  readonly isIconShownOnMobile = input(true, { transform: booleanAttribute });
  readonly isLabelShownOnMobile = input(false, { transform: booleanAttribute });
  readonly prefixIconSize = input(DsComponentSize.Large);
  readonly postfixIconSize = input(DsComponentSize.SmallMedium);
  readonly labelFontSize = input('text-xs');

  /** Also for the current tab. */
  readonly tabClick = output<TabId>();

  protected readonly Size = DsComponentSize;
  protected readonly BgColor = DsComponentBgColor;

  protected readonly isCurrent = computed(() => this.tab().id === this.currentTabId());
  /**
   * Loading blocks as well as disabled: whatever disabledState is set counts.
   */
  protected readonly isBlocked = computed(() => this.disabled() || !!this.tab().disabledState);
  /**
   * Needs both the flag and the LOADING state; a tab with the flag but no disabledState shows no
   * skeleton.
   */
  protected readonly isPostfixLoading = computed(
    () => !!this.tab().loadingPostfix && this.tab().disabledState === DisabledState.LOADING,
  );

  /**
   * Being current comes first, so a current tab keeps a black icon even while blocked.
   */
  protected readonly iconColor = computed(() => {
    if (this.isCurrent()) return DsComponentFgColor.Black;
    return this.isBlocked() ? DsComponentColor.LightGrey : DsComponentFgColor.GrayDark;
  });

  /**
   * Unless isLabelShownOnMobile is set, the label is hidden below the phablet width. The hover
   * colour is left out for a blocked tab, so it does not look clickable.
   */
  protected readonly labelClasses = computed(() =>
    joinClasses(
      this.labelFontSize(),
      !this.isBlocked() && 'group-hover:text-qy-theme-fg-black',
      this.isLabelShownOnMobile() ? 'inline' : 'hidden phablet:inline',
      this.isCurrent() ? 'text-qy-theme-fg-black' : 'text-qy-theme-fg-gray-dark',
      this.tab().disabledState && 'text-qy-theme-fg-gray-light',
    ),
  );

  protected readonly hostClasses = computed(() => {
    // Narrower than isBlocked, since it leaves LOADING out. A loading tab thus gets no pointer and
    // no not-allowed cursor from its state, but cursor-wait.
    const isDisabled = this.disabled() || this.tab().disabledState === DisabledState.DISABLED;
    return joinClasses(
      // Without a least width of its own, so that a long word breaks instead of widening the page.
      'basis-1/2 flex-grow relative flex justify-center items-center min-w-0',
      'border border-solid border-qy-theme-border-gray-lighter border-t-0 border-l-0',
      !this.isBlocked() && !this.isCurrent() && 'cursor-pointer',
      isDisabled && 'cursor-not-allowed',
      this.tab().disabledState === DisabledState.LOADING && 'cursor-wait',
      this.isCurrent() ? 'bg-qy-card-background' : 'bg-qy-theme-bg-white-gray',
      this.isLast() && 'border-r-0',
      !this.hasBottomBorder() && 'border-b-0',
      this.cornerClasses(),
    );
  });

  /**
   * Takes its cursor from the host, so hostClasses alone decides it. The corners are repeated here
   * because this element fills the host and has an outline of its own.
   */
  protected readonly innerClasses = computed(() =>
    joinClasses(
      'group relative flex h-full min-h-11 -outline-offset-2 w-full cursor-[inherit] flex-col items-center justify-center gap-x-2 gap-y-0.5 px-2 py-1.5 sm:flex-row',
      this.cornerClasses(),
      // Covers the line between the current tab and the card below it.
      this.isCurrent() &&
        !this.isFloating() &&
        'after:absolute after:inset-x-0 after:-bottom-1 after:z-1 after:h-2 after:bg-qy-card-background',
    ),
  );

  /**
   * A single floating tab that is both first and last gets all four corners. The computed values
   * above may read this later field because a computed runs when it is first read, not when it is
   * declared.
   */
  private readonly cornerClasses = computed(() =>
    joinClasses(
      this.isLast() && 'rounded-tr-xl',
      this.isFirst() && 'rounded-tl-xl',
      this.isFirst() && this.isFloating() && 'rounded-bl-xl',
      this.isLast() && this.isFloating() && 'rounded-br-xl',
    ),
  );

  protected click(): void {
    // Keeps a blocked tab from emitting even if its button still receives the click.
    if (!this.isBlocked()) {
      this.tabClick.emit(this.tab().id);
    }
  }
}
