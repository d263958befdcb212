/*
 * Turns a variant, a size and a corner style into one class string on the host, around whatever
 * the caller projects. Each input is a key into a lookup table, and a computed joins the results
 * with the fixed classes.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { joinClasses } from '@design-system/tokens/host-classes';
import { DsComponentCorner, DsComponentSize, DsComponentTypes } from '@design-system/tokens/tokens';

/**
 * Class names are written out in full because Tailwind finds them by scanning the source text; a
 * name put together at run time would get no styles.
 */
const CORNERS: Partial<Record<DsComponentCorner, string>> = {
  [DsComponentCorner.Round]: 'rounded',
  [DsComponentCorner.RoundedMd]: 'rounded-md',
  [DsComponentCorner.RoundedLg]: 'rounded-lg',
  [DsComponentCorner.RoundedXl]: 'rounded-xl',
  [DsComponentCorner.RoundedXxl]: 'rounded-[16px]',
  [DsComponentCorner.Circle]: 'rounded-full',
};

/**
 * XSmall to Medium also shrink the text for initials; the other sizes inherit it. MediumLarge has
 * no entry, so such a frame is as large as its content.
 */
const SIZES: Partial<Record<DsComponentSize, string>> = {
  [DsComponentSize.XXXSmall]: 'h-2 w-2',
  [DsComponentSize.XXSmall]: 'h-3 w-3',
  [DsComponentSize.XSmall]: 'h-3.5 w-3.5 text-xs',
  [DsComponentSize.Small]: 'h-4 w-4 text-xs',
  [DsComponentSize.SmallMedium]: 'h-5 w-5 text-xs',
  [DsComponentSize.Medium]: 'h-6 w-6 text-xs',
  [DsComponentSize.Large]: 'h-8 w-8',
  [DsComponentSize.XLarge]: 'h-10 w-10',
  [DsComponentSize.XXLarge]: 'h-12 w-12',
  [DsComponentSize.XXXLarge]: 'h-[96px] w-[96px]',
};

/**
 * A variant without an entry, such as Ghost, gives a frame with no background.
 */
const TYPES: Partial<Record<DsComponentTypes, string>> = {
  [DsComponentTypes.Primary]: 'bg-qy-button-background',
  [DsComponentTypes.Secondary]: 'bg-qy-border-inner',
};

/** A frame for a picture, initials or an icon. A picture fills it. */
@Component({
  selector: 'ds-avatar',
  template: `<ng-content />`,
  host: { '[class]': 'classes()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsAvatarComponent {
  readonly type = input<DsComponentTypes>(DsComponentTypes.Primary);
  readonly size = input<DsComponentSize>(DsComponentSize.Small);
  readonly corners = input<DsComponentCorner>(DsComponentCorner.Round);

  /**
   * The img rules reach projected pictures, which belong to the template of the caller.
   * object-cover crops instead of distorting, and overflow-hidden cuts the picture to the rounded
   * corners.
   */
  protected readonly classes = computed(() =>
    joinClasses(
      'flex items-center justify-center shrink-0',
      'overflow-hidden text-qy-text-first',
      '[&_img]:h-full [&_img]:w-full [&_img]:object-cover',
      CORNERS[this.corners()],
      SIZES[this.size()],
      TYPES[this.type()],
    ),
  );
}
