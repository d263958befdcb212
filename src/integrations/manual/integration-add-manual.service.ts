import { DestroyRef, Injectable, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormGroup } from '@angular/forms';
import { NO_EXCHANGE } from '@core/integrations/integration-type';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import { TranslateService } from '@ngx-translate/core';
import { IntegrationAddService } from '../add/integration-add.service';
import { lockForm } from '@core/forms/form-lock';
import { createNameControl } from '@ui/integration-forms/integration-name';
import { TemplateImportService } from '../template-import/template-import.service';

/** One visit to the page for integrations whose transactions the user brings along. */
@Injectable()
export class IntegrationAddManualService {
  private readonly addService = inject(IntegrationAddService);
  private readonly template = inject(TemplateImportService);
  private readonly destroyRef = inject(DestroyRef);

  /** Of the existing integration that takes in the files. */
  readonly integrationId = signal<string | undefined>(undefined);
  readonly form = new FormGroup({
    // eslint-disable-next-line no-restricted-syntax -- Only to begin with: it is the user's own name from then on.
    name: createNameControl(String(inject(TranslateService).instant('addIntegration.addManualTitle'))),
  });

  constructor() {
    const { name } = this.form.controls;
    lockForm(this.form, this.addService.isSaveLoading, () => (this.integrationId() ? [name] : []));
  }

  /** Read by the template with each change of the form. */
  isSubmitDisabled(): boolean {
    const needsFile = this.addService.isOnboarding() || !!this.integrationId();
    return (
      this.addService.isSaveLoading() || this.form.invalid || (needsFile && !this.template.files().length)
    );
  }

  submit(): void {
    if (this.isSubmitDisabled()) return;
    const { name } = this.form.getRawValue();
    const integrationId = this.integrationId();
    if (this.template.files().length) {
      this.template.upload({
        kind: 'exchange',
        id: NO_EXCHANGE,
        name,
        integrationId: integrationId ? Number(integrationId) : undefined,
      });
      return;
    }
    this.addService
      .createIntegration({ name, type: SharedIntegrationType.MANUAL })
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ success }) => {
        if (success) this.addService.navigateAway(name);
      });
  }
}
