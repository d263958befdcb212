import { ChangeDetectionStrategy, Component, effect, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TrimInputDirective } from '@core/directives/trim-input.directive';
import { SharedRequiredField } from '@core/vocabulary/integrations';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { TranslatePipe } from '@ngx-translate/core';
import { FutureSourceComponent } from '../future-source/future-source.component';
import { TemplateImportService } from '../template-import/template-import.service';
import { FormFieldLabels } from '@ui/integration-forms/form-field-labels';
import { IntegrationAddFutureExchangeService } from './integration-add-future-exchange.service';

/** Votes, credentials and files for an exchange that can't be connected yet. */
@Component({
  selector: 'integration-add-future-exchange',
  imports: [DsInputComponent, FutureSourceComponent, ReactiveFormsModule, TranslatePipe, TrimInputDirective],
  template: `
    <integration-future-source
      submitText="addIntegration.continue"
      uploadText="input.exchangeCsv"
      [source]="page.source"
    >
      @for (field of fields; track field) {
        @let control = page.form.controls[field];
        <ds-input
          trimInput
          autoCompleteType="off"
          [formControl]="control"
          [label]="labels[field] ?? field | translate"
          [hasValidityIcon]="!!control.value"
        />
      }
    </integration-future-source>
  `,
  host: { class: 'mx-auto block max-w-[720px]' },
  providers: [TemplateImportService, IntegrationAddFutureExchangeService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationAddFutureExchangeComponent {
  protected readonly page = inject(IntegrationAddFutureExchangeService);

  readonly exchangeId = input<string>();
  readonly integrationId = input<string>();
  readonly integrationName = input<string>();

  protected readonly labels = FormFieldLabels;
  protected readonly fields = [SharedRequiredField.Key, SharedRequiredField.Secret] as const;

  constructor() {
    const { address } = this.page.source;
    effect(() => {
      address.id.set(this.exchangeId());
      address.integrationId.set(this.integrationId());
      address.integrationName.set(this.integrationName());
    });
  }
}
