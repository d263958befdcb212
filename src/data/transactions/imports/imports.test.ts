import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { FileSaver } from '@core/device/file-saver';
import { environmentRecord } from '@core/environment/environment';
import { provideTranslateService } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { TransactionDataService } from '../list/transaction-data.service';
import { MigrationDataService } from '../migration/migration-data.service';

const files = ['a.csv', 'b.csv'].map(name => new File(['x'], name));
const base = environmentRecord.backendUrlV2;

describe('imports', () => {
  let http: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        { provide: FileSaver, useValue: null },
      ],
    });
    http = TestBed.inject(HttpTestingController);
  });

  it('sends each file as a part, and finishes an upload whose page was left', () => {
    const upload$ = TestBed.inject(TransactionDataService).uploadFileForIntegration({
      exchangeId: 6,
      file: files,
      widgetId: 7,
      name: '',
    });
    upload$.subscribe().unsubscribe();
    const answers: unknown[] = [];
    upload$.subscribe(answer => answers.push(answer));
    const upload = http.expectOne(`${base}/v2/transactions/import/upload/6`);
    const form = upload.request.body as FormData;
    expect([...form.keys()]).toEqual(['file', 'file', 'widgetId']);
    expect(form.getAll('file').map(file => (file as File).name)).toEqual(['a.csv', 'b.csv']);
    expect(form.get('widgetId')).toBe('7');
    upload.flush({ createdWidgetId: 8 });
    expect(answers).toEqual([{ createdWidgetId: 8 }]);
  });

  it('ends an upload that still needs its assets with its page: it would replace the next one', () => {
    const transactions = TestBed.inject(TransactionDataService);
    const file = files;
    const uploads: Observable<unknown>[] = [
      transactions.postManualExchangeUpload({ exchangeId: 1, file }),
      transactions.postManualBlockchainUpload({ blockchainId: 1, file }),
      TestBed.inject(MigrationDataService).uploadCsvFile({ exchangeId: 1, file: file[0]! }),
    ];
    uploads.forEach(upload$ => upload$.subscribe().unsubscribe());
    const sent = http.match(({ url }) => url.includes('/upload/'));
    expect(sent.map(({ cancelled }) => cancelled)).toEqual([true, true, true]);
  });

  it('maps the currencies of a file', () => {
    const asset = {
      id: 'eur',
      basketId: 203,
      ticker: 'EUR',
      basketType: 'fiat',
      taxConfig: { default: { type: 'crypto' } },
      isFavorite: false,
      isSpam: false,
    };
    const seen: unknown[] = [];
    TestBed.inject(TransactionDataService)
      .postManualExchangeUpload({ exchangeId: 1, file: files })
      .subscribe(items => seen.push(...items));
    http
      .expectOne(`${base}/v1/transactions/import/manualExchange/upload/1`)
      .flush({ currencies: [{ userInput: 'Euro', asset }, { userInput: 'XYZ' }] });
    expect(seen).toEqual([
      {
        userInput: 'Euro',
        asset: expect.objectContaining({ id: 'eur', assetId: undefined, basketId: 203, type: 'crypto' }),
      },
      { userInput: 'XYZ' },
    ]);
  });

  it('knows the gifts of another tool by their direction', () => {
    const seen: unknown[] = [];
    TestBed.inject(MigrationDataService)
      .uploadCsvFile({ exchangeId: 1, file: files[0]! })
      .subscribe(({ transactionLabels }) => seen.push(...transactionLabels.map(({ type }) => type)));
    const transactionLabels = ['inflow', 'outflow'].map(direction => ({ direction, type: 'gift' }));
    http
      .expectOne(`${base}/v1/transactions/import/competitor/upload/1`)
      .flush({ currencies: [], transactionLabels });
    expect(seen).toEqual(['giftInflow', 'giftOutflow']);
  });

  it('stores a migration and tells which integrations came out of it', () => {
    const widget = { widgetId: 1, label: 'A', createdAt: '2024-01-01', morphId: 6, assets: [] };
    const seen: unknown[] = [];
    const mapping = { userInput: 'Euro', basketId: 203, label: 'dropped' };
    TestBed.inject(MigrationDataService)
      .store({ currencyMappings: [mapping], labelMappings: [{ originalType: 'x', type: 'giftInflow' }] })
      .subscribe(widgets => seen.push(...widgets));
    const store = http.expectOne(`${base}/v1/transactions/import/competitor/store`);
    expect(store.request.body).toEqual({
      currencyMappings: [{ userInput: 'Euro', basketId: 203 }],
      labelMappings: [{ originalType: 'x', type: 'gift' }],
    });
    store.flush({
      widgets: [
        { ...widget, morphType: 'EXCHANGE_CSV', transactionCount: 0 },
        { ...widget, morphType: 'manual', transactionCount: 3 },
      ],
    });
    const createdAt = new Date('2024-01-01T00:00:00Z');
    expect(seen).toEqual([
      { ...widget, createdAt, morphType: 'exchangeCsv' },
      { ...widget, createdAt, transactionCount: 3 },
    ]);
  });
});
