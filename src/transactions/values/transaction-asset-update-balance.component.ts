import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  booleanAttribute,
  computed,
  effect,
  input,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { ZonedDateTimeFormatPipe } from '@core/dates/zoned-date-time-format.pipe';
import { TruncatePipe } from '@core/pipes/truncate.pipe';
import type { TransactionDepot } from '@core/records/transaction';
import { SharedAssetType } from '@core/vocabulary/assets';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { AmountDirective } from '@design-system/forms/input/amount.directive';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentCorner } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountComponent } from '@ui/amounts/amount.component';
import type { AssetValueLeg } from './asset-value-transaction';
import type { PriceEntry } from './leg-price';
import { getLegPrice } from './leg-price';
import { injectMarketPrice, toPriceRequest } from './market-price';
import { roundRate } from './rates';

/**
 * What one leg was worth: by the price of a unit or in total, whichever people know. It starts with what is stored or
 * else with the market's price, and reports the rate to store.
 */
@Component({
  selector: 'transaction-asset-update-balance',
  imports: [
    AmountDirective,
    AmountComponent,
    DsAvatarComponent,
    DsInputComponent,
    DsLoadingSpinnerComponent,
    TranslatePipe,
    TruncatePipe,
    ZonedDateTimeFormatPipe,
  ],
  templateUrl: './transaction-asset-update-balance.component.html',
  host: { class: 'flex flex-col gap-3' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionAssetUpdateBalanceComponent {
  readonly balance = input<AssetValueLeg | null>();
  readonly timestamp = input<Date | null>();
  /** Where the leg moved; without it only the fields are shown. */
  readonly integration = input<TransactionDepot | null>();
  /** The stored one. */
  readonly rate = input<number | null>();
  readonly disableInput = input(false, { transform: booleanAttribute });
  readonly showTimestamp = input(false, { transform: booleanAttribute });
  /** For what the market has no price for. */
  readonly disableZephylUpdate = input(false, { transform: booleanAttribute });
  readonly hasInitialFocus = input(true);

  protected readonly Corner = DsComponentCorner;
  protected readonly Crypto = SharedAssetType.Crypto;
  protected readonly Icon = DsIconType;

  private readonly entry = signal<PriceEntry | null>(null);
  private readonly hasMarket = computed(() => !this.disableZephylUpdate());
  private readonly zephylValue = injectMarketPrice(() =>
    this.disableInput() || !this.hasMarket() ? null : toPriceRequest(this.balance(), this.timestamp()),
  );
  protected readonly isWaitingForZephyl = computed(() => this.hasMarket() && this.zephylValue().isLoading);
  protected readonly canApplyMarketPrice = computed(() => this.hasMarket() && !this.isWaitingForZephyl());
  protected readonly price = computed(() =>
    getLegPrice({
      amount: this.balance()?.amount ?? 0,
      entry: this.entry(),
      storedRate: this.rate(),
      marketPrice: this.zephylValue().price,
      hasMarket: this.hasMarket(),
    }),
  );

  private readonly newRate = computed(() => this.price().rate);

  /** None where the leg goes by the market. */
  readonly rateChange = output<number | undefined>();

  private readonly priceField = viewChild<unknown, ElementRef<HTMLElement>>('priceField', {
    read: ElementRef,
  });

  constructor() {
    effect(() => {
      const rate = this.newRate();
      untracked(() => this.rateChange.emit(rate));
    });
    // Not before it takes entries, nor from somebody who is typing elsewhere by then.
    afterRenderEffect(() => {
      const field = this.priceField()?.nativeElement.querySelector('input');
      if (!field || !this.hasInitialFocus() || this.isWaitingForZephyl()) return;
      if (field.ownerDocument.activeElement instanceof HTMLInputElement) return;
      field.focus({ preventScroll: true });
      // What is typed takes the place of the price: beside a 0 it would be ten times as much.
      field.select();
    });
  }

  protected changePrice(value: string | number): void {
    this.enter({ field: 'price', value });
  }

  protected changeTotal(value: string | number): void {
    // Nothing can't have been worth anything.
    if (this.balance()?.amount) this.enter({ field: 'total', value });
  }

  protected applyMarketPrice(): void {
    const { price } = this.zephylValue();
    this.changePrice(price === null ? '' : roundRate(price));
  }

  private enter(entry: PriceEntry): void {
    this.entry.set(entry);
    // Not only with the next rendering: an Enter can come before it, and sends what stands in the fields.
    this.rateChange.emit(this.newRate());
  }
}
