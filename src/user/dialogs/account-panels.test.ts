/*
 * Runs the four panels that change or delete the account against a faked server and checks what is
 * asked of it and what follows in the app. `open` replaces the data, authentication and navigation
 * services, while the modal, session-end and snackbar services are the app's own. A test fills the
 * panel, submits it and then answers by hand through the subject that the request returned.
 * Requests, sign-outs, session ends, messages and page changes land in one array, so a comparison
 * with it checks their order too.
 */
import { HttpErrorResponse } from '@angular/common/http';
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LostAnswerError } from '@core/errors/lost-answer';
import { NavigationService } from '@core/navigation/navigation.service';
import { SessionEndService } from '@core/session/session-end.service';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { UserDataService } from '@data/user/account/user-data.service';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import { provideTranslateService } from '@ngx-translate/core';
import type { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { ModalService } from '@ui/modal/modal.service';
import { Subject } from 'rxjs';
import { click, inPanel, submitButton, typeInto } from '../panel.fixture';
import { UserChangeEmailComponent } from './user-change-email.component';
import { UserChangePasswordComponent } from './user-change-password.component';
import { UserDataDeleteComponent } from './user-data-delete.component';
import { UserDeleteComponent } from './user-delete.component';

/**
 * No translations are loaded, so the translate pipe yields the key itself, and the word to type is
 * that key.
 */
function confirmDeletion(word: string): void {
  typeInto(word);
  click(inPanel('[role=checkbox]'));
}

/** Opens a panel, with a log of what the server is asked and of what follows in the app. */
function open(panel: Type<ModalBaseComponent>) {
  const log: unknown[] = [];
  const answers: Subject<unknown>[] = [];
  // Makes a fake server method: a call logs its name and arguments and leaves an open subject in
  // `answers`. The first request is thus answered through `answers[0]`, and stays open until the
  // test does so.
  const call =
    (name: string) =>
    (...values: unknown[]) => {
      log.push([name, ...values]);
      answers.push(new Subject());
      return answers.at(-1)!;
    };
  const logoutEvent$ = new Subject<void>();
  // `RefusedTokenService` replaces `handleRefusal` when it is created, so `refuse` has to look the
  // method up on this object at the time of the call.
  const authentication = { logoutEvent$, handleRefusal: (signOut: () => void) => signOut() };
  const changeUrlEvent$ = new Subject<{ url: string }>();
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      {
        provide: UserDataService,
        useValue: {
          changeEmail: call('email'),
          changePassword: call('password'),
          delete: call('delete'),
          resetUser: call('reset'),
        },
      },
      { provide: UserAuthenticationStateService, useValue: authentication },
      { provide: NavigationService, useValue: { changeUrlEvent$ } },
    ],
  });
  const { sessionEnd$ } = TestBed.inject(SessionEndService);
  logoutEvent$.subscribe(() => {
    log.push('sign-out');
    sessionEnd$.next();
  });
  // Subscribed before the panel opens, so 'session end' is logged ahead of the success message,
  // whose own subscription to `sessionEnd$` is made later.
  sessionEnd$.subscribe(() => log.push('session end'));
  changeUrlEvent$.subscribe(({ url }) => log.push(url));
  TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ id, duration }) => log.push(`${id} ${duration}`));
  const ref = TestBed.inject(ModalService).open(panel);
  TestBed.tick();
  /** The server takes the token no more, which ends the session as an expired one. */
  const refuse = () => authentication.handleRefusal(() => log.push('expired'));
  return { ref, log, answers, refuse };
}

/**
 * A row holds the panel, the steps that make it valid, the request it should log and what should
 * follow. Deleting the data logs 'session end' without 'sign-out', because its service fires
 * `sessionEnd$` itself and keeps the user signed in.
 */
const panels: [Type<ModalBaseComponent>, () => void, unknown[], unknown[]][] = [
  [
    UserChangeEmailComponent,
    () => typeInto('new@example.com'),
    ['email', 'new@example.com'],
    ['sign-out', 'session end', 'email-change-request-success 5000'],
  ],
  [
    UserChangePasswordComponent,
    () => typeInto('secret'),
    ['password', 'secret'],
    ['password-change-success 5000'],
  ],
  [
    UserDeleteComponent,
    () => confirmDeletion('dialog.deleteAccount.deleteCheckText'),
    ['delete', true],
    ['sign-out', 'session end', 'delete-account-success 10000'],
  ],
  [
    UserDataDeleteComponent,
    () => confirmDeletion('dialog.deleteData.deleteCheckText'),
    ['reset'],
    ['session end', 'delete-data-success 8000', '/setup/integration/add'],
  ],
];

