import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { NumberFormatCryptoPipe } from '@core/numbers/number-format-crypto.pipe';
import { AmountComponent } from '@ui/amounts/amount.component';
import { CopyableComponent } from '@ui/display/copyable/copyable.component';

/** An amount of the ledger's asset, to copy with all its digits. */
@Component({
  selector: 'transaction-copyable-amount',
  imports: [AmountComponent, CopyableComponent],
  template: `
    <ui-copyable class="min-w-0" [justify]="justify()" [contentToCopy]="fullAmount()">
      <ui-amount class="max-w-full" [value]="value()" [assetType]="null" />
    </ui-copyable>
  `,
  host: { class: 'flex min-w-0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CopyableAmountComponent {
  private readonly cryptoPipe = inject(NumberFormatCryptoPipe);

  readonly value = input.required<number>();
  readonly justify = input('justify-end');

  protected readonly fullAmount = computed(() => this.cryptoPipe.transform(this.value(), true));
}
