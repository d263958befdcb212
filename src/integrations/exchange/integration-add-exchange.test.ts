import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SharedRequiredField } from '@core/vocabulary/integrations';
import type { Exchange } from '@data/integrations/catalogue/catalogue';
import { IntegrationStateService } from '@data/integrations/catalogue/integration-state.service';
import { ExchangeSsoStateService } from '@data/integrations/exchange-sso/exchange-sso-state.service';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject, Subject, of } from 'rxjs';
import { IntegrationAddService } from '../add/integration-add.service';
import { TemplateImportService } from '../template-import/template-import.service';
import type { ExchangePageQuery } from './integration-add-exchange.service';
import { IntegrationAddExchangeService } from './integration-add-exchange.service';

const exchange = (exchangeId: number, name: string, rest: Partial<Exchange>) =>
  ({ exchangeId, name, requiredFields: [], ...rest }) as Partial<Exchange> as Exchange;
const coinbase = exchange(2, 'Coinbase', { requiredFields: [SharedRequiredField.Key] });
const bitpanda = exchange(16, 'Bitpanda', { isCsvImportEnabled: true });
const lighthouse = exchange(302, 'Lighthouse', {
  requiredFields: [SharedRequiredField.Key, SharedRequiredField.Secret],
});
const closedOne = exchange(304, 'Old Mill', { isManual: true });
const files = [new File(['a'], 'a.csv')];

function open(query: ExchangePageQuery) {
  const exchanges = signal([coinbase, bitpanda, lighthouse]);
  const answer$ = new Subject<object>();
  const addService = {
    exchanges,
    isCatalogueLoading: signal(false),
    isSaveLoading: signal(false),
    isOnboarding: signal(false),
    checkIfExists: () => of(0),
    createIntegration: vi.fn(() => answer$),
    uploadAndImportExchangeCsv: vi.fn(() => answer$),
    uploadManualExchange: vi.fn(() => answer$),
    storeManualMapping: () => of({}),
    navigateAway: vi.fn(),
  } satisfies Partial<Record<keyof IntegrationAddService, unknown>>;
  const sso = {
    loadSsoLinksEvent$: new Subject<void>(),
    ssoLinksLoad$: new BehaviorSubject({ loading: true, error: null }),
    createIntegrationWithSsoEvent$: new Subject<object>(),
  };
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      TemplateImportService,
      IntegrationAddExchangeService,
      { provide: IntegrationAddService, useValue: addService },
      { provide: IntegrationStateService, useValue: { allExchanges$: of([...exchanges(), closedOne]) } },
      { provide: ExchangeSsoStateService, useValue: sso },
    ],
  });
  const page = TestBed.inject(IntegrationAddExchangeService);
  page.query.set(query);
  TestBed.tick();
  return { page, addService, sso, answer$, exchanges, templateImport: TestBed.inject(TemplateImportService) };
}

describe('the page that adds an exchange', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('creates an integration with the credentials that the exchange asks for', () => {
    const { page, addService, answer$, exchanges } = open({ exchangeId: '302' });
    const credentials = { key: 'k', secret: 's' };
    expect(page.isContinueDisabled()).toBe(true);
    page.form.controls.credentials.setValue(credentials);
    vi.advanceTimersByTime(500);
    page.form.controls.name.setValue('Mine');
    exchanges.update(list => list.map(each => ({ ...each })));
    TestBed.tick();
    page.continue();
    const params = { exchangeId: 302, ...credentials, importFromDate: undefined };
    expect(addService.createIntegration.mock.calls).toEqual([
      [{ name: 'Mine', type: 'exchange', params, connectedBefore: 0 }],
    ]);

    answer$.next({ success: false });
    expect(addService.navigateAway).not.toHaveBeenCalled();
    answer$.next({ success: true });
    expect(addService.navigateAway).toHaveBeenCalledWith('Mine');
  });

  it('stays locked and incomplete when it opens during the save of another page', () => {
    const { page, addService } = open({ exchangeId: '302' });
    addService.isSaveLoading.set(true);
    TestBed.tick();
    page.query.set({ exchangeId: '2' });
    TestBed.tick();
    page.selectTab('api');
    expect(page.form.disabled).toBe(true);
    addService.isSaveLoading.set(false);
    TestBed.tick();
    expect([page.form.disabled, page.isContinueDisabled()]).toEqual([false, true]);
  });

  it.each([
    [{ exchangeId: '16' }, { name: 'Bitpanda', widgetId: null }],
    [
      { exchangeId: '16', integrationId: '7', integrationName: 'Mine' },
      { name: 'Mine', widgetId: 7 },
    ],
  ])('uploads the own files of an exchange for %o', (query, target) => {
    const { page, addService, answer$, templateImport } = open(query);
    expect(page.isContinueDisabled()).toBe(true);
    templateImport.selectFiles(files);
    page.continue();
    const request = { exchangeId: 16, file: files, ...target };
    expect(addService.uploadAndImportExchangeCsv.mock.calls).toEqual([[request]]);
    answer$.next(target.widgetId ? { importedTransactions: 3 } : { createdWidgetId: 8 });
    expect(addService.navigateAway).toHaveBeenCalledWith(target.name);
  });

  it('adds template files to an integration whose exchange nobody can choose any more', () => {
    const { page, addService, answer$, templateImport } = open({
      exchangeId: '304',
      integrationId: '7',
      integrationName: 'Mine',
    });
    templateImport.selectFiles(files);
    page.continue();
    const request = { exchangeId: 304, file: files, integrationName: 'Mine', integrationId: 7 };
    expect(addService.uploadManualExchange.mock.calls).toEqual([[request]]);
    answer$.next([]);
    expect([templateImport.currencies(), addService.navigateAway.mock.calls]).toEqual([[], []]);
    templateImport.store([]);
    expect(addService.navigateAway).toHaveBeenCalledWith('Mine');
    expect(page.form.controls.name.disabled).toBe(true);
  });

  it('opens the sign-in of an exchange as soon as its link is there, and is free again', () => {
    const { page, sso } = open({ exchangeId: '2' });
    const opened = vi.fn();
    const loads = vi.fn();
    sso.createIntegrationWithSsoEvent$.subscribe(opened);
    sso.loadSsoLinksEvent$.subscribe(loads);
    page.continue();
    expect([page.isLoading(), opened.mock.calls.length]).toEqual([true, 0]);
    sso.ssoLinksLoad$.next({ loading: false, error: null });
    expect(opened.mock.calls).toEqual([
      [{ exchangeId: 2, name: 'Coinbase', isOnboarding: false, importFromDate: null }],
    ]);
    expect([page.isLoading(), loads.mock.calls.length]).toEqual([false, 0]);
    // The exchange's page takes each link once.
    page.continue();
    expect(loads).toHaveBeenCalledTimes(1);
  });
});
