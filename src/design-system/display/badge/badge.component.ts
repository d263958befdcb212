/*
 * Builds the class string of a label from its inputs and sets it on the host around the projected
 * text. Box size and font size are looked up separately, while colour and variant compete for one
 * place in the string.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { joinClasses } from '@design-system/tokens/host-classes';
import { DsComponentColor, DsComponentSize, DsComponentTypes } from '@design-system/tokens/tokens';

/**
 * Heights are minimums, so a larger font can stretch the badge. A size without an entry gets
 * neither padding nor minimum height.
 */
const SIZES: Partial<Record<DsComponentSize, string>> = {
  [DsComponentSize.Small]: 'min-h-4 px-0.5 rounded leading-none text-xs',
  [DsComponentSize.Medium]: 'min-h-5 px-1 rounded-md leading-none',
  [DsComponentSize.Large]: 'min-h-6 px-1.5 rounded-md leading-none',
};

/**
 * Separate from the box so that the two can differ: by default a Large box, min-h-6, holds Medium
 * text, text-sm.
 */
const FONT_SIZES: Partial<Record<DsComponentSize, string>> = {
  [DsComponentSize.Small]: 'text-xs',
  [DsComponentSize.Medium]: 'text-sm',
  [DsComponentSize.Large]: 'text-base',
};

const COLORS: Partial<Record<DsComponentColor, string>> = {
  [DsComponentColor.Yellow]: 'border border-solid border-yellow-light text-yellow-dark bg-yellow-light',
  [DsComponentColor.Blue]: 'background-light-blue',
  [DsComponentColor.Purple]: 'background-light-purple',
  [DsComponentColor.Green]: 'background-light-green',
  [DsComponentColor.Grey]: 'background-grey',
};

/**
 * Consulted only without a colour. Third, for one, has no entry and leaves the badge with just its
 * size and font classes.
 */
const TYPES: Partial<Record<DsComponentTypes, string>> = {
  [DsComponentTypes.Primary]:
    'border border-solid border-qy-border-inner text-qy-text-first bg-qy-button-background',
  [DsComponentTypes.Secondary]:
    'border border-solid border-qy-border-inner text-qy-theme-fg-gray-dark bg-qy-border-inner',
};

/** A small label around its text. A colour, when given, replaces the look of the variant. */
@Component({
  selector: 'ds-badge',
  template: `<ng-content />`,
  host: { '[class]': 'classes()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsBadgeComponent {
  readonly type = input<DsComponentTypes>(DsComponentTypes.Primary);
  readonly size = input<DsComponentSize>(DsComponentSize.Large);
  readonly fontSize = input<DsComponentSize>(DsComponentSize.Medium);
  readonly color = input<DsComponentColor | null>();

  /**
   * The colour itself is tested, not the result of its lookup. Red has no entry in COLORS, so a
   * red badge gets no look at all; falling back on the missing entry instead would bring the
   * border and background of the variant back, which the tests rule out.
   */
  protected readonly classes = computed(() => {
    const color = this.color();
    return joinClasses(
      'inline-flex items-center whitespace-nowrap',
      SIZES[this.size()],
      FONT_SIZES[this.fontSize()],
      color ? COLORS[color] : TYPES[this.type()],
    );
  });
}
