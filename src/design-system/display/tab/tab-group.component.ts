/*
 * Wraps projected tabs in a flex container whose classes are computed from three inputs. Two
 * tables turn the alignment and the direction into classes, and the secondary type adds a padded,
 * rounded background. The group passes nothing on to its tabs, so the caller sets type, size and
 * selection on each tab as well.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { joinClasses } from '@design-system/tokens/host-classes';
import { DsComponentDirection, DsComponentTypes, DsHorizontalAlignment } from '@design-system/tokens/tokens';

const ALIGNMENTS: Record<DsHorizontalAlignment, string> = {
  [DsHorizontalAlignment.Center]: 'justify-center',
  [DsHorizontalAlignment.Left]: 'justify-start',
  [DsHorizontalAlignment.Right]: 'justify-end',
};

/**
 * In a column the justify class acts from top to bottom, so with the vertical direction the
 * alignment does not move the tabs sideways.
 */
const DIRECTIONS: Record<DsComponentDirection, string> = {
  [DsComponentDirection.Horizontal]: 'flex space-x-3',
  [DsComponentDirection.Vertical]: 'flex flex-col space-y-3',
};

/** Lines tabs up. Its variant concerns only the track beneath them: each tab has a variant of its own. */
@Component({
  selector: 'ds-tab-group',
  template: `<ng-content />`,
  host: { '[class]': 'classes()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsTabGroupComponent {
  readonly direction = input<DsComponentDirection>(DsComponentDirection.Horizontal);
  readonly type = input<DsComponentTypes>(DsComponentTypes.Primary);
  readonly horizontalAlignment = input<DsHorizontalAlignment>(DsHorizontalAlignment.Center);

  protected readonly classes = computed(() =>
    joinClasses(
      ALIGNMENTS[this.horizontalAlignment()],
      DIRECTIONS[this.direction()],
      this.type() === DsComponentTypes.Secondary && 'bg-qy-app-background p-1 rounded-md',
    ),
  );
}
