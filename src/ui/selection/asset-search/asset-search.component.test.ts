/*
 * Tests the search field as a form control, from opening its panel to the value that the form
 * receives. Requests are caught by the HTTP testing backend, and fake timers step over the delay
 * after typing. The first test is one long session in which each step builds on the state left by
 * the last, so its steps cannot be reordered.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import type { DropdownOption } from '@core/filter/filter-option';
import { provideTranslateService } from '@ngx-translate/core';
import { AssetSearchComponent } from './asset-search.component';

@Component({
  imports: [AssetSearchComponent, ReactiveFormsModule],
  template: `<ui-asset-search [formControl]="control" [coin]="coin()" />`,
})
class Page {
  readonly coin = signal<DropdownOption['asset'] | null>(null);
  readonly control = new FormControl<DropdownOption | null>(null);
}

/**
 * Looked up anew at each call, because the panel comes and goes, and in the document because
 * overlays live outside the fixture.
 */
const panel = () => document.querySelector<HTMLElement>('.cdk-overlay-pane');

describe('ui-asset-search', () => {
  afterEach(() => vi.useRealTimers());

  it('searches the catalogue once it opens, and gives the form the chosen asset', () => {
    vi.useFakeTimers();
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), provideTranslateService()],
    });
    const fixture = TestBed.createComponent(Page);
    const { control } = fixture.componentInstance;
    const http = TestBed.inject(HttpTestingController);
    // Answers the waiting searches and returns their parameters. `match` also takes them off the
    // queue, so each request is reported once and an empty list means that nothing was asked since
    // the last look. The results are `btc0` in basket 7 and `btc1` in basket 8.
    const queries = () =>
      http
        .match(({ url }) => url.endsWith('/v1/assets/search'))
        .map(request => {
          const assets = ['Bitcoin', 'Wrapped Bitcoin'].map((name, index) => ({
            id: `btc${index}`,
            basketId: 7 + index,
            name,
            ticker: 'BTC',
          }));
          request.flush({ assets });
          return request.request.params.toString();
        });
    fixture.detectChanges();
    // After the first drawing the control already counts as touched, though nobody has been in the
    // field, and no search has gone out yet.
    expect([control.touched, queries()]).toEqual([true, []]);

    const field = (fixture.nativeElement as HTMLElement).querySelector('input')!;
    field.click();
    fixture.detectChanges();
    expect(queries()).toEqual(['q=&limit=100']);

    const search = panel()!.querySelector('input')!;
    search.value = 'btc';
    search.dispatchEvent(new Event('input'));
    // Typing is not searched at once; this moves the clock far enough for the request to leave.
    vi.advanceTimersByTime(500);
    expect(queries()).toEqual(['q=btc&limit=100']);

    fixture.detectChanges();
    panel()!.querySelector('button')!.click();
    fixture.detectChanges();
    expect(control.value).toMatchObject({ label: 'Bitcoin (BTC)', type: 'asset' });
    expect(field.value).toBe('Bitcoin (BTC)');

    // The text that was left over is removed: one search, though the field reports that as well.
    field.click();
    // Long enough for a delayed second search to show up in the list, if there were one.
    vi.advanceTimersByTime(500);
    expect(queries()).toEqual(['q=&limit=100']);
    fixture.detectChanges();
    const offered = () => [...panel()!.querySelectorAll('button')].map(row => row.textContent.trim());
    expect(offered()).toHaveLength(2);

    field.click();
    // On another chain it has another id, and the same basket.
    fixture.componentInstance.coin.set({ assetId: 'btc.polygon', basketId: 7, ticker: 'BTC' });
    fixture.detectChanges();
    field.click();
    // The coin's ticker becomes the search text without any typing.
    expect(queries()).toEqual(['q=BTC&limit=100']);
    fixture.detectChanges();
    // Both results share the ticker, and neither has the id `btc.polygon`. Basket 7 leaves the
    // first and drops the second, which is in basket 8.
    expect(offered()).toEqual(['Bitcoin (BTC)']);

    control.disable();
    fixture.detectChanges();
    expect(field.disabled).toBe(true);
  });

  it('never takes a failed search for one without results, and repeats it', () => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), provideTranslateService()],
    });
    const fixture = TestBed.createComponent(Page);
    const http = TestBed.inject(HttpTestingController);
    // Answers the one open request, with a server error for `null`, and tells whether the panel
    // then says that nothing was found.
    const answer = (assets: object[] | null) => {
      const request = http.expectOne(({ url }) => url.endsWith('/v1/assets/search'));
      if (assets) request.flush({ assets });
      else request.flush(null, { status: 500, statusText: 'Down' });
      fixture.detectChanges();
      // No translations are loaded, so the text on the page is the key itself.
      return panel()!.textContent.includes('search.noOptionsFound');
    };
    fixture.detectChanges();
    (fixture.nativeElement as HTMLElement).querySelector('input')!.click();
    fixture.detectChanges();
    const afterFailure = answer(null);
    panel()!.querySelector<HTMLElement>('ui-load-error button')!.click();
    // The second answer needs a new open request, so it also proves that the button repeated the
    // search. Only this empty but successful result may show the message.
    expect([afterFailure, answer([])]).toEqual([false, true]);
  });
});
