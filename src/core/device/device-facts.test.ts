import { TestBed } from '@angular/core/testing';
import { environment, environmentRecord } from '@core/environment/environment';
import { SessionEndService } from '@core/session/session-end.service';
import { TopMargin } from '@core/vocabulary/layout';
import { firstValueFrom } from 'rxjs';
import { CURRENTLY_HOLD_KEY } from './currently-hold-key';
import { DebugService } from './debug.service';
import { IS_INITIAL_IMPORT_RUNNING } from './initial-import';
import { MobileOnlineDetector } from './mobile-online-detector.service';
import { FakePhone } from './phone/fake-phone';
import { getTopMarginOfModel, topMarginType$ } from './top-margin';

describe('device facts', () => {
  it.each([
    ['iPhone9,1', TopMargin.NONE],
    ['iPhone10,5', TopMargin.NONE],
    ['iPhone10,6', TopMargin.TOP_NOTCH],
    ['iPhone13,2', TopMargin.TOP_NOTCH],
    ['iPhone14,6', TopMargin.NONE],
    ['iPhone14,7', TopMargin.TOP_NOTCH],
    ['iPhone15,2', TopMargin.DYNAMIC_ISLAND],
    ['iPhone16,1', TopMargin.DYNAMIC_ISLAND],
    ['iPad13,4', TopMargin.NONE],
    ['arm64', TopMargin.NONE],
  ])('%s has the cut-out %s', (model, margin) => expect(getTopMarginOfModel(model)).toBe(margin));

  it.each([
    [undefined, 'UI Version: 1.2'],
    ['undefined', 'UI Version: 1.2'],
    ['b7', 'UI Version: 1.2, Build: b7'],
  ])('build id %j: %s', (netlifyBuildId, info) => {
    TestBed.configureTestingModule({
      providers: [
        { provide: environment, useValue: { ...environmentRecord, version: '1.2', netlifyBuildId } },
      ],
    });
    expect(TestBed.inject(DebugService).getDebugInfo()).toBe(info);
  });

  it('each click tells whether Shift is held, which can be let go in another window', () => {
    const key = TestBed.inject(CURRENTLY_HOLD_KEY);
    const tell = (event: Event) => {
      document.dispatchEvent(event);
      return key();
    };
    expect([
      tell(new KeyboardEvent('keydown', { key: 'Shift', shiftKey: true })),
      tell(new MouseEvent('click')),
      tell(new MouseEvent('click', { shiftKey: true })),
      tell(new KeyboardEvent('keyup', { key: 'Shift' })),
    ]).toEqual(['Shift', null, 'Shift', null]);
  });

  it('the first import ends with the session', () => {
    const running = TestBed.inject(IS_INITIAL_IMPORT_RUNNING);
    running.set(true);
    TestBed.inject(SessionEndService).sessionEnd$.next();
    expect(running()).toBe(false);
  });

  it('keeps room for the cut-out above the page only while the phone is upright', async () => {
    const phone = new FakePhone().install('ios');
    phone.answers['Device.getInfo'] = () => ({ model: 'iPhone15,2' });
    const query = Object.assign(new EventTarget(), { matches: false });
    vi.stubGlobal('matchMedia', () => query);
    const margins: TopMargin[] = [];
    const subscription = topMarginType$.subscribe(margin => margins.push(margin));
    await vi.waitFor(() => expect(margins).toEqual([TopMargin.NONE, TopMargin.DYNAMIC_ISLAND]));
    query.matches = true;
    query.dispatchEvent(new Event('change'));
    expect(margins.at(-1)).toBe(TopMargin.NONE);
    subscription.unsubscribe();
    vi.unstubAllGlobals();
    phone.remove();
  });

  it('follows the network', async () => {
    const phone = new FakePhone().install('android');
    phone.answers['Network.getStatus'] = () => ({ connected: false });
    const { hasConnection, connection$, checkConnectionEvent$ } = TestBed.inject(MobileOnlineDetector);
    const answers: boolean[] = [];
    connection$.subscribe(answer => answers.push(answer));
    expect([hasConnection(), answers]).toEqual([true, []]);
    await vi.waitFor(() => expect(hasConnection()).toBe(false));
    phone.emit('Network.networkStatusChange', { connected: true });
    expect([hasConnection(), answers]).toEqual([true, [false, true]]);
    checkConnectionEvent$.next();
    await vi.waitFor(() => expect(hasConnection()).toBe(false));
    phone.remove();
  });

  it.each([
    ['is silent', () => new Promise<Response>(() => undefined), false],
    ['answers', () => Promise.resolve(new Response()), true],
  ])('where Android calls a network offline and our server %s', async (_, answer, isOnline) => {
    const ask = vi.fn(answer);
    vi.stubGlobal('fetch', ask);
    vi.useFakeTimers();
    const phone = new FakePhone().install('android');
    const network = { connected: false, connectionType: 'wifi' };
    phone.answers['Network.getStatus'] = () => network;
    const detector = TestBed.inject(MobileOnlineDetector);
    const answers: boolean[] = [];
    detector.connection$.subscribe(isConnected => answers.push(isConnected));
    await vi.waitFor(() => expect(ask).toHaveBeenCalled());
    await vi.advanceTimersByTimeAsync(5000);
    expect(answers).toEqual([isOnline]);

    // Each change of the signal tells the same again; another network is a new connection.
    const isNewAfter = (connectionType: string) => {
      vi.advanceTimersByTime(60_000);
      phone.emit('Network.networkStatusChange', { connected: true, connectionType });
      return detector.isConnectionNew();
    };
    expect(['cellular', 'cellular', 'wifi'].map(isNewAfter)).toEqual([true, false, true]);
    vi.useRealTimers();
    vi.unstubAllGlobals();
    phone.remove();
  });

  it('asks our server anew over another network', async () => {
    const ask = vi.fn(() => new Promise<Response>(() => undefined));
    vi.stubGlobal('fetch', ask);
    const phone = new FakePhone().install('android');
    phone.answers['Network.getStatus'] = () => ({ connected: false, connectionType: 'wifi' });
    const { hasConnection, connection$ } = TestBed.inject(MobileOnlineDetector);
    const answer = firstValueFrom(connection$);
    await vi.waitFor(() => expect(ask).toHaveBeenCalled());
    ask.mockResolvedValue(new Response());
    phone.emit('Network.networkStatusChange', { connected: false, connectionType: 'cellular' });
    expect([await answer, hasConnection()]).toEqual([true, true]);
    vi.unstubAllGlobals();
    phone.remove();
  });
});
