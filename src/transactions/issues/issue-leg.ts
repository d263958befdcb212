import { IssueTarget } from '@core/vocabulary/transaction-issues';
import type {
  AssetValueLeg,
  AssetValueSingle,
  AssetValueTransaction,
} from '../values/asset-value-transaction';

export interface IssueLeg {
  leg: AssetValueLeg;
  /** The transaction itself, or the side of a pair that the leg belongs to. */
  side: AssetValueSingle;
}

/** The leg that an issue concerns. Only fees need the asset: a pair can have two. */
export function findIssueLeg(
  { single, linked }: AssetValueTransaction,
  target: IssueTarget | undefined,
  assetId: string,
): IssueLeg | null {
  const outgoing = single ?? linked?.outgoing;
  const incoming = single ?? linked?.incoming;
  switch (target) {
    case IssueTarget.OUTGOING:
      return toIssueLeg(outgoing, outgoing?.outgoing);
    case IssueTarget.INCOMING:
      return toIssueLeg(incoming, incoming?.incoming);
    case IssueTarget.FEE: {
      const payer = [outgoing, incoming].find(side => side?.fee?.asset.assetId === assetId);
      return toIssueLeg(payer, payer?.fee);
    }
    default:
      return null;
  }
}

const toIssueLeg = (side?: AssetValueSingle, leg?: AssetValueLeg): IssueLeg | null =>
  side && leg ? { side, leg } : null;
