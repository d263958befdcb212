import { Injectable, inject } from '@angular/core';
import { UserDataService } from '@data/user/account/user-data.service';
import type { Observable } from 'rxjs';

/** Sets the new password of whoever holds the token from the mail. */
@Injectable()
export class UserResetPasswordService {
  private readonly userDataService = inject(UserDataService);

  resetPassword(password: string, token: string): Observable<unknown> {
    return this.userDataService.resetPasswordByToken(password, token);
  }
}
