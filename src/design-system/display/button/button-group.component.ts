/*
 * Projects buttons into a flex container on the host, whose classes follow the direction input.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { DsComponentDirection } from '@design-system/tokens/tokens';

/** Lines buttons up in a wrapping row or in a column. */
@Component({
  selector: 'ds-button-group',
  template: `<ng-content />`,
  host: { '[class]': 'classes()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsButtonGroupComponent {
  readonly direction = input<DsComponentDirection>(DsComponentDirection.Horizontal);

  /**
   * Any direction but Vertical gives the row. Its gap-y-2 takes effect only once the buttons wrap
   * onto a second line.
   */
  protected readonly classes = computed(() =>
    this.direction() === DsComponentDirection.Vertical
      ? 'flex flex-col gap-y-3'
      : 'flex gap-x-3 items-center flex-wrap gap-y-2',
  );
}
