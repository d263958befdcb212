import type { Signal } from '@angular/core';
import { ElementRef, Injector, afterNextRender, effect, inject } from '@angular/core';

/** The browser takes the focus from a row that moves: its field or button gets it back. */
export function keepFocus(rows: Signal<unknown>): void {
  const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  const injector = inject(Injector);
  effect(() => {
    rows();
    const focused = document.activeElement as HTMLElement | null;
    if (!focused || !host.contains(focused)) return;
    const giveBack = () => {
      if (document.activeElement === document.body) focused.focus({ preventScroll: true });
    };
    afterNextRender({ write: giveBack }, { injector });
  });
}
