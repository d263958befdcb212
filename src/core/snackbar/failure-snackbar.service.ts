import { Injectable, inject } from '@angular/core';
import { ErrorService } from '../errors/error.service';
import { SnackbarService } from './snackbar.service';

/** Tells the user that something failed, always in the same way. Logging is up to the caller. */
@Injectable({ providedIn: 'root' })
export class FailureSnackbarService {
  private readonly errorService = inject(ErrorService);
  private readonly snackbarService = inject(SnackbarService);

  /**
   * Shows a failed call, or a text that is the user's already. The id names the case, so that a repeat replaces the
   * message shown.
   */
  show(id: string, failure: unknown, duration = 5000): void {
    this.snackbarService.addSnackbar$.next({
      id,
      content: this.errorService.getErrorMessage(failure),
      context: 'error',
      duration,
      hasHideButton: true,
    });
  }
}
