import { provideHttpClient } from '@angular/common/http';
import type { TestRequest } from '@angular/common/http/testing';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideDevice } from '@core/device/provide-device';
import { environment, environmentRecord } from '@core/environment/environment';
import type { EnvironmentRecord } from '@core/environment/environment-record';
import { SessionEndService } from '@core/session/session-end.service';
import { IntercomService } from '@core/support-chat/intercom.service';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import { provideTranslateService } from '@ngx-translate/core';
import { DashboardInterfaceService } from './dashboard-interface.service';
import { GlobalStore } from './global-store';
import { provideGlobalStore } from './provide-global-store';
import { UserInterfaceService } from './user-interface.service';

const { backendUrlV2, zephylUrl } = environmentRecord;
const user = (id: string, ticker = 'EUR', language = 'en') => ({
  id,
  email: `${id}@example.com`,
  firstname: 'Ada',
  language,
  timezone: '',
  twoFaEnabled: false,
  isGovernmentUser: false,
  asset: { id: ticker, basketId: 203, ticker, basketType: ticker === 'BTC' ? 'crypto' : 'fiat' },
});
const baskets = ['USD', 'GBP', 'EUR', 'CHF', 'JPY'].map((ticker, id) => ({
  id,
  ticker,
  name: ticker,
  image: '',
}));

