import { provideHttpClient, withInterceptors } from '@angular/common/http';
import type { TestRequest } from '@angular/common/http/testing';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { environmentRecord } from '@core/environment/environment';
import { PageEndService } from '@core/device/page-end.service';
import { changeInterceptor, turnInterceptor } from '@core/http/change.interceptor';
import { SessionEndService } from '@core/session/session-end.service';
import { ChangeOrderService } from '@core/state/change-order.service';
import { TranslationService } from '@core/translations/translation.service';
import { CACHE_LIFETIME_MS } from '@core/vocabulary/cache-lifetime';
import { UserTheme } from '@core/vocabulary/user';
import { OTHER_AUTHORIZATION } from '@data/user/session/authorization';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import type { User } from '@data/user/user.wire';
import { BehaviorSubject, Subject } from 'rxjs';
import type { UserSettings } from './user-settings';
import { UserSettingsStateService } from './user-settings-state.service';

const url = `${environmentRecord.backendUrlV2}/v1/users`;
const newUser: User = {
  id: 'u1',
  email: 'ada@example.com',
  zip: null,
  language: 'de',
  timezone: 'Europe/Berlin',
  twoFaEnabled: false,
  isGovernmentUser: false,
  asset: { id: 'eur', basketId: 203, ticker: 'EUR', basketType: 'fiat' },
};
const user: User = {
  ...newUser,
  firstname: 'Ada',
  preferences: { hideBalancesLTValue: 5, theme: 2, autoLinkTransfers: false, autoSyncEnabled: false },
};

