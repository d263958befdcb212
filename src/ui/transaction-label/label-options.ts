import type { TransactionLabel } from '@core/vocabulary/transaction-label-tables';
import {
  LINKED_TRANSACTION_LABELS,
  PUBLIC_TRANSACTION_LABELS,
} from '@core/vocabulary/transaction-label-tables';
import { TransactionTypeDirection } from '@core/vocabulary/transaction-labels';
import { TransactionType } from '@core/vocabulary/transactions';

export interface LabelChoice {
  /** Without one there is nothing to choose. */
  direction?: TransactionTypeDirection | null;
  /** Of which shape of transaction. */
  type?: TransactionType;
  /** Adds the labels of what moves both ways. */
  withInAndOutflow?: boolean;
  allowedTypes?: readonly string[] | null;
}

// The labels that pairs have as well come first.
const SINGLE_LABELS = Object.values({
  ...LINKED_TRANSACTION_LABELS,
  ...PUBLIC_TRANSACTION_LABELS,
});
const LINKED_LABELS = Object.values(LINKED_TRANSACTION_LABELS);

/** The labels that people can choose from, in the order in which they are offered. */
export function getLabelOptions({
  direction,
  type = TransactionType.SINGLE,
  withInAndOutflow = false,
  allowedTypes,
}: LabelChoice): TransactionLabel[] {
  if (!direction) return [];
  const labels = type === TransactionType.LINKED ? LINKED_LABELS : SINGLE_LABELS;
  const directions = withInAndOutflow ? [direction, TransactionTypeDirection.InAndOutflow] : [direction];
  return labels.filter(
    label =>
      !label.hidden &&
      directions.includes(label.direction) &&
      (!allowedTypes || allowedTypes.includes(label.id)),
  );
}

/** The labels that people can choose from by what they say moved, in the order in which the groups are offered. */
export const LABEL_GROUPS: readonly TransactionLabel[] = [
  TransactionTypeDirection.InAndOutflow,
  TransactionTypeDirection.Inflow,
  TransactionTypeDirection.Outflow,
].flatMap(direction =>
  Object.values(PUBLIC_TRANSACTION_LABELS).filter(label => !label.hidden && label.direction === direction),
);

/** What is only called a deposit or withdrawal still needs a label that says how it is taxed. */
export const isUnlabeled = (label: TransactionLabel | null | undefined): boolean =>
  !label || (!!label.hidden && !label.filterable);
