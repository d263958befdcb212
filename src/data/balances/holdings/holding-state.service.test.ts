/*
 * Drives the holdings service through its event subjects and a mock HTTP backend, and reads the
 * outcome from three subscriptions that last for the whole test. The variables they fill hold the
 * latest value, so an expectation right after `flush` sees what that answer led to, without any
 * waiting. The tests cover loads that fail or overlap, stars and names shown ahead of a reload,
 * spam marks, and what clearing and the end of a session leave behind.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import type { Asset } from '@core/assets/asset';
import { environmentRecord } from '@core/environment/environment';
import { SessionEndService } from '@core/session/session-end.service';
import { balance, balancesAnswer, groupedAnswer } from '@data/balances/balances.fixture';
import { BalanceGroupStateService } from '@data/balances/groups/balance-group-state.service';
import { provideTranslateService } from '@ngx-translate/core';
import type { Holdings, HoldingsAllocation, SpamHoldings } from './holding-state.service';
import { HoldingStateService } from './holding-state.service';

const { backendUrlV2 } = environmentRecord;
const down = { status: 500, statusText: 'Down' };
const page = (number: number) => ({ pagination: { page: number, size: 6, items: 0 } });

describe('HoldingStateService', () => {
  let http: HttpTestingController;
  let service: HoldingStateService;
  let holdings: Holdings;
  let spam: SpamHoldings;
  let allocation: HoldingsAllocation;

  beforeEach(() => {
    // Several tests answer with status 500 on purpose; their logging would only clutter the
    // output.
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), provideTranslateService()],
    });
    http = TestBed.inject(HttpTestingController);
    service = TestBed.inject(HoldingStateService);
    service.holdings$.subscribe(value => (holdings = value));
    service.spamHoldings$.subscribe(value => (spam = value));
    service.holdingAllocation$.subscribe(value => (allocation = value));
  });

  // Fails a test that caused a request which no `expectOne` took up, so events that should be
  // ignored are checked here too.
  afterEach(() => http.verify());

  // `expectOne` throws unless exactly one open request matches, so the text must be specific
  // enough to tell parallel loads apart.
  const request = (text: string) => http.expectOne(({ urlWithParams }) => urlWithParams.includes(text));
  const loadHoldings = () => {
    service.loadHoldingsEvent$.next(page(1));
    return request('/v3/balances');
  };
  // The text checks the parameters along with the path: a query that doesn't ask for spam must
  // send `isAboveThreshold=true`.
  const loadBreakdown = (assetId: string, number = 1) => {
    service.loadHoldingBreakdownEvent$.next({ ...page(number), assetId });
    return request(`page=${number}&pageSize=6&isAboveThreshold=true&assetId=${assetId}`);
  };

  it('tells a failed load from a portfolio without holdings, and keeps what it knows', () => {
    loadHoldings().flush({}, down);
    expect(holdings).toMatchObject({ data: [], loading: false, error: { status: 500 } });
    loadHoldings().flush(groupedAnswer([balance()]));
    loadBreakdown('btc').flush(balancesAnswer([balance()]));
    const shown = { data: [{ asset: { assetId: 'btc' } }], breakdown: { btc: { itemsCount: 1 } } };
    expect(holdings).toMatchObject({ ...shown, error: null });
    // A failed reload adds its error and leaves the list, its meta and the breakdown alone.
    loadHoldings().flush({}, down);
    expect(holdings).toMatchObject({ ...shown, error: { status: 500 }, meta: { total: 11 } });
    // An empty answer is a success, so unlike the failure before it, it does empty the list.
    loadHoldings().flush(groupedAnswer([]));
    expect(holdings).toMatchObject({ data: [], error: null });
  });

  it('loads the breakdowns of two holdings side by side, and keeps the old page over a failure', () => {
    // Left open while the load for `eth` fails, to show that one asset's load neither cancels nor
    // spoils another's.
    const btc = loadBreakdown('btc');
    loadBreakdown('eth').flush({}, down);
    btc.flush(balancesAnswer([balance()]));
    expect(holdings.breakdown).toMatchObject({ btc: { data: [{}] }, eth: { loading: false } });

    const shown = holdings.breakdown.btc!;
    const second = loadBreakdown('btc', 2);
    expect(holdings.breakdown.btc).toMatchObject({ loading: true, data: shown.data });
    // For the same asset the newer load wins: page 2 is cancelled before it is answered.
    const third = loadBreakdown('btc', 3);
    expect(second.cancelled).toBe(true);
    third.flush({}, down);
    // Apart from the error the state is that of page 1 again, so whatever the start of the later
    // loads changed has been undone.
    expect(holdings.breakdown.btc).toEqual({ ...shown, error: expect.anything() });
  });

  it('marks and unmarks favourites, two at a time, and goes on after a failure', () => {
    const changed = vi.fn();
    service.toggleAssetFavoriteSuccessEvent$.subscribe(changed);
    const toggle = (asset: Partial<Asset>) => service.toggleAssetFavoriteEvent$.next(asset as Asset);
    const url = (assetId: string) => `${backendUrlV2}/v1/assets/${assetId}/favorite`;

    // Without an `assetId` there is nothing to send. A request for it would be left over and fail
    // `verify`.
    toggle({ basketId: 203 });
    toggle({ assetId: 'btc', isFavorite: true });
    expect(holdings.isFavoriteLoading).toBe(true);
    toggle({ assetId: 'eth' });
    // The asset comes with its star as it was before the tap: true leads to DELETE, missing or
    // false to PATCH.
    http.expectOne({ method: 'DELETE', url: url('btc') }).flush(null);
    http.expectOne({ method: 'PATCH', url: url('eth') }).flush(null);
    expect(changed).toHaveBeenCalledTimes(2);
    // The flag falls only when both writes are done.
    expect(holdings.isFavoriteLoading).toBe(false);

    toggle({ assetId: 'btc' });
    http.expectOne(url('btc')).flush({}, down);
    expect(holdings.isFavoriteLoading).toBe(false);
    // The same asset again after its failure: the third success proves that the event stream has
    // survived the error.
    toggle({ assetId: 'btc' });
    http.expectOne(url('btc')).flush(null);
    expect(changed).toHaveBeenCalledTimes(3);
  });

  it('shows stars at once and keeps those that the server has taken, also of groups and their members', () => {
    const group = { groupId: 7, groupName: 'Main', isFavorite: false, balances: [balance()] };
    const figures = { synced: { value: 1, allocation: 1 }, gain: 0, overallCost: 0 };
    // The same asset stands in the list twice, as a member of group 7 and as a row of its own, and
    // one tap has to reach both.
    loadHoldings().flush(groupedAnswer([{ ...group, ...figures }, balance()]));
    const getStars = () =>
      holdings.data.map(row =>
        'groupId' in row ? [row.isFavorite, row.balances[0]!.asset.isFavorite] : row.asset.isFavorite,
      );
    const star = { assetId: 'btc', isFavorite: false } as Asset;
    // The failure goes first, because it must leave the list unstarred for the second round. In
    // both rounds the star shows before the answer; after status 500 it goes back to false, after
    // the success it stays true.
    for (const [answer, shown] of [
      [down, false],
      [undefined, true],
    ] as const) {
      service.toggleAssetFavoriteEvent$.next(star);
      expect(getStars()).toEqual([[false, true], true]);
      http.expectOne(`${backendUrlV2}/v1/assets/btc/favorite`).flush(null, answer);
      expect(getStars()).toEqual([[false, shown], shown]);
    }
    // The group service sends this write itself; the holdings only follow its events. The request
    // holds the new star, not the old one as for assets.
    TestBed.inject(BalanceGroupStateService).toggleFavoriteGroupEvent$.next({ groupId: 7, isFavorite: true });
    http.expectOne(({ method }) => method !== 'GET').flush(null);
    expect(getStars()).toEqual([[true, true], true]);
  });

  it('shows the new name of a group before the list loads again', () => {
    const figures = { synced: { value: 1, allocation: 1 }, gain: 0, overallCost: 0 };
    const groups = [7, 8].map(groupId => ({
      groupId,
      groupName: 'Old',
      isFavorite: false,
      balances: [],
      ...figures,
    }));
    loadHoldings().flush(groupedAnswer(groups));
    TestBed.inject(BalanceGroupStateService).updateBalanceGroupEvent$.next({ groupId: 7, name: 'New' });
    // No list request follows, so the new name can only come from the update request. Group 8
    // keeps its name, which shows that the change is matched by id.
    http.expectOne({ method: 'PATCH' }).flush(null);
    expect(holdings.data).toMatchObject([{ groupName: 'New' }, { groupName: 'Old' }]);
  });

  it('reports how a spam mark went, and ignores one for nothing', () => {
    const outcomes: unknown[] = [];
    service.setAssetAsSpamSuccessEvent$.subscribe(outcome => outcomes.push(outcome));
    service.setAssetAsSpamFailureEvent$.subscribe(({ request }) => outcomes.push(['failed', request]));
    const url = `${backendUrlV2}/v1/assets/spam`;

    // An empty list of ids must cause neither a request nor an outcome; the first outcome below is
    // that of the next mark.
    service.setAssetAsSpamEvent$.next({ assetIds: [], isSpam: true });
    const mark = { assetIds: ['btc'], isSpam: true };
    service.setAssetAsSpamEvent$.next(mark);
    http.expectOne({ method: 'POST', url }).flush({}, down);
    const unmark = { assetIds: ['btc'], isSpam: false };
    service.setAssetAsSpamEvent$.next(unmark);
    http.expectOne({ method: 'DELETE', url }).flush(null);
    expect(outcomes).toEqual([['failed', mark], unmark]);
  });

  it('keeps the allocation when the dashboard is left, and nothing at the end of a session', () => {
    // Taken before any load, as the measure for both resets below.
    const start = { holdings, spam, allocation };
    const loadAll = () => {
      loadHoldings().flush(groupedAnswer([balance()]));
      loadBreakdown('btc').flush(balancesAnswer([balance()]));
      service.loadSpamHoldingsEvent$.next({ ...page(1), isSpam: true });
      request('isSpam=true').flush(balancesAnswer([balance()]));
      service.loadHoldingsAllocationEvent$.next({ pageSize: 7 });
      request('/v1/balances?').flush({
        data: [],
        meta: { page: 1, pageSize: 7, total: 0 },
        totalBalanceValue: { valueByBaseBasket: 9, valueByBtc: 1 },
      });
    };
    loadAll();
    expect(spam.data).toHaveLength(1);
    // Leaving the dashboard empties the lists and details, but the allocation's total of 9 is
    // still there.
    service.clearHoldingsStateEvent$.next();
    expect({ holdings, spam }).toEqual({ holdings: start.holdings, spam: start.spam });
    expect(allocation.total).toBe(9);

    loadAll();
    // Left unanswered so that the end of the session has a running load to cancel; an answer after
    // that point would bring the old holdings back.
    const late = loadHoldings();
    TestBed.inject(SessionEndService).sessionEnd$.next();
    expect(late.cancelled).toBe(true);
    expect({ holdings, spam, allocation }).toEqual(start);
  });
});
