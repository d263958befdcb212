import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { environmentRecord } from '@core/environment/environment';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { take } from 'rxjs';
import { HelpCenterService } from './help-center.service';
import { TranslationService } from './translation.service';

const url = (language: string) => `${environmentRecord.backendUrlV2}/v1/translations/${language}`;

describe('TranslationService', () => {
  let http: HttpTestingController;

  function start(deviceLanguage: string): TranslationService {
    vi.spyOn(navigator, 'languages', 'get').mockReturnValue([deviceLanguage]);
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), provideTranslateService()],
    });
    http = TestBed.inject(HttpTestingController);
    return TestBed.inject(TranslationService);
  }
  const answer = (language: string) =>
    http
      .expectOne(url(language))
      .flush({ data: { a: { key: `${language} text` }, client: { remove: 'newer' } } });
  const text = (): unknown => TestBed.inject(TranslateService).instant('a.key');

  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  it.each([
    ['de-AT', 'de'],
    ['fr-FR', 'en'],
    ['', 'en'],
  ])('starts a device set to "%s" with "%s", and tells when the texts are there', (device, language) => {
    const service = start(device);
    const loaded: boolean[] = [];
    service.isTranslationsLoaded$.subscribe(value => loaded.push(value));
    expect(loaded).toEqual([]);
    answer(language);
    expect([loaded, text()]).toEqual([[true], `${language} text`]);
  });

  it('loads each language once and lets the language pushed last win', () => {
    const service = start('en');
    service.setLanguageEvent$.next('en');
    answer('en');
    const translate = TestBed.inject(TranslateService);
    expect(['client.remove', 'client.saving'].map(key => translate.instant(key) as string)).toEqual([
      'newer',
      'Saving…',
    ]);
    service.setLanguageEvent$.next('de');
    service.setLanguageEvent$.next('en');
    expect(http.expectOne(url('de')).cancelled).toBe(true);
    expect(text()).toBe('en text');
    // What people call something can be the first part of a key, or something that every object has.
    const names = ['client', 'constructor'];
    expect(names.map(name => translate.instant(name) as string)).toEqual(names);
    service.setLanguageEvent$.next('de');
    answer('de');
    service.setLanguageEvent$.next('en');
    service.setLanguageEvent$.next('de');
    http.verify();
    expect(text()).toBe('de text');
    // The server may know more languages than we do.
    service.setLanguageEvent$.next('fr');
    answer('fr');
    expect([text(), translate.instant('client.saving')]).toEqual(['fr text', 'Saving…']);
  });

  it('asks again after a failure, later each time, and at once when a language is pushed', () => {
    vi.useFakeTimers();
    const log = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const service = start('en');
    const fail = () => http.expectOne(url('en')).error(new ProgressEvent('error'));
    fail();
    vi.advanceTimersByTime(1000);
    fail();
    vi.advanceTimersByTime(1999);
    http.expectNone(url('en'));
    vi.advanceTimersByTime(1);
    fail();
    service.setDefaultLanguage();
    answer('en');
    vi.advanceTimersByTime(60_000);
    http.verify();
    expect([text(), log.mock.calls.length]).toEqual(['en text', 3]);
  });

  it('holds pages back while the language pushed last is on its way, until a first failure', () => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const service = start('de');
    let isSettled = false;
    const ask = () => {
      isSettled = false;
      service.isLanguageSettled$.pipe(take(1)).subscribe(() => (isSettled = true));
      return isSettled;
    };
    expect(ask()).toBe(false);
    answer('de');
    expect([isSettled, document.documentElement.lang]).toEqual([true, 'de']);
    service.setLanguageEvent$.next('en');
    expect(ask()).toBe(false);
    http.expectOne(url('en')).error(new ProgressEvent('error'));
    expect([isSettled, document.documentElement.lang]).toEqual([true, 'de']);
  });

  it('holds pages back for a few seconds at most once there are texts', () => {
    vi.useFakeTimers();
    const service = start('de');
    let isSettled = false;
    service.isLanguageSettled$.pipe(take(1)).subscribe(() => (isSettled = true));
    vi.advanceTimersByTime(10_000);
    expect(isSettled).toBe(false);
    answer('de');
    expect(http.expectOne(url('en')).cancelled).toBe(true);
    service.setLanguageEvent$.next('en');
    isSettled = false;
    service.isLanguageSettled$.pipe(take(1)).subscribe(() => (isSettled = true));
    vi.advanceTimersByTime(3000);
    expect(isSettled).toBe(false);
    vi.advanceTimersByTime(2000);
    expect([isSettled, text()]).toEqual([true, 'de text']);
    answer('en');
    expect(text()).toBe('en text');
  });

  it('goes on in English while the texts of the device hang or fail, and switches when they come', () => {
    vi.useFakeTimers();
    const log = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const service = start('de');
    let isSettled = false;
    service.isLanguageSettled$.pipe(take(1)).subscribe(() => (isSettled = true));
    http.expectOne(url('de')).error(new ProgressEvent('error'));
    vi.advanceTimersByTime(3999);
    http.expectNone(url('en'));
    vi.advanceTimersByTime(1);
    answer('en');
    expect([isSettled, text(), document.documentElement.lang]).toEqual([true, 'en text', 'en']);
    answer('de');
    expect([text(), document.documentElement.lang, log.mock.calls.length]).toEqual(['de text', 'de', 1]);
  });

  it('tells after a while that there are no texts at all, until another try', () => {
    vi.useFakeTimers();
    const service = start('de');
    const wait = (seconds: number) => {
      vi.advanceTimersByTime(seconds * 1000);
      return service.missingLanguage();
    };
    expect([wait(7.9), wait(0.1)]).toEqual([null, 'de']);
    service.setLanguageEvent$.next('de');
    expect([wait(7.9), wait(0.1)]).toEqual([null, 'de']);
    http.match(url('de')).at(-1)!.flush({ data: {} });
    expect(service.missingLanguage()).toBeNull();
  });

  it('links to the help centre in the current language', () => {
    const service = start('en');
    answer('en');
    TestBed.inject(TranslateService).set('helpCenter.link', 'https://help.example/articles', 'en');
    const help = TestBed.inject(HelpCenterService);
    service.setLanguageEvent$.next('de');
    answer('de');
    expect(help.getExchangeHelpCenterLink(123)).toBe('https://help.example/articles/123');
    expect(help.getHelpCenterLabel('automaticLinking')).toBe('');
    expect(help.getHelpCenterLabel('wallet.public')).toContain('Verwende eine gültige');
    expect(help.getHelpCenterLink('wallet.private')).toBeUndefined();
  });
});
