/*
 * Checks how the request of a panel deals with double sends, failures, a panel that was left, the
 * end of a session and loading. A bare panel is opened through the real ModalService, while
 * subjects stand in for the server, so a test decides when an answer or a failure arrives. open()
 * renews these shared subjects and has to run before a test touches them.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SessionEndService } from '@core/session/session-end.service';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { ModalBaseComponent } from './modal-base.component';
import type { ModalOverlayRef } from './modal-overlay-ref';
import { ModalService } from './modal.service';
import { injectPanelRequest } from './panel-request';

/**
 * Gets one subject for each request that passed the busy check, so its length counts what was
 * really sent.
 */
const answers: Subject<string>[] = [];
let data$: Subject<string>;

@Component({ template: '' })
class Panel extends ModalBaseComponent {
  static last: Panel;
  readonly request = injectPanelRequest(this, {
    // Called while the panel is being made, so open() must set data$ before it opens the panel.
    load: () => data$,
    send: (_name: string) => {
      answers.push(new Subject());
      return answers.at(-1)!;
    },
  });
  constructor() {
    super();
    Panel.last = this;
  }
}

describe('injectPanelRequest', () => {
  const show = vi.fn();

  function open() {
    answers.length = 0;
    data$ = new Subject();
    TestBed.configureTestingModule({
      providers: [provideTranslateService(), { provide: FailureSnackbarService, useValue: { show } }],
    });
    const ref = TestBed.inject(ModalService).open(Panel);
    const { request } = Panel.last;
    const actions: unknown[] = [];
    ref.fromModal$.subscribe(({ action }) => actions.push(action));
    return { ref, request, actions, tell: () => [request.isBusy(), request.error()] };
  }

  it('sends once, tells a failure and takes another try, then closes on its success', async () => {
    const { request, actions, tell } = open();
    request.send('a');
    request.send('a');
    expect([answers.length, ...tell()]).toEqual([1, true, null]);
    answers[0]!.error({ error: { message: 'Name is taken' } });
    expect(tell()).toEqual([false, 'Name is taken']);
    request.send('b');
    answers[1]!.next('saved');
    // A success does not clear isBusy, only a failure or release() does. This call is therefore
    // dropped and the count stays at 2.
    request.send('b');
    expect([answers.length, ...tell()]).toEqual([2, true, null]);
    await vi.waitFor(() => expect(actions).toHaveLength(1));
  });

  // Either state is enough to send the failure to the snackbar, since nobody would see the error
  // signal any more.
  it.each([
    ['gone', (ref: ModalOverlayRef<void, void>) => ref.end()],
    ['on its way out', (ref: ModalOverlayRef<void, void>) => ref.cancel()],
  ])('tells a failure by a message when the panel is %s by then', (_state, leave) => {
    show.mockClear();
    const { ref, request } = open();
    request.send('a');
    leave(ref);
    answers[0]!.error('offline');
    expect(show).toHaveBeenCalledExactlyOnceWith('panel-error', 'offline');
  });

  it('tells the next person nothing', () => {
    show.mockClear();
    const { request } = open();
    request.send('a');
    // takeUntil(sessionEnd$) drops the request here, so the failure on the next line finds no
    // listener.
    TestBed.inject(SessionEndService).sessionEnd$.next();
    answers[0]!.error('refused');
    expect(show).not.toHaveBeenCalled();
  });

  it('shows what it loads, and ends when that fails', () => {
    const first = open();
    data$.next('rows');
    expect([first.request.data(), first.request.isLoading()]).toEqual(['rows', false]);
    // TestBed refuses a new configuration once something was injected, and the second open()
    // configures it again.
    TestBed.resetTestingModule();
    // Replaced on the prototype, because the second open() gets a new ModalService that does not
    // exist yet.
    const fail = vi.spyOn(ModalService.prototype, 'fail').mockReturnValue();
    const second = open();
    data$.error('offline');
    expect(fail).toHaveBeenCalledWith(second.ref, 'offline');
  });
});
