import { Injectable, inject } from '@angular/core';
import { FormControl, FormGroup } from '@angular/forms';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { IntegrationAddService } from '../add/integration-add.service';
import { createNameControl } from '@ui/integration-forms/integration-name';
import { injectFutureSource } from '../future-source/future-source';

/** One visit to the page of a chain that can't be connected yet. */
@Injectable()
export class IntegrationAddFutureBlockchainService {
  /** We don't know yet what addresses of the chain look like. */
  readonly form = new FormGroup({
    name: createNameControl(),
    address: new FormControl('', { nonNullable: true }),
  });

  readonly source = injectFutureSource({
    kind: 'blockchain',
    entries: inject(IntegrationAddService).blockchains,
    getId: ({ blockchainId }) => blockchainId,
    detailsTab: { id: 'address', label: 'addIntegration.blockchainAddressTab', icon: DsIconType.LINK },
    form: this.form,
    name: this.form.controls.name,
    canSendDetails: hasFiles => {
      const { name, address } = this.form.controls;
      return !name.invalid && (hasFiles || !!address.value);
    },
    getDetails: () => ({ address: this.form.controls.address.value }),
  });
}
