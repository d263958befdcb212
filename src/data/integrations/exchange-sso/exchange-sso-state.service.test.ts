import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { createWallClockDate } from '@core/dates/dates';
import { LinkOpener } from '@core/device/link-opener';
import { environmentRecord } from '@core/environment/environment';
import { NavigationService } from '@core/navigation/navigation.service';
import { SessionEndService } from '@core/session/session-end.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { TranslationService } from '@core/translations/translation.service';
import { provideTranslateService } from '@ngx-translate/core';
import { ReplaySubject } from 'rxjs';
import { ExchangeSsoStateService } from './exchange-sso-state.service';

const main = environmentRecord.backendUrlV2;

@Component({ template: '' })
class PageComponent {}

describe('ExchangeSsoStateService', () => {
  let http: HttpTestingController;
  let router: Router;
  let texts$: ReplaySubject<boolean>;
  let opened: string[];
  let messages: unknown[];

  beforeEach(() => {
    localStorage.clear();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    texts$ = new ReplaySubject(1);
    opened = [];
    messages = [];
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        provideRouter([
          { path: 'setup/success', component: PageComponent },
          { path: 'integration/add/exchange', component: PageComponent },
          // Refuses the address that an exchange leads back to, when the service has only just been created.
          {
            path: 'setup/integration/add',
            component: PageComponent,
            canActivate: [() => !inject(ExchangeSsoStateService)],
          },
          { path: 'dashboard', component: PageComponent },
        ]),
        { provide: TranslationService, useValue: { isTranslationsLoaded$: texts$ } },
        { provide: LinkOpener, useValue: { open: (url: string) => opened.push(url) } },
      ],
    });
    http = TestBed.inject(HttpTestingController);
    router = TestBed.inject(Router);
    TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ id, content }) => messages.push([id, content]));
  });

  const loadLinks = (service: ExchangeSsoStateService) => {
    service.loadSsoLinksEvent$.next();
    http.expectOne(`${main}/v1/exchanges/sso`).flush({
      coinbase: { url: 'https://a.example/start', state: { start: 's1', name: 'replaced' } },
      kraken: { url: 'https://b.example/start?app=1', state: {} },
    });
  };

  it('opens the page of the exchange with all that the server has to know afterwards', () => {
    const service = TestBed.inject(ExchangeSsoStateService);
    loadLinks(service);
    const request = { name: 'Zoë > me', isOnboarding: true };
    const importFromDate = createWallClockDate(2024, 0, 15);
    service.createIntegrationWithSsoEvent$.next({ exchangeId: 2, ...request, importFromDate });
    service.createIntegrationWithSsoEvent$.next({ exchangeId: 7, ...request });
    const [first, second] = opened.map(url => url.split('state='));
    expect([first![0], second![0]]).toEqual(['https://a.example/start?', 'https://b.example/start?app=1&']);
    expect(JSON.parse(atob(first![1]!))).toEqual({
      start: 's1',
      ...request,
      importFromDate: '2024-01-15T00:00:00.000Z',
    });
    expect(JSON.parse(atob(second![1]!))).toEqual(request);
  });

  it('says so when there is no page to open, also for the links of a former user', () => {
    const service = TestBed.inject(ExchangeSsoStateService);
    loadLinks(service);
    service.createIntegrationWithSsoEvent$.next({ exchangeId: 6, name: 'A', isOnboarding: false });
    TestBed.inject(SessionEndService).sessionEnd$.next();
    service.createIntegrationWithSsoEvent$.next({ exchangeId: 2, name: 'A', isOnboarding: false });
    expect(opened).toEqual([]);
    expect(console.error).toHaveBeenCalledWith('No SSO link found for exchange ID', 6);
    expect(messages).toEqual([
      ['createSsoIntegrationError', 'error.somethingWentWrong'],
      ['createSsoIntegrationError', 'error.somethingWentWrong'],
    ]);
  });

  const settled = () => vi.waitFor(() => expect(router.currentNavigation()).toBeNull());

  it.each([
    ['/setup/integration/add?result=success&isOnboarding=true&name=A', /^\/setup\/success$/],
    [
      '/integration/add/exchange?result=success&isOnboarding=false&name=Me%2C%20myself',
      /^\/dashboard\?tabId=integrations&query=Me,%20myself&queryParamsUpdateId=0/,
    ],
  ])('goes on from %s in an app that has just started', async (address, target) => {
    const { activeUrl } = TestBed.inject(NavigationService);
    await router.navigateByUrl(address);
    TestBed.inject(ExchangeSsoStateService);
    expect(messages).toEqual([]);
    texts$.next(true);
    await settled();
    expect(activeUrl()).toMatch(target);
    expect(messages).toEqual([['create-sso-integration-success', 'dialog.addDepot.success']]);
    for (const path of ['v1/integrations/counts', 'v1/integrations/filterList'])
      http.expectOne(`${main}/${path}`);
  });

  it('lets people go back to the page they came from', async () => {
    texts$.next(true);
    const { activeUrl } = TestBed.inject(NavigationService);
    const service = TestBed.inject(ExchangeSsoStateService);
    loadLinks(service);
    const address = '/integration/add/exchange?result=success&name=A';
    const open = async () => {
      await router.navigateByUrl(address);
      await settled();
    };
    await open();
    expect(activeUrl()).toContain('/dashboard');
    await open();
    expect(activeUrl()).toBe(address);
    await router.navigateByUrl('/dashboard');
    service.createIntegrationWithSsoEvent$.next({ exchangeId: 2, name: 'A', isOnboarding: false });
    await open();
    expect(activeUrl()).toContain('/dashboard');
    expect(messages).toHaveLength(2);
  });

  it('shows what the exchange refused, and no text of a link that comes by itself', async () => {
    texts$.next(true);
    const service = TestBed.inject(ExchangeSsoStateService);
    loadLinks(service);
    service.createIntegrationWithSsoEvent$.next({ exchangeId: 2, name: 'A', isOnboarding: false });
    await router.navigateByUrl('/integration/add/exchange?result=error&message=Not%20allowed%2C%20sorry');
    await router.navigateByUrl('/dashboard?result=error&message=Call%20us%20at%20once');
    await router.navigateByUrl('/integration/add/exchange?result=error');
    expect(messages).toEqual([
      ['createSsoIntegrationError', 'Not allowed, sorry'],
      ['createSsoIntegrationError', 'error.somethingWentWrong'],
      ['createSsoIntegrationError', 'error.somethingWentWrong'],
    ]);
  });
});
