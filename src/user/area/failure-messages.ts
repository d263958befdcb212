import type { Signal } from '@angular/core';
import { effect, inject } from '@angular/core';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';

/**
 * Tells the failures of an open panel by messages above it, each until the next try. The id names the case; without it
 * each text is a case of its own. Once the panel is closed, its request tells them.
 */
export function injectFailureMessages(error: Signal<string | null>, id?: string): void {
  const failureSnackbar = inject(FailureSnackbarService);
  const { closeSnackbar$ } = inject(SnackbarService);
  let shown: string | null = null;
  effect(() => {
    const text = error();
    if (shown) closeSnackbar$.next(shown);
    shown = text && (id ?? text);
    if (shown) failureSnackbar.show(shown, text);
  });
}
