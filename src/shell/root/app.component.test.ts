import { provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { FakePhone } from '@core/device/phone/fake-phone';
import { provideDevice } from '@core/device/provide-device';
import { environmentRecord } from '@core/environment/environment';
import { ClosableLayersService } from '@core/navigation/closable-layers.service';
import type { NavigationRequest } from '@core/navigation/navigation.service';
import { NavigationService } from '@core/navigation/navigation.service';
import { UserTheme } from '@core/vocabulary/user';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';
import { provideTranslateService } from '@ngx-translate/core';
import { HistoryService } from '@shell/start-up/history.service';
import { AppComponent } from './app.component';

const phone = new FakePhone();
const origin = environmentRecord.webOrigins[0]!;

describe('AppComponent on a phone', () => {
  beforeEach(async () => {
    phone.install('ios').calls.length = 0;
    phone.answers = {
      'Network.getStatus': () => ({ connected: true }),
      'AppUpdate.getAppUpdateInfo': () => ({ updateAvailability: 1 }),
      'Device.getInfo': () => ({ model: 'iPhone15,2', osVersion: '17.0' }),
    };
    TestBed.configureTestingModule({
      imports: [AppComponent],
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([{ path: '**', children: [] }]),
        provideTranslateService(),
        provideDevice(),
      ],
    });
    vi.spyOn(window, 'scrollTo').mockImplementation(() => undefined);
    // The parts that load on demand belong to its metadata.
    await TestBed.compileComponents();
  });
  afterEach(() => phone.remove());

  it.each([
    [`${origin}/reports?year=2023&x=`, { url: '/reports', queryParams: { year: '2023' } }],
    [origin, { url: '/dashboard', queryParams: {} }],
    ['quillory://reports', { url: '/dashboard', queryParams: {} }],
  ])('opens the link %s', async (url, expected) => {
    TestBed.createComponent(AppComponent);
    const requests: NavigationRequest[] = [];
    TestBed.inject(NavigationService).changeUrlEvent$.subscribe(request => requests.push(request));
    await vi.waitFor(() => expect(phone.emit('App.appUrlOpen', { url })).toBe(true));
    expect(requests).toEqual([{ ...expected, isNewVisit: true }]);
    await vi.waitFor(() => expect(phone.calls).toContainEqual(['Browser.close']));
  });

  it.each([
    [2, true],
    [3, false],
  ])('with the store answer %i lets nobody past the update page: %s', async (updateAvailability, isShown) => {
    phone.answers['AppUpdate.getAppUpdateInfo'] = () => ({ updateAvailability });
    const fixture = TestBed.createComponent(AppComponent);
    const page: HTMLElement = fixture.nativeElement;
    // The texts of the update page arrive with the first page.
    await TestBed.inject(Router).navigateByUrl('/');
    await vi.waitFor(() => expect(phone.calls).toContainEqual(['AppUpdate.getAppUpdateInfo']));
    await fixture.whenStable();
    expect(page.querySelector('dialog')?.open ?? false).toBe(isShown);
    if (isShown) {
      await vi.waitFor(() => page.querySelector<HTMLElement>('app-update-available button')!.click());
      await vi.waitFor(() =>
        expect(phone.calls).toContainEqual(['AppUpdate.openAppStore', { appId: environmentRecord.storeId }]),
      );
    }
  });

  it('shows the focused field again once the keyboard has taken its room', async () => {
    TestBed.createComponent(AppComponent);
    const field = document.body.appendChild(document.createElement('input'));
    field.focus();
    const show = vi.spyOn(field, 'scrollIntoView');
    const resize = () => window.dispatchEvent(new Event('resize'));
    resize();
    expect(show).not.toHaveBeenCalled();
    await vi.waitFor(() => expect(phone.emit('Keyboard.keyboardWillShow')).toBe(true));
    show.mockClear();
    resize();
    expect(show).toHaveBeenCalledOnce();
    field.remove();
  });

  it("keeps the phone's clock readable in both themes of the app", async () => {
    TestBed.createComponent(AppComponent);
    const { setCurrentThemeEvent$ } = TestBed.inject(UserSettingsStateService);
    setCurrentThemeEvent$.next(UserTheme.Dark);
    const styles = () =>
      phone.calls.filter(([name]) => name === 'SystemBars.setStyle').map(([, style]) => style);
    await vi.waitFor(() => expect(styles()).toEqual([{ style: 'LIGHT' }, { style: 'DARK' }]));
  });

  it('starts in a browser that may store nothing', () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    for (const method of ['getItem', 'setItem'] as const) {
      vi.spyOn(Storage.prototype, method).mockImplementation(() => {
        throw new DOMException('denied', 'SecurityError');
      });
    }
    expect(() => TestBed.createComponent(AppComponent)).not.toThrow();
    vi.restoreAllMocks();
  });

  it('starts offline, and leaves the page beneath alone until the connection is there', async () => {
    phone.answers['Network.getStatus'] = () => ({ connected: false });
    const close = vi.fn();
    TestBed.inject(ClosableLayersService).add({ close });
    const history = TestBed.inject(HistoryService);
    const fixture = TestBed.createComponent(AppComponent);
    const page: HTMLElement = fixture.nativeElement;
    await vi.waitFor(() => expect(page.textContent).toContain('No internet connection found'));
    const main = page.querySelector('main');
    expect([main, page.querySelector('dialog')?.open]).toEqual([expect.anything(), true]);
    // Panels listen on the window.
    const press = vi.fn();
    window.addEventListener('keydown', press);
    const escape = () =>
      document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true }));
    escape();
    expect(press).not.toHaveBeenCalled();
    history.goBack();
    expect(close).not.toHaveBeenCalled();

    phone.answers['Network.getStatus'] = () => ({ connected: true });
    page.querySelector<HTMLElement>('app-no-internet button')!.click();
    await vi.waitFor(() => expect(page.querySelector('dialog')).toBeNull());
    expect(page.querySelector('main')).toBe(main);
    escape();
    expect(press).toHaveBeenCalledOnce();
    history.goBack();
    expect(close).toHaveBeenCalledOnce();
    window.removeEventListener('keydown', press);
  });
});
