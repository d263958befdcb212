import { TestBed } from '@angular/core/testing';
import type { Country } from '@core/countries/country-list';
import { COUNTRY_LIST } from '@core/countries/country-list';
import { TranslationService } from '@core/translations/translation.service';
import type { FiatBasket } from '@data/balances/assets/fiat-basket';
import type { UserSettings, UserSetupSettings } from '@data/user/settings/user-settings';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, Subject } from 'rxjs';
import { UserSetupService } from '../steps/user-setup.service';
import { UserTaxResidencyComponent } from './user-tax-residency.component';

const EUR = 203;
const CHF = 231;
const USD = 227;

const currencies = [EUR, CHF, USD].map(basketId => ({ basketId, name: String(basketId) }) as FiatBasket);

const userWith = (settings: { country?: string; timezone?: string; basketId?: number }) =>
  ({ language: 'en', chosenAsset: { basketId: settings.basketId ?? EUR }, ...settings }) as UserSettings;

function render() {
  const userSettings$ = new Subject<UserSettings>();
  const countriesList$ = new BehaviorSubject<Country[]>([]);
  const fiatBaskets$ = new BehaviorSubject(currencies);
  const loadFiatBasketsEvent$ = new Subject<void>();
  const saved: UserSetupSettings[] = [];
  const userSettingsLoading$ = new BehaviorSubject(false);
  const setup = {
    userSettings$,
    countriesList$,
    fiatBaskets$,
    loadFiatBasketsEvent$,
    areFiatBasketsLoading$: new BehaviorSubject(false),
    userSettingsLoading$,
    loadCountriesEvent$: { next: (language: 'en' | 'de') => countriesList$.next(COUNTRY_LIST[language]) },
    saveUserTaxResidencyEvent$: {
      next: (settings: UserSetupSettings) => {
        saved.push(settings);
        userSettingsLoading$.next(true);
      },
    },
  };
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: UserSetupService, useValue: setup },
      { provide: TranslationService, useValue: { getDefaultLanguage: () => 'de' } },
    ],
  });
  let saves = 0;
  const fixture = TestBed.createComponent(UserTaxResidencyComponent);
  fixture.detectChanges();
  const root = fixture.nativeElement as HTMLElement;
  const update = () => fixture.detectChanges();
  const button = () => root.querySelector<HTMLButtonElement>('#app_save_tax_residency')!;
  return {
    component: fixture.componentInstance,
    userSettings$,
    countriesList$,
    fiatBaskets$,
    loadFiatBasketsEvent$,
    openCurrencies: () => root.querySelector<HTMLElement>('ds-dropdown input')!.click(),
    pick: (label: string) => {
      root.querySelector<HTMLElement>('ui-searchable-dropdown input')!.click();
      update();
      const rows = [...document.querySelectorAll<HTMLElement>('.cdk-overlay-pane button')];
      rows.find(row => row.textContent.trim() === label)!.click();
      update();
    },
    find: (text: string) => {
      root.querySelector<HTMLElement>('ui-searchable-dropdown input')!.click();
      update();
      const panel = document.querySelector('.cdk-overlay-pane')!;
      const field = panel.querySelector('input')!;
      field.value = text;
      field.dispatchEvent(new Event('input'));
      field.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }));
      return [...panel.querySelectorAll('button')].map(row => row.textContent.trim());
    },
    /** What Continue sends; null when it can't be pressed. */
    save: () => {
      update();
      if (button().disabled) return null;
      // A double tap sends once.
      button().click();
      button().click();
      userSettingsLoading$.next(false);
      expect(saved.length).toBe(++saves);
      return saved.at(-1)!;
    },
    view: () => {
      update();
      return {
        asksForCurrency: !!root.querySelector('ds-dropdown'),
        namesAuthority: root.textContent.includes('setup.taxResidency.taxAuthority'),
      };
    },
  };
}

