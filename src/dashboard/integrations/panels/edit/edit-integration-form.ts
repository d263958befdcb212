import type { Signal } from '@angular/core';
import { computed, effect, untracked } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { toWallClockDate } from '@core/dates/dates';
import { lockForm } from '@core/forms/form-lock';
import { fromControl } from '@core/forms/form-signals';
import type { IntegrationDetail } from '@core/records/integration';
import { injectEffects } from '@core/state/effects';
import {
  IMPORT_OPTION_FULL_HISTORY,
  IMPORT_OPTION_IMPORT_FROM_DATE,
} from '@core/vocabulary/integration-options';
import type { SharedRequiredField } from '@core/vocabulary/integrations';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import type { EditIntegrationDialogData } from '@data/integrations/catalogue/integration-state.service';
import type { IntegrationEditInput } from '@data/integrations/list/integration-requests';
import {
  askForCredentials,
  createCredentialsForm,
  requiredTogether,
} from '@ui/integration-forms/credentials';
import { getImportStart, injectImportStart } from '@ui/integration-forms/import-start';
import { createNameControl } from '@ui/integration-forms/integration-name';

/** What can be changed about an integration, apart from its name. */
interface EditableFields {
  credentials: readonly SharedRequiredField[];
  hasSync: boolean;
  hasImportStart: boolean;
}

export function getEditableFields({
  integration: { type },
  exchange,
}: Pick<EditIntegrationDialogData, 'integration' | 'exchange'>): EditableFields {
  const isExchange = type === SharedIntegrationType.EXCHANGE;
  const isSynced = isExchange || type === SharedIntegrationType.BLOCKCHAIN;
  return {
    credentials: isExchange ? (exchange?.requiredFields ?? []) : [],
    hasSync: isSynced,
    hasImportStart: isSynced && (!exchange || (exchange.isCrawlerEnabled && !exchange.isManual)),
  };
}

/**
 * The form of the edit panel. Its fields follow from the integration and its exchange, which the catalogue may tell late
 * and tells again now and then: what was typed stays as long as its field does.
 */
export function injectEditIntegrationForm(
  edited: Signal<EditIntegrationDialogData | null>,
  isLocked: Signal<boolean>,
) {
  const credentials = createCredentialsForm();
  const importStart = injectImportStart();
  const { importFromType, importFromDate } = importStart.controls;
  const form = new FormGroup({
    name: createNameControl(),
    syncDisabled: new FormControl(false, { nonNullable: true }),
    credentials,
    importStart,
  });
  const integration = computed(() => edited()?.integration ?? null, {
    equal: (one, other) => one?.id === other?.id,
  });
  const fields = computed(() => {
    const data = edited();
    return data && getEditableFields(data);
  });
  const hasImportStart = computed(() => !!fields()?.hasImportStart);

  const getStoredStart = () => {
    const date = integration()?.importFromDate;
    return date ? toWallClockDate(date) : null;
  };
  const resetImportStart = () => {
    const date = getStoredStart();
    importStart.reset({
      importFromType: date ? IMPORT_OPTION_IMPORT_FROM_DATE : IMPORT_OPTION_FULL_HISTORY,
      importFromDate: date,
    });
  };

  const effects = injectEffects();
  effects.register(importFromType.valueChanges, type => {
    // Whoever comes back to the date begins with the stored one.
    if (type === IMPORT_OPTION_FULL_HISTORY) importFromDate.setValue(getStoredStart());
  });
  effects.register(credentials.valueChanges, () =>
    Object.values(credentials.controls).forEach(control =>
      control.updateValueAndValidity({ emitEvent: false }),
    ),
  );
  effect(() => {
    const stored = integration();
    if (!stored) return;
    untracked(() => form.patchValue({ name: stored.name, syncDisabled: stored.syncDisabled }));
  });
  effect(() => {
    // Without this field the stored date is sent: else the whole history would be asked for.
    hasImportStart();
    if (integration()) untracked(resetImportStart);
  });
  effect(() => {
    const names = fields()?.credentials ?? [];
    untracked(() => askForCredentials(credentials, names, isLocked(), requiredTogether));
  });
  lockForm(form, isLocked, () => (hasImportStart() ? [] : [importStart]));

  return {
    controls: form.controls,
    fields,
    isSyncEnabled: fromControl(form, () => !form.controls.syncDisabled.value),
    isValid: fromControl(form, () => !form.invalid),
    isChanged: fromControl(form, () => form.dirty),
    setSyncDisabled(isDisabled: boolean): void {
      form.controls.syncDisabled.markAsDirty();
      form.controls.syncDisabled.setValue(isDisabled);
    },
    toRequest({ id, type }: IntegrationDetail): IntegrationEditInput {
      const { name, syncDisabled } = form.getRawValue();
      const { key, secret, customerId, passphrase, ...otherCredentials } = credentials.getRawValue();
      return {
        widgetId: id,
        integrationName: name,
        integrationType: type,
        exchangeApiKey: key,
        exchangeApiSecret: secret,
        customerId,
        passphrase,
        otherCredentials,
        importFromDate: getImportStart(importStart),
        syncDisabled: fields()?.hasSync ? syncDisabled : undefined,
      };
    },
  };
}
