import { inject } from '@angular/core';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';
import type { Observable } from 'rxjs';
import { tap } from 'rxjs';
import { userAuthenticatedGuard } from './session.guards';

/** For signed-in people only. Their settings, which every page waits for, load beside the code of the pages. */
export function signedInGuard(): Observable<boolean> {
  const { loadSettingsEvent$ } = inject(UserSettingsStateService);
  return userAuthenticatedGuard().pipe(
    tap(isLoggedIn => {
      if (isLoggedIn) loadSettingsEvent$.next();
    }),
  );
}
