import { DOCUMENT, InjectionToken, inject, signal } from '@angular/core';
import type { Signal } from '@angular/core';

/** Lists read it after a click, so a key counts as held a little longer than it is. */
const releaseDelay = 200;

/** The key held down, or null; lists take a held Shift as the selection of a range. */
export const CURRENTLY_HOLD_KEY = new InjectionToken<Signal<string | null>>('CURRENTLY_HOLD_KEY', {
  providedIn: 'root',
  factory: () => {
    const key = signal<string | null>(null);
    const document = inject(DOCUMENT);
    document.addEventListener('keydown', event => key.set(event.key));
    document.addEventListener('keyup', () => setTimeout(() => key.set(null), releaseDelay));
    return key.asReadonly();
  },
});

export const injectCurrentlyPressedKey = (): Signal<string | null> => inject(CURRENTLY_HOLD_KEY);
