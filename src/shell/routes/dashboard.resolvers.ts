import { inject } from '@angular/core';
import type { ActivatedRouteSnapshot, RunGuardsAndResolvers } from '@angular/router';
import type { SnackbarConfig } from '@core/snackbar/snackbar';
import { SnackbarService } from '@core/snackbar/snackbar.service';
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
  const translateService = inject(TranslateService);
  const { addSnackbar$ } = inject(SnackbarService);
  const translate = (key: string) => String(translateService.instant(key));
  const show = (context: SnackbarConfig['context'], content: string) =>
    addSnackbar$.next({
      id: `reauth-${context}`,
      context,
      content,
      duration: 5000,
      hasHideButton: true,
    });
  if (queryParams.reauthStatus === 'success') {
    show('success', translate('integration.reauth.success'));
  } else if (queryParams.reauthStatus === 'error') {
    const fallbackKey = 'error.somethingWentWrong';
    const key = String(queryParams.message || fallbackKey);
    const text = translate(key);
    // Anybody can write an address: what is no text of ours must not look like one.
    show('error', text === key ? translate(fallbackKey) : text);
  }
  return true;
}

/** The dashboard keeps its tab and filters in its query, and these must not wait for guards or repeat a message. */
export const onReauthentication: RunGuardsAndResolvers = (shown, opened) =>
  shown.queryParams.reauthStatus !== opened.queryParams.reauthStatus;
