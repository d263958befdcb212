import type { AbstractControl, ValidationErrors } from '@angular/forms';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import type { DropdownOption } from '@core/filter/filter-option';
import type { IntegrationPickerOption } from '@core/integrations/integration-choices';
import { greaterThanZeroValidator } from '@core/validators/validators';
import { NEW_MANUAL_INTEGRATION } from '@core/vocabulary/integration-options';
import type { TransactionLegFormValue } from '@data/transactions/form/transaction-form-value';
import type { LegValue } from './form-legs';

export type LegForm = ReturnType<typeof createLegForm>;

/** One leg of the form for a transaction. Its fee is null while the leg has none. */
export function createLegForm({ integration, asset, amount, txId, fee, storedAmount }: LegValue) {
  return new FormGroup({
    integration: new FormControl<IntegrationPickerOption | null>(integration, [
      Validators.required,
      refuseUncreated,
    ]),
    asset: new FormControl<DropdownOption | null>(asset, Validators.required),
    amount: new FormControl<string | number>(amount, {
      nonNullable: true,
      validators: ({ value }: AbstractControl<string | number>) =>
        value === storedAmount ? null : checkAmount(value),
    }),
    txId: new FormControl(txId, { nonNullable: true }),
    fee: createFeeForm(fee ?? { feeAsset: null, feeAmount: '' }),
    hasFee: new FormControl(!!fee, { nonNullable: true }),
  });
}

function createFeeForm({ feeAsset, feeAmount }: NonNullable<LegValue['fee']>) {
  return new FormGroup(
    {
      feeAsset: new FormControl<DropdownOption | null>(feeAsset),
      feeAmount: new FormControl<string | number>(feeAmount, { nonNullable: true }),
    },
    checkFee,
  );
}

/** Without a word to those who listen to the values. */
export function lock(control: AbstractControl, isLocked: boolean): void {
  if (isLocked) control.disable({ emitEvent: false });
  else control.enable({ emitEvent: false });
}

/** Locks all fields or some. A fee that was taken off has no say. */
export function lockLeg(
  { controls }: LegForm,
  locks: { all: boolean; integration: boolean; asset: boolean },
): void {
  const isLocked = {
    integration: locks.integration,
    asset: locks.asset,
    amount: false,
    txId: false,
    fee: !controls.hasFee.value,
    hasFee: false,
  };
  for (const [name, control] of Object.entries(controls)) {
    lock(control, locks.all || isLocked[name as keyof typeof isLocked]);
  }
}

export function readLeg(form: LegForm): LegValue {
  const { integration, asset, amount, txId, fee, hasFee } = form.getRawValue();
  return { integration, asset, amount, txId, fee: hasFee ? fee : null };
}

export const isComplete = (leg: LegValue): leg is LegValue & TransactionLegFormValue =>
  !!leg.integration && !!leg.asset;

/** The picker's entry for a new integration is none until it was created. */
const refuseUncreated = ({
  value,
}: AbstractControl<IntegrationPickerOption | null>): ValidationErrors | null =>
  value?.value === NEW_MANUAL_INTEGRATION ? { uncreated: true } : null;

const isEmpty = (amount: string | number | null): boolean => amount === '' || amount === null;

function checkAmount(amount: string | number | null): ValidationErrors | null {
  return isEmpty(amount) ? { required: true } : greaterThanZeroValidator({ value: amount });
}

/** Half a fee is none: as soon as one field is filled, the other is missing. */
function checkFee({
  value,
}: AbstractControl<Partial<NonNullable<LegValue['fee']>>>): ValidationErrors | null {
  const { feeAsset, feeAmount = '' } = value;
  if (!feeAsset && isEmpty(feeAmount)) return null;
  const amount = checkAmount(feeAmount);
  return feeAsset && !amount
    ? null
    : { ...(!feeAsset && { feeAsset: true }), ...(amount && { feeAmount: amount }) };
}
