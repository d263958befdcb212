import { Injectable, inject } from '@angular/core';
import { ErrorService } from '@core/errors/error.service';
import { injectRequests } from '@core/state/requests';
import { rxState } from '@rx-angular/state';
import { Subject } from 'rxjs';
import type { EditKorOrganizationRequest } from './kor-organization';
import { KorOrganizationDataService } from './kor-organization-data.service';

interface KorOrganizationState {
  loading: boolean;
}

const START: KorOrganizationState = { loading: false };

/** Changes the advisor's organisation. Who changes it loads the advisor's data again. */
@Injectable({ providedIn: 'root' })
export class KorOrganizationStateService {
  private readonly data = inject(KorOrganizationDataService);
  private readonly errorService = inject(ErrorService);
  private readonly requests = injectRequests();
  private readonly state = rxState<KorOrganizationState>(({ set }) => set(START));

  readonly editOrganizationEvent$ = new Subject<{ dto: EditKorOrganizationRequest }>();
  readonly editSuccessEvent$ = new Subject<void>();
  readonly editFailureEvent$ = new Subject<{ error: string }>();

  readonly loading$ = this.state.select('loading');

  constructor() {
    this.requests.write(this.editOrganizationEvent$, ({ dto }) => dto.id, {
      start: () => this.state.set({ loading: true }),
      request: ({ dto }) => this.data.editOrganization(dto),
      success: () => {
        this.editSuccessEvent$.next();
        this.state.set({ loading: false });
      },
      failure: failure => {
        this.editFailureEvent$.next({ error: this.errorService.getErrorMessage(failure) });
        this.state.set({ loading: false });
      },
    });
    this.requests.onSessionEnd(() => this.state.set(START));
  }
}
