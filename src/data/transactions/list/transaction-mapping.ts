import { parseOptionalServerTime, parseServerTime } from '@core/dates/dates';
import type { PageMeta } from '@core/paging/page-meta';
import type {
  LinkedTransaction,
  SingleTransaction,
  TransactionDepot,
  TransactionLeg,
  TransactionListItem,
} from '@core/records/transaction';
import { toGiftDirectionLabel } from '@core/transactions/gift-labels';
import type { SortingDirection } from '@core/vocabulary/sorting';
import { toEnum } from '@core/vocabulary/to-enum';
import type { IssueType } from '@core/vocabulary/transaction-issues';
import type { LinkedTransactionType, TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import type { ServiceSource } from '@core/vocabulary/transactions';
import type { Linked, ListParts, Single, TaxFigures, TransactionsAnswer } from '../transactions.wire';
import { TransactionIssueMapper } from './transaction-issue-mapper';
import type { AnswerParts } from './transaction-parts';
import { toTransactionAsset, toTransactionDepot } from './transaction-parts';

export interface TransactionListMeta extends PageMeta {
  /** How many transactions have which issue, when the request asked for it. */
  filters?: { issues: Partial<Record<`${IssueType}`, number>> };
}

export const mapListMeta = ({ sortDir, filters, ...meta }: ListParts['meta']): TransactionListMeta => ({
  ...meta,
  sortDir: toEnum<SortingDirection>(sortDir),
  filters: filters ?? undefined,
});

export const mapTransactionList = (answer: TransactionsAnswer): TransactionListItem[] =>
  answer.data.map(entry =>
    entry.linked
      ? { linked: mapLinkedTransaction(entry.linked, answer) }
      : { single: mapSingleTransaction(entry.single, answer, entry.single.taxFigures) },
  );

export function mapLinkedTransaction(linked: Linked, parts: AnswerParts): LinkedTransaction {
  const { id, type, isAutoLinked, taxFigures, issues } = linked;
  const mapper = new TransactionIssueMapper({
    inAssetId: linked.in.inAssetId,
    outAssetId: linked.out.outAssetId,
    feeAssetIds: [linked.out, linked.in].flatMap(({ feeAssetId }) => feeAssetId || []),
    type,
  });
  return {
    id,
    type: toEnum<LinkedTransactionType>(type),
    isAutoLinked,
    out: mapSingleTransaction(linked.out, parts, taxFigures),
    in: mapSingleTransaction(linked.in, parts, taxFigures),
    issues: issues ? mapper.map(issues) : undefined,
  };
}

/** The tax figures come from outside: half a pair has those of the pair. */
export function mapSingleTransaction(
  single: Single,
  { assets, widgets }: AnswerParts,
  taxFigures?: TaxFigures | null,
): SingleTransaction {
  const { inAssetId, outAssetId, feeAssetId, inAmount, outAmount, feeAmount, txId, issues } = single;
  const depot = toTransactionDepot(single.widgetId, widgets);
  const type = toGiftDirectionLabel(toEnum<TransactionTypeEnum>(single.type), inAssetId != null);
  const feeAssetIds = feeAssetId ? [feeAssetId] : [];
  const toLeg = (amount?: number | null, assetId?: string | null): TransactionLeg | undefined =>
    amount != null && amount >= 0 && assetId
      ? { amount, asset: toTransactionAsset(assetId, assets) }
      : undefined;
  return {
    id: single.id,
    timestamp: parseServerTime(single.timestamp),
    type,
    serviceSource: toEnum<ServiceSource>(single.serviceSource),
    depot,
    inAmount: inAmount ?? undefined,
    outAmount: outAmount ?? undefined,
    feeAmount: feeAmount ?? undefined,
    taxFeeGain: taxFigures?.feeGain,
    taxFeeValue: taxFigures?.feeValue,
    taxInValue: taxFigures?.inValue,
    taxOutGain: taxFigures?.outGain,
    taxOutValue: taxFigures?.outValue,
    incoming: toLeg(inAmount, inAssetId),
    outgoing: toLeg(outAmount, outAssetId),
    fee: feeAmount ? toLeg(feeAmount, feeAssetId) : undefined,
    isExcluded: single.isExcluded,
    isSpam: single.isSpam,
    importedAt: parseServerTime(single.importedAt),
    updatedAt: parseOptionalServerTime(single.updatedAt),
    editedAt: parseOptionalServerTime(single.editedAt),
    notes: single.notes,
    hasUserNotes: single.hasUserNotes,
    hasUserType: single.hasUserType,
    linkedOnCreate: single.linkedOnCreate,
    txId,
    explorerLink: toExplorerLink(txId, depot),
    issues: issues
      ? new TransactionIssueMapper({ inAssetId, outAssetId, feeAssetIds, type }).map(issues)
      : undefined,
  };
}

const hashPlace = ':TXHASH:';

/** Hashes can be typed in by hand: encoded they can't lead to another place of the explorer. */
function toExplorerLink(txId: string, { explorerLinkTx }: TransactionDepot): string | undefined {
  return txId && explorerLinkTx?.includes(hashPlace)
    ? explorerLinkTx.replace(hashPlace, () => encodeURIComponent(txId))
    : undefined;
}