describe('UserSettingsStateService', () => {
  const isEnding$ = new BehaviorSubject(false);
  let http: HttpTestingController;
  let service: UserSettingsStateService;
  let setLanguageEvent$: Subject<string>;
  /** What others hear, in order, beside the settings of that moment. */
  let log: string[];
  let settings: UserSettings | null | undefined;
  let loading: boolean;

  beforeEach(setUp);
  beforeEach(() => isEnding$.next(false));

  function setUp() {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    setLanguageEvent$ = new Subject();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([turnInterceptor, changeInterceptor])),
        provideHttpClientTesting(),
        { provide: TranslationService, useValue: { setLanguageEvent$ } },
        { provide: UserAuthenticationStateService, useValue: { getAuthorization: () => 'Bearer ada' } },
        { provide: PageEndService, useValue: { isEnding$, isEnding: () => isEnding$.value } },
      ],
    });
    log = [];
    setLanguageEvent$.subscribe(language => log.push(language));
    http = TestBed.inject(HttpTestingController);
    service = TestBed.inject(UserSettingsStateService);
    settings = undefined;
    service.settings$.subscribe(value => (settings = value));
    service.loading$.subscribe(value => (loading = value));
    const note = (name: string) => () => log.push(`${name} ${settings?.firstname}`);
    service.settingsUpdatedListener$.subscribe(note('updated'));
    service.saveSetupSuccessListener$.subscribe(note('set up'));
    service.settingsLoadFailureListener$.subscribe(note('not loaded'));
    service.settingsUpdateFailureListener$.subscribe(note('not updated'));
    service.saveSetupFailureListener$.subscribe(note('not set up'));
  }

  afterEach(() => http.verify());

  const expectRead = () => http.expectOne({ method: 'GET', url });
  const expectSave = () => http.expectOne({ method: 'PATCH', url });
  const load = (data: User) => {
    service.loadSettingsEvent$.next();
    expectRead().flush({ data });
  };
  const listener$ = (name: string) => {
    const told$ = new Subject<void>();
    told$.subscribe(() => log.push(name));
    return told$;
  };
  const down = { status: 500, statusText: 'Down' };

  it('loads once, and takes over theme and language', () => {
    load(user);
    service.loadSettingsEvent$.next();
    expect(settings).toMatchObject({
      userId: 'u1',
      chosenAsset: { assetId: 'eur', basketId: 203, type: 'fiat' },
      hideBalancesLtValue: 5,
      preferences: { theme: UserTheme.Dark, autoLinkTransfers: false, dailyIntegrationSync: false },
      setupCompleted: true,
    });
    expect(document.body.className).toBe('dark');
    service.setCurrentThemeEvent$.next(UserTheme.Light);
    expect(document.body.className).toBe('light');
    expect([log, loading]).toEqual([['de'], false]);
  });

  it('keeps a theme that this version does not know, and shows the light one', () => {
    const other = { ...user, preferences: { ...user.preferences!, theme: 3 as 1 } };
    load(other);
    expect(document.body.className).toBe('light');
    let shown: UserTheme | undefined;
    service.theme$.subscribe(theme => (shown = theme));
    expect(shown).toBe(UserTheme.Light);
    service.updateUserSettingsEvent$.next({ preferences: { autoLinkTransfers: true } });
    expectRead().flush({ data: other });
    const save = expectSave();
    expect(save.request.body).toMatchObject({ preferences: { theme: 3, autoLinkTransfers: true } });
    save.flush({ data: other });
    expectRead();
  });

  it('knows what a user without first-run setup has', () => {
    load(newUser);
    expect(settings).toMatchObject({
      hideBalancesLtValue: 0,
      preferences: { theme: UserTheme.Light, autoLinkTransfers: true, dailyIntegrationSync: true },
      setupCompleted: false,
    });
  });

  it('tells each listener once when settings have arrived, whichever load brought them', () => {
    service.loadSettingsEvent$.next(listener$('first'));
    service.loadSettingsEvent$.next(listener$('second'));
    service.invalidateSettingsCacheEvent$.next();
    const requests = http.match(url);
    expect(requests.map(({ cancelled }) => cancelled)).toEqual([true, true, false]);
    requests[2]!.flush({ data: user });
    service.loadSettingsEvent$.next(listener$('third'));
    expect(log).toEqual(['first', 'second', 'de', 'third']);
  });

  it('tells of a failed load, forgets its listeners, and loads again', () => {
    service.loadSettingsEvent$.next(listener$('first'));
    expectRead().flush({}, down);
    expect([log, loading]).toEqual([['not loaded undefined'], false]);
    load(user);
    expect(log).toEqual(['not loaded undefined', 'de']);
  });

  it('makes up for a failed load by itself, as long as somebody is signed in', () => {
    vi.useFakeTimers();
    service.loadSettingsEvent$.next();
    expectRead().flush({}, down);
    vi.advanceTimersByTime(10_000);
    expectRead().flush({ data: user });
    service.invalidateSettingsCacheEvent$.next();
    expectRead().flush({}, down);
    vi.advanceTimersByTime(10_000);
    expectRead().flush({}, down);
    TestBed.inject(SessionEndService).sessionEnd$.next();
    vi.advanceTimersByTime(60_000);
    http.expectNone(url);
    vi.useRealTimers();
  });

  it('saves one change after the other, each with what was edited only, and shows the last state only', () => {
    load(user);
    const shown = settings!;
    service.updateUserSettingsEvent$.next({ firstname: 'Eve', zip: null });
    service.updateUserSettingsEvent$.next({ city: 'Ulm', language: 'en' });
    const first = expectSave();
    expect(JSON.parse(JSON.stringify(first.request.body))).toEqual({ firstname: 'Eve', zip: null });
    // Also when another load comes in between.
    service.invalidateSettingsCacheEvent$.next();
    expectRead().flush({ data: user });
    first.flush({ data: user });
    expect(settings).toBe(shown);
    const second = expectSave();
    expect(JSON.parse(JSON.stringify(second.request.body))).toEqual({ city: 'Ulm', language: 'en' });
    second.flush({ data: user });
    expect(settings).toMatchObject({ firstname: 'Eve', city: 'Ulm', language: 'en' });
    expect(loading).toBe(false);
    expectRead().flush({}, down);
    expect(log).toEqual(['de', 'updated Ada', 'updated Ada', 'en', 'not loaded Eve']);
  });

  it('sends the preferences whole, on top of what the server holds by then', () => {
    load(user);
    service.updateUserSettingsEvent$.next({ hideBalancesLtValue: 50 });
    service.updateUserSettingsEvent$.next({ preferences: { autoLinkTransfers: true } });
    // Since the page was loaded, another tab has switched this on.
    const held = { ...user.preferences!, autoSyncEnabled: true };
    for (const change of [{ hideBalancesLTValue: 50 }, { autoLinkTransfers: true }]) {
      expectRead().flush({ data: { ...user, preferences: held } });
      const save = expectSave();
      Object.assign(held, change);
      expect(JSON.parse(JSON.stringify(save.request.body))).toEqual({ preferences: held });
      save.flush({ data: user });
    }
    expect(settings).toMatchObject({ hideBalancesLtValue: 50, preferences: { dailyIntegrationSync: true } });
    expectRead();
  });

  it('sends at once what still waits when the app is closed, and asks before it sends it again', async () => {
    load(user);
    service.updateUserSettingsEvent$.next({ hideBalancesLtValue: 50 });
    service.updateUserSettingsEvent$.next({ preferences: { autoLinkTransfers: true } });
    const read = expectRead();
    isEnding$.next(true);
    await Promise.resolve();
    const early = http.match({ method: 'PATCH', url });
    const toBody = ({ request }: TestRequest) => JSON.parse(JSON.stringify(request.body)) as object;
    const preferences = {
      theme: 2,
      autoLinkTransfers: false,
      autoSyncEnabled: false,
      hideBalancesLTValue: 50,
    };
    expect(early.map(toBody)).toEqual([
      { preferences },
      { preferences: { ...preferences, autoLinkTransfers: true } },
    ]);

    // It stayed open, and another device had switched this on.
    isEnding$.next(false);
    const held = { ...user.preferences!, autoSyncEnabled: true };
    const answerOnTop = (change: Partial<typeof held>) => {
      const save = expectSave();
      Object.assign(held, change);
      expect(toBody(save)).toEqual({ preferences: held });
      save.flush({ data: user });
    };
    read.flush({ data: { ...user, preferences: held } });
    http.expectNone({ method: 'PATCH', url });
    early.forEach(save => save.flush({}, down));
    answerOnTop({ hideBalancesLTValue: 50 });
    expectRead().flush({ data: { ...user, preferences: held } });
    answerOnTop({ autoLinkTransfers: true });
    expect(settings).toMatchObject({ preferences: { dailyIntegrationSync: true, autoLinkTransfers: true } });
    expectRead();
  });

  it('tells of each save that fails, and still makes and shows the other changes', () => {
    load(user);
    const rejected = { firstname: 'Eve' };
    const failures: unknown[] = [];
    service.settingsUpdateFailureListener$.subscribe(({ request }) => failures.push(request));
    service.updateUserSettingsEvent$.next(rejected);
    service.updateUserSettingsEvent$.next({ city: 'Ulm' });
    service.updateUserSettingsEvent$.next({ firstname: 'Bob' });
    expectSave().flush({}, down);
    expect(log).toEqual(['de', 'not updated Ada']);
    expectSave().flush({ data: user });
    expectSave().flush({}, down);
    expectRead();
    expect(settings).toMatchObject({ firstname: 'Ada', city: 'Ulm' });
    expect(log).toEqual(['de', 'not updated Ada', 'not updated Ada', 'updated Ada']);
    expect(failures[0]).toBe(rejected);
  });

  it('lets nobody skip the first-run setup by saving something else', () => {
    load(newUser);
    service.updateUserSettingsEvent$.next({
      firstname: 'Eve',
      hideBalancesLtValue: 9,
      preferences: { theme: UserTheme.Dark },
    });
    const save = expectSave();
    expect(JSON.parse(JSON.stringify(save.request.body))).toEqual({ firstname: 'Eve' });
    save.flush({ data: newUser });
    expect(settings).toMatchObject({ firstname: 'Eve', hideBalancesLtValue: 0, setupCompleted: false });
    expectRead();
  });

  it('saves the first-run setup, and can be asked again after a failure', () => {
    const setup = {
      country: 'DE',
      zephylBasketId: 203,
      language: 'de',
      timezone: 'UTC',
      theme: UserTheme.Dark,
    };
    load(newUser);
    service.saveUserSetupEvent$.next(setup);
    expectSave().flush({}, down);
    expect(loading).toBe(false);
    service.saveUserSetupEvent$.next(setup);
    const save = expectSave();
    expect(save.request.body).toEqual({
      country: 'DE',
      zephylBasketId: 203,
      language: 'de',
      timezone: 'UTC',
      preferences: { theme: 2 },
    });
    save.flush({ data: user });
    expect([log, loading, settings!.setupCompleted]).toEqual([
      ['de', 'not set up undefined', 'set up undefined'],
      true,
      true,
    ]);
    expectRead().flush({ data: user });
    expect(loading).toBe(false);
  });

  it('renews the settings of people who are signed in, also after a session that ended without a sign-out', () => {
    vi.useFakeTimers();
    TestBed.resetTestingModule();
    setUp();
    const endSession = () => TestBed.inject(SessionEndService).sessionEnd$.next();
    const wait = () => vi.advanceTimersByTime(CACHE_LIFETIME_MS);
    wait();
    http.expectNone(url);
    for (let session = 0; session < 2; session++) {
      load(user);
      wait();
      expectRead().flush({}, down);
      wait();
      expectRead().flush({ data: user });
      endSession();
      wait();
      http.expectNone(url);
    }
    vi.useRealTimers();
  });

  it('forgets the user at the end of a session, while a change that still waits goes out in their name', () => {
    load(user);
    service.updateUserSettingsEvent$.next({ firstname: 'Eve' });
    service.updateUserSettingsEvent$.next({ city: 'Ulm' });
    service.invalidateSettingsCacheEvent$.next();
    const read = expectRead();
    TestBed.inject(ChangeOrderService).prepareAll();
    TestBed.inject(SessionEndService).sessionEnd$.next();
    expect([settings, loading, read.cancelled]).toEqual([null, false, true]);
    expectSave().flush({ data: user });
    const last = expectSave();
    expect([last.request.body, last.request.context.get(OTHER_AUTHORIZATION)]).toEqual([
      expect.objectContaining({ city: 'Ulm' }),
      'Bearer ada',
    ]);
    last.flush({ data: user });

    const heard: unknown[] = [];
    service.settings$.subscribe(value => heard.push(value));
    expect(heard).toEqual([]);
    load({ ...user, firstname: 'Bob' });
    expect([settings!.firstname, log]).toEqual(['Bob', ['de', 'de']]);
  });
});
