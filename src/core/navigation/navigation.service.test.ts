import { Location } from '@angular/common';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { SessionEndService } from '@core/session/session-end.service';
import { NavigationService } from './navigation.service';

@Component({ template: '' })
class PageComponent {}

describe('NavigationService', () => {
  let runs: number;
  let service: NavigationService;

  beforeEach(() => {
    runs = 0;
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          { path: 'old', redirectTo: 'reset/x' },
          { path: 'reset/:token', component: PageComponent },
          {
            path: '**',
            component: PageComponent,
            canActivate: [() => ++runs > 0],
            runGuardsAndResolvers: 'always',
          },
        ]),
      ],
    });
    service = TestBed.inject(NavigationService);
  });

  const settled = () => vi.waitFor(() => expect(TestBed.inject(Router).currentNavigation()).toBeNull());
  async function open(...request: Parameters<typeof service.changeUrlEvent$.next>) {
    service.changeUrlEvent$.next(...request);
    const target = service.getTargetUrl();
    await settled();
    return target;
  }

  it('replaces the query, leaves empty values out and does not escape twice', async () => {
    const queryParams = { tabId: 'nft', a: [1, 2], none: null, absent: undefined, empty: '', zero: 0 };
    expect(service.activeUrl()).toBe('');
    await open({ url: '/dashboard', queryParams });
    expect(service.activeUrl()).toBe('/dashboard?tabId=nft&a=1&a=2&zero=0');
    await open({ url: '/dashboard' });
    expect(service.activeUrl()).toBe('/dashboard');
    await open({ url: '/reset/a%2Fb' });
    expect(TestBed.inject(Location).path()).toBe('/reset/a%2Fb');
  });

  it('tells addresses after redirects, and the one being opened', async () => {
    const seen: string[] = [];
    service.activeUrl$.subscribe(url => seen.push(url, service.activeUrl()));
    expect(await open({ url: '/old' })).toBe('/old');
    expect(seen).toEqual(['/reset/x', '/reset/x']);
    expect(service.getTargetUrl()).toBe('/reset/x');
  });

  it('opens the shown page again only when asked to', async () => {
    await open({ url: '/dashboard' });
    await open({ url: '/dashboard' });
    expect(runs).toBe(1);
    await open({ url: '/dashboard', reload: true });
    expect(runs).toBe(2);
  });

  it.each<[string, () => unknown, boolean]>([
    ['a reload', () => service.changeUrlEvent$.next({ url: '/page', reload: true }), true],
    ['a new visit', () => service.changeUrlEvent$.next({ url: '/page', isNewVisit: true }), false],
    [
      'a visit after the end of a session',
      () => {
        TestBed.inject(SessionEndService).sessionEnd$.next();
        service.changeUrlEvent$.next({ url: '/page' });
      },
      false,
    ],
  ])('%s keeps the page that is shown, or not', async (_, visit, isKept) => {
    const harness = await RouterTestingHarness.create('/page');
    const page = harness.routeDebugElement?.componentInstance as unknown;
    visit();
    await settled();
    expect(harness.routeDebugElement?.componentInstance === page).toBe(isKept);
    expect(runs).toBe(2);
  });

  it('goes back one step', async () => {
    TestBed.inject(Router).setUpLocationChangeListener();
    await open({ url: '/first' });
    await open({ url: '/second' });
    service.goBackEvent$.next();
    await vi.waitFor(() => expect(service.activeUrl()).toBe('/first'));
  });
});
