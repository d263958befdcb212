/*
 * Checks which labels are offered for a given choice, and in which order, and which labels count
 * as none at all. It runs against the real label tables, so adding, hiding or reordering a label
 * there can change the expected ids.
 */
import { findTransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { TransactionTypeDirection } from '@core/vocabulary/transaction-labels';
import { TransactionType } from '@core/vocabulary/transactions';
import type { LabelChoice } from './label-options';
import { getLabelOptions, isUnlabeled } from './label-options';

const { Inflow, Outflow, InAndOutflow } = TransactionTypeDirection;

// The comparison is sensitive to order. In the third case deposit is allowed yet missing from the
// result, because hidden labels are dropped whatever allowedTypes says.
it.each<[string, LabelChoice, string[]]>([
  ['nothing without a direction', {}, []],
  [
    'what leaves, without withdrawals and balancing',
    { direction: Outflow },
    [
      'giftOutflow',
      'margin_trading_fee',
      'margin_trading_loss',
      'nonTaxableOut',
      'spending',
      'withholdingTax',
      'fee',
      'lost',
    ],
  ],
  [
    'the labels of pairs first',
    { direction: Inflow, withInAndOutflow: true, allowedTypes: ['airdrop', 'deposit', 'trade', 'transfer'] },
    ['transfer', 'trade', 'airdrop'],
  ],
  [
    'those of a pair in their own order',
    {
      direction: InAndOutflow,
      type: TransactionType.LINKED,
      allowedTypes: ['trade', 'tokenMigration', 'airdrop'],
    },
    ['tokenMigration', 'trade'],
  ],
])('offers %s', (_, choice, ids) => expect(getLabelOptions(choice).map(({ id }) => id)).toEqual(ids));

// Being hidden is not enough to count as unlabeled: a hidden label that is filterable still counts
// as a label.
it.each([
  ['deposit', true],
  ['swap', true],
  ['autoBalancingIn', false],
  ['airdrop', false],
])('takes "%s" for unlabeled: %s', (id, expected) =>
  expect(isUnlabeled(findTransactionLabel(id))).toBe(expected),
);
