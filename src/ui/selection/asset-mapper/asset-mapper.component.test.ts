/*
 * Tests the mapper through a host page: lists go in as signals, and mappings come out through the
 * submit button. `render` returns helpers that act on the DOM as a user would, and `choose` also
 * answers the search request that opening a field sends. The tests cover which id ends up in each
 * mapping and what happens to the list while the form is locked.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SharedAssetType } from '@core/vocabulary/assets';
import type { CurrencyMapping, CurrencyMappingItem } from '@data/transactions/imports/currency-mapping';
import { provideTranslateService } from '@ngx-translate/core';
import { AssetMapperComponent } from './asset-mapper.component';

@Component({
  imports: [AssetMapperComponent],
  template: `
    <ui-asset-mapper
      [currencies]="currencies()"
      [isLoading]="isLoading()"
      (currencyMapping)="mappings = $event"
    />
  `,
})
class Page {
  readonly currencies = signal<CurrencyMappingItem[] | null>(null);
  readonly isLoading = signal(false);
  mappings: CurrencyMapping[] = [];
}

/**
 * Without `ids` the item has no asset at all, which is how a currency without a proposal looks.
 * With them, only the ids given are set, so a test decides between asset, basket or both.
 */
const currency = (userInput: string, ids?: { assetId?: string; basketId?: number }): CurrencyMappingItem => ({
  userInput,
  asset: ids && {
    id: 'id',
    ticker: 'TICK',
    image: 'tick.png',
    type: SharedAssetType.Crypto,
    taxConfig: { default: { type: 'crypto' } },
    isFavorite: false,
    isSpam: false,
    ...ids,
  },
});

function render(...currencies: CurrencyMappingItem[]) {
  vi.useFakeTimers();
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), provideHttpClientTesting(), provideTranslateService()],
  });
  const fixture = TestBed.createComponent(Page);
  const page = fixture.componentInstance;
  const root = fixture.nativeElement as HTMLElement;
  const show = (items: CurrencyMappingItem[] | null) => {
    page.currencies.set(items);
    fixture.detectChanges();
  };
  const submit = () => root.querySelector<HTMLButtonElement>('#app_migration_asset_mapping_continue')!;
  const fields = () => [...root.querySelectorAll<HTMLInputElement>('ui-asset-search input')];
  show(currencies);
  return {
    page,
    show,
    fields,
    update: () => fixture.detectChanges(),
    canSubmit: () => !submit().disabled,
    submit: () => {
      submit().click();
      return page.mappings;
    },
    // Opens the field, answers its search with a single result and picks that. `expectOne` fails
    // if the field sent no request or more than one.
    choose: (index: number, asset: object) => {
      fields()[index]!.click();
      fixture.detectChanges();
      TestBed.inject(HttpTestingController)
        .expectOne(({ url }) => url.endsWith('/v1/assets/search'))
        .flush({ assets: [{ ticker: 'NEW', basketType: 'fiat', ...asset }] });
      fixture.detectChanges();
      // The overlay is attached to the document, outside the fixture's element.
      document.querySelector<HTMLElement>('.cdk-overlay-pane button[pickerRow]')!.click();
      fixture.detectChanges();
    },
  };
}

describe('ui-asset-mapper', () => {
  // The page is torn down while the clock is still fake, so that timers cleared on the way belong
  // to the clock that set them.
  afterEach(() => {
    TestBed.resetTestingModule();
    vi.useRealTimers();
  });

  it('asks for the currencies without a proposal, and gives each currency one id', () => {
    // The four rows stand for a proposal with both ids, none, one that gets replaced, and one with
    // a basket only and no text from the user.
    const { fields, update, canSubmit, choose, submit } = render(
      currency('XBT', { assetId: 'btc', basketId: 7 }),
      currency('EURO'),
      currency('OLD', { assetId: 'old' }),
      currency('', { basketId: 9 }),
    );
    update();
    // Only EURO starts with an empty control, and that one invalid field is enough to lock the
    // button.
    expect(fields().map(field => field.getAttribute('aria-invalid'))).toEqual([
      'false',
      'true',
      'false',
      'false',
    ]);
    expect(canSubmit()).toBe(false);
    choose(1, { basketId: 5 });
    choose(2, { basketId: 6 });
    expect(canSubmit()).toBe(true);
    // XBT keeps its asset id and drops basket 7, for a mapping carries one id. OLD was proposed as
    // asset `old`, but the choice of basket 6 wins. The last row keeps its empty text, although
    // the ticker serves as its name.
    expect(submit()).toEqual([
      { userInput: 'XBT', assetId: 'btc' },
      { userInput: 'EURO', basketId: 5 },
      { userInput: 'OLD', basketId: 6 },
      { userInput: '', basketId: 9 },
    ]);
  });

  it('is locked while the mappings are sent, and maps the list that it got last', () => {
    const { page, show, update, fields, canSubmit, submit } = render(currency('A', { assetId: 'a' }));
    page.isLoading.set(true);
    update();
    // A new list brings new controls, which have to be locked too although `isLoading` did not
    // change. The `null` after it must not clear the rows, so one disabled field is left.
    show([currency('B', { assetId: 'b' })]);
    show(null);
    expect([canSubmit(), fields().map(field => field.disabled)]).toEqual([false, [true]]);
    page.isLoading.set(false);
    update();
    expect(fields()[0]!.disabled).toBe(false);
    expect(submit()).toEqual([{ userInput: 'B', assetId: 'b' }]);
  });
});
