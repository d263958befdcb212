import { Injectable } from '@angular/core';
import type { Country } from '@core/countries/country-list';
import { injectRequests } from '@core/state/requests';
import { rxState } from '@rx-angular/state';
import { Subject, from } from 'rxjs';

/**
 * The countries to choose from, in the language asked for last. The app starts without their names: a page that shows
 * them imports `./countries`, so that they are there when it asks.
 */
@Injectable({ providedIn: 'root' })
export class UserCountryStateService {
  private readonly state = rxState<{ items: Country[] }>(({ set }) => set({ items: [] }));

  /** "de" or "en"; there is no list in another language. */
  readonly getCountriesByLanguageEvent$ = new Subject<string>();

  readonly countries$ = this.state.select('items');

  constructor() {
    injectRequests({ userBound: false }).newest(this.getCountriesByLanguageEvent$, {
      request: () => from(import('./countries')),
      success: ({ getCountries }, language) => this.state.set({ items: getCountries(language) ?? [] }),
      failure: error => console.error(error),
    });
  }
}
