import type { Signal } from '@angular/core';
import { computed, inject } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { TransactionDataService } from '@data/transactions/list/transaction-data.service';
import type { AssetPriceRequest } from '@data/transactions/list/transaction-requests';
import type { Observable } from 'rxjs';
import { catchError, delay, map, of, startWith, switchMap } from 'rxjs';
import type { AssetValueLeg } from './asset-value-transaction';

export interface MarketPrice {
  isLoading: boolean;
  /** Of one unit in the user's currency; null while unknown, and where the market has none. */
  price: number | null;
}

/** A spinner that is gone at once would only flicker. */
const MIN_WAIT = 200;

/** Null where something is missing that the market has to know. */
export function toPriceRequest(
  leg: AssetValueLeg | null | undefined,
  timestamp: Date | null | undefined,
): AssetPriceRequest | null {
  const { asset, userAsset } = leg ?? {};
  if (!asset?.assetId || !userAsset?.basketId || !timestamp) return null;
  return { assetId: asset.assetId, targetBasketId: userAsset.basketId, timestamp };
}

/** What the market paid for a leg's asset. The newest question counts, and the same one is not asked twice. */
export function injectMarketPrice(getRequest: () => AssetPriceRequest | null): Signal<MarketPrice> {
  const transactions = inject(TransactionDataService);
  const request = computed(getRequest, { equal: isSameRequest });
  const load = (question: AssetPriceRequest): Observable<MarketPrice> =>
    transactions.getPriceByBasket(question).pipe(
      delay(MIN_WAIT),
      map(({ price }) => ({ isLoading: false, price })),
      // For much that people own there is no market.
      catchError(() => of({ isLoading: false, price: null })),
      startWith({ isLoading: true, price: null }),
    );
  const price$ = toObservable(request).pipe(
    switchMap(question => (question ? load(question) : of({ isLoading: false, price: null }))),
  );
  return toSignal(price$, { initialValue: { isLoading: true, price: null } });
}

const isSameRequest = (first: AssetPriceRequest | null, second: AssetPriceRequest | null): boolean =>
  first?.assetId === second?.assetId &&
  first?.targetBasketId === second?.targetBasketId &&
  first?.timestamp.getTime() === second?.timestamp.getTime();
