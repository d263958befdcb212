import type { Signal } from '@angular/core';
import { inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { Breakpoint } from '@core/vocabulary/layout';
import { distinctUntilChanged, map } from 'rxjs';

/**
 * Where the figures of a row stand. Rows of holdings, their groups and integrations share these columns, so that the
 * eye can go down the list; a row draws only what its window shows.
 *
 * | Layout  | Window  | Under the name | Columns between                          | With the value           |
 * | ------- | ------- | -------------- | ---------------------------------------- | ------------------------ |
 * | phone   | < 584   | balance        |                                          | performance              |
 * | tablet  | < 1024  | balance, share |                                          | price, performance, gain |
 * | narrow  | < 1200  | balance        | share and cost; performance and gain     | price                    |
 * | wide    |         |                | balance and share; cost; performance and gain | price               |
 */
export type RowLayout = 'phone' | 'tablet' | 'narrow' | 'wide';

export const toRowLayout = (windowWidth: number): RowLayout => {
  if (windowWidth < Breakpoint.Phablet.valueOf()) return 'phone';
  if (windowWidth < Breakpoint.TabletLg.valueOf()) return 'tablet';
  return windowWidth < Breakpoint.DesktopMd.valueOf() ? 'narrow' : 'wide';
};

export const injectRowLayout = (): Signal<RowLayout> =>
  toSignal(inject(BreakpointService).windowWidth$.pipe(map(toRowLayout), distinctUntilChanged()), {
    requireSync: true,
  });

/** The widths of the columns, as classes: cells of one column stand under each other in all kinds of rows. */
export const ROW_COLUMNS = {
  name: 'min-w-0 large-text:min-w-auto max-w-full flex-1 max-desktopMd:large-text:basis-[calc(8ch+44px)] desktopMd:flex-none desktopMd:w-[250px]',
  balance: 'w-[calc(180*var(--text-px))] shrink-0',
  cost: 'w-[calc(150*var(--text-px))] shrink-0',
  changes: 'w-[200px] desktopMd:large-text:w-auto shrink-0',
  value:
    'desktopMd:large-text:w-auto tabletLg:w-[calc(210*var(--text-px))] ml-auto flex min-w-0 shrink-0 items-center justify-end gap-2 text-right',
} as const;
