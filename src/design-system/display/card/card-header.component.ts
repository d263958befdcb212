import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import { joinClasses } from '@design-system/tokens/host-classes';

/** The top section of a card: spreads its parts to both ends of one row. */
@Component({
  selector: 'ds-card-header',
  template: `<ng-content />`,
  host: { '[class]': 'classes()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsCardHeaderComponent {
  readonly paddingClass = input<string | null>('p-4 sm:p-5');
  readonly backgroundClass = input<string | null>(null);
  /** Stacks the parts where the window is narrow. */
  readonly wrapOnMobile = input(false, { transform: booleanAttribute });
  readonly hasBorder = input(true, { transform: booleanAttribute });

  protected readonly classes = computed(() =>
    joinClasses(
      'phablet:items-center phablet:flex-row',
      'flex w-full justify-between items-start gap-4',
      this.wrapOnMobile() && 'flex-col',
      this.hasBorder() && 'border-b border-solid border-qy-border-outer',
      'text-qy-text-first',
      this.paddingClass(),
      this.backgroundClass(),
    ),
  );
}
