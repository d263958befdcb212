/*
 * Holds the signed-in member and their organisation as signals and passes edits of them to the
 * interface services. An edit comes in as an event, gets the id of the held record and leaves
 * through `send`; its success or failure comes back to `end`, which clears the pending mark and
 * has the data loaded anew. The signals are not changed by the edit itself, so they show the old
 * values until that reload.
 */
import { Injectable, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import type { KorMember } from '@data/advisor/members/kor-member';
import { MemberInterfaceService } from '@data/advisor/members/member-interface.service';
import type { KorOrganization } from '@data/advisor/organization/kor-organization';
import { OrganizationInterfaceService } from '@data/advisor/organization/organization-interface.service';
import { Subject, merge } from 'rxjs';

/** Changes the signed-in advisor and their organisation. The new data is loaded also when the page was left. */
@Injectable({ providedIn: 'root' })
export class KorSettingsService {
  private readonly members = inject(MemberInterfaceService);
  private readonly organizations = inject(OrganizationInterfaceService);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly effects = injectEffects();

  readonly nameChangedEvent$ = new Subject<string>();
  readonly organizationNameChangedEvent$ = new Subject<string>();
  readonly agentPrivacyChangedEvent$ = new Subject<boolean>();
  readonly loadKorDataEvent$ = this.members.loadKorDataEvent$;

  readonly member = signal<KorMember | null>(null);
  readonly organization = signal<KorOrganization | null>(null);
  /**
   * `requireSync` makes `toSignal` throw unless the stream emits at once on subscription. In
   * return the signal is never undefined, and `load().loading` can be read from the start.
   */
  readonly load = toSignal(this.members.korDataLoad$, { requireSync: true });
  /**
   * The object itself is the mark. `end` compares by identity, so the interface services must hand
   * back the very object they were sent; with a copy `isSaving` would stay true.
   */
  private readonly pendingEdit = signal<object | null>(null);
  /** Until the new data is there: a switch that still shows the old state invites a second tap. */
  readonly isSaving = computed(() => !!this.pendingEdit() || (!!this.member() && this.load().loading));
  /**
   * Each edit is a new object, so two failures in a row are different values and readers of the
   * signal notice the second one too.
   */
  readonly failedEdit = signal<object | undefined>(undefined);

  constructor() {
    this.effects.register(this.members.currentMember$, member => this.member.set(member));
    this.effects.register(this.organizations.currentOrganization$, organization =>
      this.organization.set(organization),
    );
    this.effects.register(this.nameChangedEvent$, name => {
      const id = this.member()?.id;
      // Without a loaded member there is no id to address, and the change is dropped. The
      // comparison with undefined lets an id of 0 through.
      if (id !== undefined) this.send({ dto: { id, name } }, this.members.editMemberEvent$);
    });
    this.effects.register(this.organizationNameChangedEvent$, name => this.editOrganization({ name }));
    this.effects.register(this.agentPrivacyChangedEvent$, agentPrivacy =>
      this.editOrganization({ agentPrivacy }),
    );
    this.effects.register(merge(this.members.editSuccessEvent$, this.organizations.editSuccessEvent$), edit =>
      this.end(edit),
    );
    this.effects.register(
      merge(this.members.editFailureEvent$, this.organizations.editFailureEvent$),
      ({ request, error }) => {
        this.failureSnackbar.show('advisor-settings-update-error', error);
        this.failedEdit.set(request);
        this.end(request);
      },
    );
    // The service outlives the session, so without this the next user would start with the data of
    // the previous one.
    injectRequests().onSessionEnd(() => {
      this.member.set(null);
      this.organization.set(null);
      this.pendingEdit.set(null);
    });
  }

  /**
   * Sends the changed field alone: switching the privacy on for organisation 7 gives `{ id: 7,
   * agentPrivacy: true }`, without the name.
   */
  private editOrganization(changes: { name: string } | { agentPrivacy: boolean }): void {
    const id = this.organization()?.id;
    if (id !== undefined) this.send({ dto: { id, ...changes } }, this.organizations.editOrganizationEvent$);
  }

  private send<Edit extends object>(edit: Edit, event$: Subject<Edit>): void {
    // The mark is set before the event goes out. If a reply came synchronously, `end` would
    // otherwise run first and the mark would be left standing.
    this.pendingEdit.set(edit);
    event$.next(edit);
  }

  private end(edit: object): void {
    // Only the latest edit is held. If a second one starts while the first is on its way, the end
    // of the first leaves the mark alone, and it is cleared when the second ends.
    this.pendingEdit.update(pending => (pending === edit ? null : pending));
    this.members.invalidateKorDataCacheEvent$.next();
  }
}
