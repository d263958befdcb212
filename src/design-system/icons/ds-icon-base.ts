import { computed, Directive, model } from '@angular/core';
import { joinClasses } from '@design-system/tokens/host-classes';
import { DsComponentSize, DsComponentTypes } from '@design-system/tokens/tokens';
import type { DsIconColor } from './icon-classes';
import { iconColorClasses, iconSizeClasses } from './icon-classes';

/**
 * What all icons share: size, colour and cursor as classes of the host. The drawings paint in the current text
 * colour, so the colour class on the host colours them.
 */
@Directive({ host: { '[class]': 'hostClasses()' } })
export abstract class DsIconBase {
  readonly size = model<DsComponentSize>(DsComponentSize.Medium);
  /** Absent lets the icon take the surrounding text colour; leaving the input out does not, see the default. */
  readonly type = model<DsIconColor>(DsComponentTypes.Primary);
  /** The class of an icon that cannot be clicked; by default pointers reach what lies beneath it. */
  readonly disabledCursor = model('pointer-events-none');
  readonly clickable = model(true);
  readonly disabled = model(false);

  protected readonly hostClasses = computed(() =>
    joinClasses(
      'inline-flex shrink-0',
      iconSizeClasses[this.size()],
      iconColorClasses[this.type() ?? ''],
      this.clickable() && !this.disabled() ? 'cursor-pointer' : this.disabledCursor(),
    ),
  );
}
