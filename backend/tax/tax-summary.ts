/*
 * Sums up the tax position of the current year and works out how a sale would change it.
 * `summarize` joins the realized returns with the losses and gains of the short-term lots still
 * held. `simulateSale` starts from that summary and adds the gains of the chosen lots, without
 * changing the portfolio.
 */
import type { CategoryReturn, OptimizationSummary, SimulatedSaleAnswer } from '../../src/data/tax/tax.wire';
import type { TaxCategoryKey } from '../ledger/books';
import type { Portfolio } from '../ledger/portfolio';
import { cents, sumCents } from '../ledger/rounding';
import { realized, taxYear, taxYearOf } from '../ledger/tax-years';
import type { Language } from '../texts/text-tables';
import { assetsOf } from './sale-selection';
import { taxCategory } from './tax-categories';
import type { HeldLot } from './unrealized';
import { heldLots, lossesAndGains, toTaxAsset } from './unrealized';

/**
 * The settings of a user fit this shape. The country may be missing.
 */
export interface TaxPayer {
  country?: string | null;
  language: Language;
}

/** The tax position of the current year and what a sale could still do about it. */
export function summarize(portfolio: Portfolio, payer: TaxPayer): OptimizationSummary {
  const { figures, calculations } = portfolio;
  // Today is taken from the figures, and the country decides which tax year that day falls in.
  const range = taxYear(taxYearOf(figures.now, payer.country), payer.country);
  const returnOf = (key: TaxCategoryKey): CategoryReturn => ({
    taxationStatementType: taxCategory(key, payer.language),
    total: realized(figures, range, key).gain,
  });
  const { losses, gains } = lossesAndGains(heldLots(portfolio), 'short');
  // Without losses and gains of its own the long-term category reads as tax-free.
  const optimizable = [
    { ...returnOf('short'), unrealizedLosses: losses, unrealizedGains: gains },
    returnOf('long'),
  ];
  const income = returnOf('income');
  // A portfolio without the income category gets null here, not a return of zero.
  return {
    harvestableLosses: losses,
    optimizableReturn: {
      totalReturn: sumCents(optimizable, category => category.total),
      detailsPerTaxCategory: optimizable,
    },
    nonOptimizableReturn: figures.hasTaxCategory('income')
      ? { totalReturn: income.total, detailsPerTaxCategory: [income] }
      : null,
    shouldCalculate: calculations.isOutdated,
  };
}

/** The same position after the lots were sold at today's prices. */
export function simulateSale(
  portfolio: Portfolio,
  sold: HeldLot[],
  payer: TaxPayer,
  origin: string,
): SimulatedSaleAnswer {
  const summary = summarize(portfolio, payer);
  // An empty selection gives null instead of an empty list of assets.
  const listAssets = (lots: HeldLot[]) =>
    lots.length > 0 ? { assets: assetsOf(lots).map(asset => toTaxAsset(asset, origin)) } : null;
  const salesValue = sumCents(sold, lot => lot.value);
  const simulated = (summary.optimizableReturn?.detailsPerTaxCategory ?? []).map(
    (category): CategoryReturn => {
      // Each lot counts in its own category only. With 100 realized and sold lots of 20 and -50,
      // the simulated return is 70.
      const own = sold.filter(lot => lot.category === category.taxationStatementType.key);
      return {
        ...category,
        simulatedReturn: cents(category.total + sumCents(own, lot => lot.gain)),
        soldAssets: listAssets(own),
      };
    },
  );
  // Only the optimizable return is replaced. The harvestable losses, the income and
  // `shouldCalculate` keep their values from before the sale.
  return {
    ...summary,
    optimizableReturn: {
      totalReturn: sumCents(simulated, category => category.simulatedReturn ?? 0),
      detailsPerTaxCategory: simulated,
    },
    simulatedSaleDetails: {
      soldTranches: { totalTranchesSold: sold.length },
      soldAssets: listAssets(sold),
      salesValue,
      postSalesPortfolioValue: cents(portfolio.figures.total - salesValue),
    },
  };
}
