import type { CostBasisItem, PreviousIncoming } from '@core/records/cost-basis-item';
import {
  CostBasisLabel,
  SharedTransactionCostBasisResponseFlow as Flow,
} from '@core/vocabulary/transactions';

const purchase = (index: number): PreviousIncoming => ({
  id: 'p1',
  flow: Flow.IN,
  assetId: 'btc',
  amount: 0.01 + index / 1000,
  price: 21_000 + index * 500,
  value: 210 + index * 27,
  costBasis: 210 + index * 27,
  taxable: false,
  timestamp: new Date(Date.UTC(2023, index, 4, 12)),
});

/** Used up as many purchases as told. */
export const sale = (id: number, purchaseCount: number): CostBasisItem => ({
  id,
  transactionId: 'a1',
  label: 'Sell',
  flow: Flow.OUT,
  assetId: 'btc',
  amount: 0.18,
  price: 60_320.42,
  value: 10_857.68,
  feeValue: 4.2,
  costBasis: 4_302,
  proceeds: 10_857.68,
  gain: 6_555.68,
  taxable: true,
  timestamp: new Date('2025-03-14T09:26:53Z'),
  previousIncomings: Array.from({ length: purchaseCount }, (_, index) => purchase(index)),
});

export const received: CostBasisItem = {
  id: 9,
  transactionId: 'a1',
  label: CostBasisLabel.RECEIVE,
  flow: Flow.IN,
  assetId: 'eur',
  amount: 10_857.68,
  gain: 0.004,
  taxable: false,
  costBasisMethod: 'FIFO',
  acquisitionTimeStart: new Date('2023-01-04T12:00:00Z'),
  acquisitionTimeEnd: new Date('2023-05-04T12:00:00Z'),
};
