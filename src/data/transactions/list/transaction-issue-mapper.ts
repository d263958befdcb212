import type { TransactionIssue } from '@core/records/transaction';
import { isEnumValue } from '@core/vocabulary/is-enum-value';
import { IssueTarget, IssueTransactionType, IssueType } from '@core/vocabulary/transaction-issues';
import { LinkedTransactionType } from '@core/vocabulary/transaction-labels';
import type { Issue } from '../transactions.wire';

const { INCOMING, OUTGOING, FEE, GENERIC } = IssueTarget;

const EVERY_SHAPE = [IssueTransactionType.SINGLE, IssueTransactionType.LINKED];

/** The transaction that has the issues. */
export interface IssueBearer {
  inAssetId?: string | null;
  outAssetId?: string | null;
  feeAssetIds: readonly string[];
  type: string;
}

/**
 * Finds the leg that each issue of one transaction concerns, and merges those that would stand at the same leg: people
 * see one badge a leg, and handle all assets behind it at once.
 */
export class TransactionIssueMapper {
  constructor(private readonly bearer: IssueBearer) {}

  map(issues: readonly Issue[]): TransactionIssue[] {
    const byType = new Map<IssueType, TransactionIssue[]>();
    for (const issue of issues.map(each => this.withTarget(each))) {
      byType.set(issue.type, [...(byType.get(issue.type) ?? []), issue]);
    }
    return [...byType].flatMap(([type, members]) => this.merge(type, members));
  }

  private withTarget({ type: kind, ...issue }: Issue): TransactionIssue {
    const type: string = kind;
    // The server may know kinds that came after this version.
    if (!isEnumValue(type, IssueType)) {
      return { ...issue, type: IssueType.UndefinedIssue, target: GENERIC, transactionType: EVERY_SHAPE };
    }
    switch (type) {
      case IssueType.MissingValue:
        return { ...issue, type, target: this.findLeg(issue.data.assetId), transactionType: EVERY_SHAPE };
      case IssueType.MissingHistory: {
        const target = [INCOMING, OUTGOING, FEE].find(leg => leg.valueOf() === issue.data.assetPosition);
        return { ...issue, type, target, transactionType: EVERY_SHAPE };
      }
      case IssueType.TransactionLoop:
      case IssueType.UnsupportedLabel:
        return { ...issue, type, target: GENERIC, transactionType: EVERY_SHAPE };
      default:
        return { ...issue, type, target: GENERIC, transactionType: [IssueTransactionType.SINGLE] };
    }
  }

  private findLeg(assetId: string | null | undefined): IssueTarget | undefined {
    const { inAssetId, outAssetId, feeAssetIds } = this.bearer;
    if (!assetId) return undefined;
    if (assetId === inAssetId) return INCOMING;
    if (assetId === outAssetId) return OUTGOING;
    return feeAssetIds.includes(assetId) ? FEE : undefined;
  }

  private merge(type: IssueType, members: TransactionIssue[]): TransactionIssue[] {
    switch (type) {
      case IssueType.MissingValue:
        return this.mergeMissingValues(members);
      case IssueType.MissingHistory:
        return [OUTGOING, INCOMING, FEE].flatMap(target =>
          mergeLeg(members, target, merged => ({
            missingHistory: merged.map(({ data }) => ({
              assetId: data.assetId || '0',
              missingAmount: data.missingAmount ?? 0,
            })),
          })),
        );
      case IssueType.TransactionLoop:
        return members.slice(0, 1);
      default:
        return members;
    }
  }

  /** What one side is worth gives the worth of the other, so one of the two is enough to ask for. */
  private mergeMissingValues(members: TransactionIssue[]): TransactionIssue[] {
    const mergeValues = (target: IssueTarget) =>
      mergeLeg(members, target, merged => ({
        missingValue: merged.map(({ data }) => ({ assetId: data.assetId || '0' })),
      }));
    const incoming = mergeValues(INCOMING);
    const isExchange = isEnumValue(this.bearer.type, LinkedTransactionType);
    const outgoing = mergeValues(OUTGOING).map(issue =>
      isExchange ? { ...issue, target: INCOMING } : issue,
    );
    return [...(incoming.length ? incoming : outgoing), ...mergeValues(FEE)];
  }
}

/** No issue or one: the last one of the leg, with what all of them name. */
function mergeLeg(
  issues: readonly TransactionIssue[],
  target: IssueTarget,
  toAssets: (members: TransactionIssue[]) => Partial<TransactionIssue>,
): TransactionIssue[] {
  const members = issues.filter(issue => issue.target === target);
  return members.slice(-1).map(last => ({ ...last, ...toAssets(members) }));
}
