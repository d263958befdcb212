import type { Signal } from '@angular/core';
import { computed, inject, signal } from '@angular/core';
import { isEqual } from '@core/records/is-equal';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { injectRequests } from '@core/state/requests';
import type { IntegrationCheckRequest } from '@data/integrations/list/integration-requests';
import { TranslateService } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { debounce, distinctUntilChanged, of, tap, timer } from 'rxjs';

export interface DuplicateCheck {
  /** How many of the user's integrations have the same key or address; none while nobody knows. */
  count: Signal<number>;
  /** From the first letter on: nothing is added before it has ended. */
  isRunning: Signal<boolean>;
}

/**
 * Looks up whether a typed key or address is connected already. Only the newest answer counts, and a check that fails
 * stands in nobody's way.
 */
export function injectDuplicateCheck(
  /** For each change of the form; null for what isn't worth a question. */
  request$: Observable<IntegrationCheckRequest | null>,
  check: (request: IntegrationCheckRequest) => Observable<number>,
): DuplicateCheck {
  const wanted = signal<IntegrationCheckRequest | null>(null);
  const answer = signal<{ request: IntegrationCheckRequest | null; count: number }>({
    request: null,
    count: 0,
  });
  const isAnswered = computed(() => isEqual(wanted(), answer().request));
  injectRequests().newest(
    request$.pipe(
      tap(request => wanted.set(request)),
      // An address is valid only as a whole, and whoever pastes it goes on at once. Of a key nobody can tell.
      debounce(request => timer(request?.type === 'exchange' ? 500 : 0)),
      distinctUntilChanged<IntegrationCheckRequest | null>(isEqual),
    ),
    {
      request: request => (request ? check(request) : of(0)),
      success: (count, request) => answer.set({ request, count }),
      failure: (_, request) => answer.set({ request, count: 0 }),
    },
  );
  return {
    count: computed(() => (isAnswered() ? answer().count : 0)),
    isRunning: computed(() => wanted() !== null && !isAnswered()),
  };
}

/** Gives the function that tells of a duplicate in a message, where the form is not on the screen. */
export function injectDuplicateMessage(): () => void {
  const failureSnackbar = inject(FailureSnackbarService);
  const translateService = inject(TranslateService);
  return () =>
    failureSnackbar.show(
      'duplicate-address',
      String(translateService.instant('addIntegration.duplicateExists')),
    );
}
