import { environmentRecord } from '@core/environment/environment';
import type { Observable } from 'rxjs';
import { catchError, defer, map, of, retry, share, timeout } from 'rxjs';

/** By kind of network: what hangs in the one tells nothing of the other. */
const checks: Record<string, Observable<boolean>> = {};

/** Whether our server gives any answer. A check goes on when asked for anew: each change of the signal asks. */
export const getServerAnswer = (connectionType: string): Observable<boolean> =>
  (checks[connectionType] ??= defer(() =>
    fetch(environmentRecord.backendUrlV2, { mode: 'no-cors', cache: 'no-store' }),
  ).pipe(
    map(() => true),
    retry({ delay: 1000 }),
    timeout(5000),
    catchError(() => of(false)),
    share({ resetOnRefCountZero: false }),
  ));
