/*
 * Builds the asset catalogue and price courses for a user with a great many holdings. Coins and
 * collections come from small tables, while single NFTs and spam tokens are generated by counting
 * up. The lists are then joined into one catalogue, and the courses into lookups that are keyed by
 * asset id for coins and spam but by collection family for NFTs.
 */
import type { Course } from '../course';
import type { LedgerAsset } from '../ledger-asset';
import { asset, nft } from '../ledger-asset';

interface Coin {
  asset: LedgerAsset;
  /** Without one nobody trades it. */
  course?: Course;
}

/**
 * The second tuple is read by position: start, level, trend, volatility. The id comes from the
 * ticker in lower case, so LTC is found as "ltc" in both the catalogue and the courses.
 */
function coin(
  [ticker, basketId, name]: [string, number, string],
  [start, level, trend, volatility]: [number, number, number, number],
): Coin {
  return { asset: asset(ticker, basketId, name), course: { start, level, trend, volatility } };
}

const LONG_NAME =
  'Wrapped Staked Liquidity Provider Share of the United Northern Harbour Reserve and Savings Pool';

/**
 * This id and those below must equal a ticker of COINS in lower case; renaming a ticker there
 * means changing it here as well.
 */
export const TINY = 'grain';
export const FREE_OF_COST = 'pebl';
export const NAMELESS = 'xq7';
export const LONG_NAMED = 'wslpunhr';
/**
 * Its entry in COINS has no course, so looking it up in MANY_COURSES gives undefined.
 */
export const UNTRADED = 'relic';
export const DERIVATIVE = 'btc-future';

/** Six that the user sees as one. */
export const PAYMENT_COINS = ['ltc', 'xrp', 'doge', 'bch', 'xlm', 'algo'];
export const OTHER_COINS = ['avax', 'near', 'uni', 'aave', 'xtz', 'fil'];

/**
 * Ids must stay unique across coins, NFTs and spam, since a repeated key in the courses would
 * silently replace the earlier one. Basket ids keep apart by range: 2001 to 2025 here, 2101 to
 * 2103 for collections, from 10001 up for spam.
 */
const COINS: Coin[] = [
  coin(['LTC', 2001, 'Litecoin'], [38, 72, 1.05, 0.032]),
  coin(['XRP', 2002, 'XRP'], [0.17, 0.55, 1.3, 0.035]),
  coin(['DOGE', 2003, 'Dogecoin'], [0.002, 0.09, 1.1, 0.045]),
  coin(['BCH', 2004, 'Bitcoin Cash'], [185, 240, 1.1, 0.036]),
  coin(['XLM', 2005, 'Stellar'], [0.04, 0.11, 1.1, 0.034]),
  coin(['ALGO', 2006, 'Algorand'], [0.2, 0.19, 0.9, 0.038]),
  coin(['AVAX', 2007, 'Avalanche'], [4, 33, 0.85, 0.042]),
  coin(['NEAR', 2008, 'NEAR Protocol'], [1, 3.4, 0.9, 0.042]),
  coin(['UNI', 2009, 'Uniswap'], [3, 6.2, 1.05, 0.04]),
  coin(['AAVE', 2010, 'Aave'], [45, 96, 1.2, 0.04]),
  coin(['XTZ', 2011, 'Tezos'], [1.2, 0.9, 0.8, 0.035]),
  coin(['FIL', 2012, 'Filecoin'], [18, 5.1, 0.7, 0.04]),
  // Costs the same every day, as its price has no digits left to move in.
  coin(['GRAIN', 2020, 'Grain'], [0.000012, 0.000012, 1, 0]),
  coin(['PEBL', 2021, 'Pebble'], [0.4, 1.3, 1.1, 0.03]),
  coin(['XQ7', 2022, ''], [0.8, 0.7, 1, 0.03]),
  coin(['WSLPUNHR', 2023, LONG_NAME], [90, 130, 1.05, 0.015]),
  { asset: asset('RELIC', 2024, 'Relic') },
  {
    asset: { ...asset('BTC-FUTURE', 2025, 'Bitcoin Future', 'derivative') },
    course: { start: 40, level: 60, trend: 1.1, volatility: 0.05 },
  },
];

/** Names of collections with the courses of their floor prices, in ETH. */
const COLLECTIONS: { family: string; basketId: number; name: string; course: Course }[] = [
  {
    family: 'lantern',
    basketId: 2101,
    name: 'Harbour Lanterns',
    course: { start: 0.004, level: 0.009, trend: 1.1, volatility: 0.03 },
  },
  {
    family: 'comet',
    basketId: 2102,
    name: 'Slow Comets',
    course: { start: 0.006, level: 0.014, trend: 0.9, volatility: 0.035 },
  },
  {
    family: 'fern',
    basketId: 2103,
    name: 'The Complete Herbarium of Imaginary Ferns, Mosses and Other Plants of the Deep Shade',
    course: { start: 0.002, level: 0.005, trend: 1.05, volatility: 0.03 },
  },
];

/**
 * Twelve per collection, numbered from 1: lantern1 to lantern12, then comet1 and so on, 36 in all.
 * The items of a collection share its basket id and therefore one contract address, which nft
 * derives from it; only id, picture and identifier tell them apart.
 */
export const NFTS: LedgerAsset[] = COLLECTIONS.flatMap(({ family, basketId, name }) =>
  Array.from({ length: 12 }, (_, index) => nft(`${family}${index + 1}`, basketId, name, String(index + 1))),
);

/**
 * Used in turn, with the running number appended: the first and the sixth token are "Claim Reward
 * 1" and "Claim Reward 6".
 */
const SPAM_NAMES = [
  'Claim Reward',
  'Free Airdrop',
  'Visit bonus-coins.example',
  'Gift Voucher 1000 USD',
  'Voucher for the second round of the great community reward, open until midnight',
];

/** Tokens that strangers sent. Some have a made-up price, which would swell the total. */
export const SPAM: LedgerAsset[] = Array.from({ length: 1000 }, (_, index) => ({
  ...asset(`SPAM${index + 1}`, 10_001 + index, `${SPAM_NAMES[index % SPAM_NAMES.length]} ${index + 1}`),
  // One picture for all: a thousand of them would only be a thousand requests.
  picture: 'coins/free.svg',
}));

/**
 * 18 coins, 36 NFTs and 1000 spam tokens.
 */
export const MANY_ASSETS: LedgerAsset[] = [...COINS.map(each => each.asset), ...NFTS, ...SPAM];

/**
 * Every hundredth spam token gets a price, beginning with the first: spam1, spam101 and so on up
 * to spam901, ten in all. The other spam tokens have no entry, and neither do the NFTs, whose
 * prices stand in MANY_FLOORS.
 */
export const MANY_COURSES: Partial<Record<string, Course>> = Object.fromEntries([
  ...COINS.flatMap(({ asset: { id }, course }) => (course ? [[id, course] as const] : [])),
  ...SPAM.filter((_, index) => index % 100 === 0).map(
    ({ id }) => [id, { start: 0.5, level: 0.5, trend: 1, volatility: 0.01 }] as const,
  ),
]);

/**
 * Look up by family, such as "lantern", not by the id of a single item such as "lantern1".
 */
export const MANY_FLOORS: Partial<Record<string, Course>> = Object.fromEntries(
  COLLECTIONS.map(({ family, course }) => [family, course]),
);
