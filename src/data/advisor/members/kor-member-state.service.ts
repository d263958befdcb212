import { ErrorHandler, Injectable, inject } from '@angular/core';
import { LinkOpener } from '@core/device/link-opener';
import { ErrorService } from '@core/errors/error.service';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { SortingDirection } from '@core/vocabulary/sorting';
import type { Id } from '@data/shared.wire';
import { rxState } from '@rx-angular/state';
import type { Observable } from 'rxjs';
import { Subject, merge } from 'rxjs';
import type { CreateKorMemberRequest, EditKorMemberRequest, KorMember, KorMemberQuery } from './kor-member';
import { KorMemberSortKey } from './kor-member';
import { KorMemberDataService } from './kor-member-data.service';

/** The user's text for a change that failed. */
export interface ChangeFailure {
  error: string;
}

interface KorMemberState {
  members: KorMember[];
  isListLoading: boolean;
  isChanging: boolean;
}

const START: KorMemberState = { members: [], isListLoading: false, isChanging: false };

const ALL_MEMBERS: KorMemberQuery = {
  page: 1,
  pageSize: 200,
  sortDir: SortingDirection.ASCENDING,
  sortKey: KorMemberSortKey.NAME,
};

/** The members of the advisor's organisation. */
@Injectable({ providedIn: 'root' })
export class KorMemberStateService {
  private readonly data = inject(KorMemberDataService);
  private readonly errorService = inject(ErrorService);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly linkOpener = inject(LinkOpener);
  private readonly requests = injectRequests();
  private readonly effects = injectEffects();
  private readonly state = rxState<KorMemberState>(({ set }) => set(START));

  readonly loadAllMembersEvent$ = new Subject<void>();
  readonly createMemberEvent$ = new Subject<{ dto: CreateKorMemberRequest }>();
  readonly createSuccessEvent$ = new Subject<void>();
  readonly createFailureEvent$ = new Subject<ChangeFailure>();
  readonly editMemberEvent$ = new Subject<{ dto: EditKorMemberRequest }>();
  readonly editSuccessEvent$ = new Subject<void>();
  readonly editFailureEvent$ = new Subject<ChangeFailure>();
  readonly deleteMemberEvent$ = new Subject<{ id: Id }>();
  readonly deleteSuccessEvent$ = new Subject<void>();
  readonly deleteFailureEvent$ = new Subject<ChangeFailure>();
  readonly loginToPersonalAccountEvent$ = new Subject<void>();

  readonly members$ = this.state.select('members');
  readonly loading$ = this.state.select(
    ['isListLoading', 'isChanging'],
    ({ isListLoading, isChanging }) => isListLoading || isChanging,
  );

  constructor() {
    this.requests.newest(this.loadAllMembersEvent$, {
      start: () => this.state.set({ isListLoading: true }),
      request: () => this.data.getMembers(ALL_MEMBERS),
      success: ({ members }) => this.state.set({ members, isListLoading: false }),
      failure: error => {
        console.error(error);
        this.state.set({ isListLoading: false });
      },
    });
    this.serveChanges();
    this.requests.newest(this.loginToPersonalAccountEvent$, {
      request: () => this.data.loginToPersonalAccount(),
      success: ({ magicLink }) => this.linkOpener.open(magicLink, true),
      failure: error => this.errorHandler.handleError(error),
    });
    const changed$ = merge(this.createSuccessEvent$, this.editSuccessEvent$, this.deleteSuccessEvent$);
    this.effects.register(changed$, () => this.loadAllMembersEvent$.next());
    this.requests.onSessionEnd(() => this.state.set(START));
  }

  private serveChanges(): void {
    this.serveChange(
      this.editMemberEvent$,
      ({ dto }) => dto.id,
      ({ dto }) => this.data.editMember(dto),
      this.editSuccessEvent$,
      this.editFailureEvent$,
    );
    this.serveChange(
      this.deleteMemberEvent$,
      ({ id }) => id,
      ({ id }) => this.data.deleteMember(id),
      this.deleteSuccessEvent$,
      this.deleteFailureEvent$,
    );
    this.serveChange(
      this.createMemberEvent$,
      ({ dto }) => dto.email,
      ({ dto }) => this.data.createMember(dto),
      this.createSuccessEvent$,
      this.createFailureEvent$,
    );
  }

  private serveChange<Event>(
    event$: Observable<Event>,
    key: (event: Event) => unknown,
    request: (event: Event) => Observable<unknown>,
    success$: Subject<void>,
    failure$: Subject<ChangeFailure>,
  ): void {
    this.requests.write(event$, key, {
      start: () => this.state.set({ isChanging: true }),
      request,
      success: () => {
        success$.next();
        this.state.set({ isChanging: false });
      },
      failure: failure => {
        failure$.next({ error: this.errorService.getErrorMessage(failure) });
        this.state.set({ isChanging: false });
      },
    });
  }
}
