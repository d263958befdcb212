import type { TransactionIssue } from '@core/records/transaction';
import { IssueTarget } from '@core/vocabulary/transaction-issues';
import type {
  AssetValueLeg,
  AssetValueRates,
  AssetValueTransaction,
} from '../values/asset-value-transaction';
import { CustomRateTarget } from '../values/rates';
import { findIssueLegs } from './issue-leg';

/** A leg that nobody knows the value of. */
export interface MissingValueItem {
  balance: AssetValueLeg;
  timestamp: Date;
  target: CustomRateTarget;
  /** Of the single that holds the leg, or of both sides of a pair whose fees lack the same value. */
  transactionIds: readonly string[];
  /** The stored one. */
  rate?: number | null;
}

const TARGETS: Partial<Record<IssueTarget, { target: CustomRateTarget; stored: keyof AssetValueRates }>> = {
  [IssueTarget.OUTGOING]: { target: CustomRateTarget.OUT, stored: 'outRate' },
  [IssueTarget.INCOMING]: { target: CustomRateTarget.IN, stored: 'inRate' },
  [IssueTarget.FEE]: { target: CustomRateTarget.FEE, stored: 'feeRate' },
};

export function toMissingValueItems(
  transaction: AssetValueTransaction,
  { target: place, missingValue = [] }: TransactionIssue,
): MissingValueItem[] {
  const rates = place && TARGETS[place];
  if (!rates) return [];
  const found = missingValue.flatMap(({ assetId }) => {
    const legs = findIssueLegs(transaction, place, assetId);
    const open = legs.filter(({ side }) => side.customRates?.[rates.stored] == null);
    const own = open.length ? open : legs.slice(0, 1);
    return own.slice(0, 1).map(({ leg, side }) => ({
      // The total that people see is that of all that the price counts for.
      balance: { ...leg, amount: own.reduce((sum, each) => sum + each.leg.amount, 0) },
      side,
      transactionIds: own.map(each => each.side.id),
    }));
  });
  return (
    found
      // Both sides of a trade can lack their value, and what came in says it for both.
      .filter(({ side }, index) => found.findIndex(other => other.side === side) === index)
      .map(({ balance, side, transactionIds }) => ({
        balance,
        timestamp: side.timestamp,
        target: rates.target,
        transactionIds,
        rate: side.customRates?.[rates.stored],
      }))
  );
}
