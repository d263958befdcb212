import type { Injector } from '@angular/core';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { AccountQuestion } from '@data/user/session/sign-in-link.service';
import { TranslatePipe } from '@ngx-translate/core';
import { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { ModalEventAction } from '@ui/modal/modal-event';
import { ModalService } from '@ui/modal/modal.service';
import { SidebarComponent } from '@ui/modal/sidebar/sidebar.component';
import type { Observable } from 'rxjs';
import { defaultIfEmpty, defer, finalize, map, take, tap } from 'rxjs';

type Asked = Pick<AccountQuestion, 'email' | 'isSignedIn'>;

/** Names the account that a link leads to, before it is opened or takes the place of the user's own. */
@Component({
  selector: 'user-account-question',
  imports: [SidebarComponent, TranslatePipe],
  template: `
    @if (isShown()) {
      <ui-sidebar
        [submitButtonTextKey]="texts.submit"
        [headerText]="texts.title | translate"
        [isSubmitDisabled]="false"
        [isSubmitLoading]="false"
        (handleSubmit)="submit()"
        (handleClose)="cancel()"
      >
        <p>{{ texts.account | translate }}</p>
        <p class="mt-1 font-semibold break-words">{{ ref.data.email }}</p>
        <p class="text-qy-theme-fg-gray-dark mt-4">{{ 'login.switchAccount.warning' | translate }}</p>
      </ui-sidebar>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccountQuestionComponent extends ModalBaseComponent<Asked> {
  protected readonly texts = this.ref.data.isSignedIn
    ? {
        title: 'login.switchAccount.title',
        account: 'login.switchAccount.account',
        submit: 'login.switchAccount.submit',
      }
    : { title: 'client.signInToAccount', account: 'client.accountOfLink', submit: 'action.signIn' };
}

/** Shows the question while somebody listens, and ends with the answer. */
export function askAboutAccount(
  { answer$, ...asked }: AccountQuestion,
  injector: Injector,
): Observable<unknown> {
  return defer(() => {
    const ref = injector.get(ModalService).open(AccountQuestionComponent, asked);
    return ref.fromModal$.pipe(
      map(({ action }) => action === ModalEventAction.SUBMIT),
      take(1),
      defaultIfEmpty(false),
      tap(isWanted => answer$.next(isWanted)),
      finalize(() => ref.end()),
    );
  });
}
