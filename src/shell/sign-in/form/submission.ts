import { injectRequests } from '@core/state/requests';
import { rxState } from '@rx-angular/state';
import type { Observable } from 'rxjs';
import { filter } from 'rxjs';

/** How far the one request of a form has come. */
export interface Submission<Failure> {
  loading: boolean;
  success: boolean;
  error: Failure | null;
}

interface SubmissionSteps<Value, Failure> {
  request: (value: Value) => Observable<unknown>;
  toError: (failure: unknown) => Failure;
  /** Leaves the last error standing while the next try runs. */
  keepsError?: boolean;
}

/**
 * Sends a form. Further submits are ignored until there is an answer, since a double tap must not ask twice, and for
 * good once it has worked.
 */
export function injectSubmission<Value, Failure>(
  submit$: Observable<Value>,
  { request, toError, keepsError = false }: SubmissionSteps<Value, Failure>,
): Observable<Submission<Failure>> {
  const state = rxState<Submission<Failure>>(({ set }) =>
    set({ loading: false, success: false, error: null }),
  );
  const isOpen = () => !state.get('loading') && !state.get('success');
  injectRequests({ userBound: false }).newest(submit$.pipe(filter(isOpen)), {
    start: () => state.set({ loading: true, ...(!keepsError && { error: null }) }),
    request,
    success: () => state.set({ loading: false, success: true, error: null }),
    failure: failure => state.set({ loading: false, error: toError(failure) }),
  });
  return state.select();
}
