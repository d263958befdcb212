import { TestBed } from '@angular/core/testing';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { environment, environmentRecord } from '@core/environment/environment';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { IntercomService } from './intercom.service';

describe('IntercomService', () => {
  const user = { userId: 'u1', email: 'a@b.example', name: '  ' };

  function setUp(supportChatId = 'chat') {
    const windowWidth$ = new BehaviorSubject(1599);
    const messenger = vi.fn<(method: string, options?: unknown) => void>();
    Object.assign(window, { Intercom: messenger });
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        { provide: environment, useValue: { ...environmentRecord, supportChatId } },
        { provide: BreakpointService, useValue: { windowWidth$ } },
      ],
    });
    const service = TestBed.inject(IntercomService);
    const called = (method: string) =>
      messenger.mock.calls.filter(([name]) => name === method).map(([, options]) => options);
    return { service, messenger, called, windowWidth$ };
  }

  it('starts for a user, follows language and width, and ends', async () => {
    const { service, called, windowWidth$, messenger } = setUp();
    service.setLanguageEvent$.next('de-DE');
    service.initializeIntercomEvent$.next(user);
    await vi.waitFor(() => expect(service.isInitialized()).toBe(true));
    expect(called('update')).toEqual([
      expect.objectContaining({
        user_id: 'u1',
        name: 'a@b.example',
        language_override: 'de',
        hide_default_launcher: true,
      }),
    ]);
    expect(service.visible()).toBe(false);

    messenger.mockClear();
    windowWidth$.next(1600);
    service.setLanguageEvent$.next('EN');
    service.setLanguageEvent$.next('EN');
    expect(service.visible()).toBe(true);
    service.logoutIntercomEvent$.next();
    service.logoutIntercomEvent$.next();
    expect(messenger.mock.calls).toEqual([
      ['update', { hide_default_launcher: false }],
      ['update', { language_override: 'en' }],
      ['update', { hide_default_launcher: true }],
      ['shutdown'],
    ]);
    service.initializeIntercomEvent$.next({ ...user, userId: 'u2', name: ' Ada ' });
    await vi.waitFor(() =>
      expect(called('boot')).toEqual([expect.objectContaining({ user_id: 'u2', name: 'Ada' })]),
    );
  });

  it('stays away when the user signs out while it loads, and where there is no chat', async () => {
    const { service, messenger } = setUp();
    service.initializeIntercomEvent$.next(user);
    service.logoutIntercomEvent$.next();
    await import('@intercom/messenger-js-sdk');
    TestBed.resetTestingModule();
    const none = setUp('');
    none.service.initializeIntercomEvent$.next(user);
    await new Promise(resolve => setTimeout(resolve));
    expect([messenger.mock.calls, none.messenger.mock.calls]).toEqual([[], []]);
    expect([service.isInitialized(), none.service.isInitialized()]).toEqual([false, false]);
  });

  it('blurs the page behind the open chat and closes it on a click outside', async () => {
    const { service, called, messenger } = setUp();
    document.body.innerHTML =
      '<i id="intercom-container"></i><b class="intercom-messenger-frame"><u></u></b><p></p>';
    service.initializeIntercomEvent$.next(user);
    await vi.waitFor(() => expect(service.isInitialized()).toBe(true));
    const tell = (method: string) =>
      (messenger.mock.calls.find(([name]) => name === method)![1] as () => void)();
    const container = document.getElementById('intercom-container')!;
    vi.useFakeTimers();
    tell('onShow');
    vi.advanceTimersByTime(100);
    expect(container.className).toBe('intercom-blurred-backdrop');
    tell('onShow');
    tell('onHide');
    vi.advanceTimersByTime(100);
    expect(container.className).toBe('');
    vi.useRealTimers();

    document.querySelector('u')!.click();
    expect(called('hide')).toHaveLength(0);
    document.querySelector('p')!.click();
    expect(called('hide')).toHaveLength(1);
    document.body.innerHTML = '';
  });

  it.each([
    ['tells so when it does not open', () => undefined, 1],
    ['does not when it opens', (_: IntercomService, tellShown: () => void) => tellShown(), 0],
    ['does not after a sign-out', (service: IntercomService) => service.logoutIntercomEvent$.next(), 0],
  ])('%s', async (_, meanwhile, expected) => {
    const { service, messenger } = setUp();
    service.initializeIntercomEvent$.next(user);
    await vi.waitFor(() => expect(service.isInitialized()).toBe(true));
    const messages = vi.fn();
    TestBed.inject(SnackbarService).addSnackbar$.subscribe(messages);
    vi.useFakeTimers();
    service.openChat();
    meanwhile(service, messenger.mock.calls.find(([name]) => name === 'onShow')![1] as () => void);
    vi.advanceTimersByTime(10_000);
    vi.useRealTimers();
    expect(messages).toHaveBeenCalledTimes(expected);
  });
});
