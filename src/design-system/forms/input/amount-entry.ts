import { cleanAmount, getDecimalMark, readAmount, writeAmount } from '@core/numbers/amount-text';
import { parseNumber } from './parse-number';

/**
 * The text in an amount field. It stays as it was typed until the field is left, so what it means is kept beside it.
 * The field is one for text: a native number field of an English browser makes 5 of "0,5".
 */
export class AmountEntry {
  /** With a decimal point and without grouping, in every language. */
  amount = '';
  private isPasted = false;

  /** Reads what the field holds after an edit, and takes out what is no part of an amount. */
  read(field: HTMLInputElement, { inputType, data }: Partial<InputEvent>, language: string): string {
    const typed = field.value;
    const text = cleanAmount(typed);
    if (text !== typed) {
      const end = typed.length - (field.selectionEnd ?? typed.length);
      field.value = text;
      field.setSelectionRange(text.length - end, text.length - end);
    }
    if (inputType?.startsWith('insertFrom')) this.isPasted = true;
    else if (data && /[.,]/.test(data)) this.isPasted = false;
    // The keyboard may offer no other mark than that of the device's language.
    const languages = this.isPasted ? [language] : [language, navigator.language];
    this.amount = readAmount(text, languages.map(getDecimalMark));
    return this.amount;
  }

  /** Shows what the owner of the field sets. The same number leaves the digits alone: "12.0" is not worth less. */
  show(amount: string, field: { value: string }, language: string, isTyping: boolean): void {
    if (parseNumber(amount) !== parseNumber(this.amount)) this.amount = amount;
    else if (isTyping) return;
    field.value = writeAmount(this.amount, language);
  }
}
