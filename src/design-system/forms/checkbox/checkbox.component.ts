/*
 * Draws a checkbox with its label and asks for a new state without taking it over. Clicks and the
 * space key go through one handler, which emits the wanted state; the box changes only once the
 * owner passes that state back in. Host listeners keep two signals, one for the focus and one for
 * a held pointer, which feed the tab index and the tint. The look and the next state rest on
 * whether the box is filled, which holds for both the checked and the intermediate state.
 */
import { ChangeDetectionStrategy, Component, computed, input, output, signal } from '@angular/core';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { joinClasses } from '@design-system/tokens/host-classes';
import { DsCheckedState, DsComponentColor, DsComponentSize } from '@design-system/tokens/tokens';

/**
 * The keys are plain strings because `selectedColor` takes any string. For a color without an
 * entry the lookup gives undefined, hence the `?.` where the table is read.
 */
const fills: Partial<Record<string, { box: string; tint: string; hoverTint: string }>> = {
  blue: {
    box: 'bg-qy-theme-bg-blue border-qy-theme-bg-blue',
    tint: 'bg-qy-theme-bg-blue-light',
    hoverTint: 'group-hover:bg-qy-theme-bg-blue-light',
  },
  green: {
    box: 'bg-qy-theme-bg-green border-qy-theme-bg-green',
    tint: 'bg-qy-theme-bg-green-light',
    hoverTint: 'group-hover:bg-qy-theme-bg-green-light',
  },
};

/** A checkbox with three states. It only reports the wanted state: its owner feeds it back through `state`. */
@Component({
  selector: 'ds-checkbox',
  imports: [DsIconComponent],
  template: `
    <span
      class="flex h-10 w-10 shrink-0 items-center justify-center rounded-full"
      [class]="touchAreaClasses()"
    >
      <span class="flex h-[18px] w-[18px] items-center justify-center rounded" [class]="boxClasses()">
        @if (isFilled()) {
          <ds-icon
            [iconType]="state() === State.CHECKED ? Icon.CHECK : Icon.MINUS"
            [type]="Color.White"
            [size]="Size.SmallMedium"
            [clickable]="!disabled()"
          />
        }
      </span>
    </span>
    @if (!label()) {
      <ng-content />
    }
    <ng-content select="[label]">
      @if (label(); as label) {
        <p class="tabletLg:text-sm text-base">{{ label }}</p>
      }
    </ng-content>
  `,
  host: {
    role: 'checkbox',
    '[class]': 'hostClasses()',
    // One that is locked while it has the focus keeps it.
    '[attr.tabindex]': 'disabled() && !isFocused() ? null : 0',
    '[attr.aria-checked]': 'ariaChecked()',
    '[attr.aria-disabled]': 'disabled()',
    '(click)': 'handleClick($event)',
    '(keydown.space)': 'handleClick($event)',
    // Lists take a range with it.
    '(keydown.shift.space)': 'handleClick($event)',
    '(focus)': 'isFocused.set(true)',
    '(blur)': 'isFocused.set(false)',
    '(pointerdown)': 'pressed.set(true)',
    '(pointerup)': 'pressed.set(false)',
    '(pointerleave)': 'pressed.set(false)',
    '(pointercancel)': 'pressed.set(false)',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsCheckboxComponent {
  /**
   * A checkbox without a bound state therefore shows the minus icon and tells assistive technology
   * "mixed".
   */
  readonly state = input(DsCheckedState.INTERMEDIATE);
  readonly disabled = input(false);
  readonly label = input<string | null | undefined>(null);
  /** "blue" or "green". */
  readonly selectedColor = input('blue');

  readonly stateChanged = output<DsCheckedState>();

  /**
   * Without a tab index the host could not hold the focus, so a checkbox that gets disabled while
   * focused loses its tab index only after the blur.
   */
  protected readonly isFocused = signal(false);
  /**
   * Leaving and cancelling reset it too: a press that ends outside the host or turns into
   * scrolling brings no `pointerup` here, and the tint would stay.
   */
  protected readonly pressed = signal(false);

  protected readonly State = DsCheckedState;
  protected readonly Icon = DsIconType;
  protected readonly Color = DsComponentColor;
  protected readonly Size = DsComponentSize;

  protected readonly isFilled = computed(() => this.state() !== DsCheckedState.UNCHECKED);
  /**
   * The intermediate state is sorted out first, so `isFilled` only has to tell checked from
   * unchecked here.
   */
  protected readonly ariaChecked = computed(() =>
    this.state() === DsCheckedState.INTERMEDIATE ? 'mixed' : this.isFilled(),
  );
  protected readonly hostClasses = computed(() =>
    joinClasses(
      'group flex items-center gap-0.5 rounded-lg',
      this.disabled() ? 'text-qy-theme-fg-gray-light cursor-not-allowed' : 'cursor-pointer',
    ),
  );
  /** While pressed it shows the tint of the state that the press leads to. */
  protected readonly touchAreaClasses = computed(() => {
    if (this.disabled()) return '';
    const fill = fills[this.selectedColor()];
    // Pressing a filled box leads to an empty one, so it shows gray, and pressing an empty box
    // shows the tint of its color. Hovering, in the next line, is the other way round and matches
    // the present state.
    if (this.pressed()) return this.isFilled() ? 'bg-qy-theme-bg-gray-basic-light' : fill?.tint;
    return this.isFilled() ? fill?.hoverTint : 'group-hover:bg-qy-theme-bg-gray-basic-light';
  });
  protected readonly boxClasses = computed(() => {
    // All states share this gray box. The icon is drawn for a disabled checkbox as well and still
    // tells them apart.
    if (this.disabled()) {
      return 'bg-qy-theme-bg-gray-basic-light border border-transparent cursor-not-allowed';
    }
    return joinClasses(
      'border-2 border-solid',
      this.isFilled()
        ? fills[this.selectedColor()]?.box
        : 'border-qy-theme-border-gray-light dark:bg-qy-theme-bg-gray-lightest group-hover:bg-qy-theme-bg-white-gray',
    );
  });

  /**
   * The check for `disabled` has to come first, so that a disabled checkbox leaves the event to
   * the elements around it. Otherwise the event ends here: preventing the default keeps the space
   * key from scrolling the page, and stopping it keeps a clickable row around the checkbox from
   * reacting as well.
   */
  protected handleClick(event: Event): void {
    if (this.disabled()) return;
    event.preventDefault();
    event.stopPropagation();
    // Intermediate counts as filled, so the first click from there asks for unchecked, and the
    // next one, once the owner has fed that back, for checked.
    this.stateChanged.emit(this.isFilled() ? DsCheckedState.UNCHECKED : DsCheckedState.CHECKED);
  }
}
