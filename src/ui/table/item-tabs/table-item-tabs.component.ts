/*
 * Draws one button per tab and reports clicks, while the choice itself stays with the owner. The
 * window width decides, tab by tab, how a button looks: below the phablet limit a tab with an icon
 * shows that in place of its label, and the translated label becomes its accessible name and
 * tooltip. A tab without an icon keeps its label at every width. The postfix is shown either way,
 * and projected content follows the last button.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { Breakpoint } from '@core/vocabulary/layout';
import type { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * `Id` runs through the tabs, `currentTab` and `setTab`, so an owner with a narrow id type gets
 * that type back from the event.
 */
export interface TableItemTab<Id extends string | number = string | number> {
  id: Id;
  /** A translation key. */
  label: string;
  /** Stands in for the label on phones. */
  icon?: DsIconType;
  /** A short text after the label, such as a count. */
  labelPostfix?: string;
}

/** Switches between the views inside an opened list item. The item keeps the current tab. */
@Component({
  selector: 'ui-table-item-tabs',
  imports: [DsIconComponent, TooltipDirective, TranslatePipe],
  template: `
    @for (tab of tabs(); track tab.id) {
      @let isIconOnly = isPhone() && !!tab.icon;
      @let isCurrent = tab.id === currentTab();
      @let label = tab.label | translate;
      <button
        type="button"
        class="tabletLg:justify-start flex min-h-10 min-w-0 flex-auto cursor-pointer items-center justify-center gap-1.5 rounded-md px-2 text-sm font-medium md:flex-none"
        [class]="
          isCurrent
            ? 'bg-qy-theme-bg-gray-lighter text-qy-text-first tabletLg:bg-transparent tabletLg:text-qy-theme-fg-blue'
            : 'text-qy-theme-fg-gray-dark hover:text-qy-text-first'
        "
        [attr.aria-label]="isIconOnly ? label : null"
        [attr.aria-current]="isCurrent || null"
        [tooltip]="isIconOnly ? label : null"
        (click)="setTab.emit(tab.id)"
      >
        @if (isIconOnly) {
          <ds-icon [iconType]="tab.icon" [type]="null" />
        } @else {
          <span class="phablet:max-w-none large-text:max-w-none truncate" [class]="rawLabelClasses()">{{
            label
          }}</span>
        }
        @if (tab.labelPostfix; as postfix) {
          <span class="shrink-0">{{ postfix }}</span>
        }
      </button>
    }
    <ng-content />
  `,
  host: {
    class:
      'flex w-full items-center justify-end gap-1 large-text:flex-wrap md:w-[230px] md:large-text:w-auto md:large-text:shrink-0 md:flex-col md:items-stretch',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TableItemTabsComponent<Id extends string | number = string | number> {
  /**
   * `requireSync` spares an undefined first value, but the stream must deliver a width at once on
   * subscribing, or creating the component throws.
   */
  private readonly windowWidth = toSignal(inject(BreakpointService).windowWidth$, { requireSync: true });

  readonly tabs = input<readonly TableItemTab<Id>[]>([]);
  /**
   * Compared with `===`: the string '1' does not match the number 1. Null, undefined or an unknown
   * id leaves no tab marked.
   */
  readonly currentTab = input<Id | null>();
  /** The width of the names on phones. */
  readonly rawLabelClasses = input('max-w-[80px]');

  /**
   * Also fires for the tab that is already current. The marking moves only when the owner passes a
   * new `currentTab`.
   */
  readonly setTab = output<Id>();

  /**
   * Strictly below: a window exactly as wide as the limit already shows the labels.
   */
  protected readonly isPhone = computed(() => this.windowWidth() < Breakpoint.Phablet.valueOf());
}
