import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { FormControl } from '@angular/forms';
import { ReactiveFormsModule } from '@angular/forms';
import { TrimInputDirective } from '@core/directives/trim-input.directive';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslatePipe } from '@ngx-translate/core';
import type { AddressScan } from './address-scan';

/** The field for a wallet address, with a way to read it from a QR code where there is a camera to do so. */
@Component({
  selector: 'integration-address-field',
  imports: [DsInputComponent, ReactiveFormsModule, TranslatePipe, TrimInputDirective],
  template: `
    <ds-input
      trimInput
      autoCompleteType="off"
      [formControl]="control()"
      [label]="label()"
      [hasValidityIcon]="true"
      [hasDisabledIcon]="true"
      [isValid]="!control().invalid"
      [error]="
        (control().hasError('required')
          ? 'input.depotInputWallet.error.required'
          : control().invalid
            ? 'input.depotInputWallet.error.invalid'
            : ''
        ) | translate
      "
      [postfixIcon]="scan() ? Icon.QRCODE : null"
      [postfixIconDisabled]="!scan()?.canScan()"
      [postfixIconTooltip]="
        scan()?.canScan() ? null : ('addIntegration.scanQrCodePermissionHint' | translate)
      "
      [postfixIconLabel]="'client.scanQrCode' | translate"
      (handlePostfixIconClick)="scan()?.start()"
    />
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddressFieldComponent {
  readonly control = input.required<FormControl<string>>();
  readonly label = input.required<string>();
  /** Without it the field has no QR icon. */
  readonly scan = input<AddressScan | null>(null);

  protected readonly Icon = DsIconType;
}
