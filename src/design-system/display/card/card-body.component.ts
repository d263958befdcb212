import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { joinClasses } from '@design-system/tokens/host-classes';

/** The main section of a card: takes the height that is left and scrolls its own content. */
@Component({
  selector: 'ds-card-body',
  template: `<ng-content />`,
  host: { '[class]': 'classes()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsCardBodyComponent {
  readonly paddingClass = input<string | null>('p-4 sm:p-5');
  readonly overflowClass = input('overflow-auto');

  protected readonly classes = computed(() =>
    joinClasses('w-full flex flex-col flex-1 text-qy-text-first', this.overflowClass(), this.paddingClass()),
  );
}
