import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import type { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { TooltipIfOverflowDirective } from '@design-system/overlay/tooltip/tooltip-if-overflow.directive';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { joinClasses } from '@design-system/tokens/host-classes';
import type { DsComponentColor } from '@design-system/tokens/tokens';
import {
  DsComponentCorner,
  DsComponentFgColor,
  DsComponentSize,
  DsComponentTypes,
} from '@design-system/tokens/tokens';

const CORNERS: Partial<Record<DsComponentCorner, string>> = {
  [DsComponentCorner.RoundedMd]: 'rounded-md',
  [DsComponentCorner.RoundedLg]: 'rounded-lg',
  [DsComponentCorner.Circle]: 'rounded-full',
};

const TEXT_SIZES: Partial<Record<DsComponentSize, string>> = {
  [DsComponentSize.Small]: 'text-xs',
  [DsComponentSize.Medium]: 'text-md',
  [DsComponentSize.Large]: 'text-lg',
};

/** The chip that most labels of the app are made of. Who wants its clicks listens on the element. */
@Component({
  selector: 'ui-badge',
  imports: [DsAvatarComponent, DsIconComponent, TooltipDirective, TooltipIfOverflowDirective],
  template: `
    <div [class]="classes()">
      <ng-content />
      @if (dotColor(); as color) {
        <span class="h-2 w-2 shrink-0 rounded-full" [style.background-color]="color"></span>
      }
      @if (icon(); as icon) {
        <ds-icon
          [class]="rawIconCssClasses()"
          [iconType]="icon"
          [size]="size()"
          [type]="iconColor() ?? Type.Secondary"
          [clickable]="isClickable()"
        />
      }
      @if (imageUrl(); as url) {
        <ds-avatar [corners]="Corner.Circle" [size]="Size.XXSmall">
          <img alt="" width="18" height="18" [src]="url" />
        </ds-avatar>
      }
      @if (label(); as label) {
        <span
          class="truncate"
          tooltipIfOverflow
          [class]="rawTextCssClasses()"
          [tooltip]="labelTooltipText() || label"
          [tooltipIfOverflowOr]="!!labelTooltipText()"
          >{{ label }}</span
        >
      }
    </div>
  `,
  // As a flexible item the chip can be narrower than its label, which then ends in an ellipsis.
  host: { class: 'flex max-w-full' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BadgeComponent {
  readonly label = input<string | null>();
  readonly labelTooltipText = input<string | null>();
  readonly icon = input<DsIconType | null>();
  readonly iconColor = input<DsComponentFgColor | DsComponentColor | DsComponentTypes | null>(
    DsComponentFgColor.Black,
  );
  readonly clickable = input(false, { transform: booleanAttribute });
  /** Takes the look of a clickable chip away. */
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly size = input<DsComponentSize>(DsComponentSize.Small);
  readonly corner = input<DsComponentCorner>(DsComponentCorner.RoundedMd);
  readonly backgroundColor = input('bg-qy-theme-bg-gray-basic-light');
  readonly padding = input('py-0.5 px-1');
  readonly rawTextCssClasses = input('text-qy-theme-fg-black');
  readonly rawWrapperCssClasses = input('');
  readonly rawIconCssClasses = input('');
  readonly rawWidthCssClasses = input('w-fit');
  /** Any colour value of style sheets. */
  readonly dotColor = input<string | null>();
  readonly imageUrl = input<string | null>();

  protected readonly Type = DsComponentTypes;
  protected readonly Corner = DsComponentCorner;
  protected readonly Size = DsComponentSize;

  protected readonly isClickable = computed(() => this.clickable() && !this.disabled());
  protected readonly classes = computed(() =>
    joinClasses(
      this.rawWrapperCssClasses(),
      this.rawWidthCssClasses(),
      'flex gap-1 align-center min-h-full min-w-0 font-medium',
      CORNERS[this.corner()],
      TEXT_SIZES[this.size()],
      this.isClickable() && 'cursor-pointer',
      this.padding(),
      this.backgroundColor(),
    ),
  );
}
