/*
 * Answers two questions about a portfolio: what its money has returned, and which single facts
 * stand out, such as the longest held asset, the best performer or the highest fee. Both start
 * from the portfolio's figures, with their positions, entries and bookings. Facts about holdings
 * go through a grouping of positions by asset, and facts about payments through a flat list of the
 * bookings of counted entries. A superlative is found by sorting the candidates and taking one end
 * of the list, and is null when there are none.
 */
import type {
  Held,
  InsightsAnswer,
  PerformanceAnswer,
  Performer,
} from '../../src/data/dashboard/dashboard.wire';
import { performanceOf } from '../balances/balance-rows';
import { integrationPicture } from '../integrations/integration-places';
import { assetById, toAsset } from '../ledger/assets';
import type { Booking } from '../ledger/books';
import { isoTime } from '../ledger/days';
import type { Figures } from '../ledger/figures';
import { groupBy } from '../ledger/grouping';
import type { HistoryPoint } from '../ledger/history';
import type { LedgerAsset } from '../ledger/ledger-asset';
import { sortBy } from '../ledger/list-query';
import type { Portfolio } from '../ledger/portfolio';
import { sumUp } from '../ledger/positions';
import { cents, sumCents } from '../ledger/rounding';

/**
 * Relies on sortBy putting the largest first when no direction is given, so the first point is the
 * peak. It is undefined for a history without points.
 */
function allTimeHigh(portfolio: Portfolio): HistoryPoint | undefined {
  return sortBy(portfolio.figures.history.daily(portfolio.now()), point => point.value)[0];
}

export function performance(portfolio: Portfolio): PerformanceAnswer {
  const { figures } = portfolio;
  const { cost, gain } = sumUp(figures.positions);
  // Bookings of another type add 0 to the sum. Because only fiat legs are looked at, a coin that
  // was deposited does not raise fiatInvested. Deposits worth 1,000 and withdrawals worth 300 give
  // 1,000 invested and 700 net.
  const moneyMoved = (type: string) =>
    sumCents(moneyBookings(figures), ({ entry, value }) => (entry.type === type ? value : 0));
  const fiatInvested = moneyMoved('deposit');
  return {
    data: {
      unrealizedReturns: gain,
      realizedReturns: figures.realizedGain,
      costBasis: cost,
      fiatInvested,
      netFiatInvested: cents(fiatInvested - moneyMoved('withdrawal')),
      portfolioAllTimeHigh: allTimeHigh(portfolio)?.value ?? null,
    },
  };
}

/** Money that came from or went to a bank account. */
function moneyBookings(figures: Figures): Booking[] {
  // The asset of the leg decides, not the type of the entry: a trade of euros for a coin leaves
  // just its euro leg here.
  return bookingsOf(figures).filter(({ leg }) => assetById(leg.assetId).type === 'fiat');
}

function bookingsOf(figures: Figures): Booking[] {
  return figures.countedEntries().flatMap(entry => figures.bookingsOf(entry));
}

export function insights(
  portfolio: Portfolio,
  country: string | null | undefined,
  origin: string,
): InsightsAnswer {
  const { figures } = portfolio;
  // Taken as the earliest without sorting, so investorSince depends on countedEntries giving the
  // oldest entry first.
  const first = figures.countedEntries()[0];
  const high = allTimeHigh(portfolio);
  return {
    investorSince: first ? isoTime(first.time) : null,
    taxFramework: country?.toUpperCase() ?? null,
    ...holdingTimes(figures, origin),
    mostUsedIntegration: mostUsedIntegration(portfolio, origin),
    biggestFiatBuy: biggestFiatBuy(figures, origin),
    ...performers(figures, origin),
    portfolioAllTimeHigh: high ? { value: high.value, timestamp: isoTime(high.time) } : null,
    highestTransactionFee: highestFee(figures, origin),
  };
}

/** The reporting currency is no investment: it neither gains nor gets old. */
function investments(figures: Figures): Map<LedgerAsset, Figures['positions']> {
  // Positions without lots are dropped because holdingTimes takes a minimum over lots, and
  // Math.min of nothing is Infinity, which is no date. Every asset in the map therefore has at
  // least one lot.
  return groupBy(
    figures.positions.filter(({ asset, lots }) => asset.id !== figures.currency && lots.length > 0),
    position => position.asset,
  );
}