describe('GlobalStore', () => {
  let http: HttpTestingController;
  let store: GlobalStore;
  /** What the support chat and the chart are told, in order. */
  let log: unknown[];

  function configure(app: EnvironmentRecord['app'] = environmentRecord.app) {
    TestBed.configureTestingModule({
      providers: [
        provideGlobalStore(),
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([]),
        provideTranslateService(),
        provideDevice(),
        { provide: environment, useValue: { ...environmentRecord, app } },
      ],
    });
    http = TestBed.inject(HttpTestingController);
  }

  function start(app?: EnvironmentRecord['app']) {
    configure(app);
    const chat = TestBed.inject(IntercomService);
    const chart = TestBed.inject(DashboardInterfaceService);
    log = [];
    chat.initializeIntercomEvent$.subscribe(chatUser => log.push(chatUser));
    chat.setLanguageEvent$.subscribe(language => log.push(language));
    chat.logoutIntercomEvent$.subscribe(() => log.push('chat ends'));
    chart.getAllDashboardChartCancelEvent$.subscribe(() => log.push('no chart'));
    store = TestBed.inject(GlobalStore);
  }

  beforeEach(() => {
    localStorage.clear();
    vi.useFakeTimers();
  });
  afterEach(() => void vi.useRealTimers());

  const signIn = () => {
    const expiresAt = new Date(Date.now() + 3_600_000).toISOString();
    TestBed.inject(UserAuthenticationStateService).loginSuccessfulEvent$.next({
      accessToken: 'a',
      tokenType: 'Bearer',
      expiresAt,
      userId: 'u1',
    });
  };
  const loadSettings = (data: object) => {
    store.loadUserSettingsEvent$.next();
    http.expectOne(`${backendUrlV2}/v1/users`).flush({ data });
  };
  const loadBaskets = () => {
    store.loadFiatBasketsEvent$.next();
    http.expectOne(({ url }) => url.startsWith(`${zephylUrl}/baskets`)).flush({ baskets });
  };
  const getPaths = (requests: TestRequest[]) => requests.map(({ request }) => new URL(request.url).pathname);

  it('comes into being with the first sign-in', async () => {
    vi.useRealTimers();
    configure();
    signIn();
    await vi.waitFor(() => expect(getPaths(http.match(() => true))).toContain('/market/baskets'));
  });

  it.each([
    ['qy-mobile-app', ['baskets', 'status']],
    ['qy-kor-app', ['baskets']],
  ] as const)('loads what every page needs a turn after a sign-in to %s', (app, expected) => {
    start(app);
    http.match(() => true);
    signIn();
    expect(http.match(() => true)).toEqual([]);
    vi.advanceTimersByTime(0);
    const paths = getPaths(http.match(() => true));
    expect(paths.map(path => expected.find(name => path.includes(name)))).toEqual(expected);
  });

  it('shows the currencies with the own one first, and none before the user is known', () => {
    start();
    let tickers: string[] | undefined;
    store.fiatBaskets$.subscribe(list => (tickers = list.map(({ ticker }) => ticker)));
    loadBaskets();
    expect(tickers).toBeUndefined();
    loadSettings(user('u1', 'GBP'));
    expect(tickers).toEqual(['GBP', 'USD', 'EUR', 'CHF', 'JPY']);
  });

  it.each([
    ['EUR', 'EUR', '€'],
    ['BTC', '', ''],
  ])('writes amounts of a user who counts in %s with the currency %j', (chosen, ticker, symbol) => {
    start();
    loadSettings(user('u1', chosen));
    const seen: unknown[] = [];
    [store.fiatTicker$, store.fiatSymbol$, store.userTimezone$, store.userLocale$].forEach(value$ =>
      value$.subscribe(value => seen.push(value)),
    );
    expect(seen).toEqual([ticker, symbol, 'UTC', 'en-US']);
  });

  it('starts the support chat once for a user, and again after a sign-out', () => {
    start();
    const chatUser = { userId: 'u1', email: 'u1@example.com', name: 'Ada ' };
    loadSettings(user('u1'));
    TestBed.inject(UserInterfaceService).clearCache();
    loadSettings(user('u1'));
    TestBed.inject(SessionEndService).sessionEnd$.next();
    loadSettings(user('u1'));
    expect(log).toEqual([chatUser, 'en', 'en', 'chat ends', chatUser, 'en']);
  });

  it('cleans up as soon as a sign-out is asked for, before the server has answered', () => {
    start();
    signIn();
    loadSettings(user('u1'));
    log.length = 0;
    store.logout$.next({ skipRedirect: true });
    expect(log).toEqual(['chat ends', 'no chart']);
    // The settings held so far no longer count.
    loadSettings(user('u1'));
  });

  it('tells how an import ended also when the panel is closed, but not the next person', () => {
    start();
    store.importFinishedWithSuccessEvent$.subscribe(event => log.push(event));
    store.importFinishedWithFailureEvent$.subscribe(({ request }) => log.push({ failed: request }));
    const request = { exchangeId: 6, widgetId: 7, file: [] };
    const upload = () => {
      store.uploadAndImportExchangeCsv(request).subscribe().unsubscribe();
      return http.expectOne(({ url }) => url.endsWith('/upload/6'));
    };
    upload().flush({ importedTransactions: 3 });
    upload().flush({}, { status: 500, statusText: '' });
    const late = upload();
    log.push('end');
    TestBed.inject(SessionEndService).sessionEnd$.next();
    late.flush({ importedTransactions: 3 });
    expect(log.filter(entry => entry !== 'chat ends')).toEqual([
      { request, transactionsInserted: 3 },
      { failed: request },
      'end',
    ]);
  });

  it('announces a changed group also when nobody waits any more, and no failed change', () => {
    start();
    store.addIntegrationToGroupSuccessEvent$.subscribe(event => log.push(event));
    const add = (request: Parameters<GlobalStore['addIntegrationToGroup']>[0], status = 200) => {
      store
        .addIntegrationToGroup(request)
        .subscribe({ error: () => log.push('refused') })
        .unsubscribe();
      http.expectOne(({ method }) => method !== 'GET').flush({}, { status, statusText: '' });
    };
    store.addIntegrationToGroup({ widgetId: 1 });
    add({ widgetId: 1, name: 'Savings' });
    add({ widgetId: 1, name: 'Savings', groupId: 2 });
    add({ widgetId: 1, name: '' });
    add({ widgetId: 1, name: 'Savings' }, 500);
    expect(log).toEqual([
      { request: { widgetId: 1, name: 'Savings' }, isNewGroup: true },
      { request: { widgetId: 1, name: 'Savings', groupId: 2 }, isNewGroup: false },
      { request: { widgetId: 1, name: '' }, isNewGroup: false },
    ]);
  });
});
