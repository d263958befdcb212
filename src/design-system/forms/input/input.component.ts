import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  computed,
  effect,
  forwardRef,
  input,
  model,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { LockedWhileDirective } from '@core/directives/locked-while.directive';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsIconLockFillComponent } from '@design-system/icons/family/ds-icon-lock-fill.component';
import { TooltipIfOverflowDirective } from '@design-system/overlay/tooltip/tooltip-if-overflow.directive';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import {
  DsComponentFgColor,
  DsComponentSize,
  DsComponentTypes,
  DsInputTypes,
} from '@design-system/tokens/tokens';
import { FormControlBase } from '../control/form-control-base';
import { fieldClasses, labelColor } from './input-classes';

export type DsInputValue = string | number | null | undefined;

/** What a field tells screen readers about the list that it opens or searches. */
export interface DsInputPopup {
  kind: 'dialog' | 'listbox';
  id: string;
  isOpen: boolean;
  /** The entry that the arrow keys have reached. */
  activeId?: string | null;
}

/** Reads and writes the text of a field that stands for another value, as amounts do. */
export interface InputEntry {
  /** What is reported for the text. */
  readonly value: string | number;
  /** Takes what was just entered, and tells the text to keep as the field's value. */
  read(field: HTMLInputElement, event: Event): string;
  show(value: string, field: { value: string }, isTyping: boolean): void;
}

/** Browsers show a pattern such as "mm/dd/yyyy" in these fields, where others show the label while empty. */
const PATTERNED: ReadonlySet<DsInputTypes> = new Set([DsInputTypes.Date, DsInputTypes.Time]);

let lastId = 0;

/**
 * The one text field of the client, as a form control or with plain inputs and outputs. In trigger mode
 * (`isMetaInput`) it is the face of pickers: it shows a value and takes clicks, but nobody can type into it.
 */
