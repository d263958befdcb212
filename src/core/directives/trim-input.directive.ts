import { DestroyRef, Directive, ElementRef, inject, input } from '@angular/core';

/** Blanks, line breaks and invisible letters, which are copied along unseen. */
export const UNSEEN = /[\s\p{Cf}]+/gu;
const UNSEEN_AROUND = /^[\s\p{Cf}]+|[\s\p{Cf}]+$/gu;

/**
 * Takes out of what is typed or pasted what doesn't belong to it: what is unseen at both ends, or a pattern of one's own.
 * It listens on the way down to the field, before the form does, so that checks never see any of it.
 */
@Directive({ selector: '[trimInput]' })
export class TrimInputDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly trimInput = input<RegExp | ''>('');
  readonly trimEnabled = input(true);

  constructor() {
    const trim = (event: Event) => this.trim(event.target);
    this.host.addEventListener('input', trim, { capture: true });
    inject(DestroyRef).onDestroy(() => this.host.removeEventListener('input', trim, { capture: true }));
  }

  private trim(field: EventTarget | null): void {
    if (!this.trimEnabled() || !(field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement)) {
      return;
    }
    const { value, selectionEnd } = field;
    const trim = (text: string) => text.replace(this.trimInput() || UNSEEN_AROUND, '');
    const trimmed = trim(value);
    // Writing the same text again would still move the cursor to its end.
    if (trimmed === value) return;
    field.value = trimmed;
    const cursor = trim(value.slice(0, selectionEnd ?? value.length)).length;
    field.setSelectionRange(cursor, cursor);
  }
}
