import { ChangeDetectionStrategy, Component, computed, effect, input } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { TimezoneLabelPipe } from '@core/dates/timezone-label.pipe';
import { fieldError } from '@core/forms/form-signals';
import { injectEffects } from '@core/state/effects';
import type { SupportedLanguage } from '@data/user/settings/supported-language';
import type { UserSettings } from '@data/user/settings/user-settings';
import { DsDropdownItemComponent } from '@design-system/forms/dropdown/dropdown-item.component';
import { DsDropdownComponent } from '@design-system/forms/dropdown/dropdown.component';
import { AmountDirective } from '@design-system/forms/input/amount.directive';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { TranslatePipe } from '@ngx-translate/core';
import { SearchableDropdownComponent } from '@ui/selection/searchable-dropdown/searchable-dropdown.component';
import { SettingsCardComponent } from './settings-card.component';
import type { TimezoneOption } from './settings-wrapper.service';
import { TextSettingsCard, injectSelfSavingLists } from './text-settings-card';

interface TimezoneItem {
  value: string;
  label: string;
}

const timezoneLabel = new TimezoneLabelPipe();

/** Language, formats and what lists leave out. Each choice and each digit of the amount is saved at once. */
@Component({
  selector: 'user-system-settings',
  imports: [
    AmountDirective,
    DsDropdownComponent,
    DsDropdownItemComponent,
    DsInputComponent,
    ReactiveFormsModule,
    SearchableDropdownComponent,
    SettingsCardComponent,
    TranslatePipe,
  ],
  template: `
    <user-settings-card
      headingKey="settings.systemSettings.heading"
      [pending]="pending()"
      [loading]="loading()"
      [placeholders]="4"
    >
      <div [formGroup]="lists">
        <ds-dropdown formControlName="language" [label]="'input.language.label' | translate">
          @for (language of languages(); track language.key) {
            <ds-dropdown-item [label]="language.label | translate" [value]="language.key" />
          }
        </ds-dropdown>
        <ds-input
          [label]="'input.currency.label' | translate"
          [placeholder]="'input.currency.placeholder' | translate"
          [value]="currency()?.name || currency()?.ticker"
          [prefixImageUrl]="currency()?.image"
          [disabled]="true"
          [hasDisabledIcon]="true"
        />
        <ui-searchable-dropdown
          formControlName="timezone"
          [label]="'input.timeZone.label' | translate"
          [placeholder]="'input.timeZone.placeholder' | translate"
          [items]="timezoneItems()"
        />
      </div>
      <ds-input
        amount
        [formControl]="amount"
        [label]="'input.hideBalancesBelow.topLabel' | translate"
        [placeholder]="'input.hideBalancesBelow.placeholder' | translate"
        [error]="amountError() | translate"
        [touched]="true"
        [hasDisabledIcon]="true"
        [hasBottomLine]="false"
        (handleFocusOutAction)="showAmount()"
      />
      <!-- Both texts are too long for the one line of the field. -->
      <p
        aria-live="polite"
        class="mx-4 mt-1 text-xs"
        [class]="amountError() ? 'text-qy-theme-fg-red' : 'text-qy-theme-fg-gray-dark'"
      >
        {{ amountError() || 'input.hideBalancesBelow.label' | translate }}
      </p>
    </user-settings-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserSystemSettingsComponent extends TextSettingsCard<
  Pick<UserSettings, 'language' | 'timezone' | 'chosenAsset' | 'hideBalancesLtValue'>
> {
  readonly languages = input.required<readonly SupportedLanguage[]>();
  readonly timezones = input.required<readonly TimezoneOption[]>();
  /** The amount can't be saved yet. */
  readonly isAmountLocked = input(false);

  protected readonly currency = computed(() => this.data()?.chosenAsset);
  protected readonly timezoneItems = computed(() =>
    this.timezones().map((zone): TimezoneItem => ({
      value: zone.value,
      label: timezoneLabel.transform(zone),
    })),
  );
  private readonly heldLists = computed(() => {
    const data = this.data();
    if (!data) return null;
    const { language, timezone } = data;
    // Also zones outside the list are kept, such as those that the server took from a device.
    const item = this.timezoneItems().find(({ value }) => value === timezone);
    return { language, timezone: item ?? (timezone ? { value: timezone, label: timezone } : null) };
  });

  protected readonly lists = new FormGroup({
    language: new FormControl(''),
    timezone: new FormControl<TimezoneItem | null>(null, Validators.required),
  });
  protected readonly amount = new FormControl<number | string>(0, Validators.pattern(/^\d+(\.\d{1,2})?$/));
  // The server's German text asks for a point.
  protected readonly amountError = fieldError(this.amount, { pattern: 'client.twoDecimals' });
  protected readonly fields = this.injectFields(new FormGroup({ hideBalancesLtValue: this.amount }));

  constructor() {
    super();
    injectSelfSavingLists<{ language: string; timezone: TimezoneItem | null }>(
      {
        form: this.lists,
        held: this.heldLists,
        save: ({ timezone, ...changes }) =>
          this.dataChanged.emit({ ...changes, ...(timezone && { timezone: timezone.value }) }),
      },
      this.failedChange,
    );
    injectEffects().register(this.amount.valueChanges, value => {
      // The field stays empty until it is left: a 0 would get in the way of the next digit.
      if (value === '') this.amount.setValue(0, { emitEvent: false, emitModelToViewChange: false });
      this.checkForValueChanges();
    });
    effect(() => (this.isAmountLocked() ? this.amount.disable() : this.amount.enable()));
  }

  protected showAmount(): void {
    this.amount.setValue(this.amount.value, { emitEvent: false });
  }
}
