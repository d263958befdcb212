import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { environmentRecord } from '@core/environment/environment';
import { SessionEndService } from '@core/session/session-end.service';
import { provideTranslateService } from '@ngx-translate/core';
import type { MarketingSubscriptions } from './marketing-subscriptions';
import { UserMarketingStateService } from './user-marketing-state.service';

const url = `${environmentRecord.backendUrlV2}/v1/users/marketing`;
const news = { id: 1, title: 'News', description: 'What is new', isSubscribed: true };
const subscriptions = (isSubscribed: boolean): MarketingSubscriptions => ({
  isSubscribed,
  campaignGroups: [{ ...news, campaigns: [{ ...news, id: 2 }] }],
});

describe('UserMarketingStateService', () => {
  let http: HttpTestingController;
  let service: UserMarketingStateService;
  let seen: { subscriptions?: unknown; loading?: unknown; error?: unknown };

  beforeEach(() => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), provideTranslateService()],
    });
    http = TestBed.inject(HttpTestingController);
    service = TestBed.inject(UserMarketingStateService);
    seen = {};
    service.subscriptions$.subscribe(value => (seen.subscriptions = value));
    service.loading$.subscribe(value => (seen.loading = value));
    service.error$.subscribe(value => (seen.error = value));
  });

  afterEach(() => http.verify());

  const load = () => {
    service.loadMarketingDataEvent$.next();
    return http.expectOne({ method: 'GET', url });
  };

  it('shows what the server says and drops members it does not know', () => {
    const request = load();
    expect(seen).toEqual({ subscriptions: null, loading: true, error: null });
    request.flush({ ...subscriptions(true), internal: 'x' });
    expect(seen).toEqual({ subscriptions: subscriptions(true), loading: false, error: null });
  });

  it('keeps the subscriptions when a change fails, tells that, which is no failed load, and can be used again', () => {
    load().flush(subscriptions(true));
    const failures = vi.fn();
    service.updateMarketingDataFailureEvent$.subscribe(failures);
    const request = { groupId: 1, isSubscribed: false };
    service.updateMarketingDataEvent$.next(request);
    http
      .expectOne({ method: 'PATCH', url })
      .flush({ message: 'Locked' }, { status: 500, statusText: 'Down' });
    expect(failures.mock.calls).toEqual([[{ request, error: 'Locked' }]]);
    expect(seen).toMatchObject({
      subscriptions: subscriptions(true),
      loading: false,
      error: null,
    });
    service.updateMarketingDataEvent$.next({ isSubscribed: false });
    const change = http.expectOne({ method: 'PATCH', url });
    expect(change.request.body).toEqual({ isSubscribed: false });
    change.flush(subscriptions(false));
    expect(seen).toMatchObject({ subscriptions: subscriptions(false), error: null });
  });

  it('sends two quick changes both, and shows the answer to the last one', () => {
    service.updateMarketingDataEvent$.next({ groupId: 1, isSubscribed: false });
    service.updateMarketingDataEvent$.next({ isSubscribed: false });
    http.expectOne(url).flush(subscriptions(true));
    http.expectOne(url).flush(subscriptions(false));
    expect(seen.subscriptions).toEqual(subscriptions(false));
  });

  it('forgets everything at the end of a session, also an answer under way', () => {
    load().flush(subscriptions(true));
    const late = load();
    TestBed.inject(SessionEndService).sessionEnd$.next();
    expect(late.cancelled).toBe(true);
    expect(seen).toEqual({ subscriptions: null, loading: false, error: null });
  });
});
