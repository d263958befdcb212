/** Labels of transactions as the server names them; the two directed gift labels are the client's own. */
export enum TransactionTypeEnum {
  Airdrop = 'airdrop',
  Bounty = 'bounties',
  CurrencyLoanInterest = 'currency_loan_interest',
  Deposit = 'deposit',
  Gift = 'gift',
  GiftInflow = 'giftInflow',
  GiftOutflow = 'giftOutflow',
  HardFork = 'hardfork',
  IcoInflow = 'icoinflow',
  Lending = 'lending',
  MarginFee = 'margin_trading_fee',
  MarginLoss = 'margin_trading_loss',
  MarginProfit = 'margin_trading_profit',
  MasterNode = 'masternodes',
  Mining = 'mining',
  NonTaxableIn = 'nonTaxableIn',
  NonTaxableOut = 'nonTaxableOut',
  OtcBuy = 'otcbuy',
  OtcSell = 'otcsell',
  SecurityTokenDistribution = 'security_token_distribution',
  Spending = 'spending',
  Staking = 'staking',
  Swap = 'swap',
  Trade = 'trade',
  Transfer = 'transfer',
  TokenMigration = 'tokenMigration',
  AutoBalancingIn = 'autoBalancingIn',
  AutoBalancingOut = 'autoBalancingOut',
  Fee = 'fee',
  Lost = 'lost',
  Cashback = 'cashback',
  Income = 'income',
  Withdrawal = 'withdrawal',
  WithholdingTax = 'withholdingTax',
  WithholdingTaxRefund = 'withholdingTaxRefund',
}

export enum LinkedTransactionType {
  Transfer = 'transfer',
  Trade = 'trade',
  TokenMigration = 'tokenMigration',
}

export enum TransactionTypeDirection {
  Inflow = 'inflow',
  Outflow = 'outflow',
  InAndOutflow = 'inAndOutflow',
}

export enum LabelClassification {
  Simple = 'simple',
  Business = 'business',
  Blockchain = 'blockchain',
  Interest = 'interest',
}
