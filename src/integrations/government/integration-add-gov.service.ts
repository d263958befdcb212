/*
 * Keeps the state of one upload of tax authority files: the ids from the address, the catalogue
 * entry they lead to, the name, and the files, which the base class holds. The page writes the two
 * id signals, and `submit` needs the entry found through them. While the add service saves, the
 * form is locked and `submit` does nothing.
 */
import { DestroyRef, Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { IntegrationAddService } from '../add/integration-add.service';
import { findPageEntry, toEntry } from '../catalogue/page-entry';
import { lockForm } from '@core/forms/form-lock';
import { createNameControl } from '@ui/integration-forms/integration-name';
import { FileSelection } from '../template-import/file-selection';

/** One visit to the page for the files of a tax authority. */
@Injectable()
export class IntegrationAddGovService extends FileSelection {
  private readonly addService = inject(IntegrationAddService);
  private readonly destroyRef = inject(DestroyRef);

  /** Both as the page's address has them. */
  readonly governmentIntegrationId = signal<unknown>(undefined);
  readonly integrationId = signal<string | undefined>(undefined);
  readonly governmentIntegration = findPageEntry({
    id: this.governmentIntegrationId,
    entries: this.addService.governmentIntegrations,
    isLoading: this.addService.isCatalogueLoading,
    // The address is matched with the entry's `id`, whereas the upload sends its
    // `governmentIntegrationId`.
    getId: ({ id }) => id,
  });
  readonly form = new FormGroup({ name: createNameControl() });

  constructor() {
    super();
    const { name } = this.form.controls;
    lockForm(this.form, this.addService.isSaveLoading, () => (this.integrationId() ? [name] : []));
  }

  /** Read by the template with each change of the form. */
  isSubmitDisabled(): boolean {
    // A form whose only control is locked is not `invalid`, so a locked name does not block the
    // button.
    return this.addService.isSaveLoading() || !this.files().length || this.form.invalid;
  }

  submit(): void {
    const entry = toEntry(this.governmentIntegration());
    if (!entry || this.isSubmitDisabled()) return;
    // Unlike `value`, the raw value is typed with a name that is always there, locked or not.
    const { name } = this.form.getRawValue();
    const { governmentIntegrationId } = entry;
    this.addService
      .uploadGovernmentCsv({ governmentIntegrationId, file: this.files(), name })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: answer => {
          // Looks for the key, not its value: `{}` stays on the page, while a count of 0 would
          // leave it just as 3 does.
          if ('importedTransactions' in answer) this.addService.navigateAway(name);
        },
        // The add service has told why; everything stays for another try.
        error: () => undefined,
      });
  }
}
