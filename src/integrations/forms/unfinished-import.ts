import { DestroyRef, inject } from '@angular/core';
import { SessionEndService } from '@core/session/session-end.service';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { TranslateService } from '@ngx-translate/core';

/**
 * Tells whoever leaves the page between the upload and the last step that nothing was imported: it looks as if the file
 * had been taken.
 */
export function tellUnfinishedImport(isUnfinished: () => boolean): void {
  const failureSnackbar = inject(FailureSnackbarService);
  const translateService = inject(TranslateService);
  const sessionEnd = inject(SessionEndService);
  const session = sessionEnd.count;
  inject(DestroyRef).onDestroy(() => {
    if (session !== sessionEnd.count || !isUnfinished()) return;
    const text = String(translateService.instant('client.importUnfinished'));
    failureSnackbar.show('unfinished-import', text, 10_000);
  });
}
