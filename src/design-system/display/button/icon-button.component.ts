/*
 * Fits a ds-button around a single icon, handing inputs down and clicks back up without any state
 * of its own. The fixed width of w-10 is 40 px at the usual root size and equals the default
 * height of the inner button, which makes it round.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, input, output } from '@angular/core';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { DsButtonComponent } from './button.component';

/** A round button that shows only an icon. */
@Component({
  selector: 'ds-icon-button',
  imports: [DsButtonComponent],
  template: `
    <ds-button
      iconNgClass="h-5 w-5"
      rawCssClasses="rounded-full max-w-10 w-10 h-10 max-h-10"
      [aria-label]="ariaLabel()"
      [type]="type()"
      [iconType]="icon()"
      [fullWidth]="false"
      [pressed]="pressed()"
      [disabled]="disabled()"
      [horizontalPadding]="8"
      (handleClick)="handleClick.emit()"
    />
  `,
  host: { '[attr.aria-label]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsIconButtonComponent {
  /**
   * Passes through two hosts, both of which drop the attribute, so that only the native button
   * carries the name.
   */
  readonly ariaLabel = input<string | null>(null, { alias: 'aria-label' });
  readonly icon = input<DsIconType>(DsIconType.ADD);
  /**
   * Ghost is also the one variant in which pressed changes the look.
   */
  readonly type = input<DsComponentTypes>(DsComponentTypes.Ghost);
  readonly disabled = input(false, { transform: booleanAttribute });
  readonly pressed = input<boolean>();

  readonly handleClick = output();
}
