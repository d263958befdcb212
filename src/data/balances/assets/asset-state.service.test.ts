/*
 * Tests the asset state against a fake HTTP backend and a fake clock. The setup subscribes to
 * three streams and keeps the latest value of each in one object, which the tests compare after
 * every step. Covered are the caching of currencies, what the end of a session clears, and the
 * results for an asset picker.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { environmentRecord } from '@core/environment/environment';
import { SessionEndService } from '@core/session/session-end.service';
import { CACHE_LIFETIME_MS } from '@core/vocabulary/cache-lifetime';
import { balance } from '@data/balances/balances.fixture';
import { AssetStateService } from './asset-state.service';

const basketsUrl = `${environmentRecord.zephylUrl}/baskets?type=fiat&limit=1000&sortBy=-usage_count`;
const down = { status: 500, statusText: 'Down' };
const answer = { baskets: [{ id: 203, ticker: 'EUR', name: 'Euro', image: 'eur.png' }] };
/**
 * The server's id becomes basketId. Without a taxConfig the type is undefined, which toEqual
 * ignores.
 */
const euro = { basketId: 203, ticker: 'EUR', name: 'Euro', image: 'eur.png' };

describe('AssetStateService', () => {
  let http: HttpTestingController;
  let service: AssetStateService;
  let seen: { baskets?: unknown; loading?: unknown; assets?: unknown };

  beforeEach(() => {
    // The fake clock has to be in place before the service is created, so that its timers run on
    // it.
    vi.useFakeTimers();
    // Several tests provoke failures; the spy keeps their messages out of the test output.
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    http = TestBed.inject(HttpTestingController);
    service = TestBed.inject(AssetStateService);
    // Has to come before the subscriptions, since a stream may give its first value at once.
    seen = {};
    service.fiatBaskets$.subscribe(value => (seen.baskets = value));
    service.areFiatBasketsLoading$.subscribe(value => (seen.loading = value));
    service.assets$.subscribe(value => (seen.assets = value));
  });

  afterEach(() => {
    // Fails the test if a request is left that no expectation has picked up.
    http.verify();
    vi.useRealTimers();
  });

  it('loads the currencies once, tries again after a failure, and renews them every 15 minutes', () => {
    service.loadFiatBasketsEvent$.next();
    http.expectOne(basketsUrl).flush({}, down);
    expect(seen).toMatchObject({ baskets: [], loading: false });
    // The failure was not cached, so the second event sends a request again.
    service.loadFiatBasketsEvent$.next();
    http.expectOne(basketsUrl).flush(answer);
    expect(seen).toMatchObject({ baskets: [euro], loading: false });
    service.loadFiatBasketsEvent$.next();
    // After a success the list is fresh, and a further event sends nothing.
    http.expectNone(basketsUrl);
    // No event is sent here: the clock alone brings the renewal.
    vi.advanceTimersByTime(CACHE_LIFETIME_MS);
    http.expectOne(basketsUrl).flush({}, down);
    // A failed renewal keeps the currencies already held.
    expect(seen.baskets).toEqual([euro]);

    // On the sign-in page nobody needs them.
    TestBed.inject(SessionEndService).sessionEnd$.next();
    vi.advanceTimersByTime(CACHE_LIFETIME_MS);
    http.expectNone(basketsUrl);
    service.loadFiatBasketsEvent$.next();
    vi.advanceTimersByTime(CACHE_LIFETIME_MS);
    // Exactly one request must match. It may stay unanswered, because expectOne has already taken
    // it off the list that verify checks.
    http.expectOne(basketsUrl);
  });

  it("forgets the user's assets at the end of a session, not the currencies", () => {
    service.loadFiatBasketsEvent$.next();
    // Kept unanswered until after the session end. Flushing a cancelled request would throw, so
    // this also shows that the request survives.
    const baskets = http.expectOne(basketsUrl);
    service.searchAssetsEvent$.next({ own: true, limit: 10_000 });
    http.expectOne(({ url }) => url.endsWith('/assets/search')).flush({ assets: [balance().asset] });
    expect(seen.assets).toMatchObject([{ assetId: 'btc' }]);
    TestBed.inject(SessionEndService).sessionEnd$.next();
    baskets.flush(answer);
    expect(seen).toEqual({ baskets: [euro], loading: false, assets: [] });
  });

  it('gives an asset picker its loading state first, and no assets after a failure', () => {
    const results: unknown[] = [];
    service.getBaskets('bt', 100).subscribe(result => results.push(result));
    http.expectOne(({ urlWithParams }) => urlWithParams.endsWith('?limit=100&q=bt')).flush({}, down);
    // The failure arrives as a value without baskets, not as an error.
    expect(results).toEqual([{ loading: true }, { loading: false }]);
  });
});
