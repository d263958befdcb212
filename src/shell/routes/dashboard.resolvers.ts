import { inject } from '@angular/core';
import type { ActivatedRouteSnapshot, RunGuardsAndResolvers } from '@angular/router';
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

/** Tells how the re-authentication at an exchange ended; its page leads back here. */
export function reauthIntegrationResolver({ queryParams }: ActivatedRouteSnapshot): boolean {
  if (queryParams.reauthStatus === 'success') {
    inject(SuccessSnackbarService).show('reauth-success', 'integration.reauth.success');
  } else if (queryParams.reauthStatus === 'error') {
    const translateService = inject(TranslateService);
    const translate = (key: string) => String(translateService.instant(key));
    const fallbackKey = 'error.somethingWentWrong';
    const key = String(queryParams.message || fallbackKey);
    const text = translate(key);
    // Anybody can write an address: what is no text of ours must not look like one.
    inject(FailureSnackbarService).show('reauth-error', text === key ? translate(fallbackKey) : text);
  }
  return true;
}

/** The dashboard keeps its tab and filters in its query, and these must not wait for guards or repeat a message. */
export const onReauthentication: RunGuardsAndResolvers = (shown, opened) =>
  shown.queryParams.reauthStatus !== opened.queryParams.reauthStatus;
