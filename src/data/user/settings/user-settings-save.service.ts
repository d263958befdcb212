import { Injectable, inject } from '@angular/core';
import { PageEndService } from '@core/device/page-end.service';
import { ChangeOrderService } from '@core/state/change-order.service';
import { UserDataService } from '@data/user/account/user-data.service';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import type { Observable } from 'rxjs';
import { defer, filter, map, merge, of, switchMap, take } from 'rxjs';
import type { UserSettings } from './user-settings';
import type { UserSettingsEdit } from './user-settings-edit';
import { toSavedMembers } from './user-settings-edit';

/**
 * Saves edits of the settings one after the other. The preferences go as a whole, so they are loaded anew before: another
 * tab or phone may have changed some since.
 */
@Injectable({ providedIn: 'root' })
export class UserSettingsSaveService {
  private readonly userDataService = inject(UserDataService);
  private readonly session = inject(UserAuthenticationStateService);
  private readonly order = inject(ChangeOrderService);
  private readonly pageEnd = inject(PageEndService);

  /** Gives the members that were saved. `getHeld` tells what the settings are as far as the app knows. */
  save(edit: UserSettingsEdit, getHeld: () => UserSettings | null): Observable<Partial<UserSettings>> {
    return defer(() => {
      const hasPreferences = !!edit.preferences || edit.hideBalancesLtValue !== undefined;
      // It goes on after a sign-out, and must never reach the next person's account.
      const authorization = this.session.getAuthorization();
      const settings$ =
        hasPreferences && getHeld()?.setupCompleted !== false
          ? this.load(getHeld, authorization)
          : of(getHeld());
      return settings$.pipe(
        map(settings => toSavedMembers(settings, edit)),
        switchMap(members =>
          this.userDataService.patchUserSettings(members, authorization).pipe(map(() => members)),
        ),
      );
    }).pipe(this.order.inOrder('settings'));
  }

  /** Whoever signs out or closes the app leaves no time to ask. */
  private load(getHeld: () => UserSettings | null, authorization: string | null) {
    if (this.order.getTurn()) return of(getHeld());
    const pageEnd$ = this.pageEnd.isEnding$.pipe(filter(Boolean), map(getHeld));
    return merge(pageEnd$, this.userDataService.getUser(authorization)).pipe(take(1));
  }
}
