import type { Signal } from '@angular/core';
import { DestroyRef, ElementRef, afterRenderEffect, inject } from '@angular/core';
import { injectEffects } from '@core/state/effects';
import { filter, fromEvent } from 'rxjs';
import { uncover } from './uncover';

/** In ms. A row that moved at once would let the second tap fall on something else. */
const DOUBLE_TAP_TIME = 300;

/**
 * For the card that says what can be done with a selection. It stands at the end of the page, dozens of steps of the Tab
 * key away. So it also comes next after the box that was ticked last, and gives the focus back there. The row of that
 * box moves out from beneath it.
 */
export function injectCardSteps(selection: Signal<unknown>): void {
  const card = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  let box: HTMLElement | null = null;
  let isEnteredFromBox = false;

  afterRenderEffect({
    read: onCleanup => {
      selection();
      const { activeElement } = document;
      if (!activeElement?.matches('ds-checkbox')) return;
      box = activeElement as HTMLElement;
      const row = box.closest('ui-row-header, ds-card');
      if (!row || box.ariaChecked === 'false') return;
      const timer = setTimeout(
        () => {
          row.scrollIntoView({ block: 'nearest', behavior: 'instant' });
          uncover(row);
        },
        box.matches(':focus-visible') ? 0 : DOUBLE_TAP_TIME,
      );
      onCleanup(() => clearTimeout(timer));
    },
  });

  const tab$ = fromEvent<KeyboardEvent>(document, 'keydown').pipe(
    filter(({ key, altKey, ctrlKey, metaKey }) => key === 'Tab' && !altKey && !ctrlKey && !metaKey),
  );
  injectEffects().register(tab$, event => {
    const { activeElement } = document;
    const steps = [...card.querySelectorAll<HTMLElement>('button:not(:disabled)')];
    if (activeElement === box && steps[0] && !event.shiftKey) {
      event.preventDefault();
      isEnteredFromBox = true;
      steps[0].focus();
    } else if (isEnteredFromBox && activeElement === steps.at(event.shiftKey ? 0 : -1)) {
      // The key itself leads on from there.
      if (event.shiftKey) event.preventDefault();
      isEnteredFromBox = false;
      box?.focus();
    }
  });
  inject(DestroyRef).onDestroy(() => {
    const { activeElement, body } = document;
    if (isEnteredFromBox && (activeElement === body || card.contains(activeElement))) box?.focus();
  });
}
