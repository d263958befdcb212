/*
 * Writes the purchases, wallet contents, rare assets, NFTs and spam of the ledger, then turns a
 * fixed list of euro values into the differences that sources report. Start months are staggered
 * over a span of 36 months, and in each wallet or exchange the money or coins arrive before they
 * are spent. Wallet amounts and some start days are drawn from the one writer.random, so an added
 * or moved draw can change the values of later steps.
 */
import { addMonths, DAY, dayOf } from '../days';
import { inTurn } from '../grouping';
import type { LedgerWriter } from '../ledger-writer';
import type { Difference } from '../positions';
import { floorPrice, priceOn } from '../prices';
import { units } from '../rounding';
import type { StartingData } from '../starting-data';
import {
  DERIVATIVE,
  FREE_OF_COST,
  LONG_NAMED,
  NAMELESS,
  NFTS,
  OTHER_COINS,
  PAYMENT_COINS,
  SPAM,
  TINY,
  UNTRADED,
} from './many-assets';
import {
  AUTHORITY_FILE,
  BITPANDA,
  BITVAVO,
  FAILING,
  FJORDBIT,
  FUTURES_WALLET,
  LIGHTHOUSE,
  LONG_NAMED_PLACE,
  MANY_MONTHS,
  MARGIN_WALLET,
  MISMATCHED,
  NFT_WALLETS,
  OLD_EXCHANGE,
  SEVERAL_WALLETS,
  SOLANA_WALLETS,
  SPREADSHEET,
  UNANSWERED,
  WALLETS,
} from './many-integrations';

/** What is bought where. With the wallets of its chain this puts Solana into 14 integrations. */
const PURCHASES: [number, string[]][] = [
  [SEVERAL_WALLETS, ['sol', 'btc', 'eth', ...PAYMENT_COINS]],
  [MARGIN_WALLET, ['usdc', 'btc']],
  [FUTURES_WALLET, [DERIVATIVE]],
  [MISMATCHED, [...OTHER_COINS, 'ada', 'dot']],
  [FAILING, ['sol', 'btc', 'link']],
  [BITVAVO, ['sol', 'btc', 'ada', 'dot']],
  [BITPANDA, ['sol', 'btc', 'xau']],
  [LIGHTHOUSE, [LONG_NAMED, 'usd']],
  [FJORDBIT, ['atom', 'usdc', NAMELESS]],
  [AUTHORITY_FILE, ['ltc']],
  [SPREADSHEET, ['eth']],
  [OLD_EXCHANGE, ['btc', 'eth']],
];

/** What sources report beyond the ledger, in EUR of today: on both sides of the user's threshold of 5. */
const REPORTED: [number, string, number][] = [
  ...[12, -8, 5.6, -4.4, 2].map((value, index): [number, string, number] => [
    inTurn(SOLANA_WALLETS, index),
    'sol',
    value,
  ]),
  [MISMATCHED, 'avax', 20],
  [MISMATCHED, 'near', -3],
  [MISMATCHED, 'uni', 7],
  [MISMATCHED, 'aave', -15],
  [MISMATCHED, 'xtz', 1],
  [MARGIN_WALLET, 'usdc', 6],
];

/** Fills every integration. Everything stays where it arrives, so each of them is worth something. */
export function writeManyHoldings({ writer, marks, end }: StartingData): Difference[] {
  // Month 0 is 36 months before the end and month 36 the end itself, so at(20) lies 16 months
  // back.
  const at = (month: number) => addMonths(end, month - MANY_MONTHS);
  PURCHASES.forEach(([id, coins], index) => {
    const start = at(1 + index * 2) + writer.random.between(0, 20) * DAY;
    // One share of 400 euros more than there are coins: for two coins 1200 come in and 800 buy
    // them. The first purchase follows nine days later, when the money is already there.
    writer.receive(start, id, 'deposit', { assetId: 'eur', amount: 400 * (coins.length + 1) });
    coins.forEach((wanted, position) =>
      writer.exchange(start + (position + 1) * 9 * DAY, id, { assetId: 'eur', amount: 400 }, wanted, 0.0025),
    );
  });
  for (const { id, chain } of WALLETS.filter(each => each.id !== UNANSWERED)) {
    // The remainder spreads the wallets over months 2 to 25: id 1013 leaves 5 and starts in month
    // 7. Even the latest fee, 200 days on, falls before month 36.
    fillWallet(writer, id, chain.coin, at(2 + (id % 24)));
  }
  const rare = at(20);
  writer.receive(
    rare,
    LONG_NAMED_PLACE,
    'gift',
    { assetId: FREE_OF_COST, amount: 320 },
    { rates: { in: 0 } },
  );
  writer.receive(rare, LONG_NAMED_PLACE, 'nonTaxableIn', { assetId: UNTRADED, amount: 12 });
  writer.receive(rare, LIGHTHOUSE, 'nonTaxableIn', { assetId: TINY, amount: 2_500_000 });
  buyNfts(writer, at(28));

  const victims = WALLETS.slice(0, 40);
  SPAM.forEach(({ id }, index) => {
    // Steps of seven scatter the spam: the first three assets go to wallets 0, 7 and 14 of the
    // list.
    const wallet = inTurn(victims, index * 7);
    writer.receive(at(3) + index * DAY, wallet.id, 'airdrop', { assetId: id, amount: 1000 });
    marks.setSpam(id, true);
  });
  // A value of 12 euros at a price of 150 becomes 0.08 coins; a negative value stays negative.
  return REPORTED.map(([widgetId, assetId, value]) => ({
    widgetId,
    assetId,
    amount: units(value / priceOn(dayOf(end), assetId, 'eur')),
  }));
}

/** Coins that came from elsewhere, two rewards and a fee. */
function fillWallet(writer: LedgerWriter, id: number, assetId: string, time: number): void {
  // Euros become coins at that day's price: 300 at 2000 give 0.15, followed by two rewards of
  // 0.0015 and a fee of 0.0003.
  const amount = writer.random.between(150, 1500) / priceOn(dayOf(time), assetId, 'eur');
  writer.receive(time, id, 'nonTaxableIn', { assetId, amount });
  writer.receive(time + 90 * DAY, id, 'staking', { assetId, amount: amount * 0.01 });
  writer.receive(time + 180 * DAY, id, 'staking', { assetId, amount: amount * 0.01 });
  writer.send(time + 200 * DAY, id, 'fee', { assetId, amount: amount * 0.002 });
}

/**
 * Each wallet gets ether first; five days later the purchases begin, five days apart and by the
 * wallets in turn, at the floor price of the day. Where there is no floor price, 0 is paid beside
 * the fixed 0.0004.
 */
function buyNfts(writer: LedgerWriter, start: number): void {
  for (const id of NFT_WALLETS) {
    writer.receive(start, id, 'nonTaxableIn', { assetId: 'eth', amount: 1.5 });
  }
  NFTS.forEach(({ id }, index) => {
    const time = start + (index + 1) * 5 * DAY;
    const price = { assetId: 'eth', amount: floorPrice(id, dayOf(time)) ?? 0 };
    const wallet = inTurn(NFT_WALLETS, index);
    writer.swap(time, wallet, price, { assetId: id, amount: 1 }, { assetId: 'eth', amount: 0.0004 });
  });
}
