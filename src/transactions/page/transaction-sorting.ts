import { SortingDirection } from '@core/vocabulary/sorting';
import type { TransactionSorting } from '@data/transactions/list/transaction-page';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import type { DropdownWithModalItem } from '@ui/selection/dropdown-with-modal/dropdown-with-modal.component';

export enum TransactionSortEnum {
  TIMESTAMP_ASC = 'timestampAsc',
  TIMESTAMP_DESC = 'timestampDesc',
  TOTAL_GAIN_ASC = 'totalGainAsc',
  TOTAL_GAIN_DESC = 'totalGainDesc',
  VALUE_ASC = 'valueAsc',
  VALUE_DESC = 'valueDesc',
  COST_BASIS_ASC = 'costBasisAsc',
  COST_BASIS_DESC = 'costBasisDesc',
  IMPORTED_AT_ASC = 'importedAtAsc',
  IMPORTED_AT_DESC = 'importedAtDesc',
}

const { ASCENDING, DESCENDING } = SortingDirection;

export const TRANSACTION_SORT_META_BY_VALUE: Readonly<Record<TransactionSortEnum, TransactionSorting>> = {
  [TransactionSortEnum.TIMESTAMP_ASC]: { sortKey: 'timestamp', sortDir: ASCENDING },
  [TransactionSortEnum.TIMESTAMP_DESC]: { sortKey: 'timestamp', sortDir: DESCENDING },
  [TransactionSortEnum.TOTAL_GAIN_ASC]: { sortKey: 'totalGain', sortDir: ASCENDING },
  [TransactionSortEnum.TOTAL_GAIN_DESC]: { sortKey: 'totalGain', sortDir: DESCENDING },
  [TransactionSortEnum.VALUE_ASC]: { sortKey: 'value', sortDir: ASCENDING },
  [TransactionSortEnum.VALUE_DESC]: { sortKey: 'value', sortDir: DESCENDING },
  [TransactionSortEnum.COST_BASIS_ASC]: { sortKey: 'costBasis', sortDir: ASCENDING },
  [TransactionSortEnum.COST_BASIS_DESC]: { sortKey: 'costBasis', sortDir: DESCENDING },
  [TransactionSortEnum.IMPORTED_AT_ASC]: { sortKey: 'importedAt', sortDir: ASCENDING },
  [TransactionSortEnum.IMPORTED_AT_DESC]: { sortKey: 'importedAt', sortDir: DESCENDING },
};

export const TRANSACTION_SORT_ITEMS: readonly DropdownWithModalItem<TransactionSortEnum>[] = Object.values(
  TransactionSortEnum,
).map(value => ({
  value,
  label: `transactions.list.sort.${value}`,
  icon:
    TRANSACTION_SORT_META_BY_VALUE[value].sortDir === ASCENDING
      ? DsIconType.SORT_ASCENDING
      : DsIconType.SORT_DESCENDING,
}));

/** What the lists are sorted by when nobody has chosen anything. */
const START = TRANSACTION_SORT_META_BY_VALUE[TransactionSortEnum.TIMESTAMP_DESC];

/** The choice that a sort stands for; addresses can name others. */
export function toSortChoice({
  sortKey = START.sortKey,
  sortDir = START.sortDir,
}: TransactionSorting): TransactionSortEnum | undefined {
  return Object.values(TransactionSortEnum).find(value => {
    const sorting = TRANSACTION_SORT_META_BY_VALUE[value];
    return sorting.sortKey === sortKey && sorting.sortDir === sortDir;
  });
}
