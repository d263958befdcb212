import { TransactionTypeEnum } from '../vocabulary/transaction-labels';

const DIRECTED_GIFTS: readonly string[] = [TransactionTypeEnum.GiftInflow, TransactionTypeEnum.GiftOutflow];

/** The server knows one gift label; the client tells gifts received from gifts given. */
export function toGiftDirectionLabel(type: TransactionTypeEnum, isInflow: boolean): TransactionTypeEnum {
  if (type !== TransactionTypeEnum.Gift) return type;
  return isInflow ? TransactionTypeEnum.GiftInflow : TransactionTypeEnum.GiftOutflow;
}

export const toServerGiftLabel = (type: string): string =>
  DIRECTED_GIFTS.includes(type) ? TransactionTypeEnum.Gift : type;