function holdingTimes(
  figures: Figures,
  origin: string,
): Pick<InsightsAnswer, 'longestHoldingAsset' | 'shortestHoldingAsset'> {
  const held = [...investments(figures)].map(([asset, positions]) => {
    // An asset kept in several places counts from its oldest lot anywhere: lots from March and
    // June give March.
    const since = Math.min(...positions.flatMap(({ lots }) => lots.map(lot => lot.acquiredAt)));
    return { asset, since };
  });
  // The smallest time has been held longest, hence the ascending order. With a single asset both
  // answers name it.
  const sorted = sortBy(held, ({ since }) => since, 'ASC');
  const toHeld = (each: (typeof sorted)[number] | undefined): Held | null =>
    each ? { asset: toAsset(each.asset, origin), inHoldingSince: isoTime(each.since) } : null;
  return { longestHoldingAsset: toHeld(sorted[0]), shortestHoldingAsset: toHeld(sorted.at(-1)) };
}

function performers(
  figures: Figures,
  origin: string,
): Pick<InsightsAnswer, 'bestPerformingAsset' | 'worstPerformingAsset'> {
  const rated = [...investments(figures)].flatMap(([asset, positions]): Performer[] => {
    // The places of an asset are summed before it is rated, so its percentage is that of the whole
    // holding and not a mean of percentages.
    const sums = sumUp(positions);
    const { value, isInfinite } = performanceOf(sums);
    // What was a gift has no percentage that could be compared.
    return isInfinite ? [] : [{ asset: toAsset(asset, origin), fiatGain: sums.gain, percentage: value }];
  });
  const sorted = sortBy(rated, performer => performer.percentage);
  return { bestPerformingAsset: sorted[0] ?? null, worstPerformingAsset: sorted.at(-1) ?? null };
}

function mostUsedIntegration(
  { figures, integrations }: Portfolio,
  origin: string,
): InsightsAnswer['mostUsedIntegration'] {
  // Starts from every entry that is no spam rather than from countedEntries, the same way
  // IntegrationViews counts, so both report the same number for an integration.
  const entries = figures.entries.filter(entry => !figures.isSpam(entry));
  const counted = integrations.connected().map(integration => {
    const places = [integration, ...integrations.walletsOf(integration.id)].map(place => place.id);
    // An entry with several records in one integration counts once for it, while a transfer
    // between two integrations counts for each of them.
    const own = entries.filter(({ records }) => records.some(({ widgetId }) => places.includes(widgetId)));
    return { integration, transactionCount: own.length };
  });
  const top = sortBy(counted, ({ transactionCount }) => transactionCount)[0];
  return top && top.transactionCount > 0
    ? {
        name: top.integration.name,
        image: integrationPicture(top.integration, origin),
        transactionCount: top.transactionCount,
      }
    : null;
}

function biggestFiatBuy(figures: Figures, origin: string): InsightsAnswer['biggestFiatBuy'] {
  const payments = moneyBookings(figures).filter(
    ({ flow, entry }) => flow === 'out' && entry.type === 'trade',
  );
  // Goes from the dearest payment down until one has bought something other than money. If 5,000
  // went into another currency and 2,000 into a coin, the first is passed over and the second is
  // the answer.
  for (const payment of sortBy(payments, ({ value }) => value)) {
    const bought = figures.bookingsOf(payment.entry).find(({ flow }) => flow === 'in')?.leg;
    if (bought && assetById(bought.assetId).type !== 'fiat') {
      return {
        asset: toAsset(assetById(bought.assetId), origin),
        inAmount: bought.amount,
        // In the reporting currency, whatever money it was paid with.
        outAmount: payment.value,
        transactionId: payment.entry.id,
      };
    }
  }
  return null;
}

function highestFee(figures: Figures, origin: string): InsightsAnswer['highestTransactionFee'] {
  const fees = bookingsOf(figures).filter(({ flow }) => flow === 'fee');
  // Fees are compared by value, because amounts in different assets have no common measure.
  const highest = sortBy(fees, ({ value }) => value)[0];
  return highest
    ? {
        asset: toAsset(assetById(highest.leg.assetId), origin),
        amount: highest.leg.amount,
        value: highest.value,
        transactionId: highest.entry.id,
      }
    : null;
}
