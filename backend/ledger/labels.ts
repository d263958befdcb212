import type { Direction, Label } from '../../src/data/transactions/transactions.wire';

const INFLOWS: Label[] = [
  'airdrop',
  'bounties',
  'currency_loan_interest',
  'deposit',
  'hardfork',
  'icoinflow',
  'lending',
  'margin_trading_profit',
  'masternodes',
  'mining',
  'nonTaxableIn',
  'otcbuy',
  'security_token_distribution',
  'staking',
  'autoBalancingIn',
  'cashback',
  'income',
  'withholdingTaxRefund',
];

const OUTFLOWS: Label[] = [
  'margin_trading_fee',
  'margin_trading_loss',
  'nonTaxableOut',
  'otcsell',
  'spending',
  'autoBalancingOut',
  'fee',
  'lost',
  'withdrawal',
  'withholdingTax',
];

/** Direction of a label; "gift" goes both ways, so its legs decide. */
export function directionOf(label: Label, hasIncoming: boolean): Direction {
  if (INFLOWS.includes(label)) {
    return 'inflow';
  }
  if (OUTFLOWS.includes(label)) {
    return 'outflow';
  }
  return label === 'gift' ? (hasIncoming ? 'inflow' : 'outflow') : 'inAndOutflow';
}

/** Received without anything given for it: income at its price that day. */
const REWARDS: Label[] = [
  'airdrop',
  'bounties',
  'cashback',
  'currency_loan_interest',
  'income',
  'lending',
  'masternodes',
  'mining',
  'staking',
];

export function isReward(label: Label): boolean {
  return REWARDS.includes(label);
}

/** What leaves under these labels is neither sold nor spent. */
const NEUTRAL_OUTFLOWS: Label[] = ['autoBalancingOut', 'gift', 'lost', 'nonTaxableOut'];

export function isNeutralOutflow(label: Label): boolean {
  return NEUTRAL_OUTFLOWS.includes(label);
}

/** The coins change their place or form and keep their day and cost. */
export function carriesLots(label: Label): boolean {
  return label === 'transfer' || label === 'tokenMigration';
}

/** No tax category knows these; they have to be relabelled. */
export function isUnsupported(label: Label): boolean {
  return label === 'icoinflow' || label === 'swap';
}

/** The names that the tax service writes into a cost basis: "Margin trading fee". */
export function titleOf(label: Label): string {
  const words = label.replaceAll('_', ' ').replace(/[A-Z]/g, letter => ` ${letter.toLowerCase()}`);
  return words.charAt(0).toUpperCase() + words.slice(1);
}
