import type { TransactionIssue } from '@core/records/transaction';
import { IssueTarget } from '@core/vocabulary/transaction-issues';
import type {
  AssetValueLeg,
  AssetValueRates,
  AssetValueTransaction,
} from '../values/asset-value-transaction';
import { CustomRateTarget } from '../values/rates';
import { findIssueLeg } from './issue-leg';

/** A leg that nobody knows the value of. */
export interface MissingValueItem {
  balance: AssetValueLeg;
  timestamp: Date;
  target: CustomRateTarget;
  /** Of the single transaction that holds the leg. */
  transactionId: string;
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
  const found = missingValue
    .map(({ assetId }) => findIssueLeg(transaction, place, assetId))
    .filter(each => each !== null);
  return (
    found
      // Both sides of a trade can lack their value, and what came in says it for both.
      .filter(({ leg }, index) => found.findIndex(other => other.leg === leg) === index)
      .map(({ leg, side }) => ({
        balance: leg,
        timestamp: side.timestamp,
        target: rates.target,
        transactionId: side.id,
        rate: side.customRates?.[rates.stored],
      }))
  );
}
