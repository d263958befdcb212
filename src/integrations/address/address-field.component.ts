import { ChangeDetectionStrategy, Component, ElementRef, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import type { FormControl } from '@angular/forms';
import { ReactiveFormsModule } from '@angular/forms';
import { injectIsPhoneBuild } from '@core/device/phone-build';
import { TrimInputDirective, UNSEEN } from '@core/directives/trim-input.directive';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslatePipe } from '@ngx-translate/core';
import { switchMap } from 'rxjs';
import type { AddressScan } from './address-scan';

/** The field for a wallet address, with a way to read it from a QR code where there is a camera to do so. */
@Component({
  selector: 'integration-address-field',
  imports: [DsInputComponent, ReactiveFormsModule, TranslatePipe, TrimInputDirective],
  template: `
    <ds-input
      [trimInput]="unseen"
      autoCompleteType="off"
      [formControl]="control()"
      [label]="label()"
      [placeholder]="placeholder()"
      [hasValidityIcon]="true"
      [hasDisabledIcon]="true"
      [isValid]="!error()"
      [error]="error() | translate"
      [postfixIcon]="scan() ? Icon.QRCODE : null"
      [postfixIconDisabled]="!scan()?.canScan()"
      [postfixIconTooltip]="scan()?.canScan() ? null : (cameraHint | translate)"
      [postfixIconLabel]="'client.scanQrCode' | translate"
      (handlePostfixIconClick)="startScan()"
    />
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddressFieldComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly control = input.required<FormControl<string>>();
  readonly label = input.required<string>();
  readonly placeholder = input('');
  /** Without it the field has no QR icon. */
  readonly scan = input<AddressScan | null>(null);

  protected readonly Icon = DsIconType;
  protected readonly unseen = UNSEEN;
  protected readonly cameraHint = injectIsPhoneBuild()
    ? 'addIntegration.scanQrCodePermissionHint'
    : 'client.cameraHint';
  // Another chain has other addresses: the same text may become wrong without an event in this template.
  private readonly change = toSignal(
    toObservable(this.control).pipe(switchMap(control => control.statusChanges)),
    { equal: () => false },
  );
  protected readonly error = computed(() => {
    this.change();
    const control = this.control();
    if (control.hasError('required')) return 'input.depotInputWallet.error.required';
    return control.invalid ? 'input.depotInputWallet.error.invalid' : '';
  });

  /** The message of a failed scan takes the lower half of a turned phone's window: the field must not lie beneath it. */
  protected startScan(): void {
    this.host.scrollIntoView({ block: 'center' });
    this.scan()?.start();
  }
}
