/*
 * Wraps one native button whose attributes, classes and icon follow from the inputs, and reports
 * its clicks through handleClick. Most inputs meet in a computed that picks a look from the class
 * tables and adds height, padding, width and cursor. The icon button is built on this component
 * and only passes inputs on. When a PanelOpener can be injected, it supplies aria-expanded.
 */
import {
  ChangeDetectionStrategy,
  Component,
  booleanAttribute,
  computed,
  inject,
  input,
  output,
} from '@angular/core';
import { LockedWhileDirective } from '@core/directives/locked-while.directive';
import type { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { joinClasses } from '@design-system/tokens/host-classes';
import { DsComponentSize, DsComponentTypes } from '@design-system/tokens/tokens';
import { PanelOpener } from '../../overlay/panel/panel-opener';
import { BUTTON_HEIGHTS, BUTTON_LOOKS, BUTTON_PADDINGS, PRESSED_LOOK } from './button-classes';

/** The one push button of the client. The caller projects its label. */
@Component({
  selector: 'ds-button',
  imports: [DsIconComponent, LockedWhileDirective],
  template: `
    <button
      [attr.id]="id()"
      [attr.aria-label]="ariaLabel()"
      [attr.aria-pressed]="pressed()"
      [attr.aria-expanded]="panelOpener?.isExpanded()"
      [type]="htmlType()"
      [class]="classes()"
      [lockedWhile]="disabled()"
      (click)="handleClick.emit()"
    >
      @if (iconType(); as icon) {
        <ds-icon
          class="color-auto inline-block"
          [class]="iconNgClass()"
          [iconType]="icon"
          [size]="height() === 32 ? Size.Medium : Size.MediumLarge"
          [type]="undefined"
          [disabled]="disabled()"
        />
      }
      <ng-content />
    </button>
  `,
  // Both belong to the native button: automation looks for the id there, screen readers for the name.
  host: { class: 'block', '[attr.id]': 'null', '[attr.aria-label]': 'null' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsButtonComponent {
  /**
   * Written as a plain attribute, the id would also stay on the host; the null binding there keeps
   * it unique in the page.
   */
  readonly id = input<string | null>(null);
  /** Name of a button that shows only an icon. */
  readonly ariaLabel = input<string | null>(null, { alias: 'aria-label' });
  readonly type = input<DsComponentTypes>(DsComponentTypes.Secondary);
  /**
   * A native button inside a form submits it unless told otherwise, hence the explicit default.
   */
  readonly htmlType = input<'button' | 'submit' | 'reset'>('button');
  /**
   * booleanAttribute lets the bare attribute count: fullWidth without a value arrives as an empty
   * string and becomes true, while the text "false" becomes false.
   */
  readonly fullWidth = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  /** Whether a button that can be switched on is so; only the ghost variant shows it. */
  readonly pressed = input<boolean>();
  readonly iconType = input<DsIconType | null>(null);
  readonly iconNgClass = input<string | Record<string, boolean> | null>(null);
  /** 8, 12 or 24 px. */
  readonly horizontalPadding = input(24);
  /** 32, 40 or 48 px. */
  readonly height = input(40);
  readonly rawCssClasses = input<string>('');

  readonly handleClick = output();

  /**
   * Null where no opener is provided; aria-expanded is then left out.
   */
  protected readonly panelOpener = inject(PanelOpener, { optional: true });
  /**
   * For the template, which picks a Medium icon at height 32 and MediumLarge at any other height.
   */
  protected readonly Size = DsComponentSize;
  protected readonly classes = computed(() => {
    // Only Ghost has a pressed look. A pressed Danger button keeps its own colours, though
    // aria-pressed is still set.
    const isPressed = this.pressed() && this.type() === DsComponentTypes.Ghost;
    // Undefined for a variant without an entry, which is why the look is read with optional
    // chaining below.
    const look = isPressed ? PRESSED_LOOK : BUTTON_LOOKS[this.type()];
    // Conditions give false and failed lookups undefined in place of a class. Height 36 with
    // padding 12, for example, contributes px-[12px] and no height. Classes of the caller are
    // added to the look and do not replace it.
    return joinClasses(
      'group flex items-center justify-center gap-2 rounded-full',
      BUTTON_HEIGHTS[this.height()],
      BUTTON_PADDINGS[this.horizontalPadding()],
      this.fullWidth() && 'w-full',
      !this.disabled() && 'cursor-pointer',
      this.disabled() ? look?.disabled : look?.enabled,
      this.rawCssClasses(),
    );
  });
}
