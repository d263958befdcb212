/*
 * Draws an empty inline block with a gradient, where one size token sets both width and height and
 * another sets the corners. Both go through tables to classes on the host.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { joinClasses } from '@design-system/tokens/host-classes';
import { DsComponentCorner, DsComponentSize } from '@design-system/tokens/tokens';

/**
 * Here the token is translated, unlike in the card: Circle becomes rounded-full. Corners that are
 * not listed stay square.
 */
const CORNERS: Partial<Record<DsComponentCorner, string>> = {
  [DsComponentCorner.Round]: 'rounded',
  [DsComponentCorner.Circle]: 'rounded-full',
};

/**
 * The box has no content to give it a size, so a token outside these three leaves it without one.
 */
const SIZES: Partial<Record<DsComponentSize, string>> = {
  [DsComponentSize.Small]: 'w-4 h-4',
  [DsComponentSize.Medium]: 'w-6 h-6',
  [DsComponentSize.Large]: 'w-8 h-8',
};

/** Stands in for a picture or icon that is loading. */
@Component({
  selector: 'ds-loading-square',
  template: '',
  host: { '[class]': 'classes()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsLoadingSquareComponent {
  readonly size = input<DsComponentSize>(DsComponentSize.Medium);
  readonly corners = input<DsComponentCorner>(DsComponentCorner.Round);

  protected readonly classes = computed(() =>
    joinClasses(
      'inline-block bg-linear-to-l from-qy-border-inner to-qy-border-outer leading-none cursor-wait',
      CORNERS[this.corners()],
      SIZES[this.size()],
    ),
  );
}
