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

/** The leg that an issue concerns, or both fees of a pair that were paid in the same asset: the issue names no side. */
export function findIssueLegs(
  { single, linked }: AssetValueTransaction,
  target: IssueTarget | undefined,
  assetId: string,
): IssueLeg[] {
  const outgoing = single ?? linked?.outgoing;
  const incoming = single ?? linked?.incoming;
  switch (target) {
    case IssueTarget.OUTGOING:
      return toIssueLegs(outgoing, outgoing?.outgoing);
    case IssueTarget.INCOMING:
      return toIssueLegs(incoming, incoming?.incoming);
    case IssueTarget.FEE:
      return [single, linked?.outgoing, linked?.incoming]
        .flatMap(side => toIssueLegs(side, side?.fee))
        .filter(({ leg }) => leg.asset.assetId === assetId);
    default:
      return [];
  }
}

const toIssueLegs = (side?: AssetValueSingle, leg?: AssetValueLeg): IssueLeg[] =>
  side && leg ? [{ side, leg }] : [];
