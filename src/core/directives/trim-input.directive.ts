import { DestroyRef, Directive, ElementRef, inject, input } from '@angular/core';

/**
 * Takes blanks off both ends of what is typed or pasted. It listens on the way down to the field, before the form
 * does, so that checks never see the blanks.
 */
@Directive({ selector: '[trimInput]' })
export class TrimInputDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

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
    const trimmed = field.value.trim();
    // Writing the same text again would still move the cursor to its end.
    if (trimmed !== field.value) {
      field.value = trimmed;
    }
  }
}
