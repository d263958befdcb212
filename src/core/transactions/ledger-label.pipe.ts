import type { PipeTransform } from '@angular/core';
import { Pipe, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { LedgerItem } from '../records/ledger-item';
import type { TransactionIssue } from '../records/transaction';
import { IssueType } from '../vocabulary/transaction-issues';
import { findTransactionLabel } from '../vocabulary/transaction-label-tables';
import { TransactionTypeEnum } from '../vocabulary/transaction-labels';
import { LedgerFlow, LedgerLabel } from '../vocabulary/transactions';

function getIssueLabel(issues: readonly TransactionIssue[] = []): LedgerLabel | undefined {
  const hasIssue = (type: IssueType) => issues.some(issue => issue.type === type);
  if (hasIssue(IssueType.UnlinkedInflow)) return LedgerLabel.RECEIVE;
  return hasIssue(IssueType.UnlinkedOutflow) ? LedgerLabel.SEND : undefined;
}

/** Null where the transaction's own label says it. */
function getLedgerLabel({ flow, transaction }: Pick<LedgerItem, 'flow' | 'transaction'>): LedgerLabel | null {
  if (flow === LedgerFlow.FEE) return LedgerLabel.FEE;
  const { single, linked } = transaction;
  const isTrade = (single ?? linked).type === TransactionTypeEnum.Trade;
  const tradeLabel = flow === LedgerFlow.IN ? LedgerLabel.BUY : LedgerLabel.SELL;
  if (single && isTrade) return tradeLabel;
  const issueLabel = getIssueLabel((single ?? linked).issues);
  if (issueLabel) return issueLabel;
  if (single) return null;
  if (isTrade) return tradeLabel;
  return flow === LedgerFlow.IN ? LedgerLabel.RECEIVE : LedgerLabel.SEND;
}

/**
 * What a movement was for the integration it happened in. Half a transfer whose other half is missing was sent or
 * received, whatever its transaction is called.
 */
@Pipe({ name: 'ledgerLabel', pure: false })
export class LedgerLabelPipe implements PipeTransform {
  private readonly translateService = inject(TranslateService);

  transform(item: Pick<LedgerItem, 'flow' | 'transaction'>): string {
    const label = getLedgerLabel(item);
    const key = label
      ? `client.ledgerLabel.${label}`
      : findTransactionLabel(item.transaction.single?.type)?.translate;
    return key ? (this.translateService.instant(key) as string) : '';
  }
}
