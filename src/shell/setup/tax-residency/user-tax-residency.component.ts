import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import type { CountryOption } from '@core/countries/country-option';
import { ClickStopPropagationDirective } from '@core/directives/click-stop-propagation.directive';
import { PageHeadingDirective } from '@core/directives/page-heading.directive';
import { injectEffects } from '@core/state/effects';
import { TranslationService } from '@core/translations/translation.service';
import { FIAT_BASKET_IDS, FiatBasketId } from '@core/vocabulary/currencies';
import { UserTheme } from '@core/vocabulary/user';
import { TAX_AUTHORITY_BY_COUNTRY } from '@data/user/account/tax-authorities';
import type { UserSettings } from '@data/user/settings/user-settings';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsDropdownItemComponent } from '@design-system/forms/dropdown/dropdown-item.component';
import { DsDropdownComponent } from '@design-system/forms/dropdown/dropdown.component';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { fromControl } from '@core/forms/form-signals';
import { ModalService } from '@ui/modal/modal.service';
import { SearchableDropdownComponent } from '@ui/selection/searchable-dropdown/searchable-dropdown.component';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { Subject, combineLatest, distinctUntilChanged, filter, map, startWith } from 'rxjs';
import { SetupCardComponent } from '../setup-card.component';
import { UserSetupService } from '../steps/user-setup.service';
import { findCountryOption, getFixedBasketId, isSupportedCountry, toCountryOptions } from './setup-countries';

const offeredBasketIds: readonly number[] = FIAT_BASKET_IDS;
const defaultTimezone = 'Europe/Amsterdam';
/** The user's own changes are told apart by their events. */
const silently = { emitEvent: false };

