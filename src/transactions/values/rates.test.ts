import type { LegPrice, PriceSources } from './leg-price';
import { getLegPrice } from './leg-price';
import { mergeRates, roundRate, sameRates } from './rates';

it.each([
  [2816.123456789012, 2816.123456789],
  [0.1 * 3, 0.3],
  [1234567 * 1.1, 1358023.7],
  // Of 10^13 tokens that were worth 50.
  [50 / 1e13, 5e-12],
  [0.000012345678901234, 0.0000123456789],
  [0, 0],
])('rounds %d to %d', (value, rounded) => expect(roundRate(value)).toBe(rounded));

it('merges rates by transaction and leg, where a rate of 0 counts and a missing one does not', () =>
  expect(mergeRates({ a: { in: 1, fee: 2 }, b: {} }, { a: { in: 0, out: null, fee: undefined } })).toEqual({
    a: { in: 0, fee: 2 },
    b: {},
  }));

it('tells rates apart by what they say', () => {
  expect(sameRates({ in: undefined, fee: null }, undefined)).toBe(true);
  expect(sameRates({ in: 0 }, {})).toBe(false);
});

const price = (value: string | number) => ({ entry: { field: 'price' as const, value } });
const total = (value: string | number) => ({ entry: { field: 'total' as const, value } });
const noMarket = { marketPrice: null };
const withoutLookup = { marketPrice: null, hasMarket: false };

it.each<[string, Partial<PriceSources>, LegPrice]>([
  ['starts with the market price', {}, { price: 5, total: 10 }],
  ['starts with what is stored', { storedRate: 7 }, { price: 7, total: 14, rate: 7 }],
  ['keeps a stored 0', { storedRate: 0, ...noMarket }, { price: 0, total: 0, rate: 0 }],
  ['leaves a stored market price to the market', { storedRate: 5 }, { price: 5, total: 10 }],
  [
    'keeps all digits that are stored',
    { storedRate: 1 / 3 },
    { price: 0.3333333333, total: 0.6666666667, rate: 1 / 3 },
  ],
  ['starts empty where nobody knows a price', noMarket, { price: null, total: null }],
  ['takes a typed price', price(6), { price: 6, total: 12, rate: 6 }],
  ['leaves the typed market price to the market', { ...price(5), storedRate: 7 }, { price: 5, total: 10 }],
  ['takes a typed 0 for a value', { ...price(0), ...noMarket }, { price: 0, total: 0, rate: 0 }],
  ['leaves text alone that is no number yet', price('.'), { price: '.', total: 0 }],
  ['takes a typed total, even if the market agrees', total(10), { price: 5, total: 10, rate: 5 }],
  ['takes an emptied total for 0', total(''), { price: 0, total: '', rate: 0 }],
  ['knows no total of nothing', { ...price(6), amount: 0 }, { price: 6, total: null, rate: 6 }],
  ['starts at 0 without a market', withoutLookup, { price: 0, total: 0, rate: 0 }],
  [
    'takes an emptied price for 0 without a market',
    { ...price(''), ...withoutLookup },
    { price: '', total: 0, rate: 0 },
  ],
])('%s', (_, sources, expected) =>
  expect(getLegPrice({ amount: 2, entry: null, marketPrice: 5, hasMarket: true, ...sources })).toEqual(
    expected,
  ),
);
