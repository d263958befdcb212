import { ElementRef, Injector, afterNextRender, inject } from '@angular/core';

/** Buttons can't be marked as invalid themselves. */
const MISSING = '[aria-invalid="true"], [data-missing] button';

/**
 * For the frame of a form whose button was tapped too early: fields tell what they lack once they were left, so all of
 * them count as left, and the first that lacks something takes the focus.
 */
export function injectMissingMarks(): () => void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const injector = inject(Injector);
  return () => {
    const focused = host.querySelector<HTMLElement>(':focus');
    focused?.blur();
    host.querySelectorAll('input, textarea').forEach(field => field.dispatchEvent(new Event('blur')));
    const focusFirst = () => (host.querySelector<HTMLElement>(MISSING) ?? focused)?.focus();
    afterNextRender(focusFirst, { injector });
  };
}
