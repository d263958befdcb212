import { InjectionToken, inject, signal } from '@angular/core';
import type { WritableSignal } from '@angular/core';
import { SessionEndService } from '@core/session/session-end.service';

/** False again at the end of a session: the next person's pages must not wait for the last one's import. */
function createFlag(): WritableSignal<boolean> {
  const flag = signal(false);
  inject(SessionEndService).sessionEnd$.subscribe(() => flag.set(false));
  return flag;
}

/** True while the very first import of a user runs: until then most pages have nothing to show. */
export const IS_INITIAL_IMPORT_RUNNING = new InjectionToken<WritableSignal<boolean>>(
  'IS_INITIAL_IMPORT_RUNNING',
  { providedIn: 'root', factory: createFlag },
);

/** True from the moment the first import has ended. */
export const IS_INITIAL_IMPORT_FINISHED = new InjectionToken<WritableSignal<boolean>>(
  'IS_INITIAL_IMPORT_FINISHED',
  { providedIn: 'root', factory: createFlag },
);

export const injectIsInitialImportRunning = (): WritableSignal<boolean> => inject(IS_INITIAL_IMPORT_RUNNING);

export const injectIsInitialImportFinished = (): WritableSignal<boolean> =>
  inject(IS_INITIAL_IMPORT_FINISHED);
