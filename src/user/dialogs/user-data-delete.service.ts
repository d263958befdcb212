import { Injectable, inject } from '@angular/core';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import type { Observable } from 'rxjs';
import { AccountRequestService } from './account-request.service';

/** Deletes all data of the user, who stays signed in and starts again with the first integration. */
@Injectable()
export class UserDataDeleteService extends AccountRequestService<void> {
  private readonly navigationService = inject(NavigationService);

  protected override readonly message = {
    id: 'delete-data-success',
    textKey: 'dialog.deleteData.success',
    duration: 8000,
  };

  protected override request(): Observable<unknown> {
    return this.userDataService.resetUser();
  }

  protected override follow(): void {
    // Nothing in the app may show the deleted figures any more. It also takes all messages away.
    this.sessionEnd$.next();
    this.tellSuccess();
    this.navigationService.changeUrlEvent$.next({ url: NavigationRoutes.SetupIntegration });
  }
}
