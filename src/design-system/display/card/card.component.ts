/*
 * Turns the card's inputs into one class string on the host element and projects whatever the
 * caller puts inside. The computed string reads the inputs as signals, so a change to one of them
 * rebuilds it. Colours go through a table, while corners and the raw class inputs are passed on as
 * they are.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import { joinClasses } from '@design-system/tokens/host-classes';
import { DsComponentColor, DsComponentCorner } from '@design-system/tokens/tokens';

/** Colours that are not listed leave the card without a background of its own. */
const COLORS: Partial<Record<DsComponentColor, string>> = {
  [DsComponentColor.White]: 'bg-qy-card-background',
  [DsComponentColor.Red]: 'bg-red-600 text-qy-theme-fg-gray-dark',
  [DsComponentColor.Yellow]: 'bg-yellow-400',
  [DsComponentColor.Green]: 'bg-green',
  [DsComponentColor.Blue]: 'bg-qy-theme-bg-blue',
  [DsComponentColor.LightRed]: 'bg-red-light text-qy-theme-fg-gray-dark',
  [DsComponentColor.LightYellow]: 'bg-yellow-light',
  [DsComponentColor.LightGreen]: 'bg-green-light',
  [DsComponentColor.LightBlue]: 'bg-qy-theme-bg-blue-light',
};

/** The framed surface that groups the content of a page. Its sections bring their own padding. */
@Component({
  selector: 'ds-card',
  template: `<ng-content />`,
  host: { '[class]': 'classes()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsCardComponent {
  readonly color = input<DsComponentColor>(DsComponentColor.White);
  /**
   * With null no padding class is added, so a card that holds bare content instead of sections has
   * to pass one, such as p-3.
   */
  readonly paddingClass = input<string | null>(null);
  readonly shadowRawCssClasses = input('shadow-sm');
  readonly hasBorder = input(true, { transform: booleanAttribute });
  /**
   * The token's value is itself the class: RoundedLg puts rounded-lg on the host, with no table in
   * between.
   */
  readonly corners = input<DsComponentCorner>(DsComponentCorner.RoundedLg);
  readonly hasFullHeight = input(false, { transform: booleanAttribute });
  readonly hasFullWidth = input(true, { transform: booleanAttribute });
  readonly rawCssClasses = input('');

  /**
   * The frame's border classes stay in the list even when hasBorder is false; border-none joins
   * them to cancel the line.
   */
  protected readonly classes = computed(() =>
    joinClasses(
      this.rawCssClasses(),
      this.shadowRawCssClasses(),
      this.corners(),
      this.hasFullWidth() && 'w-full',
      'flex flex-col',
      'text-qy-text-first border border-solid border-qy-border-outer',
      COLORS[this.color()],
      this.hasFullHeight() && 'h-full',
      this.paddingClass(),
      !this.hasBorder() && 'border-none',
    ),
  );
}
