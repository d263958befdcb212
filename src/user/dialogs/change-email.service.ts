import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { AccountRequestService } from './account-request.service';

/** Asks for a new e-mail address, which counts once the link sent there was opened. */
@Injectable()
export class ChangeEmailService extends AccountRequestService<{ newEmail: string }> {
  protected override readonly message = {
    id: 'email-change-request-success',
    textKey: 'changeEmail.confirmChangeMessage',
  };

  protected override request({ newEmail }: { newEmail: string }): Observable<unknown> {
    return this.userDataService.changeEmail(newEmail);
  }

  protected override follow(): void {
    this.signOutWithMessage();
  }
}
