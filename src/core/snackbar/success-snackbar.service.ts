import { Injectable, inject } from '@angular/core';
import { SnackbarService } from './snackbar.service';
import { TranslateService } from '@ngx-translate/core';

/** Tells the user that something worked, always in the same way. */
@Injectable({ providedIn: 'root' })
export class SuccessSnackbarService {
  private readonly snackbarService = inject(SnackbarService);
  private readonly translateService = inject(TranslateService);

  /** The id names the case, so that a repeat replaces the message shown. */
  show(id: string, textKey: string, duration = 5000): void {
    this.snackbarService.addSnackbar$.next({
      id,
      content: String(this.translateService.instant(textKey)),
      context: 'success',
      duration,
      hasHideButton: true,
    });
  }
}
