import type { Signal } from '@angular/core';
import { computed } from '@angular/core';
import { injectTextWidth } from '@core/breakpoints/text-width';
import { Breakpoint } from '@core/vocabulary/layout';

/** Rows of all levels have these columns from edge to edge, so that the figures stand under each other. */
export const WIDE_ROW =
  'grid! grid-cols-[calc(270*var(--text-px))_repeat(3,calc(120*var(--text-px)))_calc(200*var(--text-px))] items-center justify-between';

/** Whether the window has no room for these columns. */
export function injectIsNarrow(): Signal<boolean> {
  const width = injectTextWidth();
  return computed(() => width() < Breakpoint.TabletLg.valueOf());
}
