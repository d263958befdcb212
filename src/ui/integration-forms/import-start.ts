import { DestroyRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import type { WallClockDate } from '@core/dates/dates';
import { toWallClockDate } from '@core/dates/dates';
import { dateValidators } from '@core/validators/validators';
import {
  IMPORT_OPTION_FROM_LAST_TRANSACTION,
  IMPORT_OPTION_FULL_HISTORY,
  IMPORT_OPTION_IMPORT_FROM_DATE,
} from '@core/vocabulary/integration-options';

export type ImportStartForm = FormGroup<{
  importFromType: FormControl<number>;
  importFromDate: FormControl<WallClockDate | null>;
}>;

/**
 * From when on the history of an integration is imported: all of it, or what follows a day. Whoever has transactions
 * already can go on where the last one was, which is then the first choice.
 */
export function injectImportStart(
  getLatestTransaction: () => Date | null | undefined = () => null,
): ImportStartForm {
  const form: ImportStartForm = new FormGroup({
    importFromType: new FormControl(IMPORT_OPTION_FULL_HISTORY, {
      nonNullable: true,
      validators: control => Validators.required(control),
    }),
    importFromDate: new FormControl<WallClockDate | null>(null),
  });
  form.controls.importFromType.valueChanges.pipe(takeUntilDestroyed(inject(DestroyRef))).subscribe(type => {
    requireDate(form, type !== IMPORT_OPTION_FULL_HISTORY);
    const latest = getLatestTransaction();
    // Another day may have been picked meanwhile.
    if (type === IMPORT_OPTION_FROM_LAST_TRANSACTION && latest) {
      form.controls.importFromDate.setValue(toWallClockDate(latest));
    }
  });
  return form;
}

/** Starts with a date that is held already: the start of an import that exists, or the last transaction. */
export function startImportFrom(form: ImportStartForm, date: Date | null, isLastTransaction = false): void {
  if (!date) return;
  const type = isLastTransaction ? IMPORT_OPTION_FROM_LAST_TRANSACTION : IMPORT_OPTION_IMPORT_FROM_DATE;
  form.setValue({ importFromType: type, importFromDate: toWallClockDate(date) });
}

/** What is sent: null stands for the whole history, which a creation leaves out and a change of an integration names. */
export function getImportStart(form: ImportStartForm): WallClockDate | null {
  const { importFromType, importFromDate } = form.getRawValue();
  return importFromType === IMPORT_OPTION_FULL_HISTORY ? null : importFromDate;
}

function requireDate({ controls: { importFromDate } }: ImportStartForm, isRequired: boolean): void {
  importFromDate.setValidators(isRequired ? dateValidators() : null);
  importFromDate.updateValueAndValidity();
}
