import { transactionsLink } from '@core/navigation/transactions-link';
import { IssueType } from '@core/vocabulary/transaction-issues';
import { TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import type { ReportDateRange } from '../page/report-date-range';

/** What arrives or leaves without its other side is taxed for that: the list knows it by the issue. */
const ISSUES: Readonly<Partial<Record<TransactionTypeEnum, IssueType>>> = {
  [TransactionTypeEnum.Withdrawal]: IssueType.UnlinkedOutflow,
  [TransactionTypeEnum.Deposit]: IssueType.UnlinkedInflow,
};

/** The way to the transactions that a row of the results counts. */
export function resultLink(
  label: TransactionTypeEnum,
  taxCategory: string,
  dateRange: ReportDateRange | null | undefined,
) {
  const issue = ISSUES[label];
  return transactionsLink({
    ...(issue ? { issue: [issue] } : { label: [label] }),
    taxCategories: [taxCategory],
    dateStart: dateRange?.dateStart,
    dateEnd: dateRange?.dateEnd,
  });
}
