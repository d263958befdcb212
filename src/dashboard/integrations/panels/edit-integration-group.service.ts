import { Injectable, inject } from '@angular/core';
import { ErrorService } from '@core/errors/error.service';
import type { Integration } from '@core/records/integration';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { SuccessSnackbarService } from '@core/snackbar/success-snackbar.service';
import { injectRequests } from '@core/state/requests';
import type { AddIntegrationToGroupBody } from '@data/integrations/integrations.wire';
import { GlobalStore } from '@data/store/global-store';
import type { Observable } from 'rxjs';
import { Subject, tap } from 'rxjs';

export interface IntegrationGroupSaveRequest {
  groupId: number;
  /** Those that stay in it. */
  widgetIds: number[];
  name: string;
}

/** A message about a failure stands until the same thing was changed: no other success may take it away. */
const toFailureId = (thing: string): string => `group-error ${thing}`;

/** Changes the user's groups of integrations and tells how it went, also when whoever asked is gone by then. */
@Injectable({ providedIn: 'root' })
export class EditIntegrationGroupService {
  private readonly store = inject(GlobalStore);
  private readonly snackbarService = inject(SnackbarService);
  private readonly successSnackbar = inject(SuccessSnackbarService);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly errorService = inject(ErrorService);

  readonly removeIntegrationFromGroupEvent$ = new Subject<Integration>();

  constructor() {
    injectRequests().write(this.removeIntegrationFromGroupEvent$, ({ id }) => id, {
      request: ({ id }) => this.store.removeIntegrationFromGroup(id),
      success: (_, { id }) =>
        this.tellSuccess(`member ${id}`, 'removed-from-group-success', 'integration.deleteFromGroup.success'),
      failure: (error, { id }) => this.tellFailure(`member ${id}`, 'integration.editGroup.error', error),
    });
  }

  /** Creates the group when the request names one instead of giving an id. */
  add(request: AddIntegrationToGroupBody): Observable<unknown> {
    const thing = `member ${request.widgetId}`;
    return this.store.addIntegrationToGroup(request).pipe(
      tap({
        next: () =>
          request.name
            ? this.tellSuccess(thing, 'created-new-group-success', 'integration.addToGroup.new.success')
            : this.tellSuccess(thing, 'edited-existing-group-success', 'integration.group.edit.success'),
        error: (error: unknown) => this.tellFailure(thing, 'integration.addToGroup.error', error),
      }),
    );
  }

  /** Without integrations the group ends. */
  save({ groupId, widgetIds, name }: IntegrationGroupSaveRequest): Observable<unknown> {
    const thing = `group ${groupId}`;
    const change$ = widgetIds.length
      ? this.store.updateIntegrationGroup(groupId, { widgetIds, name })
      : this.store.deleteIntegrationGroup(groupId);
    return change$.pipe(
      tap({
        next: () =>
          widgetIds.length
            ? this.tellSuccess(thing, 'updated-group-success', 'integration.group.edit.success')
            : this.tellSuccess(thing, 'deleted-group-success', 'integration.group.delete.success'),
        error: (error: unknown) => this.tellFailure(thing, 'integration.editGroup.error', error),
      }),
    );
  }

  private tellSuccess(thing: string, id: string, textKey: string): void {
    this.snackbarService.closeSnackbar$.next(toFailureId(thing));
    this.successSnackbar.show(id, textKey);
  }

  private tellFailure(thing: string, textKey: string, error: unknown): void {
    // Where it is gone, that is said already.
    const text =
      typeof error === 'string' ? error : this.errorService.getChangeFailureMessage(error, textKey);
    this.failureSnackbar.show(toFailureId(thing), text);
  }
}
