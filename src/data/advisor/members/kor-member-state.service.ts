/*
 * Holds the list of the organisation's members and carries out changes to it. Callers send an
 * event into a subject; the constructor has wired each request event to a call of the data
 * service, and the outcome comes back through a success or failure subject or, for the list,
 * through the held data. A successful creation, edit or deletion fires the load event again, so
 * the list is fetched anew and not patched locally.
 */
import { ErrorHandler, Injectable, inject } from '@angular/core';
import { LinkOpener } from '@core/device/link-opener';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { SortingDirection } from '@core/vocabulary/sorting';
import { injectChanges } from '@data/shared/changes';
import { holdData } from '@data/shared/held-data';
import type { FailedChange } from '@data/shared/outcomes';
import type { Id } from '@data/shared.wire';
import { Subject, map, merge } from 'rxjs';
import type { CreateKorMemberRequest, EditKorMemberRequest, KorMember, KorMemberQuery } from './kor-member';
import { KorMemberSortKey } from './kor-member';
import { KorMemberDataService } from './kor-member-data.service';

interface MemberCreation {
  dto: CreateKorMemberRequest;
}

interface MemberEdit {
  dto: EditKorMemberRequest;
}

interface MemberDeletion {
  id: Id;
}

/**
 * The list is asked for in one request, page 1 with up to 200 rows, and no further page is
 * requested.
 */
const ALL_MEMBERS: KorMemberQuery = {
  page: 1,
  pageSize: 200,
  sortDir: SortingDirection.ASCENDING,
  sortKey: KorMemberSortKey.NAME,
};

/** The members of the advisor's organisation. Failures carry the text for the user. */
@Injectable({ providedIn: 'root' })
export class KorMemberStateService {
  private readonly data = inject(KorMemberDataService);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly linkOpener = inject(LinkOpener);
  private readonly requests = injectRequests();
  private readonly effects = injectEffects();
  private readonly changes = injectChanges();
  private readonly members = holdData<KorMember[]>([]);

  /**
   * These are plain subjects without a replay: whoever subscribes after an event does not receive
   * it.
   */
  readonly loadAllMembersEvent$ = new Subject<void>();
  readonly createMemberEvent$ = new Subject<MemberCreation>();
  readonly createSuccessEvent$ = new Subject<MemberCreation>();
  readonly createFailureEvent$ = new Subject<FailedChange<MemberCreation, string>>();
  readonly editMemberEvent$ = new Subject<MemberEdit>();
  readonly editSuccessEvent$ = new Subject<MemberEdit>();
  readonly editFailureEvent$ = new Subject<FailedChange<MemberEdit, string>>();
  readonly deleteMemberEvent$ = new Subject<MemberDeletion>();
  readonly deleteSuccessEvent$ = new Subject<MemberDeletion>();
  readonly deleteFailureEvent$ = new Subject<FailedChange<MemberDeletion, string>>();
  readonly loginToPersonalAccountEvent$ = new Subject<void>();

  readonly members$ = this.members.data$;
  /**
   * One flag covers both the running changes and the loading of the list.
   */
  readonly loading$ = this.changes.isBusyOr(this.members.load$);

  constructor() {
    // Only the array of members is held; the paging meta is dropped at this point.
    this.requests.newest(
      this.loadAllMembersEvent$,
      this.members.load(() => this.data.getMembers(ALL_MEMBERS).pipe(map(({ members }) => members))),
    );
    this.serveChanges();
    this.requests.newest(this.loginToPersonalAccountEvent$, {
      request: () => this.data.loginToPersonalAccount(),
      success: ({ magicLink }) => this.linkOpener.open(magicLink, true),
      // Login has no failure event of its own, so its error goes to Angular's ErrorHandler.
      failure: error => this.errorHandler.handleError(error),
    });
    const changed$ = merge(this.createSuccessEvent$, this.editSuccessEvent$, this.deleteSuccessEvent$);
    // The reload hangs on the success events, so a failed change leaves the held list as it was.
    this.effects.register(changed$, () => this.loadAllMembersEvent$.next());
    // A root service outlives a sign-out within the running app, so the list has to be emptied for
    // the next user.
    this.requests.onSessionEnd(() => this.members.reset());
  }

  private serveChanges(): void {
    this.changes.serve({
      event$: this.editMemberEvent$,
      key: ({ dto }) => dto.id,
      send: ({ dto }) => this.data.editMember(dto),
      // Listeners get the request they sent, not the server's answer, which is typed unknown and
      // goes unused.
      success: request => this.editSuccessEvent$.next(request),
      failure$: this.editFailureEvent$,
    });
    this.changes.serve({
      event$: this.deleteMemberEvent$,
      key: ({ id }) => id,
      send: ({ id }) => this.data.deleteMember(id),
      success: request => this.deleteSuccessEvent$.next(request),
      failure$: this.deleteFailureEvent$,
    });
    this.changes.serve({
      event$: this.createMemberEvent$,
      // A new member has no id yet, so the email identifies the creation.
      key: ({ dto }) => dto.email,
      send: ({ dto }) => this.data.createMember(dto),
      success: request => this.createSuccessEvent$.next(request),
      failure$: this.createFailureEvent$,
    });
  }
}
