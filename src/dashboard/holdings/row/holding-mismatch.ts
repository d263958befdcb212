import type { AssetBalance } from '@data/balances/holdings/asset-balance';

/** Whether a balance differs by so much that people want to hear of it; without a value nobody can tell. */
export const isHoldingItemMismatched = (
  { differenceAmount, differenceValue }: Pick<AssetBalance, 'differenceAmount' | 'differenceValue'>,
  threshold: number,
): boolean => differenceAmount !== 0 && (differenceValue == null || Math.abs(differenceValue) >= threshold);
