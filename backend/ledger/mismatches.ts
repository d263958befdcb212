/*
 * Closes the gap between ledger and source by booking the difference as a balancing transaction
 * for each position concerned. It runs inside portfolio.change, which discards the cached figures
 * and marks the calculations as outdated.
 */
import type { Portfolio } from './portfolio';
import { units } from './rounding';

/** Adds the transactions that are missing for what a source reports; answers how many. */
export function fixMismatches(portfolio: Portfolio, widgetId: number, assetId?: string): number {
  const positions = portfolio.figures.positions.filter(
    position =>
      position.widgetId === widgetId &&
      position.amount !== position.syncedAmount &&
      (assetId === undefined || position.asset.id === assetId),
  );
  const now = portfolio.now();
  portfolio.change(() => {
    for (const { asset, amount, syncedAmount } of positions) {
      // If the source has 5 and the ledger 7, the difference is -2 and an outgoing 2 is booked;
      // the amount itself stays positive.
      const difference = units(syncedAmount - amount);
      const leg = { assetId: asset.id, amount: Math.abs(difference) };
      portfolio.transactions.add({
        id: portfolio.transactions.nextId(),
        widgetId,
        type: difference > 0 ? 'autoBalancingIn' : 'autoBalancingOut',
        time: now,
        ...(difference > 0 ? { in: leg } : { out: leg }),
        txId: '',
        notes: '',
        source: 'core',
        importedAt: now,
        balancesSource: true,
      });
    }
  });
  return positions.length;
}
