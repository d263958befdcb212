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

/** Sends a form, and ignores further submits until there is an answer: a double tap must not ask twice. */
export function injectSubmission<Value, Failure>(
  submit$: Observable<Value>,
  { request, toError, keepsError = false }: SubmissionSteps<Value, Failure>,
): Observable<Submission<Failure>> {
  const state = rxState<Submission<Failure>>(({ set }) =>
    set({ loading: false, success: false, error: null }),
  );
  injectRequests({ userBound: false }).newest(submit$.pipe(filter(() => !state.get('loading'))), {
    start: () => state.set({ loading: true, ...(!keepsError && { error: null }) }),
    request,
    success: () => state.set({ loading: false, success: true, error: null }),
    failure: failure => state.set({ loading: false, error: toError(failure) }),
  });
  return state.select();
}
