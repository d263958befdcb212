import { Injectable, inject } from '@angular/core';
import { ErrorService } from '@core/errors/error.service';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { Pending } from '@data/integrations/pending';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { rxState } from '@rx-angular/state';
import { Subject } from 'rxjs';
import { IntegrationDataService } from './integration-data.service';

/** Makes a manual integration out of a name: the transaction forms let people type a new source. */
@Injectable({ providedIn: 'root' })
export class UserIntegrationCreationService {
  private readonly data = inject(IntegrationDataService);
  private readonly errorService = inject(ErrorService);
  private readonly failureSnackbarService = inject(FailureSnackbarService);
  private readonly effects = injectEffects();
  private readonly requests = injectRequests();
  private readonly state = rxState<{ creationLoading: boolean }>(({ set }) =>
    set({ creationLoading: false }),
  );
  private readonly pending = new Pending();

  readonly loading$ = this.state.select('creationLoading');

  readonly createManualIntegrationEvent$ = new Subject<{ name: string }>();
  readonly createManualIntegrationSuccessEvent$ = new Subject<{ id: number; name: string }>();
  readonly createManualIntegrationErrorEvent$ = new Subject<{ error: string; name: string }>();

  constructor() {
    this.requests.write(this.createManualIntegrationEvent$, ({ name }) => name, {
      start: ({ name }) => this.state.set({ creationLoading: this.pending.start(name) }),
      request: ({ name }) => this.data.createIntegration({ name }),
      success: ({ id }, { name }) => {
        this.createManualIntegrationSuccessEvent$.next({ id, name });
        this.state.set({ creationLoading: this.pending.end(name) });
      },
      failure: (failure, { name }) => {
        console.error(failure);
        this.createManualIntegrationErrorEvent$.next({
          error: this.errorService.getErrorMessage(failure),
          name,
        });
        this.state.set({ creationLoading: this.pending.end(name) });
      },
    });
    this.effects.register(this.createManualIntegrationErrorEvent$, ({ error }) =>
      this.failureSnackbarService.show('create-integration-error', error),
    );
    this.requests.onSessionEnd(() => {
      this.pending.clear();
      this.state.set({ creationLoading: false });
    });
  }
}
