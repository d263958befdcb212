import { Injectable, inject } from '@angular/core';
import { injectEffects } from '@core/state/effects';
import { injectChanges } from '@data/shared/changes';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import type { FailedChange } from '@data/shared/outcomes';
import { Subject } from 'rxjs';
import { IntegrationCreationService } from './integration-creation.service';

export interface ManualIntegrationRequest {
  name: string;
}

export interface ManualIntegrationCreated {
  request: ManualIntegrationRequest;
  /** Of the new integration. */
  id: number;
}

/** Makes a manual integration out of a name: the transaction forms let people type a new source. */
@Injectable({ providedIn: 'root' })
export class UserIntegrationCreationService {
  private readonly creation = inject(IntegrationCreationService);
  private readonly failureSnackbarService = inject(FailureSnackbarService);
  private readonly changes = injectChanges();

  readonly loading$ = this.changes.isBusy$;

  readonly createManualIntegrationEvent$ = new Subject<ManualIntegrationRequest>();
  readonly createManualIntegrationSuccessEvent$ = new Subject<ManualIntegrationCreated>();
  /** Carries the text for the user, which is shown already. */
  readonly createManualIntegrationErrorEvent$ = new Subject<FailedChange<ManualIntegrationRequest, string>>();

  constructor() {
    this.changes.serve({
      event$: this.createManualIntegrationEvent$,
      key: ({ name }) => name,
      send: ({ name }) => this.creation.create({ name }),
      success: (request, { id }) => this.createManualIntegrationSuccessEvent$.next({ request, id }),
      failure$: this.createManualIntegrationErrorEvent$,
    });
    injectEffects().register(this.createManualIntegrationErrorEvent$, ({ error }) =>
      this.failureSnackbarService.show('create-integration-error', error),
    );
  }
}
