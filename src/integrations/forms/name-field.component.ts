import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import type { FormControl } from '@angular/forms';
import { ReactiveFormsModule } from '@angular/forms';
import { IntegrationNameErrorPipe } from '@core/integrations/integration-name-error.pipe';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';

/** The field for the name of a new integration. */
@Component({
  selector: 'integration-name-field',
  imports: [DsInputComponent, IntegrationNameErrorPipe, ReactiveFormsModule, TranslatePipe],
  template: `
    <ds-input
      [formControl]="control()"
      [label]="label() | translate"
      [placeholder]="'addIntegration.namePlaceholder' | translate"
      [hasValidityIcon]="true"
      [hasDisabledIcon]="true"
      [isValid]="!errors()"
      [error]="errors() | integrationNameError"
    />
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NameFieldComponent {
  readonly control = input.required<FormControl<string>>();
  /** A text key. */
  readonly label = input('addIntegration.name');

  // A name that the page proposes changes the control without an event in this template.
  private readonly change = toSignal(
    toObservable(this.control).pipe(switchMap(control => control.valueChanges)),
  );
  protected readonly errors = computed(() => {
    this.change();
    return this.control().errors;
  });
}