describe('user-setup-tax-residency', () => {
  it('asks a new user for the country and takes its currency, also before the currencies have come', () => {
    const { userSettings$, fiatBaskets$, pick, save, view } = render();
    fiatBaskets$.next([]);
    userSettings$.next(userWith({}));
    expect([save(), view()]).toEqual([null, { asksForCurrency: true, namesAuthority: false }]);
    pick('Switzerland');
    expect(view()).toEqual({ asksForCurrency: false, namesAuthority: true });
    expect(save()).toEqual({
      country: 'CH',
      zephylBasketId: CHF,
      language: 'de',
      timezone: 'Europe/Amsterdam',
      theme: 1,
    });
    fiatBaskets$.next(currencies);
    expect(save()?.zephylBasketId).toBe(CHF);
  });

  it.each([
    ['USA', 'United States'],
    ['England', 'United Kingdom'],
    ['Ireland', 'country.other'],
    ['Sweden', 'country.other'],
  ])('finds %s as %s', (text, country) => {
    const { userSettings$, find } = render();
    userSettings$.next(userWith({}));
    expect(find(text)).toEqual([country]);
  });

  it('keeps what the user has picked when settings and countries come again', () => {
    const { countriesList$, userSettings$, pick, save } = render();
    userSettings$.next(userWith({}));
    pick('Switzerland');
    userSettings$.next(userWith({ timezone: 'Europe/Zurich' }));
    countriesList$.next(COUNTRY_LIST.de);
    expect(save()).toMatchObject({ country: 'CH', zephylBasketId: CHF, timezone: 'Europe/Zurich' });
  });

  it('lets people from elsewhere choose the currency, starting with the last one', () => {
    const { component, userSettings$, pick, save, view } = render();
    userSettings$.next(userWith({}));
    pick('Switzerland');
    pick('country.other');
    expect(view()).toEqual({ asksForCurrency: true, namesAuthority: false });
    expect(save()).toMatchObject({ country: 'other', zephylBasketId: CHF });
    component.form.controls.zephylBasketId.setValue(null);
    expect(save()).toBeNull();
  });

  it('asks again for currencies that failed to load, and saves none that nobody has seen', () => {
    const { userSettings$, fiatBaskets$, loadFiatBasketsEvent$, openCurrencies, pick, save } = render();
    loadFiatBasketsEvent$.subscribe(() => fiatBaskets$.next(currencies));
    fiatBaskets$.next([]);
    userSettings$.next(userWith({}));
    pick('country.other');
    expect(save()).toBeNull();
    openCurrencies();
    expect(save()).toMatchObject({ country: 'other', zephylBasketId: EUR });
  });

  it('keeps a currency that was picked for the country of the settings', () => {
    const { component, userSettings$, save } = render();
    userSettings$.next(userWith({ country: 'JP' }));
    component.form.controls.zephylBasketId.setValue(USD);
    component.form.controls.zephylBasketId.markAsDirty();
    userSettings$.next(userWith({ country: 'JP' }));
    expect(save()?.zephylBasketId).toBe(USD);
  });

  it.each([
    ['ch', CHF, { country: 'CH', zephylBasketId: CHF }, false],
    ['CH', EUR, { country: 'CH', zephylBasketId: EUR }, true],
    ['JP', USD, { country: 'other', zephylBasketId: USD }, true],
  ])(
    'starts with country %s and currency %d of the settings, and hides no odd pair',
    (country, basketId, sent, asks) => {
      const { userSettings$, save, view } = render();
      userSettings$.next(userWith({ country, basketId }));
      expect(view().asksForCurrency).toBe(asks);
      expect(save()).toMatchObject(sent);
    },
  );

  it('names the tax authority of a supported country only', () => {
    const { component } = render();
    expect(component.mapCountryDropdownValueToTaxAuthority('GB')).toBe('HMRC');
    expect(() => component.mapCountryDropdownValueToTaxAuthority('other')).toThrow(
      'Tax authority for country other not found',
    );
  });
});
