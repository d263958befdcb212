import { TestBed } from '@angular/core/testing';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import type { TransactionFilter } from '@data/transactions/list/transaction-filter';
import { TransactionStateService } from '@data/transactions/list/transaction-state.service';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { TransactionCsvSnackbarService } from './transaction-csv-snackbar.service';

const text = 'transactions.download.csv.';

it.each<[string, TransactionFilter, string[]]>([
  ['success', {}, [`${text}success`]],
  ['success', { status: ['spam'] }, [`${text}successWithFilters`]],
  ['failure', {}, [`${text}error.whileSaving`]],
  ['closed share sheet', {}, []],
])('announces an export until its %s with %j', (end, filter, told) => {
  const state = {
    isExportRunning$: new Subject(),
    transactionsDownloadForFilterEvent$: new Subject(),
    transactionsDownloadedForFilterEvent$: new Subject(),
    transactionsDownloadFailedForFilterEvent$: new Subject(),
  };
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: TransactionStateService, useValue: state }],
  });
  TestBed.inject(TransactionCsvSnackbarService);
  let messages: unknown[] = [];
  TestBed.inject(SnackbarService).items$.subscribe(
    items => (messages = items.filter(({ visible }) => visible).map(({ config }) => config.content)),
  );
  state.transactionsDownloadForFilterEvent$.next({ filter });
  expect(messages).toEqual([`${text}started`]);
  state.isExportRunning$.next(false);
  if (end === 'success') state.transactionsDownloadedForFilterEvent$.next({ filter });
  else if (end === 'failure') state.transactionsDownloadFailedForFilterEvent$.next({ request: { filter } });
  expect(messages).toEqual(told);
});
