import { Injectable, inject } from '@angular/core';
import type { AbstractControl, ValidationErrors } from '@angular/forms';
import { FormControl, FormGroup } from '@angular/forms';
import { SharedRequiredField } from '@core/vocabulary/integrations';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { IntegrationAddService } from '../add/integration-add.service';
import { createNameControl } from '@ui/integration-forms/integration-name';
import { injectFutureSource } from '../future-source/future-source';

/** One visit to the page of an exchange that can't be connected yet. */
@Injectable()
export class IntegrationAddFutureExchangeService {
  readonly form = new FormGroup(
    {
      name: createNameControl(),
      [SharedRequiredField.Key]: new FormControl('', { nonNullable: true }),
      [SharedRequiredField.Secret]: new FormControl('', { nonNullable: true }),
    },
    keyOrSecretRequiredValidator,
  );

  readonly source = injectFutureSource({
    kind: 'exchange',
    entries: inject(IntegrationAddService).exchanges,
    getId: ({ exchangeId }) => exchangeId,
    detailsTab: { id: 'api', label: 'addIntegration.apiTab', icon: DsIconType.LINK },
    form: this.form,
    name: this.form.controls.name,
    // Files tell us enough by themselves.
    canSendDetails: hasFiles => hasFiles || !this.form.invalid,
    getDetails: () => {
      const { key, secret } = this.form.getRawValue();
      return { key, secret };
    },
  });
}

function keyOrSecretRequiredValidator({ value }: AbstractControl<unknown>): ValidationErrors | null {
  const { key, secret } = value as Partial<Record<string, string>>;
  return key || secret ? null : { keyOrSecretRequired: true };
}
