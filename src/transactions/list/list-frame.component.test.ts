import { LiveAnnouncer } from '@angular/cdk/a11y';
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { FocusKeeperComponent } from '@ui/focus/focus-keeper.component';
import { Subject } from 'rxjs';
import { TransactionsStateService } from '../page/transactions-state.service';
import { TransactionListFrameComponent } from './list-frame.component';

@Component({
  imports: [FocusKeeperComponent, TransactionListFrameComponent],
  template: `
    <transaction-list-frame />
    <ui-focus-keeper />
  `,
})
class Page {}

it('the list takes the focus when a page is turned: the buttons are gone until it has loaded', async () => {
  const state = {
    isOutdated: signal(false),
    hasFailed: signal(false),
    isLoading: signal(false),
    hasRows: signal(true),
    meta: signal({ page: 1, pageSize: 10, total: 397 }),
    paginationChangeEvent$: new Subject(),
    pageAnsweredEvent$: new Subject(),
  };
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: TransactionsStateService, useValue: state }],
  });
  const fixture = TestBed.createComponent(Page);
  const page = fixture.nativeElement as HTMLElement;
  document.body.append(page);
  await fixture.whenStable();

  page.querySelector<HTMLElement>('ui-page-buttons button:enabled')!.focus();
  state.isLoading.set(true);
  await fixture.whenStable();
  expect(document.activeElement).toBe(page.querySelector('transaction-list-frame'));
  state.isLoading.set(false);
  await fixture.whenStable();
  expect(document.activeElement).toBe(page.querySelector('transaction-list-frame'));

  // Whoever can't see the rows hears which ones these are, but not after each change of one.
  const announce = vi.spyOn(TestBed.inject(LiveAnnouncer), 'announce');
  state.meta.set({ page: 2, pageSize: 10, total: 397 });
  state.pageAnsweredEvent$.next({ isNewView: false });
  state.pageAnsweredEvent$.next({ isNewView: true });
  expect(announce.mock.calls).toEqual([['11 - 20 table.of 397']]);
  expect(page.querySelector('[aria-live]')).toBeNull();
});
