import { DOCUMENT, InjectionToken, inject, signal } from '@angular/core';
import type { Signal } from '@angular/core';

/**
 * Shift while it is held down, else null; lists then take a click as the end of a range. Each click and key tells, since
 * the key can be let go while another window has the focus.
 */
export const CURRENTLY_HOLD_KEY = new InjectionToken<Signal<string | null>>('CURRENTLY_HOLD_KEY', {
  providedIn: 'root',
  factory: () => {
    const key = signal<string | null>(null);
    const document = inject(DOCUMENT);
    const read = ({ shiftKey }: KeyboardEvent | MouseEvent) => key.set(shiftKey ? 'Shift' : null);
    // Before the list hears of them.
    for (const name of ['keydown', 'keyup', 'click'] as const) {
      document.addEventListener(name, read, { capture: true });
    }
    window.addEventListener('blur', () => key.set(null));
    return key.asReadonly();
  },
});

export const injectCurrentlyPressedKey = (): Signal<string | null> => inject(CURRENTLY_HOLD_KEY);
