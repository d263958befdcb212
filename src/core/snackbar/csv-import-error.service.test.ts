import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { CsvImportErrorService } from './csv-import-error.service';
import type { SnackbarItem } from './snackbar';
import { SnackbarService } from './snackbar.service';

describe('CsvImportErrorService', () => {
  let items: readonly SnackbarItem[];

  function fail(error: unknown) {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    TestBed.inject(TranslateService).setTranslation('en', {
      'client.failedRow': 'Row {{row}}: {{message}}',
      'client.unknownError': 'Unknown error',
      'dialog.importCSVorExcel.errors.allErrorsSnackbar': '{{count}} errors',
    });
    TestBed.inject(TranslateService).use('en');
    TestBed.inject(SnackbarService).items$.subscribe(queue => (items = queue));
    TestBed.inject(CsvImportErrorService).handleCsvImportError(new HttpErrorResponse({ status: 400, error }));
    return items.map(({ config }) => config.content);
  }

  beforeEach(() => void vi.spyOn(console, 'error').mockImplementation(() => undefined));
  afterEach(() => void vi.restoreAllMocks());

  it.each([
    [{ data: { failedTransactions: [{ error: 'E', rowIndex: 7, message: 'bad date' }] } }, 'Row 7: bad date'],
    [
      { data: { failedTransactions: [{ rowIndex: 12, message: 'Zeile 12: Datum fehlt' }] } },
      'Zeile 12: Datum fehlt',
    ],
    [
      { data: { failedTransactions: [{ rowIndex: 1, message: 'Column 12 is empty' }] } },
      'Row 1: Column 12 is empty',
    ],
    [{ data: { failedTransactions: [{ error: 'E', rowIndex: 0, message: 'bad file' }] } }, 'bad file'],
    [{ error: 'Too large', data: { failedTransactions: [] } }, 'Too large'],
    [{ error: new SyntaxError('no JSON'), text: '<html>' }, 'Unknown error'],
    [null, 'Unknown error'],
  ])('shows one message for %j', (error, content) => {
    expect(fail(error)).toEqual([content]);
  });

  it('shows a hundred rows and closes them together', () => {
    const row = (_: unknown, rowIndex: number) => ({ error: 'E', rowIndex: rowIndex + 1, message: 'x' });
    const contents = fail({ data: { failedTransactions: Array.from({ length: 150 }, row) } });
    expect([contents.length, contents[0], contents[100]]).toEqual([101, '150 errors', 'Row 100: x']);
    items[0]!.config.actions![0]!.handleClick!();
    expect(items.filter(item => item.visible)).toEqual([]);
  });

  it('shows the rows of the newest file alone, until one is imported', () => {
    const failures = (...rows: number[]) =>
      new HttpErrorResponse({
        error: { data: { failedTransactions: rows.map(rowIndex => ({ rowIndex, message: 'x' })) } },
      });
    const shown = () => items.filter(({ visible }) => visible).map(({ config }) => config.content);
    fail(null);
    const service = TestBed.inject(CsvImportErrorService);
    service.handleCsvImportError(failures(1, 2));
    service.handleCsvImportError(failures(2));
    expect(shown()).toEqual(['Row 2: x']);
    service.closeMessages();
    expect(shown()).toEqual([]);
  });
});
