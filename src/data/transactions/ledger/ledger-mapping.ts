import { parseServerTime } from '@core/dates/dates';
import type { LedgerItem } from '@core/records/ledger-item';
import { toEnum } from '@core/vocabulary/to-enum';
import type { LedgerFlow } from '@core/vocabulary/transactions';
import { mapLinkedTransaction, mapSingleTransaction } from '../list/transaction-mapping';
import type { AnswerParts } from '../list/transaction-parts';
import { toTransactionAsset, toTransactionDepot } from '../list/transaction-parts';
import type { LedgerAnswer, LedgerItem as LedgerItemWire } from '../transactions.wire';

export const mapLedgerItems = (answer: LedgerAnswer): LedgerItem[] =>
  answer.data.map(item => mapLedgerItem(item, answer));

export const mapLedgerItem = (item: LedgerItemWire, parts: AnswerParts): LedgerItem => ({
  id: item.id,
  flow: toEnum<LedgerFlow>(item.flow),
  balance: item.balance,
  diff: item.diff,
  timestamp: parseServerTime(item.timestamp),
  asset: toTransactionAsset(item.assetId, parts.assets),
  integration: toTransactionDepot(item.widgetId, parts.widgets),
  transaction: item.transaction.linked
    ? { linked: mapLinkedTransaction(item.transaction.linked, parts) }
    : { single: mapSingleTransaction(item.transaction.single, parts) },
  transactionId: item.transactionId,
});
