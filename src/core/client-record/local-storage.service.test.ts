import { TestBed } from '@angular/core/testing';
import { LOCAL_STORAGE_DEFAULTS } from './local-storage-record';
import { LocalStorageService } from './local-storage.service';

const key = 'qy-main-app';
const stored = (): unknown => JSON.parse(localStorage.getItem(key) ?? 'null');
const restart = () => {
  TestBed.resetTestingModule();
  return TestBed.inject(LocalStorageService);
};

describe('LocalStorageService', () => {
  beforeEach(() => localStorage.clear());
  afterEach(() => void vi.restoreAllMocks());

  it('starts from the defaults and stores nothing before the first write', () => {
    const service = restart();
    const seen: unknown[] = [];
    service.hideWelcomeCard$.subscribe(value => seen.push(value));
    service.transactionIssues$.subscribe(value => seen.push(value));
    expect(seen).toEqual([true, {}]);
    expect(service.getUserStorage()).toEqual({ credentials: {} });
    expect(stored()).toBeNull();
    service.mobileAppBannerHiddenWriteEvent$.next(true);
    expect(stored()).toEqual({ ...LOCAL_STORAGE_DEFAULTS, mobileAppBannerHidden: true });
  });

  it('lays the stored sections over the defaults and keeps those it does not know', () => {
    localStorage.setItem(key, JSON.stringify({ user: { email: 'a@b.c' }, holdings: null, fromLater: [1] }));
    const service = restart();
    expect([service.getUserStorage(), service.getHoldingsStorage()]).toEqual([{ email: 'a@b.c' }, {}]);
    service.holdingsStorageWriteEvent$.next({ tablePageSize: 50 });
    expect(stored()).toMatchObject({
      user: { email: 'a@b.c' },
      holdings: { tablePageSize: 50 },
      fromLater: [1],
    });
  });

  it('stores once for each push with a value, and emits real changes only', () => {
    const service = restart();
    const setItem = vi.spyOn(Storage.prototype, 'setItem');
    const seen: boolean[] = [];
    service.skipSpamInfo$.subscribe(value => seen.push(value));
    for (const value of [true, true, false]) {
      service.skipSpamInfoWriteEvent$.next(value);
    }
    service.holdingsStorageWriteEvent$.next(undefined);
    expect([setItem.mock.calls.length, seen]).toEqual([3, [false, true, false]]);
  });

  it('forgets the user at sign-out and keeps everything else over a restart', () => {
    const service = restart();
    service.userStorageWriteEvent$.next({ credentials: { accessToken: 't' }, referralPartner: 'p' });
    service.transactionStorageWriteEvent$.next({ tablePageSize: 20 });
    for (const [id, day] of [
      ['a', 1],
      ['b', 2],
      ['a', 3],
    ] as const) {
      service.announcementBannerCloseDateWriteEvent$.next({
        id,
        closeDate: new Date(Date.UTC(2024, 0, day)),
      });
    }
    service.userStorageClearEvent$.next();
    const next = restart();
    expect(next.getUserStorage()).toEqual({ credentials: {} });
    expect(next.getTransactionStorage()).toEqual({ tablePageSize: 20 });
    expect(next.getAnnouncementBannerCloseDates()).toEqual({
      a: '2024-01-03T00:00:00.000Z',
      b: '2024-01-02T00:00:00.000Z',
    });
  });

  it('tells of the session that another tab has changed, and does not bring back the former one', () => {
    const service = restart();
    const changed = vi.fn();
    service.sessionChangedElsewhere$.subscribe(changed);
    service.userStorageWriteEvent$.next({ credentials: { accessToken: 't' } });
    const write = new StorageEvent('storage', { key });
    // By Back, to a page that the browser has kept.
    const comeback = Object.assign(new Event('pageshow'), { persisted: true });
    for (const [user, event] of [
      [{ credentials: { accessToken: 'u' } }, write],
      [{ credentials: { accessToken: 'v' } }, comeback],
      [{ credentials: {} }, write],
    ] as const) {
      changed.mockClear();
      localStorage.setItem(key, JSON.stringify({ user, skipSpamInfo: true }));
      window.dispatchEvent(event);
      window.dispatchEvent(event);
      expect(changed).toHaveBeenCalledOnce();
      service.nftsStorageWriteEvent$.next({ sortKey: 'name' });
      expect(stored()).toMatchObject({ user, skipSpamInfo: true, nft: { sortKey: 'name' } });
    }
    expect(JSON.stringify(stored())).not.toContain('accessToken');
  });

  it('works on without a readable record or a writable store', () => {
    const log = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    localStorage.setItem(key, '{"user":');
    const service = restart();
    expect(service.getUserStorage()).toEqual({ credentials: {} });
    vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
      throw new DOMException('full', 'QuotaExceededError');
    });
    service.nftsStorageWriteEvent$.next({ sortKey: 'name' });
    expect(service.getNftStorage()).toEqual({ sortKey: 'name' });
    expect(log).toHaveBeenCalledTimes(2);
  });
});
