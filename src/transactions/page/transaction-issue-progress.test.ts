import { TestBed } from '@angular/core/testing';
import { provideDevice } from '@core/device/provide-device';
import { provideTranslateService } from '@ngx-translate/core';
import { TransactionIssueProgressComponent } from './transaction-issue-progress.component';

it.each([
  [1000, 1, '99% transactions.issueProgress.unresolved'],
  [7, 3, '57% transactions.issueProgress.unresolved'],
  [7, 0, '100% transactions.issueProgress.resolved'],
  [7, null, ''],
  [0, 0, ''],
  [null, null, ''],
])('of %s transactions, %s with issues, tells "%s"', (total, withIssues, told) => {
  TestBed.configureTestingModule({ providers: [provideDevice(), provideTranslateService()] });
  const fixture = TestBed.createComponent(TransactionIssueProgressComponent);
  fixture.componentRef.setInput('totalTransactionCount', total);
  fixture.componentRef.setInput('transactionsWithIssuesCount', withIssues);
  fixture.detectChanges();
  const callout = (fixture.nativeElement as HTMLElement).querySelector('ui-callout:not(.invisible)');
  const text = (callout?.textContent ?? '').replace(/\s+/g, ' ').trim();
  expect(text.split(' ').slice(0, 2).join(' ')).toBe(told);
});
