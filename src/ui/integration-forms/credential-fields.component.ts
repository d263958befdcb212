import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TrimInputDirective } from '@core/directives/trim-input.directive';
import { SharedRequiredField } from '@core/vocabulary/integrations';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { TranslatePipe } from '@ngx-translate/core';
import { FormFieldLabels } from './form-field-labels';
import type { CredentialsForm } from './credentials';

/** One field for each credential that an exchange asks for. */
@Component({
  selector: 'ui-credential-fields',
  imports: [DsInputComponent, ReactiveFormsModule, TranslatePipe, TrimInputDirective],
  template: `
    @for (field of fields(); track form().controls[field]) {
      @let control = form().controls[field];
      @if (control) {
        <ds-input
          trimInput
          autoCompleteType="off"
          [trimEnabled]="field !== Field.Passphrase"
          [formControl]="control"
          [touched]="!!hints()"
          [label]="FormFieldLabels[field] ?? field | translate"
          [placeholder]="hints()?.[field]"
          [hasValidityIcon]="!hints()"
          [isValid]="!control.invalid"
          [error]="
            control.invalid
              ? ((hints() ? 'input.field.required' : 'addIntegration.' + field + '.error.required')
                | translate)
              : null
          "
        />
      }
    }
  `,
  host: { class: 'flex flex-col gap-1', '[class.hidden]': '!fields().length' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CredentialFieldsComponent {
  readonly form = input.required<CredentialsForm>();
  readonly fields = input.required<readonly SharedRequiredField[]>();
  /** What is stored already, so that empty fields are fine. */
  readonly hints = input<Readonly<Partial<Record<string, string>>>>();

  protected readonly Field = SharedRequiredField;
  protected readonly FormFieldLabels = FormFieldLabels;
}
