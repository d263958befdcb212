import { Injectable } from '@angular/core';
import type { Country } from '@core/countries/country-list';
import { injectEffects } from '@core/state/effects';
import { rxState } from '@rx-angular/state';
import { Subject } from 'rxjs';
import type { getCountries } from './countries';

/** The countries to choose from, in the language asked for last. */
@Injectable({ providedIn: 'root' })
export class UserCountryStateService {
  private readonly state = rxState<{ items: Country[] }>(({ set }) => set({ items: [] }));

  /** The app starts without the names of the countries: whoever shows them hands them in first. */
  getCountries?: typeof getCountries;

  /** "de" or "en"; there is no list in another language. */
  readonly getCountriesByLanguageEvent$ = new Subject<string>();

  readonly countries$ = this.state.select('items');

  constructor() {
    injectEffects().register(this.getCountriesByLanguageEvent$, language =>
      this.state.set({ items: this.getCountries?.(language) ?? [] }),
    );
  }
}
