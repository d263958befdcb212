import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, model, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { ClickStopPropagationDirective } from '@core/directives/click-stop-propagation.directive';
import type { FilterOption } from '@core/filter/filter-option';
import { NumberFormatPipe } from '@core/numbers/number-format.pipe';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import { DsCheckboxComponent } from '@design-system/forms/checkbox/checkbox.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { joinClasses } from '@design-system/tokens/host-classes';
import {
  DsCheckedState,
  DsComponentCorner,
  DsComponentFgColor,
  DsComponentSize,
} from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { BadgeComponent } from '../../badges/badge/badge.component';

export interface FilterSingleSelectChange {
  state: DsCheckedState;
  /** The option in its new state. */
  item: FilterOption;
  /** The group that the option belongs to at the top; absent in a flat list. */
  topGroupKey?: string;
}

/** One row of a filter. It turns its own option only; the filter decides what that means for the others. */
@Component({
  selector: 'ui-filter-option',
  imports: [
    BadgeComponent,
    ClickStopPropagationDirective,
    DsAvatarComponent,
    DsCheckboxComponent,
    DsIconComponent,
    NgTemplateOutlet,
    NumberFormatPipe,
    TranslatePipe,
  ],
  templateUrl: './filter-option.component.html',
  hostDirectives: [ClickStopPropagationDirective],
  host: { '[class]': 'classes()', '(click)': 'handleOptionClick()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FilterOptionComponent {
  private readonly isMobile = toSignal(inject(BreakpointService).isMobile$);

  readonly filterOption = model.required<FilterOption>();
  readonly groupKey = input<string>();
  readonly corners = input(DsComponentCorner.Round);
  readonly hasExpandIcon = input(false);
  readonly isExpanded = input(false);
  readonly paddingClass = input('');
  readonly wordBreakClass = input('break-words');

  readonly singleSelectChange = output<FilterSingleSelectChange>();
  readonly expandChange = output();

  protected readonly Color = DsComponentFgColor;
  protected readonly Icon = DsIconType;
  protected readonly size = computed(() =>
    this.isMobile() ? DsComponentSize.Medium : DsComponentSize.Small,
  );
  protected readonly classes = computed(() =>
    joinClasses(
      'group/row flex min-h-9 w-full cursor-pointer items-center',
      'desktopMd:hover:bg-qy-app-background',
      this.paddingClass(),
    ),
  );
  protected readonly labelClasses = computed(() =>
    joinClasses(this.isMobile() ? 'text-[1rem]' : 'text-sm', this.wordBreakClass()),
  );

  /** Also for a partly checked option a click means: none of it. */
  handleOptionClick(): void {
    const option = this.filterOption();
    if (option.skipForSelect) {
      this.expand();
      return;
    }
    const state =
      option.state === DsCheckedState.UNCHECKED ? DsCheckedState.CHECKED : DsCheckedState.UNCHECKED;
    const item = { ...option, state };
    this.filterOption.set(item);
    this.singleSelectChange.emit({ state, item, topGroupKey: this.groupKey() });
  }

  expand(): void {
    if (this.hasExpandIcon()) this.expandChange.emit();
  }
}
