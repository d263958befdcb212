import type { Signal } from '@angular/core';
import { signal } from '@angular/core';
import { injectRequests } from '@core/state/requests';
import type { IntegrationCheckRequest } from '@data/integrations/list/integration-requests';
import type { Observable } from 'rxjs';
import { debounceTime, distinctUntilChanged, of } from 'rxjs';

export interface DuplicateCheck {
  /** How many of the user's integrations have the same key or address. */
  count: Signal<number>;
  reset(): void;
}

/**
 * Looks up whether a typed key or address is connected already. Only the newest answer counts, and a check that fails
 * stands in nobody's way.
 */
export function injectDuplicateCheck(
  /** Each typed text. */
  text$: Observable<string>,
  /** Null for what isn't worth a question. */
  toRequest: (text: string) => IntegrationCheckRequest | null,
  check: (request: IntegrationCheckRequest) => Observable<number>,
  /** In milliseconds, for texts of which nobody can tell whether they are complete. */
  typingPause = 500,
): DuplicateCheck {
  const count = signal(0);
  injectRequests().newest(text$.pipe(debounceTime(typingPause), distinctUntilChanged()), {
    request: text => {
      const request = toRequest(text);
      return request ? check(request) : of(0);
    },
    success: duplicateCount => count.set(duplicateCount),
    failure: () => count.set(0),
  });
  return { count, reset: () => count.set(0) };
}
