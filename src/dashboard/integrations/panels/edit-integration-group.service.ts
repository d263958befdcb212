import { Injectable, inject } from '@angular/core';
import { LostAnswerError } from '@core/errors/lost-answer';
import type { Integration } from '@core/records/integration';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { SuccessSnackbarService } from '@core/snackbar/success-snackbar.service';
import { injectRequests } from '@core/state/requests';
import type { AddIntegrationToGroupBody } from '@data/integrations/integrations.wire';
import { GlobalStore } from '@data/store/global-store';
import { TranslateService } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { Subject, tap } from 'rxjs';

export interface IntegrationGroupSaveRequest {
  groupId: number;
  /** Those that stay in it. */
  widgetIds: number[];
  name: string;
}

/** One for all: only the last failure counts. */
const FAILURE_ID = 'add-to-group-error';

/** Changes the user's groups of integrations and tells how it went, also when whoever asked is gone by then. */
@Injectable({ providedIn: 'root' })
export class EditIntegrationGroupService {
  private readonly store = inject(GlobalStore);
  private readonly snackbarService = inject(SnackbarService);
  private readonly successSnackbar = inject(SuccessSnackbarService);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly translateService = inject(TranslateService);

  readonly removeIntegrationFromGroupEvent$ = new Subject<Integration>();

  constructor() {
    injectRequests().write(this.removeIntegrationFromGroupEvent$, ({ id }) => id, {
      request: ({ id }) => this.store.removeIntegrationFromGroup(id),
      success: () => this.tellSuccess('removed-from-group-success', 'integration.deleteFromGroup.success'),
      failure: error => this.tellFailure('integration.editGroup.error', error),
    });
  }

  /** Creates the group when the request names one instead of giving an id. */
  add(request: AddIntegrationToGroupBody): Observable<unknown> {
    return this.store.addIntegrationToGroup(request).pipe(
      tap({
        next: () =>
          request.name
            ? this.tellSuccess('created-new-group-success', 'integration.addToGroup.new.success')
            : this.tellSuccess('edited-existing-group-success', 'integration.group.edit.success'),
        error: (error: unknown) => this.tellFailure('integration.addToGroup.error', error),
      }),
    );
  }

  /** Without integrations the group ends. */
  save({ groupId, widgetIds, name }: IntegrationGroupSaveRequest): Observable<unknown> {
    const change$ = widgetIds.length
      ? this.store.updateIntegrationGroup(groupId, { widgetIds, name })
      : this.store.deleteIntegrationGroup(groupId);
    return change$.pipe(
      tap({
        next: () =>
          widgetIds.length
            ? this.tellSuccess('updated-group-success', 'integration.group.edit.success')
            : this.tellSuccess('deleted-group-success', 'integration.group.delete.success'),
        error: (error: unknown) => this.tellFailure('integration.editGroup.error', error),
      }),
    );
  }

  private tellSuccess(id: string, textKey: string): void {
    // That of an earlier try.
    this.snackbarService.closeSnackbar$.next(FAILURE_ID);
    this.successSnackbar.show(id, textKey);
  }

  private tellFailure(textKey: string, error: unknown): void {
    const isLost = error instanceof LostAnswerError;
    this.failureSnackbar.show(FAILURE_ID, isLost ? error : String(this.translateService.instant(textKey)));
  }
}
