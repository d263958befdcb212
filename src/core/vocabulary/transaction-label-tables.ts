import { DsIconType } from '@design-system/icons/ds-icon-type';
import { isEnumValue } from './is-enum-value';
import {
  LabelClassification,
  LinkedTransactionType,
  TransactionTypeDirection,
  TransactionTypeEnum,
} from './transaction-labels';

export type TransactionLabelId = TransactionTypeEnum | LinkedTransactionType;

/** A transaction's label as the client shows it; the label decides how the transaction is taxed. */
export interface TransactionLabel {
  name: TransactionLabelId;
  /** Translation key of the label's name. */
  translate: string;
  id: TransactionLabelId;
  direction: TransactionTypeDirection;
  classification: LabelClassification;
  icon: DsIconType;
  /** Translation key of the label's explanation. */
  description?: string;
  /** Not offered for choice, but still the name of existing transactions. */
  hidden?: boolean;
  filterable: boolean;
}

const { Inflow, Outflow, InAndOutflow } = TransactionTypeDirection;
const { Simple, Blockchain, Interest } = LabelClassification;

const icon = (id: TransactionLabelId, direction: TransactionTypeDirection): DsIconType => {
  if (direction === Inflow) return DsIconType.ARROW_DOWN_SMALL;
  if (direction === Outflow) return DsIconType.ARROW_UP_SMALL;
  return id === TransactionTypeEnum.Transfer ? DsIconType.SWITCH_VERTICAL : DsIconType.SWITCH_HORIZONTAL;
};

const table = (
  rows: [
    id: TransactionLabelId,
    direction: TransactionTypeDirection,
    classification: LabelClassification,
    translate: string,
    description?: string,
    flags?: { hidden?: boolean; filterable?: boolean },
  ][],
): Record<string, TransactionLabel> =>
  Object.fromEntries(
    rows.map(([id, direction, classification, translate, description, flags]) => [
      id,
      {
        name: id,
        translate,
        id,
        direction,
        classification,
        icon: icon(id, direction),
        ...(description && { description }),
        filterable: true,
        ...flags,
      },
    ]),
  );

