import type { ElementRef } from '@angular/core';
import {
  ChangeDetectionStrategy,
  Component,
  afterNextRender,
  forwardRef,
  signal,
  viewChildren,
} from '@angular/core';
import type { ControlValueAccessor } from '@angular/forms';
import { NG_VALUE_ACCESSOR } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';

const CODE_LENGTH = 6;
const toDigits = (text: string): string => text.replace(/[^0-9]/g, '');
const toCodes = (digits: string): string[] =>
  Array.from({ length: CODE_LENGTH }, (_, index) => digits[index] ?? '');

/** The field for a one-time code: a box per digit, filled by typing or by pasting the whole code. */
@Component({
  selector: 'user-two-fa-input',
  imports: [TranslatePipe],
  template: `
    <div
      role="group"
      class="flex justify-center gap-2"
      [attr.aria-label]="'login2Fa.header' | translate"
      (paste)="paste($event)"
    >
      @for (code of codes(); track $index) {
        <input
          #box
          type="text"
          inputmode="numeric"
          pattern="[0-9]*"
          class="border-qy-border-inner bg-qy-input-background text-qy-theme-fg-black disabled:bg-qy-theme-bg-gray-basic-light disabled:text-qy-theme-fg-gray-light h-14 w-full max-w-12 min-w-0 rounded-lg border border-solid text-center text-xl font-semibold tabular-nums"
          [attr.autocomplete]="$first ? 'one-time-code' : 'off'"
          [attr.aria-label]="$index + 1 + ' / ' + codes().length"
          [value]="code"
          [disabled]="isDisabled()"
          (input)="type($index, box)"
          (keydown.backspace)="erase($index, $event)"
          (focus)="box.select()"
          (click)="box.select()"
        />
      }
    </div>
  `,
  host: { class: 'block' },
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: forwardRef(() => UserTwoFaInputComponent), multi: true },
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserTwoFaInputComponent implements ControlValueAccessor {
  private readonly boxes = viewChildren<ElementRef<HTMLInputElement>>('box');

  /** One digit or nothing per box. */
  protected readonly codes = signal(toCodes(''));
  protected readonly isDisabled = signal(false);

  private onChange: (code: string) => void = () => undefined;
  private onTouched: () => void = () => undefined;

  constructor() {
    afterNextRender(() => {
      if (!this.codes().some(Boolean)) this.focusOnFirstDigit();
    });
  }

  writeValue(code: string | null | undefined): void {
    this.codes.set(toCodes(code ?? ''));
  }

  registerOnChange(onChange: (code: string) => void): void {
    this.onChange = onChange;
  }

  registerOnTouched(onTouched: () => void): void {
    this.onTouched = onTouched;
  }

  setDisabledState(isDisabled: boolean): void {
    this.isDisabled.set(isDisabled);
  }

  focusOnFirstDigit(): void {
    this.focusOn(0);
  }

  protected type(index: number, box: HTMLInputElement): void {
    const former = this.codes()[index] ?? '';
    if (box.value.length > 2) {
      // A keyboard or password manager has put in the whole code, perhaps behind the former digit.
      const digits = toDigits(box.value);
      this.fill(
        digits.length > CODE_LENGTH && digits.startsWith(former) ? digits.slice(former.length) : digits,
      );
      // The binding sees no change where the digit stays the same.
      box.value = this.codes()[index] ?? '';
      return;
    }
    const hadDigit = !!former;
    // A tap on a box that has the focus takes its selection away: the new digit then stands beside the former one.
    const isBeside = box.value.length > 1;
    const typed = isBeside ? box.value.replace(former, '').charAt(0) : box.value;
    const isDigit = /^[0-9]$/.test(typed);
    box.value = isDigit ? typed : isBeside ? former : '';
    this.setCode(index, box.value);
    if (isDigit) this.focusOn(index + 1);
    // The keyboards of some phones erase without a key event, and the form must not keep a digit that is gone.
    if (isDigit || hadDigit) this.report();
  }

  protected erase(index: number, event: Event): void {
    // Else the key would also empty the box that gets the focus.
    event.preventDefault();
    if (this.codes()[index]) {
      this.setCode(index, '');
      this.report();
    } else {
      this.focusOn(index - 1);
    }
  }

  protected paste(event: ClipboardEvent): void {
    event.preventDefault();
    this.fill(toDigits(event.clipboardData?.getData('text') ?? ''));
  }

  private fill(digits: string): void {
    this.codes.set(toCodes(digits));
    this.report();
    this.focusOn(Math.min(digits.length, CODE_LENGTH) - 1);
  }

  private setCode(index: number, digit: string): void {
    this.codes.update(codes => codes.map((code, each) => (each === index ? digit : code)));
  }

  private report(): void {
    this.onChange(this.codes().join(''));
    this.onTouched();
  }

  private focusOn(index: number): void {
    this.boxes()[index]?.nativeElement.focus();
  }
}
