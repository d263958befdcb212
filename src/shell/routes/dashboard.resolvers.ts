import { inject } from '@angular/core';
import type { ActivatedRouteSnapshot } from '@angular/router';
import { NavigationService } from '@core/navigation/navigation.service';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { SuccessSnackbarService } from '@core/snackbar/success-snackbar.service';
import { TranslateService } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { take } from 'rxjs';
import { AccountGateService } from './account-gate.service';

export function integrationsAvailabilityResolver(): Observable<boolean> {
  const gate = inject(AccountGateService);
  gate.loadIntegrations();
  return gate.hasIntegrations$.pipe(take(1));
}

/**
 * Tells how the re-authentication at an exchange ended; its page leads back here. Not once more to those who merely
 * step back to that address.
 */
export function reauthIntegrationResolver({ queryParams }: ActivatedRouteSnapshot): boolean {
  if (inject(NavigationService).isHistoryStep()) {
    return true;
  }
  if (queryParams.reauthStatus === 'success') {
    inject(SuccessSnackbarService).show('reauth-success', 'integration.reauth.success');
  } else if (queryParams.reauthStatus === 'error') {
    const translateService = inject(TranslateService);
    const key = String(queryParams.message || 'error.somethingWentWrong');
    const text: unknown = translateService.instant(key);
    // Anybody can write an address: what is no text of ours, or a whole group of them, must not look like one.
    const isText = typeof text === 'string' && text !== key;
    inject(FailureSnackbarService).show(
      'reauth-error',
      isText ? text : String(translateService.instant('error.somethingWentWrong')),
    );
  }
  return true;
}