describe('account panels', () => {
  it.each(panels)('%o: what follows does so without the panel as well', (panel, fill, request, follows) => {
    const { ref, log, answers } = open(panel);
    expect(submitButton().disabled).toBe(true);
    fill();
    submitButton().click();
    // The log below holds the request once, so this second click must send nothing while the first
    // is unanswered.
    submitButton().click();
    ref.end();
    answers[0]!.next(true);
    expect(log).toEqual([request, ...follows]);
  });

  it.each(panels)('%o: shows a failure, and sends again', (panel, fill, request) => {
    const { log, answers } = open(panel);
    fill();
    submitButton().click();
    answers[0]!.error({ error: { message: 'Not now' } });
    TestBed.tick();
    expect(inPanel('ui-callout').textContent.trim()).toBe('Not now');
    submitButton().click();
    expect(log).toEqual([request, request]);
  });

  const LOST = new LostAnswerError(new HttpErrorResponse({ status: 0 }));
  const FAILED = new HttpErrorResponse({ status: 500 });
  const REFUSED = 'refused';
  const deleted = ['sign-out', 'session end', 'delete-account-success 10000'];
  // In `[REFUSED, FAILED]` the refusal is stored while the request is under way; the error then
  // removes the request, and the stored sign-out logs 'expired'. In `[LOST, REFUSED]` the lost
  // answer leaves the deletion's callback behind, and the refusal runs that instead of the
  // sign-out. Deleting the data after a refusal ends on the sign-out, so no page change is logged.
  it.each([
    ['is done after all', UserDeleteComponent, [REFUSED, true], deleted],
    ['fails', UserDeleteComponent, [REFUSED, FAILED], ['expired']],
    ['has lost its answer before', UserDeleteComponent, [LOST, REFUSED], deleted],
    ['loses its answer', UserDeleteComponent, [REFUSED, LOST], deleted],
    [
      'deletes only the data',
      UserDataDeleteComponent,
      [REFUSED, true],
      ['sign-out', 'session end', 'delete-data-success 8000'],
    ],
  ])('the refusal of the token waits for a deletion that %s', (_, panel, events, follows) => {
    const { log, answers, refuse } = open(panel);
    const subject = panel === UserDeleteComponent ? 'deleteAccount' : 'deleteData';
    confirmDeletion(`dialog.${subject}.deleteCheckText`);
    submitButton().click();
    // Emptied in place, because the subscriptions made in `open` keep writing to this same array.
    log.length = 0;
    for (const event of events) {
      // Checked ahead of both events, so the first one alone must not lead to anything.
      expect(log).toEqual([]);
      if (event === REFUSED) refuse();
      else if (event === true) answers[0]!.next(true);
      else answers[0]!.error(event);
    }
    expect(log).toEqual(follows);
  });

  it('takes a refused second try for the success of the first, whose answer got lost', () => {
    const { log, answers, refuse } = open(UserDeleteComponent);
    confirmDeletion('dialog.deleteAccount.deleteCheckText');
    submitButton().click();
    answers[0]!.error(LOST);
    TestBed.tick();
    submitButton().click();
    log.length = 0;
    refuse();
    // The 401 is no lost answer, but the callback kept from the first try is still there and wins
    // over the stored sign-out.
    answers[1]!.error(new HttpErrorResponse({ status: 401 }));
    expect(log).toEqual(deleted);
  });

  it('tells nobody else what became of it', () => {
    const show = vi.spyOn(FailureSnackbarService.prototype, 'show');
    const { log, answers } = open(UserDeleteComponent);
    confirmDeletion('dialog.deleteAccount.deleteCheckText');
    submitButton().click();
    // Once the session has ended, the late answer must lead to neither a message nor a sign-out.
    TestBed.inject(SessionEndService).sessionEnd$.next();
    answers[0]!.next(true);
    expect(log).toEqual([['delete', true], 'session end']);
    expect(show).not.toHaveBeenCalled();
  });

  it.each([
    ['', 'input.email.error.required'],
    ['new@', 'input.email.error.invalid'],
    ['new@example.com', ''],
  ])('an e-mail address "%s"', (address, error) => {
    open(UserChangeEmailComponent);
    typeInto('x');
    typeInto(address);
    inPanel('input').dispatchEvent(new Event('blur'));
    TestBed.tick();
    expect(submitButton().disabled).toBe(!!error);
    expect(inPanel('ds-input').textContent).toContain(error);
  });

  it('deletes only after word and box', () => {
    open(UserDeleteComponent);
    // The steps build on one another: box alone, word in the wrong case, exact word, box cleared
    // again. Both conditions are met after the third.
    const states = [
      () => click(inPanel('[role=checkbox]')),
      () => typeInto('dialog.deleteaccount.deletechecktext'),
      () => typeInto('dialog.deleteAccount.deleteCheckText'),
      () => click(inPanel('[role=checkbox]')),
    ].map(act => {
      act();
      return submitButton().disabled;
    });
    expect(states).toEqual([true, true, false, true]);
  });
});
