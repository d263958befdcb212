import type { Signal } from '@angular/core';
import { inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import type { Breakpoint } from '@core/vocabulary/layout';
import { map } from 'rxjs';

/**
 * The room of rows that are still to be created, in px, with the gap below them: in windows up to each width, and in
 * all wider ones.
 */
export const injectRowHeight = (upTo: Partial<Record<Breakpoint, number>>, inWider: number): Signal<number> =>
  toSignal(
    inject(BreakpointService).breakpoint$.pipe(
      // Numeric keys come in their order.
      map(
        width => Object.entries(upTo).find(([widest]) => width.valueOf() <= Number(widest))?.[1] ?? inWider,
      ),
    ),
    { requireSync: true },
  );
