import type { Signal } from '@angular/core';
import { effect, inject } from '@angular/core';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';

/**
 * Tells the failures of an open panel by messages above it. The id names the case; without it each text is a case of
 * its own. Once the panel is closed, its request tells them.
 */
export function injectFailureMessages(error: Signal<string | null>, id?: string): void {
  const failureSnackbar = inject(FailureSnackbarService);
  effect(() => {
    const text = error();
    if (text) failureSnackbar.show(id ?? text, text);
  });
}
