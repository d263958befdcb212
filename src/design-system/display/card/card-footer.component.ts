import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import { joinClasses } from '@design-system/tokens/host-classes';
import { DsComponentSize } from '@design-system/tokens/tokens';

const PADDINGS: Partial<Record<string, string>> = {
  [DsComponentSize.Small]: 'p-3',
  [DsComponentSize.Medium]: 'p-4 sm:p-5',
  [DsComponentSize.Large]: 'p-8',
  [DsComponentSize.XLarge]: 'px-14 py-8',
};

/** The bottom section of a card, with its actions at the right end. */
@Component({
  selector: 'ds-card-footer',
  template: `<ng-content />`,
  host: { '[class]': 'classes()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsCardFooterComponent {
  /** Padding classes, or a size that stands for some. */
  readonly paddingClass = input<string>('p-4 sm:p-5');
  readonly isFlexLayout = input(true, { transform: booleanAttribute });

  protected readonly classes = computed(() =>
    joinClasses(
      this.isFlexLayout() && 'flex justify-end gap-2 w-full',
      'border-t border-solid border-qy-border-outer',
      'text-qy-text-first',
      this.paddingClass(),
      PADDINGS[this.paddingClass()],
    ),
  );
}
