import { IssueType } from '@core/vocabulary/transaction-issues';

const ISSUES_ARTICLE = '360012172479';
const LABELS_ARTICLE = '8065676910492';

/** What the help on a kind of issue consists of, and where the help centre goes on. */
export interface IssueHelp {
  teaser: string;
  steps: readonly string[];
  article: string;
}

const help = (name: string, steps: number, article = ISSUES_ARTICLE): IssueHelp => ({
  teaser: `transaction.issueHandling.${name}.teaser`,
  steps: Array.from({ length: steps }, (_, index) => `transaction.issueHandling.${name}.step${index + 1}`),
  article,
});

const unlinked = help('unlinked', 2);

export const ISSUE_HELP: Record<IssueType, IssueHelp> = {
  [IssueType.MissingValue]: help('missingValue', 2),
  [IssueType.MissingHistory]: help('missingHistory', 3),
  [IssueType.MissingHardforkHistory]: help('missingHardforkHistory', 2),
  [IssueType.UnknownHardforkAsset]: help('unknownHardforkAsset', 2),
  [IssueType.TransactionLoop]: help('transactionLoop', 3),
  [IssueType.UnsupportedLabel]: help('unsupportedLabel', 3, LABELS_ARTICLE),
  [IssueType.UnlinkedInflow]: unlinked,
  [IssueType.UnlinkedOutflow]: unlinked,
  [IssueType.UndefinedIssue]: help('undefinedIssue', 3),
};
