import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { environmentRecord } from '@core/environment/environment';
import { SessionEndService } from '@core/session/session-end.service';
import { provideTranslateService } from '@ngx-translate/core';
import { ledgerItem, parts } from '../transactions.fixture';
import type { LedgerAnswer } from '../transactions.wire';
import { LedgerStateService } from './ledger-state.service';

const answer: LedgerAnswer = { ...parts, data: [ledgerItem] };

describe('LedgerStateService', () => {
  let http: HttpTestingController;
  let service: LedgerStateService;
  let seen: Record<string, unknown>;

  beforeEach(() => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), provideTranslateService()],
    });
    http = TestBed.inject(HttpTestingController);
    service = TestBed.inject(LedgerStateService);
    seen = {};
    service.ledgerItems$.subscribe(value => (seen.items = value));
    service.ledgerItemsError$.subscribe(value => (seen.error = value));
    service.ledger$.subscribe(value => (seen.ledger = value));
  });

  const sent = () => http.match(({ url }) => url === `${environmentRecord.backendUrlV2}/v1/ledger`);
  const load = () => {
    service.loadLedgerItemsEvent$.next({ meta: { page: 1, pageSize: 4 }, filter: { flows: ['in', 'out'] } });
    return sent()[0]!;
  };

  it('tells a failed load from an empty ledger, and forgets all at the end of a session', () => {
    load().flush({}, { status: 500, statusText: 'Down' });
    expect(seen).toMatchObject({ items: [], error: { status: 500 } });
    load().flush(answer);
    expect(seen).toMatchObject({
      items: [
        {
          balance: 3,
          asset: { ticker: 'BTC' },
          integration: { name: 'Wallet' },
          transaction: { single: {} },
        },
      ],
      error: null,
    });
    TestBed.inject(SessionEndService).sessionEnd$.next();
    expect(seen.items).toEqual([]);
  });

  it('loads the ledger of a transaction, and again only if it was opened', () => {
    service.loadOneTransactionLedgerEvent$.next('t1');
    const [request] = sent();
    expect(request!.request.params.toString()).toBe(
      'page=1&pageSize=10&returnFilters=false&sortDir=ASC&hasCustomRates=false&isSpam=false&hasUserNotes=false&transactionIds=t1',
    );
    request!.flush(answer);
    expect(seen.ledger).toMatchObject({ t1: { data: [{ id: 1 }], loading: false } });
    service.reloadExistingLedgerByTransactionsIdsEvent$.next(['t1', 't2']);
    expect(sent().map(({ request: { params } }) => params.get('transactionIds'))).toEqual(['t1']);
  });
});