/** Labels of single transactions, in the order in which they are offered. Older labels have no entry. */
// prettier-ignore
export const PUBLIC_TRANSACTION_LABELS: Partial<Record<TransactionTypeEnum, TransactionLabel>> = table([
  [TransactionTypeEnum.Airdrop, Inflow, Simple, 'transaction.label.type.airdrop', 'transaction.label.description.airdrop'],
  [TransactionTypeEnum.Bounty, Inflow, Simple, 'transaction.label.type.bounty', 'transaction.label.description.bounty'],
  [TransactionTypeEnum.Deposit, Inflow, Simple, 'transaction.label.type.deposit', 'transaction.label.description.deposit', { hidden: true, filterable: false }],
  [TransactionTypeEnum.GiftInflow, Inflow, Simple, 'transaction.label.type.giftInflow', 'transaction.label.description.gift'],
  [TransactionTypeEnum.GiftOutflow, Outflow, Simple, 'transaction.label.type.giftOutflow', 'transaction.label.description.giftOutflow'],
  [TransactionTypeEnum.HardFork, Inflow, Blockchain, 'transaction.label.type.hardFork', 'transaction.label.description.hardFork'],
  [TransactionTypeEnum.Lending, Inflow, Interest, 'transaction.label.type.lending', 'transaction.label.description.lending'],
  [TransactionTypeEnum.MarginFee, Outflow, Interest, 'transaction.label.type.marginFee', 'transaction.label.description.marginFee'],
  [TransactionTypeEnum.MarginLoss, Outflow, Interest, 'transaction.label.type.marginLoss', 'transaction.label.description.marginLoss'],
  [TransactionTypeEnum.MarginProfit, Inflow, Interest, 'transaction.label.type.marginProfit', 'transaction.label.description.marginProfit'],
  [TransactionTypeEnum.MasterNode, Inflow, Blockchain, 'transaction.label.type.masterNode', 'transaction.label.description.masterNode'],
  [TransactionTypeEnum.Mining, Inflow, Blockchain, 'transaction.label.type.mining', 'transaction.label.description.mining'],
  [TransactionTypeEnum.NonTaxableIn, Inflow, Simple, 'transaction.label.type.nonTaxableIn', 'transaction.label.description.nonTaxableIn'],
  [TransactionTypeEnum.NonTaxableOut, Outflow, Simple, 'transaction.label.type.nonTaxableOut', 'transaction.label.description.nonTaxableOut'],
  [TransactionTypeEnum.SecurityTokenDistribution, Inflow, Simple, 'transaction.label.type.securityTokenDistribution', 'transaction.label.description.securityTokenIncome'],
  [TransactionTypeEnum.Spending, Outflow, Simple, 'transaction.label.type.spending', 'transaction.label.description.spending'],
  [TransactionTypeEnum.Staking, Inflow, Blockchain, 'transaction.label.type.staking', 'transaction.label.description.staking'],
  [TransactionTypeEnum.Transfer, InAndOutflow, Simple, 'transaction.label.type.transfer', 'transaction.label.description.transfer'],
  [TransactionTypeEnum.Trade, InAndOutflow, Simple, 'transaction.label.type.trade', 'transaction.label.description.trade'],
  [TransactionTypeEnum.TokenMigration, InAndOutflow, Simple, 'transaction.label.type.tokenMigration', 'transaction.label.description.tokenMigration'],
  [TransactionTypeEnum.Withdrawal, Outflow, Simple, 'transaction.label.type.withdrawal', 'transaction.label.description.withdrawal', { hidden: true, filterable: false }],
  [TransactionTypeEnum.WithholdingTax, Outflow, Simple, 'transaction.label.type.withholdingTax', 'transaction.label.description.withholdingTax'],
  [TransactionTypeEnum.WithholdingTaxRefund, Inflow, Simple, 'transaction.label.type.withholdingTaxRefund', 'transaction.label.description.withholdingTaxRefund'],
  [TransactionTypeEnum.AutoBalancingIn, Inflow, Simple, 'transaction.label.type.autoBalancingIn', 'transaction.label.description.autoBalancingIn', { hidden: true }],
  [TransactionTypeEnum.AutoBalancingOut, Outflow, Simple, 'transaction.label.type.autoBalancingOut', 'transaction.label.description.autoBalancingOut', { hidden: true }],
  [TransactionTypeEnum.Fee, Outflow, Simple, 'transaction.label.type.fee', 'transaction.label.description.fee'],
  [TransactionTypeEnum.Lost, Outflow, Simple, 'transaction.label.type.lost', 'transaction.label.description.lost'],
  [TransactionTypeEnum.Cashback, Inflow, Simple, 'transaction.label.type.cashback', 'transaction.label.description.cashback'],
  [TransactionTypeEnum.Income, Inflow, Simple, 'transaction.label.type.income', 'transaction.label.description.income'],
]);

export const LINKED_TRANSACTION_LABELS: Partial<Record<LinkedTransactionType, TransactionLabel>> = table([
  [LinkedTransactionType.TokenMigration, InAndOutflow, Blockchain, 'transaction.label.type.tokenMigration'],
  [LinkedTransactionType.Transfer, InAndOutflow, Blockchain, 'transaction.label.type.transfer'],
  [LinkedTransactionType.Trade, InAndOutflow, Blockchain, 'transaction.label.type.trade'],
]);

/** The three labels of linked pairs also name singles, and then the table of the singles answers. */
export function findTransactionLabel(id: string | null | undefined): TransactionLabel | undefined {
  return isEnumValue(id, TransactionTypeEnum) ? PUBLIC_TRANSACTION_LABELS[id] : undefined;
}
