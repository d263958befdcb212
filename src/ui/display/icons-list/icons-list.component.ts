import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { AssetAvatar } from '@core/assets/asset';
import { DsComponentSize } from '@design-system/tokens/tokens';

/** Pixels: the box of a picture, and how far the next one starts to its right. */
const SIZES: Partial<Record<DsComponentSize, { box: number; step: number }>> = {
  [DsComponentSize.Large]: { box: 32, step: 24 },
  [DsComponentSize.Medium]: { box: 24, step: 20 },
  [DsComponentSize.SmallMedium]: { box: 20, step: 16 },
  [DsComponentSize.Small]: { box: 16, step: 12 },
};

/** Round pictures that overlap, and the number of those that don't fit. */
@Component({
  selector: 'ui-icons-list',
  template: `
    @for (icon of shown(); track icon.id) {
      <span
        [class]="circle"
        [style.width.px]="size().box"
        [style.height.px]="size().box"
        [style.left.px]="step() * $index"
        [style.z-index]="maxShownIconsCount() + $index"
      >
        @if (icon.imageUrl; as url) {
          <img class="h-full w-full object-cover" [src]="url" [alt]="icon.alt" />
        }
      </span>
    }
    @if (restCount() > 0) {
      <span
        class="text-qy-theme-fg-gray-dark font-bold"
        [class]="circle"
        [style.width.px]="size().box"
        [style.height.px]="size().box"
        [style.left.px]="step() * maxShownIconsCount()"
        [style.z-index]="2 * maxShownIconsCount()"
        [style.font-size.px]="iconsSize() === Size.Large ? 12 : 8"
      >
        +{{ restCount() }}
      </span>
    }
  `,
  // Isolated, so that the pictures' stacking order stays among themselves.
  host: { class: 'relative isolate block', '[style.height.px]': 'size().box' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IconsListComponent {
  readonly icons = input.required<readonly AssetAvatar[]>();
  readonly maxShownIconsCount = input.required<number>();
  /** Large, Medium, SmallMedium or Small. */
  readonly iconsSize = input(DsComponentSize.Large);
  /** Replaces the distance between two pictures that belongs to the size. */
  readonly customOffset = input<number | null>();

  protected readonly Size = DsComponentSize;
  protected readonly circle =
    'border-qy-border-outer bg-qy-card-background absolute top-0 flex items-center justify-center overflow-hidden rounded-full border';

  protected readonly size = computed(() => SIZES[this.iconsSize()] ?? { box: 32, step: 24 });
  protected readonly step = computed(() => this.customOffset() ?? this.size().step);
  protected readonly shown = computed(() => this.icons().slice(0, this.maxShownIconsCount()));
  protected readonly restCount = computed(() => this.icons().length - this.shown().length);
}
