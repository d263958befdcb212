import { Directive, inject } from '@angular/core';
import { LocalizationService } from '@core/localisation/localization.service';
import { cleanAmount, cutToAmount, getDecimalMark, readAmount, writeAmount } from '@core/numbers/amount-text';
import type { InputEntry } from './input.component';
import { DsInputComponent } from './input.component';
import { parseNumber } from './parse-number';

const MARK = /[.,]/;

/**
 * Makes a field one for amounts. Its text stays as it was typed until the field is left, so what it means is kept
 * beside it. The field is one for text: a native number field of an English browser makes 5 of "0,5".
 */
@Directive({
  selector: 'ds-input[amount]',
  host: { '(keydown)': 'key = $event.code', '(beforeinput)': 'begin($event)' },
})
export class AmountDirective implements InputEntry {
  private readonly localization = inject(LocalizationService);
  private readonly input = inject(DsInputComponent);

  /** With a decimal point and without grouping, in every language. */
  private amount = '';
  /** What stands before decimals for sure, beside the mark of the app's language: only those who type may mean it. */
  private typedMarks: readonly string[] = [];
  protected key = '';
  /** What is about to be entered, still with the line breaks that the field makes blanks of, and where. */
  private coming: { text: string | null; start: number } | null = null;

  constructor() {
    this.input.entry = this;
  }

  get value(): string | number {
    return parseNumber(this.amount);
  }

  read(field: HTMLInputElement, { inputType = '', data }: Partial<InputEvent>): string {
    const { value } = field;
    const end = field.selectionEnd ?? value.length;
    let text = value;
    // Android's keyboards paste as if somebody typed several characters at once.
    if (data?.length === 1 || /^delete|^history|Composition/.test(inputType)) {
      if (data && MARK.test(data)) this.typedMarks = this.getTypedMarks();
    } else {
      // Browsers that fill in a field replace all of it.
      const coming = /^insert(Text|From)/.test(inputType) ? this.coming : null;
      const start = Math.min(coming?.start ?? 0, end);
      const pasted = cutToAmount(coming?.text ?? value.slice(start, end));
      if (MARK.test(pasted)) this.typedMarks = [];
      text = value.slice(0, start) + pasted + value.slice(end);
    }
    this.coming = null;
    text = cleanAmount(text);
    // Statements write what was paid with a minus.
    if (this.input.min() === 0) text = text.replace(/^-/, '');
    if (text !== value) {
      const cursor = text.length - value.length + end;
      field.value = text;
      field.setSelectionRange(cursor, cursor);
    }
    this.amount = readAmount(text, [getDecimalMark(this.language), ...this.typedMarks]);
    return this.amount;
  }

  /** The same number leaves the digits alone: "12.0" is not worth less. */
  show(amount: string, field: { value: string }, isTyping: boolean): void {
    if (parseNumber(amount) !== this.value) this.amount = amount;
    else if (isTyping) return;
    field.value = writeAmount(this.amount, this.language);
  }

  protected begin({ data, target }: InputEvent): void {
    this.coming = { text: data, start: (target as HTMLInputElement).selectionStart ?? 0 };
  }

  private get language(): string {
    return this.localization.getUserLocale();
  }

  /** Number pads have a single mark. An iPhone's is that of its region, which nobody tells, and Samsung's the point. */
  private getTypedMarks(): string[] {
    const { language, userAgent } = navigator;
    if (this.key === 'NumpadDecimal' || userAgent.includes('iPhone')) return ['.', ','];
    const mark = getDecimalMark(language);
    if (userAgent.includes('Android')) return ['.', mark];
    // Many use an English computer, but write as at home.
    return mark === '.' && language.startsWith('en') ? [] : [mark];
  }
}
