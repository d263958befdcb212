import { DestroyRef, ErrorHandler, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import type { Observable } from 'rxjs';

export interface Effects {
  /** Runs `effect` for each value until the owner is destroyed. */
  register<T>(source$: Observable<T>, effect: (value: T) => void): void;
}

/**
 * The side effects of the service or component that is being created; they end with it. A throwing effect is
 * reported and goes on listening: the state library's own registry would end it for good.
 */
export function injectEffects(): Effects {
  const destroyRef = inject(DestroyRef);
  const errorHandler = inject(ErrorHandler);
  return {
    register(source$, effect) {
      source$.pipe(takeUntilDestroyed(destroyRef)).subscribe({
        next: value => {
          try {
            effect(value);
          } catch (error) {
            errorHandler.handleError(error);
          }
        },
        error: (error: unknown) => errorHandler.handleError(error),
      });
    },
  };
}
