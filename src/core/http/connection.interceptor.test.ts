import type { HttpContext } from '@angular/common/http';
import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { MobileOnlineDetector } from '@core/device/mobile-online-detector.service';
import { FakePhone } from '@core/device/phone/fake-phone';
import { provideDevice } from '@core/device/provide-device';
import { answerLimitInterceptor, answersSignIn, answersSoon } from './answer-limit.interceptor';
import { connectionInterceptor } from './connection.interceptor';
import { MaintenanceDetectionService } from './maintenance-detection.service';

const phone = new FakePhone();

describe('connectionInterceptor', () => {
  let http: HttpTestingController;
  let outcomes: unknown[];

  beforeEach(async () => {
    phone.install('android');
    phone.answers['Network.getStatus'] = () => ({ connected: true });
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([connectionInterceptor, answerLimitInterceptor])),
        provideHttpClientTesting(),
        provideDevice(),
      ],
    });
    TestBed.inject(MobileOnlineDetector);
    await vi.waitFor(() => expect(connect(true)).toBe(true));
    http = TestBed.inject(HttpTestingController);
    outcomes = [];
    vi.useFakeTimers();
  });
  afterEach(() => {
    vi.useRealTimers();
    phone.remove();
  });

  const connect = (connected: boolean) => phone.emit('Network.networkStatusChange', { connected });
  const send = (method: string, context?: HttpContext) =>
    TestBed.inject(HttpClient)
      .request(method, '/x', { context })
      .subscribe({ next: data => outcomes.push(data), error: ({ status }) => outcomes.push(status) });
  const lose = () => http.expectOne('/x').error(new ProgressEvent('error'));

  it('keeps reads over a lost connection, which the phone reports late, and its return early', () => {
    vi.advanceTimersByTime(60_000);
    send('GET');
    lose();
    connect(false);
    vi.advanceTimersByTime(60_000);
    http.verify();
    connect(true);
    for (let second = 0; second < 5; second++) {
      lose();
      vi.advanceTimersByTime(1000);
    }
    http.expectOne('/x').flush('answer');
    expect(outcomes).toEqual(['answer']);
  });

  it('holds a change back until the server answers over a new connection, and never sends one again', () => {
    connect(false);
    send('POST');
    http.verify();
    connect(true);
    const { statusUrl } = TestBed.inject(MaintenanceDetectionService);
    for (let second = 0; second < 3; second++) {
      http.expectOne(statusUrl).error(new ProgressEvent('error'));
      http.verify();
      vi.advanceTimersByTime(2000);
    }
    http.expectOne(statusUrl).flush({ enabled: false, databaseDown: false });
    lose();
    vi.advanceTimersByTime(60_000);
    http.verify();
    expect(outcomes).toEqual([0]);
  });

  it('sends such a change at once when the page ends', () => {
    connect(false);
    connect(true);
    send('PATCH');
    http.expectNone('/x');
    window.dispatchEvent(new Event('pagehide'));
    http.expectOne('/x');
  });

  it.each([
    ['as often as needed', answersSoon, 5],
    ['only once if it may hold a password', answersSignIn, 1],
  ])('sends a read with a body again over a new connection %s', (_, context, times) => {
    connect(false);
    connect(true);
    send('POST', context());
    for (let second = 0; second < times; second++) {
      lose();
      vi.advanceTimersByTime(1000);
    }
    lose();
    vi.advanceTimersByTime(1000);
    expect(http.match('/x')).toHaveLength(times > 1 ? 1 : 0);
  });

  it('gives a read up that the server does not answer', () => {
    vi.advanceTimersByTime(60_000);
    send('GET');
    lose();
    vi.advanceTimersByTime(1000);
    lose();
    expect(outcomes).toEqual([0]);
  });
});
