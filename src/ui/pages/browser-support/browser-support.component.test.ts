/*
 * Renders the page with a faked browser service and checks both outcomes: a supported browser is
 * sent to the sign-in and sees no text, another one is sent nowhere and reads its own name and
 * version.
 */
import { TestBed } from '@angular/core/testing';
import { BrowserService } from '@core/browser/browser.service';
import { NavigationService } from '@core/navigation/navigation.service';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { BrowserSupportComponent } from './browser-support.component';

function render(isSupported: boolean, browser: { name: string; version?: number }) {
  const urls: string[] = [];
  const changeUrlEvent$ = new Subject<{ url: string }>();
  // Has to listen before the component is made, which sends the address from its constructor. A
  // Subject does not replay, so a later listener would miss it.
  changeUrlEvent$.subscribe(({ url }) => urls.push(url));
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService({ lang: 'en' }),
      { provide: NavigationService, useValue: { changeUrlEvent$ } },
      {
        provide: BrowserService,
        useValue: { isBrowserSupported: () => isSupported, getBrowser: () => browser },
      },
    ],
  });
  // The text is nothing but the two placeholders, so the paragraph shows exactly what the
  // component passes in.
  TestBed.inject(TranslateService).setTranslation('en', {
    browserNotSupported: { info: '{{name}} {{version}}' },
  });
  const fixture = TestBed.createComponent(BrowserSupportComponent);
  fixture.detectChanges();
  return { urls, text: (fixture.nativeElement as HTMLElement).querySelector('p')?.textContent };
}

it('leads people with a good browser on to the sign-in', () =>
  expect(render(true, { name: 'Chrome', version: 140 })).toEqual({ urls: ['/login'], text: undefined }));

it.each([
  [{ name: 'Opera', version: 12 }, 'Opera 12'],
  [{ name: 'Opera' }, 'Opera unknown'],
])('names the browser %j', (browser, text) => expect(render(false, browser)).toEqual({ urls: [], text }));
