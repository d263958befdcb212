import { DestroyRef, ErrorHandler, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { Observable } from 'rxjs';
import { mergeMap } from 'rxjs';

export interface Effects {
  /** Runs `effect` for each value until the owner is destroyed. */
  register<T>(source$: Observable<T>, effect: (value: T) => void): void;
  /**
   * Runs `effect` for each value of what an event sets off. No event is heard after the owner's end, but what one has
   * set off before goes on.
   */
  registerToEnd<Event, T>(
    event$: Observable<Event>,
    follow: (event: Event) => Observable<T>,
    effect: (value: T) => void,
  ): void;
}

/**
 * The side effects of the service or component that is being created; they end with it. A throwing effect is
 * reported and goes on listening: the state library's own registry would end it for good.
 */
export function injectEffects(): Effects {
  const destroyRef = inject(DestroyRef);
  const errorHandler = inject(ErrorHandler);
  const toObserver = <T>(effect: (value: T) => void) => ({
    next: (value: T) => {
      try {
        effect(value);
      } catch (error) {
        errorHandler.handleError(error);
      }
    },
    error: (error: unknown) => errorHandler.handleError(error),
  });
  return {
    register: (source$, effect) => source$.pipe(takeUntilDestroyed(destroyRef)).subscribe(toObserver(effect)),
    registerToEnd: (event$, follow, effect) =>
      event$.pipe(takeUntilDestroyed(destroyRef), mergeMap(follow)).subscribe(toObserver(effect)),
  };
}
