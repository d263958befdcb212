import { environmentRecord } from '@core/environment/environment';
import { catchError, defer, map, of, retry, share, timeout } from 'rxjs';

/** Whether our server gives any answer. A check goes on when asked for anew: each change of the signal asks. */
export const serverAnswer$ = defer(() =>
  fetch(environmentRecord.backendUrlV2, { mode: 'no-cors', cache: 'no-store' }),
).pipe(
  map(() => true),
  retry({ delay: 1000 }),
  timeout(5000),
  catchError(() => of(false)),
  share({ resetOnRefCountZero: false }),
);