@Component({
  selector: 'ds-input',
  imports: [
    DsIconComponent,
    DsIconLockFillComponent,
    LockedWhileDirective,
    NgTemplateOutlet,
    TooltipDirective,
    TooltipIfOverflowDirective,
  ],
  templateUrl: './input.component.html',
  styleUrl: './input.component.css',
  host: { class: 'block w-full' },
  providers: [{ provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => DsInputComponent), multi: true }],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsInputComponent extends FormControlBase<DsInputValue, string | number> {
  override readonly value = model<DsInputValue>('');
  override readonly touched = model(false);
  override readonly disabled = model(false);
  readonly isMetaInput = input(false);
  /** Makes the field a combobox. */
  readonly popup = input<DsInputPopup | null>(null);
  readonly type = input(DsInputTypes.Text);
  /** With "off" the phone neither corrects nor capitalises: for keys, addresses and the like. */
  readonly autoCompleteType = input<string>();
  readonly label = input<string | null | undefined>('');
  readonly prefixIcon = input<DsIconType | null>();
  /** Takes precedence over the icon. */
  readonly prefixImageUrl = input<string | null>();
  /** Takes the place of the clear icon. */
  readonly postfixIcon = input<DsIconType | null>();
  readonly postfixIconTooltip = input<string | null>();
  /** Names the button of the icon; without it the tooltip does. */
  readonly postfixIconLabel = input<string | null>();
  readonly postfixIconDisabled = input(false);
  readonly hasValidityIcon = input(false);
  readonly hasDisabledIcon = input(false);
  readonly isValid = input(true);
  /** Keeps the line of the error or hint free while there is none. */
  readonly hasBottomLine = input(true);
  readonly error = input<string | null | undefined>(null);
  readonly hint = input<string | null | undefined>(null);
  readonly name = input<string>();
  readonly placeholder = input<string | null | undefined>('');
  readonly maxLength = input(20000);
  readonly pattern = input('.*');
  readonly min = input<number | string>();
  readonly max = input<number | string>();
  readonly rawCssClasses = input('rounded-lg');
  readonly hasInitialFocus = input(false);
  readonly clearable = input(true);
  readonly isTextArea = input(false);

  /** Edits while no form listens. */
  readonly handleChange = output<string | number>();
  readonly handleFocusInAction = output<string | number>();
  readonly handleFocusOutAction = output<string | number>();
  readonly handlePostfixIconClick = output();
  readonly handleClearIconClick = output();

  /** Set by a directive on the field. */
  entry?: InputEntry;
  protected readonly focused = signal(false);
  private readonly field = viewChild<string, ElementRef<HTMLInputElement | HTMLTextAreaElement>>('field', {
    read: ElementRef,
  });

  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;
  protected readonly Type = DsComponentTypes;
  protected readonly Color = DsComponentFgColor;
  protected readonly lineId = `ds-input-line-${++lastId}`;

  protected readonly hasValue = computed(() => {
    const value = this.value();
    return typeof value === 'number' || !!value;
  });
  protected readonly isLabelVisible = computed(
    () =>
      !!this.label() && (this.focused() || this.hasValue() || this.disabled() || PATTERNED.has(this.type())),
  );
  protected readonly hasError = computed(() => (!this.isValid() || !!this.error()) && this.touched());
  protected readonly showClearIcon = computed(() => !this.disabled() && this.clearable() && this.hasValue());
  /** In trigger mode the icon is a part of the trigger. */
  protected readonly isPostfixButton = computed(() => !this.isMetaInput() && !this.postfixIconDisabled());
  protected readonly isPostfixClickable = computed(() => !this.disabled() && this.isPostfixButton());
  protected readonly iconColor = computed(() =>
    this.disabled() ? DsComponentFgColor.GrayLight : DsComponentTypes.Secondary,
  );
  protected readonly validityIcon = computed(() => {
    if (this.isValid()) return { icon: DsIconType.CHECK_CIRCLE, color: DsComponentFgColor.Green };
    return this.touched()
      ? { icon: DsIconType.EXCLAMATION_CIRCLE, color: DsComponentFgColor.Amber }
      : { icon: DsIconType.CHECK_CIRCLE, color: DsComponentFgColor.GrayLight };
  });
  /** The label stands in the empty field unless it floats above: a disabled field would show it twice. */
  protected readonly shownPlaceholder = computed(() =>
    this.isLabelVisible() || !this.label() ? this.placeholder() : this.label(),
  );
  private readonly look = computed(() => ({
    isDisabled: this.disabled(),
    isFocused: this.focused(),
    hasError: this.hasError(),
    hasValue: this.hasValue(),
    hasLabel: !!this.label(),
    isLabelVisible: this.isLabelVisible(),
    isTextArea: this.isTextArea(),
    isTrigger: this.isMetaInput(),
    hasPrefix: !!(this.prefixIcon() || this.prefixImageUrl()),
    hasPostfix: !!this.postfixIcon() || this.showClearIcon(),
  }));
  protected readonly fieldClasses = computed(() => fieldClasses(this.look(), this.rawCssClasses()));
  protected readonly labelColor = computed(() => labelColor(this.look()));

  constructor() {
    super();
    this.onChange = value => {
      this.markAsTouched();
      this.handleChange.emit(value);
    };
    effect(() => {
      const text = `${this.value() ?? ''}`;
      const field = this.field()?.nativeElement;
      if (!field) return;
      if (this.entry) this.entry.show(text, field, this.focused());
      else if (field.value !== text) field.value = text;
    });
    effect(onCleanup => {
      const field = this.field()?.nativeElement;
      if (!field || !this.hasInitialFocus() || this.isTextArea()) return;
      const focus = () => field.focus({ preventScroll: true });
      focus();
      if (field.isConnected) return;
      // A part of the page that is built in its turn is filled before it stands there, and can't take the focus yet.
      const shown = new ResizeObserver(() => {
        if (!field.isConnected) return;
        shown.disconnect();
        focus();
      });
      shown.observe(field);
      onCleanup(() => shown.disconnect());
    });
  }

  override writeValue(value: DsInputValue): void {
    super.writeValue(value);
    // Typed text that is no date yet counts as empty, so an empty value would leave it standing.
    const field = this.field()?.nativeElement;
    if (field?.validity.badInput) field.value = '';
  }

  protected handleInput(text: string): void {
    this.value.set(text);
    this.onChange(this.parse(text));
  }

  protected handleFocus(text: string): void {
    this.focused.set(true);
    this.handleFocusInAction.emit(this.parse(text));
  }

  protected handleBlur(text: string): void {
    // Whoever goes on in the list of the field has not left it yet: an error would come too early.
    if (!this.popup()?.isOpen) this.markAsTouched();
    this.focused.set(false);
    this.handleFocusOutAction.emit(this.parse(text));
  }

  /** Runs on the press, not the click, so that the field keeps the focus. */
  protected clear(event: Event): void {
    event.stopPropagation();
    event.preventDefault();
    if (!this.showClearIcon()) return;
    this.value.set('');
    this.onChange('');
    this.handleClearIconClick.emit();
  }

  private parse(text: string): string | number {
    return this.entry?.value ?? text;
  }
}
