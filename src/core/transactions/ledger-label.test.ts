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
  [FEE, { single: { type: TransactionTypeEnum.Trade } }, 'client.ledgerLabel.Fee'],
  [
    IN,
    { single: { type: TransactionTypeEnum.Trade, issues: [{ type: UnlinkedOutflow }] } },
    'client.ledgerLabel.Buy',
  ],
  [OUT, { single: { type: TransactionTypeEnum.Trade } }, 'client.ledgerLabel.Sell'],
  [
    IN,
    { single: { type: TransactionTypeEnum.Deposit, issues: [{ type: UnlinkedInflow }] } },
    'client.ledgerLabel.Receive',
  ],
  [
    OUT,
    { single: { type: TransactionTypeEnum.Withdrawal, issues: [{ type: UnlinkedOutflow }] } },
    'client.ledgerLabel.Send',
  ],
  [IN, { single: { type: TransactionTypeEnum.Bounty } }, 'transaction.label.type.bounty'],
  [IN, { single: { type: TransactionTypeEnum.Swap } }, ''],
  [
    OUT,
    { linked: { type: LinkedTransactionType.Trade, issues: [{ type: UnlinkedInflow }] } },
    'client.ledgerLabel.Receive',
  ],
  [IN, { linked: { type: LinkedTransactionType.Trade } }, 'client.ledgerLabel.Buy'],
  [OUT, { linked: { type: LinkedTransactionType.Trade } }, 'client.ledgerLabel.Sell'],
  [IN, { linked: { type: LinkedTransactionType.Transfer } }, 'client.ledgerLabel.Receive'],
  [OUT, { linked: { type: LinkedTransactionType.TokenMigration } }, 'client.ledgerLabel.Send'],
])('labels the flow "%s" of %j as "%s"', (flow, transaction, label) => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const pipe = TestBed.runInInjectionContext(() => new LedgerLabelPipe());
  expect(pipe.transform({ flow, transaction } as LedgerItem)).toBe(label);
});
