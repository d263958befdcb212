import type { CostBasisFigures } from '@core/records/cost-basis-item';
import { toGiftDirectionLabel } from '@core/transactions/gift-labels';
import { isEnumValue } from '@core/vocabulary/is-enum-value';
import { findTransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import { LedgerLabel, SharedTransactionCostBasisResponseFlow } from '@core/vocabulary/transactions';

/** "Margin trading fee" and "margin_trading_fee" are one label. */
const toLetters = (text: string): string => text.replace(/[\s_]/g, '').toLowerCase();

const TYPES = new Map(Object.values(TransactionTypeEnum).map(type => [toLetters(type), type]));

/** The tax service names labels in English. Gives our own text key; none for what we don't know as a label. */
export function findCostBasisLabelKey({
  label,
  flow,
}: Pick<CostBasisFigures, 'label' | 'flow'>): string | undefined {
  if (!label) return undefined;
  if (isEnumValue(label, LedgerLabel)) return `client.ledgerLabel.${label}`;
  const type = TYPES.get(toLetters(label));
  const isInflow = flow === SharedTransactionCostBasisResponseFlow.IN;
  return findTransactionLabel(type && toGiftDirectionLabel(type, isInflow))?.translate;
}
