/*
 * Builds the tax results of one year. The country of the payer sets the range of the year, and
 * each category of the portfolio is then filled with the bookings realized in that range, with one
 * row for each type of entry. Losses that could still be realized come from the lots held now, not
 * from the bookings.
 */
import type {
  TaxationStatementSummary,
  TaxLabelSummary,
  TaxResultsAnswer,
} from '../../src/data/tax/tax.wire';
import { assetById } from '../ledger/assets';
import type { Booking, TaxCategoryKey, TaxShare } from '../ledger/books';
import { groupBy } from '../ledger/grouping';
import type { Portfolio } from '../ledger/portfolio';
import { sumCents } from '../ledger/rounding';
import { realized, taxYear, taxYearOf } from '../ledger/tax-years';
import { taxCategory, taxCategoryKeys } from './tax-categories';
import type { TaxPayer } from './tax-summary';
import { heldLots, lossesAndGains } from './unrealized';

/** "€" for the asset "eur". */
export function currencySign(assetId: string): string {
  const currency = assetById(assetId).ticker;
  const parts = new Intl.NumberFormat('en', { style: 'currency', currency }).formatToParts(0);
  // The amount 0 is formatted only to pick out its currency part. `Intl` gives the code itself
  // where it knows no sign, and throws for a ticker that is not three letters long.
  return parts.find(part => part.type === 'currency')?.value ?? currency;
}

export function taxResults(portfolio: Portfolio, year: number, payer: TaxPayer): TaxResultsAnswer {
  const { figures } = portfolio;
  const range = taxYear(year, payer.country);
  const summaries = taxCategoryKeys(figures).flatMap((key): TaxationStatementSummary[] => {
    const { gain, bookings } = realized(figures, range, key);
    const taxationStatementType = taxCategory(key, payer.language);
    if (bookings.length === 0) {
      // The tax office asks for the credits each year, also when there are none.
      return key === 'credit' ? [{ taxationStatementType, totalGain: 0 }] : [];
    }
    const labelSummary = labelSummaries(bookings, key);
    return [{ taxationStatementType, labelSummary, ...(key !== 'credit' && { totalGain: gain }) }];
  });
  // A year that is over has no losses left to be realized.
  const isRunning = year === taxYearOf(figures.now, payer.country);
  return {
    baseAsset: { sign: currencySign(figures.currency) },
    harvestableLosses: isRunning ? lossesAndGains(heldLots(portfolio), 'short').losses : null,
    taxationStatementSummaries: summaries,
  };
}

/**
 * A booking can have shares in several categories. If a sale has a short-term share of 30 and a
 * long-term share of 70, the short-term row must count only the 30.
 */
function labelSummaries(bookings: Booking[], category: TaxCategoryKey): TaxLabelSummary[] {
  return [...groupBy(bookings, ({ entry }) => entry.type)].map(([label, own]) => {
    const shares = own.flatMap(booking => booking.shares).filter(share => share.category === category);
    const sum = (pick: (share: TaxShare) => number) => sumCents(shares, pick);
    // Several bookings can belong to one entry, so entries are counted once: three bookings of two
    // entries make two transactions.
    return {
      label,
      transactions: new Set(own.map(({ entry }) => entry)).size,
      // Rewards and credits cost nothing and were not sold.
      ...((category === 'short' || category === 'long') && {
        costBasis: sum(share => share.cost),
        proceed: sum(share => share.proceeds),
      }),
      gain: sum(share => share.gain),
    };
  });
}
