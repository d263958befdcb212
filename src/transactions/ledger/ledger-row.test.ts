import { inputBinding, outputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { provideDevice } from '@core/device/provide-device';
import { TextCopier } from '@core/device/text-copier';
import type { LedgerItem } from '@core/records/ledger-item';
import { Breakpoint } from '@core/vocabulary/layout';
import { TransactionDataService } from '@data/transactions/list/transaction-data.service';
import { TransactionStateService } from '@data/transactions/list/transaction-state.service';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, NEVER } from 'rxjs';
import { exchange, ledgerItem, pair } from '../entry/transactions.fixture';
import { TransactionLedgerListItemComponent } from './transaction-ledger-list-item.component';

async function render(item: LedgerItem, breakpoint = Breakpoint.DesktopLg) {
  const breakpoint$ = new BehaviorSubject(breakpoint);
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      provideDevice(),
      { provide: TextCopier, useValue: { copy: () => Promise.resolve(true) } },
      {
        provide: BreakpointService,
        useValue: { breakpoint$, isMobile$: new BehaviorSubject(false), windowWidth$: breakpoint$ },
      },
      { provide: TransactionDataService, useValue: { getStoredTransaction: () => NEVER } },
      {
        provide: TransactionStateService,
        useValue: {
          transactionUpdateFailedEvent$: NEVER,
          updateTransactionEvent$: NEVER,
          transactionUpdatedEvent$: NEVER,
        },
      },
    ],
  });
  const emitted: unknown[] = [];
  const collect = (value: unknown) => emitted.push(value);
  const fixture = TestBed.createComponent(TransactionLedgerListItemComponent, {
    bindings: [
      inputBinding('ledgerItem', () => item),
      outputBinding('integrationDetailsClicked', collect),
      outputBinding('transactionUpdate', collect),
    ],
  });
  await fixture.whenStable();
  const host = fixture.nativeElement as HTMLElement;
  return {
    host,
    emitted,
    click: async (selector: string) => {
      host.querySelector<HTMLElement>(selector)!.click();
      await fixture.whenStable();
    },
    isOpen: () => host.querySelector('[aria-expanded]')!.getAttribute('aria-expanded') === 'true',
  };
}

it('opens with a click on the integration, which is reported, but not with one on a copy button', async () => {
  const { click, isOpen, emitted } = await render(ledgerItem());
  await click('ui-copyable button');
  expect(isOpen()).toBe(false);
  await click('transaction-integration-name button');
  expect(isOpen()).toBe(true);
  expect(emitted).toEqual([exchange]);
});

it('saves the note of a pair to both of its sides, also when it closes', async () => {
  const { host, click, emitted } = await render(ledgerItem({ transaction: { linked: pair() } }));
  await click('ui-row-header button');
  const field = host.querySelector('textarea')!;
  field.value = 'rent';
  field.dispatchEvent(new Event('input'));
  await click('ui-row-header button');
  expect(emitted).toEqual([{ linked: { id: 'a1:b2', out: { notes: 'rent' }, in: { notes: 'rent' } } }]);
});
