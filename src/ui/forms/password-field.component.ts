import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { FormControl } from '@angular/forms';
import { ReactiveFormsModule } from '@angular/forms';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsInputTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';

/** A password with an eye that uncovers it. */
@Component({
  selector: 'user-password-field',
  imports: [DsInputComponent, ReactiveFormsModule, TranslatePipe],
  template: `
    <ds-input
      name="password"
      [label]="label() | translate"
      [type]="isShown() ? InputType.Text : InputType.Password"
      [autoCompleteType]="autocomplete()"
      [clearable]="false"
      [postfixIcon]="isShown() ? shownIcon() : hiddenIcon()"
      [postfixIconLabel]="(isShown() ? 'input.password.hide' : 'input.password.show') | translate"
      [formControl]="control()"
      [error]="error() | translate"
      (handlePostfixIconClick)="toggle.emit()"
    />
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PasswordFieldComponent {
  readonly control = input.required<FormControl<string>>();
  readonly isShown = input.required<boolean>();
  readonly autocomplete = input.required<'current-password' | 'new-password'>();
  /** Both are translation keys. */
  readonly label = input('input.password.label');
  readonly error = input('');
  readonly shownIcon = input(DsIconType.EYE_OFF);
  readonly hiddenIcon = input(DsIconType.EYE);

  readonly toggle = output();

  protected readonly InputType = DsInputTypes;
}
