import { Directive, ElementRef, inject, input } from '@angular/core';

/**
 * Disables a button, or a box to tick, but leaves it the focus: what a button starts often locks it for a moment, and
 * the browser takes the focus from whatever is disabled.
 */
@Directive({
  selector: 'button[lockedWhile], input[lockedWhile]',
  host: { '[disabled]': 'lockedWhile() && !hasFocus()', '[attr.aria-disabled]': 'lockedWhile() || null' },
})
export class LockedWhileDirective {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly lockedWhile = input.required<boolean>();

  constructor() {
    // On its way down, before the click reaches any other listener of the element.
    this.host.addEventListener('click', event => this.lockedWhile() && stop(event), { capture: true });
  }

  protected hasFocus(): boolean {
    return document.activeElement === this.host;
  }
}

function stop(event: Event): void {
  event.preventDefault();
  event.stopImmediatePropagation();
}
