import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { NumberFormatCryptoPipe } from '@core/numbers/number-format-crypto.pipe';
import { AmountComponent } from '@ui/amounts/amount.component';
import { CopyableComponent } from '@ui/display/copyable/copyable.component';

/** A balance with a button that copies all its digits. */
@Component({
  selector: 'dashboard-copyable-balance',
  imports: [AmountComponent, CopyableComponent, NumberFormatCryptoPipe],
  template: `
    <ui-copyable [justify]="justify()" [contentToCopy]="value() | numberFormatCrypto: true">
      <ui-amount class="max-w-full" assetType="crypto" [value]="value()" [tooltipPrefix]="name()" />
    </ui-copyable>
  `,
  host: { class: 'block min-w-0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CopyableBalanceComponent {
  readonly value = input.required<number | null | undefined>();
  readonly justify = input('justify-start');
  /** Where no label beside it says what it is. */
  readonly name = input('');
}
