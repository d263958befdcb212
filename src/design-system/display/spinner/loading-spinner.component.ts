/*
 * Shows one of three glyphs according to the status, followed by a box for the projected label.
 * Colour and size become text classes on the span around the glyph, which passes them down: the
 * loading ring strokes with currentColor and the glyphs are measured in em. The label lies outside
 * that span, so neither input touches it.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { DsIconCheckComponent } from '@design-system/icons/family/ds-icon-check.component';
import { DsIconXComponent } from '@design-system/icons/family/ds-icon-x.component';
import { joinClasses } from '@design-system/tokens/host-classes';
import { DsComponentColor, DsComponentSize } from '@design-system/tokens/tokens';
import { DsSpinnerStatus } from './spinner-status';

/**
 * A colour that is not listed adds no class, so the loading ring takes the text colour of its
 * surroundings.
 */
const COLORS: Partial<Record<DsComponentColor, string>> = {
  [DsComponentColor.Blue]: 'text-blue',
  [DsComponentColor.Green]: 'text-green',
  [DsComponentColor.LightBlue]: 'text-blue-light',
  [DsComponentColor.LightGreen]: 'text-green-light',
  [DsComponentColor.LightRed]: 'text-red-light',
  [DsComponentColor.LightYellow]: 'text-yellow-light',
  [DsComponentColor.Red]: 'text-red',
  [DsComponentColor.White]: 'text-white',
  [DsComponentColor.Yellow]: 'text-yellow',
  [DsComponentColor.Black]: 'text-qy-theme-bg-black',
};

/**
 * Medium, the default, has no entry on purpose of the lookup: no class is added, and the glyph
 * follows the font size of the place it stands in.
 */
const SIZES: Partial<Record<DsComponentSize, string>> = {
  [DsComponentSize.Small]: 'text-sm',
  [DsComponentSize.Large]: 'text-lg',
  [DsComponentSize.XLarge]: 'text-xxl',
};

/** Shows that something is under way, done or failed, with an optional label. The glyph scales with the text. */
@Component({
  selector: 'ds-loading-spinner',
  imports: [DsIconCheckComponent, DsIconXComponent],
  template: `
    <span class="flex h-4 w-4 shrink-0 items-center justify-center" [class]="classes()">
      @switch (status()) {
        @case (Status.Loading) {
          <svg
            viewBox="0 0 16 16"
            fill="none"
            stroke="currentColor"
            stroke-width="2"
            aria-hidden="true"
            [class]="glyph + ' animate-loader'"
          >
            <circle cx="8" cy="8" r="6.5" opacity="0.25" />
            <path stroke-linecap="round" d="M8 1.5A6.5 6.5 0 0 1 14.5 8" />
          </svg>
        }
        @case (Status.Complete) {
          <ds-icon-check [class]="glyph" [size]="Size.Zero" [type]="null" [clickable]="false" />
        }
        @case (Status.Error) {
          <ds-icon-x [class]="glyph" [size]="Size.Zero" [type]="null" [clickable]="false" />
        }
      }
    </span>
    <span class="ml-2 empty:hidden"><ng-content /></span>
  `,
  host: { class: 'inline-flex items-center' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsLoadingSpinnerComponent {
  readonly status = input<DsSpinnerStatus>(DsSpinnerStatus.Loading);
  readonly color = input<DsComponentColor | null>();
  readonly size = input<DsComponentSize>(DsComponentSize.Medium);

  /**
   * The template compares the status with these members, so the tokens have to be reachable
   * through the class.
   */
  protected readonly Status = DsSpinnerStatus;
  protected readonly Size = DsComponentSize;
  /**
   * One em is the font size set by the size table, while the box around the glyph keeps its h-4
   * w-4. Each status creates a new element, so the starting opacity of 0 makes every glyph fade in
   * over 200 ms when it appears.
   */
  protected readonly glyph = 'h-[1em] w-[1em] shrink-0 transition-opacity duration-200 starting:opacity-0';
  protected readonly classes = computed(() => {
    // The colour may be null or undefined, and the check below keeps it from being used as a key.
    const color = this.color();
    return joinClasses(color && COLORS[color], SIZES[this.size()]);
  });
}
