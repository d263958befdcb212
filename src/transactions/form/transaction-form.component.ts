import {
  ChangeDetectionStrategy,
  Component,
  afterNextRender,
  computed,
  inject,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { fromControl } from '@core/forms/form-signals';
import { mapIntegrationsToPickerOptions } from '@core/integrations/integration-choices';
import { injectEffects } from '@core/state/effects';
import { TransactionTypeDirection } from '@core/vocabulary/transaction-labels';
import { GlobalStore } from '@data/store/global-store';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconArrowDownComponent } from '@design-system/icons/family/ds-icon-arrow-down.component';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { CalloutComponent } from '@ui/badges/callout/callout.component';
import { ExternalLinkComponent } from '@ui/display/external-link/external-link.component';
import { DatetimePickerComponent } from '@ui/pickers/datetime-picker/datetime-picker.component';
import { TransactionLabelPickerComponent } from '@ui/transaction-label/transaction-label-picker.component';
import { CalloutType } from '@ui/vocabulary/callout-type';
import { map } from 'rxjs';
import type { PairSide } from './form-legs';
import { sideOf } from './form-legs';
import {
  getLegSource,
  isConvert,
  isLabelMissing,
  isOriginalSingle,
  offeredLabels,
} from './transaction-form-model';
import { TransactionFormState } from './transaction-form-state';
import { TransactionSingleFormComponent } from './transaction-single-form.component';

/** All fields of a transaction. The label decides whether it has one leg or two. */
@Component({
  selector: 'transaction-form',
  imports: [
    CalloutComponent,
    DatetimePickerComponent,
    DsIconArrowDownComponent,
    DsInputComponent,
    ExternalLinkComponent,
    ReactiveFormsModule,
    TransactionLabelPickerComponent,
    TransactionSingleFormComponent,
    TranslatePipe,
  ],
  templateUrl: './transaction-form.component.html',
  host: { class: 'flex flex-col gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionFormComponent {
  protected readonly state = inject(TransactionFormState);
  private readonly store = inject(GlobalStore);

  private readonly datePicker = viewChild.required(DatetimePickerComponent);

  protected readonly Callout = CalloutType;
  protected readonly Icon = DsIconType;
  protected readonly Secondary = DsComponentTypes.Secondary;

  private readonly date = this.state.form.controls.date;
  /** In the picker's own words. */
  protected readonly dateError = fromControl(this.date, () => {
    const { errors } = this.date;
    return errors && String(Object.values(errors)[0]);
  });
  protected readonly isLabelMissing = computed(() => isLabelMissing(this.state.shape()));
  protected readonly integrationItems = toSignal(
    this.store.flatIntegrations$.pipe(map(integrations => mapIntegrationsToPickerOptions(integrations))),
    { initialValue: mapIntegrationsToPickerOptions([]) },
  );
  protected readonly offered = computed(() => {
    const offered = offeredLabels(this.state.shape());
    return {
      inOut: offered[TransactionTypeDirection.InAndOutflow],
      in: offered[TransactionTypeDirection.Inflow],
      out: offered[TransactionTypeDirection.Outflow],
    };
  });
  /** From top to bottom. */
  protected readonly legs = computed(() => {
    const { single, outgoing, incoming } = this.state.legs();
    const shape = this.state.shape();
    const leg = (side: PairSide, form = single) =>
      form ? [{ side, form, source: getLegSource(shape, single ? 'single' : side) }] : [];
    return single && shape.label
      ? leg(sideOf(shape.label))
      : [...leg('outgoing', outgoing), ...leg('incoming', incoming)];
  });
  protected readonly isConvert = computed(() => isConvert(this.state.shape()));
  protected readonly isOriginalSingle = computed(() => isOriginalSingle(this.state.shape()));

  constructor() {
    this.store.loadAllUserIntegrationsEvent$.next();
    // The picker's checks join the field while it is drawn, without a word.
    afterNextRender(() => this.date.updateValueAndValidity());
    injectEffects().register(this.state.read$, () => this.datePicker().takeTime());
  }
}
