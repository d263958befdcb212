import type { Signal } from '@angular/core';
import { inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { map } from 'rxjs';

/** The room of rows that are still to be created, in px, with the gap below them. */
export const injectRowHeight = ({ narrow, wide }: { narrow: number; wide: number }): Signal<number> =>
  toSignal(inject(BreakpointService).isMobile$.pipe(map(isMobile => (isMobile ? narrow : wide))), {
    requireSync: true,
  });
