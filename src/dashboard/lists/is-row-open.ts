import type { Signal, WritableSignal } from '@angular/core';
import { linkedSignal } from '@angular/core';
import type { Breakpoint } from '@core/vocabulary/layout';

/** Whether a row shows its details. They close when the window's class changes: other widths have other pages. */
export const createIsRowOpen = (breakpoint: Signal<Breakpoint | undefined>): WritableSignal<boolean> =>
  linkedSignal<Breakpoint | undefined, boolean>({
    source: breakpoint,
    // The first value is no change.
    computation: (_, previous) => !!previous && previous.source === undefined && previous.value,
  });
