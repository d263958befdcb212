import type { TaxCategoryReturn } from '@data/tax/optimization/tax-summary';

/** A category without losses and gains to come is one whose returns are not taxed. */
export const isTaxFree = ({ unrealizedLosses, unrealizedGains }: TaxCategoryReturn): boolean =>
  unrealizedLosses === undefined && unrealizedGains === undefined;

/**
 * Where on the bar of a category a simulated return stands, from 0 at its left to 1 at its right end. The middle is the
 * return as it is, and the pointer moves to the side of the change.
 */
export function getPointerPosition(category: TaxCategoryReturn): number {
  const { total, simulatedReturn = total, unrealizedLosses, unrealizedGains } = category;
  const change = simulatedReturn - total;
  const isGain = change > 0;
  // Of tax-free gains the bar shows how much of them stays.
  if (isTaxFree(category) && total > 0) return toShare(simulatedReturn, total);
  if (change === 0) return 0.5;

  const largestChange = isTaxFree(category) ? total : isGain ? unrealizedGains : unrealizedLosses;
  if (largestChange === undefined) return 0.5;
  const way = toShare(Math.abs(change), Math.abs(largestChange)) / 2;
  return isGain ? 0.5 + way : 0.5 - way;
}

const toShare = (part: number, whole: number) => Math.min(1, Math.max(0, part / whole));
