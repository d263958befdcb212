import { roundRate } from './rates';

/** What the user typed last: the other field follows from it. */
export interface PriceEntry {
  field: 'price' | 'total';
  /** A text as long as it is no number. */
  value: string | number;
}

export interface PriceSources {
  /** Of the leg. */
  amount: number;
  /** Counts before the rest, whatever is found out later. */
  entry: PriceEntry | null;
  storedRate?: number | null;
  /** Null while nobody knows one. */
  marketPrice: number | null;
  /** Without the market as a fallback, no price means that the asset was worth nothing. */
  hasMarket: boolean;
}

/** A leg's price and total as their fields show them, and the rate to store, if the leg doesn't go by the market. */
export interface LegPrice {
  price: string | number | null;
  total: string | number | null;
  rate?: number;
}

export function getLegPrice(sources: PriceSources): LegPrice {
  const { amount, entry, storedRate, marketPrice, hasMarket } = sources;
  const toTotal = (price: number) => (amount ? roundRate(price * amount) : null);
  if (entry) {
    const value = typeof entry.value === 'number' && Number.isFinite(entry.value) ? entry.value : null;
    if (entry.field === 'price') {
      return { price: entry.value, total: toTotal(value ?? 0), rate: toRate(value, sources) };
    }
    // Who says what the whole was worth means it, even if the market agrees.
    const price = roundRate((value ?? 0) / amount);
    return { price, total: entry.value, rate: price };
  }
  const price = storedRate ?? marketPrice ?? (hasMarket ? null : 0);
  if (price === null) return { price, total: null };
  return { price: roundRate(price), total: toTotal(price), rate: toRate(price, sources) };
}

function toRate(
  price: number | null,
  { marketPrice, hasMarket, storedRate }: PriceSources,
): number | undefined {
  if (price === null) return hasMarket ? undefined : 0;
  if (marketPrice !== null && roundRate(price) === roundRate(marketPrice)) return undefined;
  // What is stored goes back digit by digit: looking at it changes nothing.
  return price === storedRate ? price : roundRate(price);
}
