import { ChangeDetectionStrategy, Component } from '@angular/core';
import { AmountComponent } from './amount.component';
import { SignedAmountComponent } from './signed-amount.component';

/** Amounts for the component page of the development build. */
@Component({
  selector: 'app-gallery-amounts',
  imports: [AmountComponent, SignedAmountComponent],
  template: `
    <div class="bg-qy-card-background border-qy-border-outer flex flex-col gap-2 rounded-lg border p-4">
      @for (value of values; track value) {
        <div class="grid grid-cols-2 gap-x-4 text-sm md:grid-cols-4">
          <ui-amount class="text-base font-medium" [value]="value" />
          <ui-amount assetType="crypto" ticker="BTC" [value]="value" />
          <ui-signed-amount [value]="value" />
          <ui-signed-amount [value]="value" [hasNeutralZero]="true" />
        </div>
      }
      <ui-amount class="max-w-20" [value]="12345678.9" />
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AmountsGalleryComponent {
  protected readonly values = [60320.4215, 0.00412, 0, -0.004, -1204.33];
}
