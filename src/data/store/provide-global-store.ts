import type { EnvironmentProviders } from '@angular/core';
import { EnvironmentInjector, inject, provideEnvironmentInitializer } from '@angular/core';
import { injectRequests } from '@core/state/requests';
import { nextTask } from '@core/turns/turns';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import { filter, from } from 'rxjs';

/**
 * Creates the store, and with it all state services, as soon as somebody is signed in. Its code stays out of the first
 * load, which it would make half as big again.
 */
export const provideGlobalStore = (): EnvironmentProviders =>
  provideEnvironmentInitializer(() => {
    const injector = inject(EnvironmentInjector);
    const { isUserLoggedIn$ } = inject(UserAuthenticationStateService);
    // The session tells often that somebody is there, so a failed load is made up for.
    injectRequests({ userBound: false }).newest(isUserLoggedIn$.pipe(filter(Boolean)), {
      request: () => from(createParts(injector)),
      success: ({ GlobalStore }) => void injector.get(GlobalStore),
      failure: error => console.error(error),
    });
  });

/** One part per task: all of them take an old phone a quarter of a second. */
async function createParts(injector: EnvironmentInjector) {
  const file = await import('./global-store');
  for (const part of file.STORE_PARTS) {
    await nextTask();
    injector.get<unknown>(part);
  }
  return file;
}
