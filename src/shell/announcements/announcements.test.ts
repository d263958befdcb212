import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { environmentRecord } from '@core/environment/environment';
import { NavigationService } from '@core/navigation/navigation.service';
import { SessionEndService } from '@core/session/session-end.service';
import { provideTranslateService } from '@ngx-translate/core';
import type { AnnouncementState } from './announcement-state.service';
import { AnnouncementStateService } from './announcement-state.service';
import { announcementsAheadGuard } from './announcements.guard';
import { RouteWithAnnouncementComponent } from './route-with-announcement.component';

const [origin, korOrigin] = [environmentRecord.webOrigins[0]!, environmentRecord.webOrigins.at(-1)!];
const url = `${environmentRecord.backendUrlV2}/v1/announcements`;
const record = { title: 'News', subTitle: 'More', buttonText: 'Open' };

describe('announcements', () => {
  let http: HttpTestingController;
  let service: AnnouncementStateService;
  let state: AnnouncementState;
  const activeUrl = signal('');

  beforeEach(() => {
    localStorage.clear();
    vi.useFakeTimers({ now: new Date('2025-06-10T12:00:00Z') });
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        { provide: NavigationService, useValue: { activeUrl } },
      ],
    });
    http = TestBed.inject(HttpTestingController);
    service = TestBed.inject(AnnouncementStateService);
    service.vm$.subscribe(value => (state = value));
  });
  afterEach(() => vi.useRealTimers());

  const load = () => {
    service.getAnnouncementsEvent$.next();
    return http.expectOne(url);
  };
  const visit = () => {
    const fixture = TestBed.createComponent(RouteWithAnnouncementComponent);
    const page = fixture.nativeElement as HTMLElement;
    const find = (selector: string) => {
      fixture.detectChanges();
      return [...page.querySelectorAll(selector)];
    };
    return {
      isHeldBack: () => find('.invisible router-outlet').length > 0,
      banners: () => find('ui-banner h2').map(({ textContent }) => textContent),
    };
  };
  const shown = () => state.announcements.filter(({ id }) => state.idToIsShownMap[id]).map(({ id }) => id);

  it.each([
    [
      `${origin}/transactions?query=abc&label=a,b`,
      {
        link: '/transactions',
        linkType: 'internal',
        linkQueryParams: { query: 'abc', label: ['a', 'b'] },
      },
    ],
    [`${korOrigin}/reports`, { link: '/reports', linkType: 'internal' }],
    [`${origin}.evil.example/x`, { link: `${origin}.evil.example/x`, linkType: 'external' }],
    ['www.example.com', { link: 'www.example.com', linkType: 'external' }],
    ['', undefined],
  ])('leads from %s to the right place', (link, expected) => {
    load().flush({ announcements: [null, { ...record, id: 1, link }] });
    expect(state.announcements).toHaveLength(1);
    expect(state.announcements[0]!.link).toEqual(expected);
  });

  it('brings a closed one back after three days', () => {
    const announcements = [
      { ...record, id: 'a' },
      { ...record, id: 'b' },
    ];
    const request = load();
    // Closed while the answer is on its way.
    service.closeEvent$.next('a');
    request.flush({ announcements });
    expect(shown()).toEqual(['b']);
    service.closeEvent$.next('b');
    expect(shown()).toEqual([]);

    vi.advanceTimersByTime(71 * 3_600_000);
    load().flush({ announcements });
    expect(shown()).toEqual([]);
    vi.advanceTimersByTime(3_600_000);
    load().flush({ announcements });
    expect(shown()).toEqual(['a', 'b']);
  });

  it('keeps what it shows when a load fails, and forgets it with the session', () => {
    load().flush({ announcements: [{ ...record, id: 1 }] });
    load().flush(null, { status: 500, statusText: 'Down' });
    expect(shown()).toEqual([1]);
    service.closeEvent$.next(1);
    TestBed.inject(SessionEndService).sessionEnd$.next();
    expect(state.announcements).toEqual([]);
    expect(TestBed.inject(LocalStorageService).getAnnouncementBannerCloseDates()).toHaveProperty('1');
  });

  it.each<[string, () => void]>([
    ['there are none', () => http.expectOne(url).flush({ announcements: [] })],
    ['they fail to load', () => http.expectOne(url).flush(null, { status: 500, statusText: 'Down' })],
    ['they take too long', () => vi.advanceTimersByTime(1000)],
  ])('hold the page below back until %s', (_name, act) => {
    const { isHeldBack } = visit();
    expect(isHeldBack()).toBe(true);
    act();
    expect(isHeldBack()).toBe(false);
  });

  it('wait until nobody looks, or for the next visit, when the page is on screen already', () => {
    const { banners, isHeldBack } = visit();
    vi.advanceTimersByTime(1000);
    expect(isHeldBack()).toBe(false);
    http.expectOne(url).flush({ announcements: [{ ...record, id: 1 }] });
    expect(banners()).toEqual([]);
    const visibility = vi.spyOn(document, 'visibilityState', 'get');
    const shownThen = (['hidden', 'visible'] as const).map(state => {
      visibility.mockReturnValue(state);
      document.dispatchEvent(new Event('visibilitychange'));
      return banners();
    });
    expect(shownThen).toEqual([['News'], ['News']]);

    const next = visit();
    expect([next.isHeldBack(), next.banners()]).toEqual([false, ['News']]);
    // Meanwhile the user has chosen another language.
    http.expectOne(url).flush({ announcements: [1, 2].map(id => ({ ...record, id, title: 'Neues' })) });
    expect(next.banners()).toEqual(['Neues']);
    service.closeEvent$.next(1);
    expect(next.banners()).toEqual([]);
  });

  it('are asked for once on the way to the page', () => {
    const navigate = () => TestBed.runInInjectionContext(announcementsAheadGuard);
    expect(navigate()).toBe(true);
    http.expectOne(url).flush({ announcements: [{ ...record, id: 1 }] });
    const { banners } = visit();
    expect(banners()).toEqual(['News']);
    // The open page only changes its query.
    activeUrl.set('/dashboard');
    navigate();
    http.expectNone(url);
    visit();
    http.expectOne(url);
  });
});
