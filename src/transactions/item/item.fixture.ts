/*
 * Builds legs, one-way transactions and issues for tests and the gallery on top of the shared
 * transaction fixtures, with defaults that a caller replaces where its case differs.
 */
import type { SingleTransaction, TransactionIssue, TransactionLeg } from '@core/records/transaction';
import { IssueTarget, IssueTransactionType } from '@core/vocabulary/transaction-issues';
import type { IssueType } from '@core/vocabulary/transaction-issues';
import { TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import { btc, single } from '../entry/transactions.fixture';

/**
 * Whatever is not set here comes from btc. The ticker doubles as assetId and, in lower case, names
 * the image: 'ETH' leads to eth.png.
 */
export const leg = (ticker: string, amount = 1): TransactionLeg => ({
  amount,
  asset: {
    ...btc,
    assetId: ticker,
    ticker,
    name: undefined,
    image: `/cdn/images/coins/${ticker.toLowerCase()}.png`,
  },
});

/** What only came in or only went out. */
export const oneWay = (changes: Partial<SingleTransaction>): SingleTransaction =>
  single({
    type: TransactionTypeEnum.Deposit,
    outgoing: undefined,
    incoming: undefined,
    fee: undefined,
    ...changes,
  });

/**
 * Listed for both transaction types, so the same issue can be put on a single transaction or a
 * pair.
 */
export const issue = (type: IssueType, target = IssueTarget.GENERIC): TransactionIssue => ({
  id: `${type} ${target}`,
  type,
  target,
  data: {},
  transactionType: [IssueTransactionType.SINGLE, IssueTransactionType.LINKED],
});
