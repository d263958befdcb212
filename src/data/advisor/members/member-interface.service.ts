/*
 * Gathers streams and events of two state services into one object without adding logic or state.
 * The fields refer to the very same subjects and observables, so an event sent here reaches the
 * state service directly.
 */
import { Injectable, inject } from '@angular/core';
import { KorStateService } from '../account/kor-state.service';
import { KorMemberStateService } from './kor-member-state.service';

/** The signed-in advisor and their colleagues under one roof, for the global store. */
@Injectable({ providedIn: 'root' })
export class MemberInterfaceService {
  private readonly korState = inject(KorStateService);
  private readonly memberState = inject(KorMemberStateService);

  /**
   * The state service calls this one loadKorData$, without "Event" in the name.
   */
  readonly loadKorDataEvent$ = this.korState.loadKorData$;
  readonly invalidateKorDataCacheEvent$ = this.korState.invalidateKorDataCacheEvent$;
  readonly isKorAdmin$ = this.korState.isAdmin$;
  readonly currentMember$ = this.korState.currentMember$;
  readonly korDataLoad$ = this.korState.korDataLoad$;

  /**
   * Of the member changes only editing is passed on; creating and deleting go through
   * KorMemberStateService.
   */
  readonly editMemberEvent$ = this.memberState.editMemberEvent$;
  readonly editSuccessEvent$ = this.memberState.editSuccessEvent$;
  readonly editFailureEvent$ = this.memberState.editFailureEvent$;
  readonly loginToPersonalAccountEvent$ = this.memberState.loginToPersonalAccountEvent$;
  readonly loadAllMembersEvent$ = this.memberState.loadAllMembersEvent$;
  readonly allMembers$ = this.memberState.members$;
  readonly loading$ = this.memberState.loading$;
}
