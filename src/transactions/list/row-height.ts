import type { Signal } from '@angular/core';
import { inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { Breakpoint } from '@core/vocabulary/layout';
import { map } from 'rxjs';

interface RowHeights {
  narrow: number;
  /** On turned phones and upright tablets. */
  medium: number;
  wide: number;
}

/** The room of rows that are still to be created, in px, with the gap below them. */
export const injectRowHeight = ({ narrow, medium, wide }: RowHeights): Signal<number> =>
  toSignal(
    inject(BreakpointService).breakpoint$.pipe(
      map(breakpoint => {
        if (breakpoint === Breakpoint.TabletLg) return medium;
        return BreakpointService.isMobile(breakpoint) ? narrow : wide;
      }),
    ),
    { requireSync: true },
  );
