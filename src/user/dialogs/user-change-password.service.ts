/*
 * Supplies the password change to the shared request flow, which sends it and calls `follow` on
 * success.
 */
import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { AccountRequestService } from './account-request.service';

/** Changes the password of whoever is signed in, and stays so. */
@Injectable()
export class UserChangePasswordService extends AccountRequestService<{ newPassword: string }> {
  protected override readonly message = {
    id: 'password-change-success',
    textKey: 'changePassword.successMessage',
  };

  protected override request({ newPassword }: { newPassword: string }): Observable<unknown> {
    return this.userDataService.changePassword(newPassword);
  }

  /**
   * The session goes on, so the message need not wait for its end as it does after a sign-out.
   */
  protected override follow(): void {
    this.tellSuccess();
  }
}
