import { inject } from '@angular/core';
import { SessionEndService } from '@core/session/session-end.service';
import type { MonoTypeOperatorFunction } from 'rxjs';
import { defer, tap } from 'rxjs';

/**
 * Gives the operator for what follows in the app from a change that a page sends itself. Put before `runToEnd()` it
 * also happens when the page is left, and never in the session of somebody else.
 */
export function injectFollowUp(): <Answer>(
  succeed: (answer: Answer) => void,
  fail?: (error: unknown) => void,
) => MonoTypeOperatorFunction<Answer> {
  const sessionEnd = inject(SessionEndService);
  return (succeed, fail) => answer$ =>
    defer(() => {
      const session = sessionEnd.count;
      const isSameSession = () => session === sessionEnd.count;
      return answer$.pipe(
        tap({
          next: answer => isSameSession() && succeed(answer),
          error: (error: unknown) => isSameSession() && fail?.(error),
        }),
      );
    });
}
