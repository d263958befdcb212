/*
 * Stands between the member state and the HTTP resource. It picks the fields that go out, turns
 * the members of an answer into the app's own shape, and adds failure logging and ordering to the
 * calls. Edits and deletions of one member share an order key, while creation, listing and login
 * use none.
 */
import { Injectable, inject } from '@angular/core';
import { ChangeOrderService } from '@core/state/change-order.service';
import type { Id } from '@data/shared.wire';
import { logFailure } from '@data/shared/log-failure';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import type { MemberLoginAnswer } from '../advisor.wire';
import type {
  CreateKorMemberRequest,
  EditKorMemberRequest,
  KorMemberPage,
  KorMemberQuery,
} from './kor-member';
import { toKorMember } from './kor-member';
import { KorMemberResource } from './kor-member.resource';

@Injectable({ providedIn: 'root' })
export class KorMemberDataService {
  private readonly resource = inject(KorMemberResource);
  private readonly order = inject(ChangeOrderService);

  /**
   * Naming the four fields keeps any extra property of the caller's object out of the body.
   */
  createMember({ name, email, password, isAdmin }: CreateKorMemberRequest): Observable<unknown> {
    return this.resource.createMember({ name, email, password, isAdmin }).pipe(logFailure());
  }

  /**
   * Only the members are converted; the paging meta passes through unchanged.
   */
  getMembers({ page, pageSize, sortDir, sortKey }: KorMemberQuery): Observable<KorMemberPage> {
    return this.resource.getMembers({ page, pageSize, sortDir, sortKey }).pipe(
      map(({ members, meta }) => ({ members: members.map(toKorMember), meta })),
      logFailure(),
    );
  }

  /**
   * The id goes into the path and the order key, not into the body. For id 5 the key is "member
   * 5", the same that deleteMember uses.
   */
  editMember({ id, isAdmin, name }: EditKorMemberRequest): Observable<unknown> {
    return this.resource
      .editMember(id, { isAdmin, name })
      .pipe(this.order.inOrder(`member ${id}`), logFailure());
  }

  deleteMember(id: Id): Observable<unknown> {
    return this.resource.deleteMember(id).pipe(this.order.inOrder(`member ${id}`), logFailure());
  }

  /** Gives the address at which the member's own account opens. */
  loginToPersonalAccount(): Observable<MemberLoginAnswer> {
    // Nothing is logged here; the member state hands a failure to the ErrorHandler.
    return this.resource.loginToPersonalAccount();
  }
}
