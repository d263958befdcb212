/*
 * Draws an empty inline block with a gradient, sized by two independent inputs. Each is looked up
 * in its own table, and the classes land on the host, as the template is empty.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { joinClasses } from '@design-system/tokens/host-classes';
import { DsComponentSize, DsComponentSizeExtended } from '@design-system/tokens/tokens';

/**
 * Keyed by plain strings because the width takes tokens from two sets, the common sizes and Full.
 */
const WIDTHS: Partial<Record<string, string>> = {
  [DsComponentSize.Small]: 'w-4',
  [DsComponentSize.SmallMedium]: 'w-10',
  [DsComponentSize.Medium]: 'w-16',
  [DsComponentSize.MediumLarge]: 'w-20',
  [DsComponentSize.Large]: 'w-24',
  [DsComponentSize.XLarge]: 'w-40',
  [DsComponentSizeExtended.Full]: 'w-full',
};

/**
 * The same token means different lengths here and above: Medium by Medium is w-16 h-6. MediumLarge
 * has a width but no height, so used here it adds no class and the empty box needs a height from
 * rawCssClasses.
 */
const HEIGHTS: Partial<Record<DsComponentSize, string>> = {
  [DsComponentSize.Small]: 'h-4',
  [DsComponentSize.SmallMedium]: 'h-5',
  [DsComponentSize.Medium]: 'h-6',
  [DsComponentSize.Large]: 'h-8',
  [DsComponentSize.XLarge]: 'h-40',
};

/** Stands in for a text or figure that is loading. */
@Component({
  selector: 'ds-loading-rectangle',
  template: '',
  host: { '[class]': 'classes()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsLoadingRectangleComponent {
  readonly width = input<DsComponentSize | DsComponentSizeExtended>(DsComponentSize.Medium);
  readonly height = input<DsComponentSize>(DsComponentSize.Medium);
  readonly rawCssClasses = input<string | null>();

  protected readonly classes = computed(() =>
    joinClasses(
      this.rawCssClasses(),
      'inline-block bg-linear-to-l from-qy-border-inner to-qy-border-outer max-w-full cursor-wait',
      'rounded',
      WIDTHS[this.width()],
      HEIGHTS[this.height()],
    ),
  );
}
