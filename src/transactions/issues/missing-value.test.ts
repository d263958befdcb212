import { TestBed } from '@angular/core/testing';
import { provideDevice } from '@core/device/provide-device';
import { LocalizationService } from '@core/localisation/localization.service';
import type { TransactionListItem } from '@core/records/transaction';
import { IssueTarget, IssueType } from '@core/vocabulary/transaction-issues';
import { TransactionDataService } from '@data/transactions/list/transaction-data.service';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { btc, eur, pair, single } from '../entry/transactions.fixture';
import { issue } from '../item/item.fixture';
import { TransactionIssueMissingValueComponent } from './transaction-issue-missing-value.component';

const { INCOMING, OUTGOING, FEE } = IssueTarget;
const fee = { amount: 1, asset: btc };
const twoFees = { linked: pair({ out: { fee }, into: { fee } }) };

it.each<[string, TransactionListItem, IssueTarget, string[], object, string, object]>([
  [
    'what came in',
    { single: single() },
    INCOMING,
    ['btc'],
    { a1: { in: 12.5, fee: 1 } },
    '12.5',
    { a1: { in: 12.5, fee: 1 } },
  ],
  ['what went out', { single: single() }, OUTGOING, ['eur'], {}, '0', { a1: { out: 0 } }],
  [
    'both sides of a trade',
    { linked: pair() },
    INCOMING,
    ['btc', 'eth'],
    { a1: { out: 0 }, b2: {} },
    '0',
    { a1: { out: 0 }, b2: { in: 0 } },
  ],
  ['the fee on arrival', { linked: pair({ into: { fee } }) }, FEE, ['btc'], {}, '0', { b2: { fee: 0 } }],
  ['the fees of both sides', twoFees, FEE, ['btc', 'btc'], {}, '0', { a1: { fee: 0 }, b2: { fee: 0 } }],
  [
    'the fee without a value, not the other',
    twoFees,
    FEE,
    ['btc'],
    { a1: { fee: 7 } },
    '0',
    { a1: { fee: 7 }, b2: { fee: 0 } },
  ],
])(
  'asks once for the value of %s, and saves it with what is stored',
  (_, transaction, target, assetIds, stored, price, saved) => {
    const rates$ = new Subject();
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        provideDevice(),
        { provide: TransactionDataService, useValue: { getAssetValues: () => rates$ } },
      ],
    });
    TestBed.inject(LocalizationService).setUserLocaleAndTimezoneAndAsset(null, null, eur);
    const fixture = TestBed.createComponent(TransactionIssueMissingValueComponent);
    const host = fixture.nativeElement as HTMLElement;
    const save = vi.fn();
    fixture.componentInstance.save.subscribe(save);
    fixture.componentRef.setInput('transaction', transaction);
    fixture.componentRef.setInput('issue', {
      ...issue(IssueType.MissingValue, target),
      missingValue: assetIds.map(assetId => ({ assetId })),
    });
    TestBed.tick();
    const button = [...host.querySelectorAll('button')].find(({ textContent }) =>
      textContent.includes('.save'),
    )!;
    expect(button.disabled).toBe(true);
    rates$.next(stored);
    TestBed.tick();
    expect([...host.querySelectorAll('input')].map(({ value }) => value)).toEqual([price, expect.anything()]);
    button.click();
    expect(save).toHaveBeenCalledExactlyOnceWith(saved);
  },
);
