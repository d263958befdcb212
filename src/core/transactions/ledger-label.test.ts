import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import type { LedgerItem } from '../records/ledger-item';
import { IssueType } from '../vocabulary/transaction-issues';
import { LinkedTransactionType, TransactionTypeEnum } from '../vocabulary/transaction-labels';
import { LedgerFlow } from '../vocabulary/transactions';
import { LedgerLabelPipe } from './ledger-label.pipe';

const { IN, OUT, FEE } = LedgerFlow;
const { UnlinkedInflow, UnlinkedOutflow } = IssueType;

it.each([
  [FEE, { single: { type: TransactionTypeEnum.Trade } }, 'Fee'],
  [IN, { single: { type: TransactionTypeEnum.Trade, issues: [{ type: UnlinkedOutflow }] } }, 'Buy'],
  [OUT, { single: { type: TransactionTypeEnum.Trade } }, 'Sell'],
  [IN, { single: { type: TransactionTypeEnum.Deposit, issues: [{ type: UnlinkedInflow }] } }, 'Receive'],
  [OUT, { single: { type: TransactionTypeEnum.Withdrawal, issues: [{ type: UnlinkedOutflow }] } }, 'Send'],
  [IN, { single: { type: TransactionTypeEnum.Bounty } }, 'transaction.label.type.bounty'],
  [IN, { single: { type: TransactionTypeEnum.Swap } }, ''],
  [OUT, { linked: { type: LinkedTransactionType.Trade, issues: [{ type: UnlinkedInflow }] } }, 'Receive'],
  [IN, { linked: { type: LinkedTransactionType.Trade } }, 'Buy'],
  [OUT, { linked: { type: LinkedTransactionType.Trade } }, 'Sell'],
  [IN, { linked: { type: LinkedTransactionType.Transfer } }, 'Receive'],
  [OUT, { linked: { type: LinkedTransactionType.TokenMigration } }, 'Send'],
])('labels the flow "%s" of %j as "%s"', (flow, transaction, label) => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const pipe = TestBed.runInInjectionContext(() => new LedgerLabelPipe());
  expect(pipe.transform({ flow, transaction } as LedgerItem)).toBe(label);
});
