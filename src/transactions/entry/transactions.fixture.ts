import type { LedgerItem } from '@core/records/ledger-item';
import type {
  LinkedTransaction,
  SingleTransaction,
  TransactionAsset,
  TransactionDepot,
} from '@core/records/transaction';
import { SharedAssetType } from '@core/vocabulary/assets';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import { LinkedTransactionType, TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import { LedgerFlow, ServiceSource } from '@core/vocabulary/transactions';

export const btc: TransactionAsset = {
  assetId: 'btc',
  basketId: 1,
  ticker: 'BTC',
  name: 'Bitcoin',
  image: '/cdn/images/coins/btc.png',
  type: SharedAssetType.Crypto,
};

export const eur: TransactionAsset = {
  assetId: 'eur',
  basketId: 2,
  ticker: 'EUR',
  name: 'Euro',
  image: '/cdn/images/coins/eur.png',
  type: SharedAssetType.Fiat,
};

export const exchange: TransactionDepot = {
  widgetId: 1,
  name: 'Main exchange',
  image: { url: '/cdn/images/coins/sol.png', alttag: '' },
  type: SharedIntegrationType.EXCHANGE,
};

export const wallet: TransactionDepot = {
  widgetId: 2,
  name: 'Cold wallet in the safe at home',
  image: { url: '/cdn/images/coins/btc.png', alttag: '' },
  type: SharedIntegrationType.BLOCKCHAIN,
  walletAddress: 'bc1qxy2kgdygjrsqtzq2n0yrf2493p83kkfjhx0wlh',
  explorerLinkWallet: 'https://explorer.example/address/bc1qxy2',
};

/** A purchase on an exchange. */
export const single = (changes: Partial<SingleTransaction> = {}): SingleTransaction => ({
  id: 'a1',
  timestamp: new Date('2025-03-14T09:26:53Z'),
  type: TransactionTypeEnum.Trade,
  serviceSource: ServiceSource.EXCHANGE,
  depot: exchange,
  outgoing: { amount: 4200, asset: eur },
  incoming: { amount: 0.0523, asset: btc },
  fee: { amount: 4.2, asset: eur },
  isExcluded: false,
  isSpam: false,
  importedAt: new Date('2025-03-15T08:00:00Z'),
  notes: '',
  hasUserNotes: false,
  hasUserType: false,
  linkedOnCreate: false,
  txId: '',
  ...changes,
});

/** A transfer from the exchange to a wallet. */
export function pair({
  out,
  into,
  ...changes
}: Partial<Omit<LinkedTransaction, 'out' | 'in'>> & {
  out?: Partial<SingleTransaction>;
  into?: Partial<SingleTransaction>;
} = {}): LinkedTransaction {
  const leg = { amount: 0.05, asset: btc };
  return {
    id: 'a1:b2',
    type: LinkedTransactionType.Transfer,
    isAutoLinked: true,
    out: single({ type: TransactionTypeEnum.Withdrawal, outgoing: leg, incoming: undefined, ...out }),
    in: single({
      id: 'b2',
      type: TransactionTypeEnum.Deposit,
      serviceSource: ServiceSource.BLOCKCHAIN,
      depot: wallet,
      outgoing: undefined,
      incoming: leg,
      fee: undefined,
      ...into,
    }),
    ...changes,
  };
}

/** What the purchase brought in. */
export const ledgerItem = (changes: Partial<LedgerItem> = {}): LedgerItem => ({
  id: 'l1',
  flow: LedgerFlow.IN,
  diff: 0.0523,
  balance: 0.41820341,
  timestamp: new Date('2025-03-14T09:26:53Z'),
  asset: btc,
  integration: exchange,
  transaction: { single: single() },
  transactionId: 'a1',
  ...changes,
});
