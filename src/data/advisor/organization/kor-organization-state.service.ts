/*
 * Takes edit events, sends them through the data service and reports each outcome on a success or
 * failure subject. It holds no organisation itself, so a success changes nothing here beyond the
 * event.
 */
import { Injectable, inject } from '@angular/core';
import { injectChanges } from '@data/shared/changes';
import type { FailedChange } from '@data/shared/outcomes';
import { Subject } from 'rxjs';
import type { EditKorOrganizationRequest } from './kor-organization';
import { KorOrganizationDataService } from './kor-organization-data.service';

interface OrganizationEdit {
  dto: EditKorOrganizationRequest;
}

/** Changes the advisor's organisation. Who changes it loads the advisor's data again. */
@Injectable({ providedIn: 'root' })
export class KorOrganizationStateService {
  private readonly data = inject(KorOrganizationDataService);
  private readonly changes = injectChanges();

  readonly editOrganizationEvent$ = new Subject<OrganizationEdit>();
  readonly editSuccessEvent$ = new Subject<OrganizationEdit>();
  /** Carries the text for the user. */
  readonly editFailureEvent$ = new Subject<FailedChange<OrganizationEdit, string>>();

  /**
   * Only changes count towards this flag, as there is no list to load.
   */
  readonly loading$ = this.changes.isBusy$;

  constructor() {
    this.changes.serve({
      event$: this.editOrganizationEvent$,
      // The organisation's id is the key, so edits of the same organisation have the same one.
      key: ({ dto }) => dto.id,
      send: ({ dto }) => this.data.editOrganization(dto),
      // Passes on the edit as it was requested, since the server's answer is not read.
      success: request => this.editSuccessEvent$.next(request),
      failure$: this.editFailureEvent$,
    });
  }
}
