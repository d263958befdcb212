import { Injector, inject, runInInjectionContext } from '@angular/core';
import type { Observable } from 'rxjs';
import { from, switchMap } from 'rxjs';
import type * as SignInLinks from './follow-sign-in-link';

/** Loads what follows sign-in links: most people come without one, and the sign-in page shall be light. */
export function followOnDemand<Result>(
  follow: (links: typeof SignInLinks) => Observable<Result>,
): Observable<Result> {
  const injector = inject(Injector);
  return from(import('./follow-sign-in-link')).pipe(
    switchMap(links => runInInjectionContext(injector, () => follow(links))),
  );
}
