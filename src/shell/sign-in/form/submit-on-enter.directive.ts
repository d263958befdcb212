import { Directive, ElementRef, inject } from '@angular/core';

/**
 * Submits by the Enter key from anywhere in a form but its buttons and links. The browser's own way asks the submit button first,
 * which for a moment after the last character is still disabled.
 */
@Directive({ selector: 'form[submitOnEnter]', host: { '(keydown.enter)': 'submit($event)' } })
export class SubmitOnEnterDirective {
  private readonly form = inject<ElementRef<HTMLFormElement>>(ElementRef).nativeElement;

  protected submit(event: Event): void {
    if ((event.target as Element).closest('a, button')) return;
    event.preventDefault();
    this.form.dispatchEvent(new Event('submit', { cancelable: true }));
  }
}
