/*
 * Drives the service through its event subjects and answers the resulting HTTP requests by hand,
 * so each test decides which answer comes first and which fails. Breakdown, mismatches and spam
 * run through one scenario, since the service builds them alike. Corrections are checked by the
 * outcome events they lead to.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { balance, balancesAnswer } from '@data/balances/balances.fixture';
import type { BalanceDetails } from '@data/balances/holdings/balance-detail';
import { provideTranslateService } from '@ngx-translate/core';
import { IntegrationBalanceStateService } from './integration-balance-state.service';

const down = { status: 500, statusText: 'Down' };

describe('IntegrationBalanceStateService', () => {
  let http: HttpTestingController;
  let service: IntegrationBalanceStateService;

  beforeEach(() => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), provideTranslateService()],
    });
    http = TestBed.inject(HttpTestingController);
    service = TestBed.inject(IntegrationBalanceStateService);
  });

  // A request that a test leaves unanswered fails that test here.
  afterEach(() => http.verify());

  // The number is the items count expected of one and the same answer: spam takes the page's
  // total, 2, while the other two leave the count to `toBalanceDetail`, which arrives at 4.
  it.each([
    ['breakdown', 'loadIntegrationBreakdownEvent$', 'integrationBreakdown$', 4],
    ['mismatches', 'loadIntegrationMismatchesEvent$', 'integrationMismatches$', 4],
    ['spam', 'loadIntegrationSpamEvent$', 'integrationSpam$', 2],
  ] as const)(
    'shows the %s of several integrations, each until its next page is there',
    (_, event, map, count) => {
      let details: BalanceDetails = {};
      service[map].subscribe(value => (details = value));
      // Sends the event and returns its pending request. The `&` after the page number keeps page
      // 1 from matching page 10.
      const load = (widgetId: number, page = 1) => {
        service[event].next({ widgetId, pagination: { page, size: 6, items: 0 } });
        return http.expectOne(
          ({ url }) => url.includes(`page=${page}&`) && url.includes(`widgetId=${widgetId}`),
        );
      };
      // Integration 2 fails while integration 1 still waits, so the error must stay in its own
      // entry.
      const first = load(1);
      load(2).flush({}, down);
      first.flush(balancesAnswer([balance(), balance()], [], 4));
      expect(details).toMatchObject({
        1: { loading: false, itemsCount: count },
        2: { loading: false, error: { status: 500 } },
      });

      // While page 2 loads, page 1 stays in place; after the failure the entry differs from before
      // by its error alone.
      const before = details[1]!;
      const next = load(1, 2);
      expect(details[1]).toMatchObject({ loading: true, data: before.data, meta: before.meta });
      next.flush({}, down);
      expect(details[1]).toEqual({ ...before, error: expect.anything() });
    },
  );

  it('tells each correction how it went', () => {
    // Both streams write to one array, so the order counts too, and each outcome has to carry its
    // own request.
    const outcomes: unknown[] = [];
    service.requestBalanceAutofixSuccessEvent$.subscribe(fix => outcomes.push(['fixed', fix]));
    service.requestBalanceAutofixFailureEvent$.subscribe(({ request }) => outcomes.push(['failed', request]));
    service.requestBalanceAutofixEvent$.next({ widgetId: 1 });
    service.requestBalanceAutofixEvent$.next({ widgetId: 1, assetId: 'btc' });
    http.expectOne({ method: 'POST' }).flush({}, down);
    http.expectOne({ method: 'POST' }).flush(null);
    expect(outcomes).toEqual([
      ['failed', { widgetId: 1 }],
      ['fixed', { widgetId: 1, assetId: 'btc' }],
    ]);
  });
});
