/*
 * Supplies the account deletion to the shared request flow, which ends in a sign-out followed by
 * the message.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { AccountRequestService } from './account-request.service';

/** Deletes the account. */
@Injectable()
export class UserDeleteService extends AccountRequestService<{ hasAccepted: boolean }> {
  protected override readonly message = {
    id: 'delete-account-success',
    textKey: 'dialog.deleteAccount.success',
    duration: 10_000,
  };
  /**
   * Makes the base class hand its sign-out to the token watch, so a refused token after a lost
   * answer counts as success.
   */
  protected override readonly deletesAccount = true;

  protected override request({ hasAccepted }: { hasAccepted: boolean }): Observable<unknown> {
    return this.userDataService.delete(hasAccepted);
  }

  protected override follow(): void {
    this.signOutWithMessage();
  }
}
