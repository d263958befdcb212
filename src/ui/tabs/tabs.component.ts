/*
 * Draws a row of tabs and passes each click up as the id of its tab, keeping no state about which
 * one is current. The strip's settings go down unchanged to every tab item, and a tab's click
 * comes back through selectTab. Since currentTabId is only read here, the highlight moves only
 * when the owner binds a new value in answer to the event.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input, output } from '@angular/core';
import { joinClasses } from '@design-system/tokens/host-classes';
import { DsComponentSize } from '@design-system/tokens/tokens';
import type { TabId, TabItem } from './tab-item';
import { TabItemComponent } from './tab-item/tab-item.component';

/** The tabs on top of a card. Its owner decides whether a chosen tab becomes the current one. */
@Component({
  selector: 'ui-tabs',
  imports: [TabItemComponent],
  template: `
    @for (tab of tabs(); track tab.id) {
      <ui-tab-item
        [tab]="tab"
        [isFirst]="$first"
        [isLast]="$last"
        [currentTabId]="currentTabId()"
        [disabled]="disabled()"
        [hasBottomBorder]="hasBottomBorder()"
        [isFloating]="isFloating()"
        [isIconShownOnMobile]="isIconShownOnMobile()"
        [isLabelShownOnMobile]="isLabelShownOnMobile()"
        [prefixIconSize]="prefixIconSize()"
        [postfixIconSize]="postfixIconSize()"
        (tabClick)="selectTab.emit($event)"
      />
    }
  `,
  host: { '[class]': 'classes()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TabsComponent {
  /**
   * Required, so a strip cannot be created in a template without it. An id that matches none of
   * the tabs is accepted here without complaint.
   */
  readonly currentTabId = input.required<TabId>();
  readonly tabs = input<readonly TabItem[]>([]);
  /**
   * Applies to the whole strip, whereas disabledState on an item concerns that tab alone. The
   * transform lets a bare attribute in a template count as true.
   */
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly hasOuterBorder = input(true, { transform: booleanAttribute });
  /** The strip stands by itself instead of on a card. */
  readonly isFloating = input(false, { transform: booleanAttribute });
  readonly hasBottomBorder = input(false, { transform: booleanAttribute });
  readonly prefixIconSize = input(DsComponentSize.Large);
  readonly postfixIconSize = input(DsComponentSize.SmallMedium);
  readonly isLabelShownOnMobile = input(false, { transform: booleanAttribute });
  readonly isIconShownOnMobile = input(true, { transform: booleanAttribute });

  /** Also for the tab that is current already. */
  readonly selectTab = output<TabId>();

  /**
   * With the defaults the strip gets a border with rounded top corners and no bottom edge, so it
   * joins the card below. With isFloating the bottom edge stays and all four corners are rounded.
   * Without outer border and not floating, only the flex row remains.
   */
  protected readonly classes = computed(() =>
    joinClasses(
      'flex w-full',
      this.hasOuterBorder() &&
        'border border-solid border-qy-theme-border-gray-lighter rounded-tl-xl rounded-tr-xl',
      this.hasOuterBorder() && !this.isFloating() && 'border-b-0',
      this.isFloating() && 'rounded-bl-xl rounded-br-xl',
    ),
  );
}
