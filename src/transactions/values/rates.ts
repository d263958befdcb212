import { TransactionTypeDirection } from '@core/vocabulary/transaction-labels';
import type { CustomRatesUpdate } from '@data/transactions/list/transaction-requests';

/** The leg that a rate belongs to. */
export enum CustomRateTarget {
  IN = 'in',
  OUT = 'out',
  FEE = 'fee',
}

export const RATE_TARGETS = {
  [TransactionTypeDirection.Inflow]: CustomRateTarget.IN,
  [TransactionTypeDirection.Outflow]: CustomRateTarget.OUT,
};

/**
 * What the user says one unit of each leg's asset was worth. A rate of 0 is a value like any other; a leg without one
 * goes by the market.
 */
export type LegRateRecord = Partial<Record<`${CustomRateTarget}`, number | null>>;

const TARGETS = Object.values(CustomRateTarget);
const DECIMALS = 10;
/** A number holds no more; what follows is noise of the calculation. */
const MAX_DIGITS = 15;

/** Ten decimals, but at least ten digits: of a coin that is held by the trillion, one is worth next to nothing. */
export function roundRate(value: number): number {
  const wholeDigits = Math.floor(Math.log10(Math.abs(value))) + 1;
  return Number(value.toPrecision(Math.min(MAX_DIGITS, DECIMALS + Math.max(0, wholeDigits))));
}

/**
 * The rates of each transaction, where the later ones count. One that is left without any stays in: only so does the
 * server take away those that it has.
 */
export function mergeRates(...updates: readonly CustomRatesUpdate[]): CustomRatesUpdate {
  const merged: CustomRatesUpdate = {};
  for (const [id, rates] of updates.flatMap(update => Object.entries(update))) {
    const given = TARGETS.filter(target => rates[target] != null).map(target => [target, rates[target]]);
    merged[id] = { ...merged[id], ...(Object.fromEntries(given) as LegRateRecord) };
  }
  return merged;
}

export const sameRates = (first: LegRateRecord = {}, second: LegRateRecord = {}): boolean =>
  TARGETS.every(target => (first[target] ?? null) === (second[target] ?? null));
