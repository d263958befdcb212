import { Injectable, inject } from '@angular/core';
import { PageEndService } from '@core/device/page-end.service';
import { ChangeOrderService } from '@core/state/change-order.service';
import { runToEnd } from '@data/shared/run-to-end';
import { UserDataService } from '@data/user/account/user-data.service';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import type { Observable } from 'rxjs';
import {
  EMPTY,
  catchError,
  concatAll,
  defer,
  first,
  ignoreElements,
  map,
  merge,
  of,
  switchMap,
  take,
  takeUntil,
  tap,
} from 'rxjs';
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

  /**
   * Gives the members that were saved. `getHeld` tells what the settings are as far as the app knows, and `hold` takes
   * what they turn out to be.
   */
  save(
    edit: UserSettingsEdit,
    getHeld: () => UserSettings | null,
    hold: (settings: UserSettings) => void,
  ): Observable<Partial<UserSettings>> {
    return defer(() => {
      const held = getHeld();
      // It goes on after a sign-out, and must never reach the next person's account.
      const authorization = this.session.getAuthorization();
      const send = (settings: UserSettings | null) => {
        const members = toSavedMembers(settings, edit);
        return this.userDataService.patchUserSettings(members, authorization).pipe(map(() => members));
      };
      const hasPreferences = !!edit.preferences || edit.hideBalancesLtValue !== undefined;
      if (!hasPreferences || held?.setupCompleted === false) return send(held);

      const turn$ = this.order.takeTurn() ?? of(undefined);
      const loaded$ = turn$.pipe(
        take(1),
        switchMap(() => this.userDataService.getUser(authorization)),
        tap(hold),
        runToEnd(),
      );
      // Whoever closes the app leaves no time to ask. If it stays open after all, the edit goes again: what the app knew
      // may have undone changes of others.
      const early$ = this.pageEnd.isEnding$.pipe(
        first(Boolean),
        map(() =>
          send(held).pipe(
            ignoreElements(),
            catchError(() => EMPTY),
          ),
        ),
        takeUntil(loaded$),
      );
      return merge(early$, loaded$.pipe(map(send))).pipe(concatAll());
    }).pipe(this.order.inOrder('settings'));
  }
}