/** The first step of the setup: where the user pays taxes, and with that the currency of all figures. */
@Component({
  selector: 'user-setup-tax-residency',
  imports: [
    ClickStopPropagationDirective,
    DsButtonComponent,
    DsDropdownComponent,
    DsDropdownItemComponent,
    DsLoadingSpinnerComponent,
    LoadErrorComponent,
    PageHeadingDirective,
    ReactiveFormsModule,
    SearchableDropdownComponent,
    SetupCardComponent,
    TranslatePipe,
  ],
  templateUrl: './user-tax-residency.component.html',
  host: { class: 'block w-full' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserTaxResidencyComponent {
  private readonly setup = inject(UserSetupService);
  private readonly breakpoints = inject(BreakpointService);
  private readonly translationService = inject(TranslationService);
  private readonly modalService = inject(ModalService);
  private readonly effects = injectEffects();

  readonly saveUserTaxResidencyEvent$ = new Subject<void>();
  readonly openDataProtectionSidebarEvent$ = new Subject<void>();

  readonly form = new FormGroup({
    country: new FormControl<CountryOption | null>(null, Validators.required),
    /** Fixed and out of sight for the countries that we know, unless the settings hold another currency. */
    zephylBasketId: new FormControl<number | null>(null, Validators.required),
    timezone: new FormControl('', { nonNullable: true }),
  });

  private readonly countriesList$ = this.setup.countriesList$.pipe(map(toCountryOptions));
  readonly vm$ = combineLatest({
    countriesList: this.countriesList$,
    fiatBaskets: this.setup.fiatBaskets$.pipe(
      map(baskets => baskets.filter(({ basketId }) => offeredBasketIds.includes(basketId))),
      startWith([]),
    ),
    windowWidth: this.breakpoints.windowWidth$,
  });

  protected readonly Type = DsComponentTypes;
  protected readonly vm = toSignal(this.vm$, { requireSync: true });
  protected readonly isLoading = toSignal(this.setup.userSettingsLoading$, { requireSync: true });
  protected readonly isInvalid = fromControl(this.form, () => this.form.invalid);
  protected readonly asksForCurrency = fromControl(
    this.form,
    () => this.form.controls.zephylBasketId.enabled,
  );
  protected readonly areCurrenciesLoading = toSignal(this.setup.areFiatBasketsLoading$, {
    requireSync: true,
  });
  /** Without the list the field names none, and what it holds would stay for good. */
  protected readonly isCurrencyUnknown = computed(
    () => this.asksForCurrency() && !this.vm().fiatBaskets.length,
  );
  private readonly countryCode = fromControl(this.form, () => this.form.controls.country.value?.value);
  protected readonly taxAuthority = computed(() =>
    this.isCountrySupported() ? this.mapCountryDropdownValueToTaxAuthority(this.countryCode()) : null,
  );

  constructor() {
    const { userSettings$ } = this.setup;
    const language$ = userSettings$.pipe(
      filter(settings => !!settings),
      map(({ language }) => language || this.translationService.getDefaultLanguage()),
      distinctUntilChanged(),
    );
    this.effects.register(language$, language => this.setup.loadCountriesEvent$.next(language));
    this.effects.register(combineLatest([userSettings$, this.countriesList$]), ([settings, countries]) => {
      if (settings) this.prefill(settings, countries);
    });
    this.effects.register(this.form.controls.country.valueChanges, country => this.fixCurrency(country));
    // The button locks a moment after a tap: too late for the second one of a double tap.
    const canSave = () => this.form.valid && !this.isLoading() && !this.isCurrencyUnknown();
    this.effects.register(this.saveUserTaxResidencyEvent$.pipe(filter(canSave)), () => this.save());
    this.effects.register(this.openDataProtectionSidebarEvent$, () =>
      this.modalService.openLazy<void, void>(() =>
        import('./data-protection-info.component').then(file => file.DataProtectionInfoComponent),
      ),
    );
  }

  isCountrySupported(): boolean {
    return isSupportedCountry(this.countryCode() ?? '');
  }

  mapCountryDropdownValueToTaxAuthority(code: unknown): string {
    const authority =
      typeof code === 'string' &&
      Object.entries(TAX_AUTHORITY_BY_COUNTRY).find(([country]) => country === code.toLowerCase())?.[1];
    if (!authority) throw new Error(`Tax authority for country ${String(code)} not found`);
    return authority;
  }

  protected loadMissingCurrencies(): void {
    // One that is under way would begin anew.
    if (!this.vm().fiatBaskets.length && !this.areCurrenciesLoading())
      this.setup.loadFiatBasketsEvent$.next();
  }

  /** What the user has picked stays when the settings or the names of the countries come again. */
  private prefill(settings: UserSettings, countries: readonly CountryOption[]): void {
    const { country, zephylBasketId, timezone } = this.form.controls;
    const code = country.dirty ? country.value?.value : settings.country;
    // The first list has no countries yet, and would make everybody's "other".
    if (code && countries.length > 1) country.setValue(findCountryOption(countries, code) ?? null, silently);
    if (!(country.dirty || zephylBasketId.dirty) || zephylBasketId.value === null) {
      zephylBasketId.setValue(settings.chosenAsset.basketId, silently);
    }
    timezone.setValue(settings.timezone || defaultTimezone, silently);
    this.lockCurrency();
  }

  private fixCurrency(country: CountryOption | null): void {
    const basketId = country && getFixedBasketId(country.value);
    if (basketId) this.form.controls.zephylBasketId.setValue(basketId);
    this.lockCurrency();
  }

  private lockCurrency(): void {
    const { country, zephylBasketId } = this.form.controls;
    // Nobody gets figures in a currency of another country unseen.
    const isFixed = !!country.value && zephylBasketId.value === getFixedBasketId(country.value.value);
    if (isFixed) zephylBasketId.disable();
    else zephylBasketId.enable();
  }

  private save(): void {
    const { country, zephylBasketId, timezone } = this.form.getRawValue();
    if (!country) return;
    this.setup.saveUserTaxResidencyEvent$.next({
      country: country.value,
      zephylBasketId: zephylBasketId ?? getFixedBasketId(country.value) ?? FiatBasketId.EUR,
      language: this.translationService.getDefaultLanguage(),
      timezone,
      theme: UserTheme.Light,
    });
  }
}
