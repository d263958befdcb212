/*
 * Builds the fixed choices of the transaction filters once, when the module loads. Each choice
 * pairs a translation key with the id to filter by and starts unchecked. Importers share the same
 * objects, so a changed state or count belongs in a copy. The label groups are keyed by the same
 * three translation keys that withLabels uses to place unlisted labels, so a key renamed here
 * alone would split a group in two.
 */
import type { FilterOption } from '@core/filter/filter-option';
import { ASSET_TYPE_FILTER_OPTIONS } from '@core/vocabulary/assets';
import { IssueType } from '@core/vocabulary/transaction-issues';
import { findTransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { TransactionTypeDirection, TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import { ServiceSource, TransactionStatusFilter } from '@core/vocabulary/transactions';
import { DsCheckedState } from '@design-system/tokens/tokens';

/**
 * Both parameters are strings, so swapping them would still compile: the text key comes first, the
 * id second. As a const it must stand above the lists, which call it while the module loads.
 */
const option = (label: string, id: string): FilterOption => ({ label, id, state: DsCheckedState.UNCHECKED });

export const TRANSACTION_TYPE_DIRECTION_FILTER_ITEMS: readonly FilterOption[] = [
  option('transaction.form.incomingAndOutgoing', TransactionTypeDirection.InAndOutflow),
  option('transaction.form.incoming', TransactionTypeDirection.Inflow),
  option('transaction.form.outgoing', TransactionTypeDirection.Outflow),
];

/**
 * Text key and id can differ in wording: 'unmergedInflow' is the text for UnlinkedInflow. The id
 * is what matters for the counts, which the bar receives by issue, as in { missingValue: 3,
 * unlinkedInflow: 2 }.
 */
export const TRANSACTION_ISSUE_FILTER_ITEMS: readonly FilterOption[] = [
  option('table.transactions.filter.missingValue', IssueType.MissingValue),
  option('table.transactions.filter.missingHistory', IssueType.MissingHistory),
  option('table.transactions.filter.missingHardforkHistory', IssueType.MissingHardforkHistory),
  option('table.transactions.filter.unknownHardforkAsset', IssueType.UnknownHardforkAsset),
  option('table.transactions.filter.transactionLoop', IssueType.TransactionLoop),
  option('table.transactions.filter.unsupportedLabel', IssueType.UnsupportedLabel),
  option('table.transactions.filter.unmergedInflow', IssueType.UnlinkedInflow),
  option('table.transactions.filter.unmergedOutflow', IssueType.UnlinkedOutflow),
  option('table.transactions.filter.undefinedIssue', IssueType.UndefinedIssue),
];

/**
 * Written out by hand, so a new member of the enum needs its own entry here before it can be
 * chosen from this list.
 */
export const TRANSACTION_STATUS_FILTER_ITEMS: readonly FilterOption[] = [
  option('table.transactions.filter.customValue', TransactionStatusFilter.CUSTOM_VALUE),
  option('table.transactions.filter.edited', TransactionStatusFilter.EDITED),
  option('table.transactions.filter.excluded', TransactionStatusFilter.EXCLUDED_FROM_REPORT),
  option('table.transactions.filter.merged', TransactionStatusFilter.MERGED),
  option('table.transactions.filter.autoMerged', TransactionStatusFilter.AUTO_MERGED),
  option(
    'table.transactions.filter.excludeFeeTransactions',
    TransactionStatusFilter.EXCLUDE_FEE_TRANSACTIONS,
  ),
  option('table.transactions.filter.spam', TransactionStatusFilter.SPAM),
  option('table.transactions.filter.notes', TransactionStatusFilter.NOTES),
];

export const TRANSACTION_SERVICE_SOURCE_FILTER_ITEMS: readonly FilterOption[] = [
  option('table.transactions.filter.csv', ServiceSource.CSV),
  option('table.transactions.filter.blockchain', ServiceSource.BLOCKCHAIN),
  // What was entered by hand is stored under this source.
  option('table.transactions.filter.manual', ServiceSource.CORE),
  option('table.transactions.filter.exchange', ServiceSource.EXCHANGE),
];

/**
 * Derived from the vocabulary, unlike the lists above: an asset type added there turns up here by
 * itself, in the order of that object's values.
 */
export const TRANSACTION_ASSET_TYPE_FILTER_ITEMS: readonly FilterOption[] = Object.values(
  ASSET_TYPE_FILTER_OPTIONS,
).map(({ translate, id }) => option(translate, id));

/**
 * An id without an entry in the label tables is dropped: the empty array vanishes in flatMap, so
 * three ids with one unknown give two options. With a plain map, the destructuring in the next
 * step would throw on undefined while the module loads. The inner id is that of the label found
 * and hides the outer one. The order of the arguments is kept.
 */
const labelOptions = (...ids: TransactionTypeEnum[]): FilterOption[] =>
  ids
    .flatMap(id => findTransactionLabel(id) ?? [])
    .map(({ translate, id, icon }) => ({ ...option(translate, id), badge: { icon } }));

/** By the direction of the labels. */
export const TRANSACTION_LABEL_FILTER_GROUPS: ReadonlyMap<string, readonly FilterOption[]> = new Map([
  [
    'transaction.form.incomingAndOutgoing',
    labelOptions(TransactionTypeEnum.Trade, TransactionTypeEnum.Transfer, TransactionTypeEnum.TokenMigration),
  ],
  [
    'transaction.form.incoming',
    labelOptions(
      TransactionTypeEnum.Airdrop,
      TransactionTypeEnum.Bounty,
      TransactionTypeEnum.GiftInflow,
      TransactionTypeEnum.HardFork,
      TransactionTypeEnum.Lending,
      TransactionTypeEnum.MarginProfit,
      TransactionTypeEnum.Mining,
      TransactionTypeEnum.NonTaxableIn,
      TransactionTypeEnum.SecurityTokenDistribution,
      TransactionTypeEnum.Staking,
      TransactionTypeEnum.MasterNode,
      TransactionTypeEnum.AutoBalancingIn,
      TransactionTypeEnum.Cashback,
      TransactionTypeEnum.Income,
      TransactionTypeEnum.WithholdingTaxRefund,
    ),
  ],
  [
    'transaction.form.outgoing',
    labelOptions(
      TransactionTypeEnum.GiftOutflow,
      TransactionTypeEnum.MarginFee,
      TransactionTypeEnum.MarginLoss,
      TransactionTypeEnum.NonTaxableOut,
      TransactionTypeEnum.Spending,
      TransactionTypeEnum.AutoBalancingOut,
      TransactionTypeEnum.Fee,
      TransactionTypeEnum.Lost,
      TransactionTypeEnum.WithholdingTax,
    ),
  ],
]);
