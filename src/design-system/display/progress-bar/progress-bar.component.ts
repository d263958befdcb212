/*
 * Draws two boxes side by side whose widths add up to 100 per cent. The current and max inputs
 * give one computed percentage, and that one value sets both widths and also decides the rounding,
 * so the parts cannot disagree.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { joinClasses } from '@design-system/tokens/host-classes';
import { DsComponentColor, DsComponentCorner } from '@design-system/tokens/tokens';

/**
 * A colour that is not listed gives the filled part no background class, so it has a width but no
 * paint.
 */
const BAR_COLORS: Partial<Record<DsComponentColor, string>> = {
  [DsComponentColor.Blue]: 'bg-qy-theme-bg-blue',
  [DsComponentColor.LightBlue]: 'bg-qy-theme-bg-blue-light',
  [DsComponentColor.Yellow]: 'bg-amber',
  [DsComponentColor.Green]: 'bg-green',
};

const TRACK_COLORS: Partial<Record<DsComponentColor, string>> = {
  [DsComponentColor.LightGrey]: 'bg-qy-theme-bg-gray-light',
  [DsComponentColor.LighterGrey]: 'bg-qy-theme-bg-gray-lighter',
};

/** A bar that shows how much of a whole is done. Anything begun or unfinished stays visible as such. */
@Component({
  selector: 'ds-progress-bar',
  template: `
    <div class="flex w-full" [class]="rawCssClasses()">
      <div [class]="barClasses()" [style.width.%]="percentFilled()"></div>
      <div [class]="trackClasses()" [style.width.%]="100 - percentFilled()"></div>
    </div>
  `,
  host: { class: 'block w-full' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsProgressBarComponent {
  readonly max = input(100);
  readonly current = input.required<number>();
  readonly barColor = input<DsComponentColor>(DsComponentColor.Blue);
  readonly backgroundColor = input<DsComponentColor>(DsComponentColor.LightGrey);
  /** Sets the thickness of the bar. */
  readonly rawCssClasses = input('h-1');
  /** Callers still pass it, but `corners` decides. */
  readonly roundingRawCssClasses = input('rounded');
  /**
   * Left unset it is undefined, which is treated like null: plain rounding, without a size.
   */
  readonly corners = input<DsComponentCorner | null>();

  protected readonly percentFilled = computed(() => {
    const [current, max] = [this.current(), this.max()];
    // The test of max comes first: with max 0 and current 5, the next line would otherwise report
    // a full bar. It also keeps the division below from meeting a zero.
    if (max <= 0 || current <= 0) return 0;
    if (current >= max) return 100;
    // Only values strictly between 0 and max get here, so 0 and 100 are kept for exactly empty and
    // exactly full. For example, 1 of 400 is 0.25 and becomes 3, while 399 of 400 is 99.75 and
    // becomes 97.
    return Math.min(Math.max((100 * current) / max, 3), 97);
  });

  /**
   * At 40 per cent this part gets rounded-l and the track rounded-r; at 100 this part gets
   * rounded.
   */
  protected readonly barClasses = computed(() =>
    joinClasses(BAR_COLORS[this.barColor()], this.rounding(this.percentFilled() === 100, 'l')),
  );
  protected readonly trackClasses = computed(() =>
    joinClasses(TRACK_COLORS[this.backgroundColor()], this.rounding(this.percentFilled() === 0, 'r')),
  );

  /** A part is rounded at both ends only when it is all there is to see. */
  private rounding(isWhole: boolean, side: 'l' | 'r'): string | null {
    const corners = this.corners();
    if (corners == null) {
      // The class names have to stand whole in the source, since Tailwind finds them by scanning
      // the text; a name put together from the side would get no styles.
      return isWhole ? 'rounded' : { l: 'rounded-l', r: 'rounded-r' }[side];
    }
    if (corners === DsComponentCorner.RoundedMd) {
      return isWhole ? 'rounded-md' : { l: 'rounded-l-md', r: 'rounded-r-md' }[side];
    }
    // Other corners, RoundedLg and Box among them, add no rounding class.
    return null;
  }
}
