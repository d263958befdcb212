import type { Signal } from '@angular/core';
import { computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { getRootSize } from '../device/text-size';
import { BreakpointService } from './breakpoint.service';

/** Pages don't become wider, however wide the window is. */
const WIDEST = 1500;

/** The width that a page has, in px of text at its usual size: the larger the text, the less fits side by side. */
export function injectTextWidth(): Signal<number> {
  const width = toSignal(inject(BreakpointService).windowWidth$, { requireSync: true });
  return computed(() => (Math.min(width(), WIDEST) * 16) / Math.max(getRootSize(), 16));
}
