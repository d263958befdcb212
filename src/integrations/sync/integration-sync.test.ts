import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { toMoment, toWallClockDate } from '@core/dates/dates';
import { provideDevice } from '@core/device/provide-device';
import type { Integration } from '@core/records/integration';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { SharedIntegrationType, SharedRequiredField } from '@core/vocabulary/integrations';
import type { Exchange } from '@data/integrations/catalogue/catalogue';
import { IntegrationItemsStateService } from '@data/integrations/list/integration-items-state.service';
import { GlobalStore } from '@data/store/global-store';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { IntegrationSyncExchangeComponent } from './integration-sync-exchange.component';
import { IntegrationSyncService } from './integration-sync.service';
import type { IntegrationSyncExchangeData } from './sync-data';

const exchange = (exchangeId: number, rest: Partial<Exchange> = {}) =>
  ({
    name: `Exchange ${exchangeId}`,
    exchangeId,
    image: { url: 'a.svg', alttag: '' },
    requiredFields: [],
    ...rest,
  }) as Exchange;
const offered = () =>
  [1, 2].map(id => exchange(id, { isCrawlerEnabled: true, requiredFields: [SharedRequiredField.Key] }));
const latestTransactionAt = new Date('2024-05-06T07:08:09Z');

beforeEach(() =>
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      provideRouter([]),
      provideTranslateService(),
      provideDevice(),
    ],
  }),
);

describe('the exchange form', () => {
  function render(exchanges: Exchange[], selectedExchangeId: number, setUpApiForCsvExchange = false) {
    const fixture = TestBed.createComponent(IntegrationSyncExchangeComponent);
    const reported: { data: IntegrationSyncExchangeData | null } = { data: null };
    fixture.componentInstance.exchangeData.subscribe(data => (reported.data = data));
    const offer = (list: Exchange[]) => {
      fixture.componentRef.setInput('exchanges', { exchanges: list, selectedExchangeId });
      fixture.detectChanges();
    };
    fixture.componentRef.setInput('integration', { latestTransactionAt });
    fixture.componentRef.setInput('setUpApiForCsvExchange', setUpApiForCsvExchange);
    offer(exchanges);
    const root = fixture.nativeElement as HTMLElement;
    const fields = () => [...root.querySelectorAll<HTMLInputElement>('ui-credential-fields input')];
    return {
      reported,
      offer,
      fields,
      type: (text: string) => {
        fields()[0]!.value = text;
        fields()[0]!.dispatchEvent(new Event('input'));
        fixture.detectChanges();
      },
      choose: (name: string) => {
        root.querySelector<HTMLElement>('ui-searchable-dropdown input')!.click();
        fixture.detectChanges();
        const rows = [...document.querySelectorAll<HTMLElement>('.cdk-overlay-pane button')];
        rows.find(row => row.textContent.trim() === name)!.click();
        fixture.detectChanges();
      },
    };
  }

  it.each([
    [{ isManual: true, isCrawlerEnabled: true }, false, 'manual', latestTransactionAt.getTime()],
    [{ isCsvImportEnabled: true }, false, 'exchangeCsv', undefined],
    [{ isCsvImportEnabled: true }, true, 'exchange', undefined],
    [{ isCsvImportEnabled: true, isCrawlerEnabled: true }, false, 'exchange', latestTransactionAt.getTime()],
  ])('tells for %o, set up for its API: %s, the type %s and the start', (rest, setUp, type, start) => {
    const { data } = render([exchange(1, rest)], 1, setUp).reported;
    expect([data?.type, data?.date && toMoment(data.date)]).toEqual([type, start]);
  });

  it('reports only what is on the screen and complete', () => {
    const form = render(offered(), 1);
    expect(form.reported.data).toBeNull();
    form.type('my-key');
    expect(form.reported.data).toMatchObject({ apiKey: 'my-key', exchange: { value: 1 } });
    form.offer(offered());
    expect(form.reported.data).toMatchObject({ apiKey: 'my-key' });
    form.type('');
    expect(form.reported.data).toBeNull();
    form.type('my-key');
    form.choose('Exchange 2');
    expect([form.reported.data, form.fields()[0]!.value]).toEqual([null, '']);
    form.offer(offered());
    form.type('other');
    expect(form.reported.data).toMatchObject({ apiKey: 'other', exchange: { value: 2 } });
  });
});

it('changes the source once, and tells the lists also when the panel is gone', () => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  const panel = TestBed.runInInjectionContext(() => new IntegrationSyncService());
  const { integrationSyncSuccessEvent$ } = TestBed.inject(IntegrationItemsStateService);
  const changed = vi.fn();
  integrationSyncSuccessEvent$.subscribe(changed);
  const http = TestBed.inject(HttpTestingController);
  const requests = () => http.match(({ method }) => method === 'PATCH');
  const integration = { id: 7, name: 'Mine', type: SharedIntegrationType.MANUAL } as Integration;

  panel.submitEvent$.next(integration);
  expect(requests()).toEqual([]);
  panel.selectTypeEvent$.next(SharedIntegrationType.BLOCKCHAIN);
  panel.blockchainDataEvent$.next({
    blockchain: { value: 21, label: 'Bitcoin' },
    address: 'bc1',
    date: null,
  });
  panel.submitEvent$.next(integration);
  panel.submitEvent$.next(integration);
  const [failing, ...others] = requests();
  expect(others).toEqual([]);
  expect(failing!.request.body).toEqual({
    type: 'blockchain',
    params: { address: 'bc1', blockchainId: 21, importFromDate: null },
  });
  failing!.flush(null, { status: 500, statusText: 'Down' });
  expect([changed.mock.calls.length, panel.canSubmit()]).toEqual([0, true]);

  panel.submitEvent$.next(integration);
  requests()[0]!.flush({});
  expect(changed.mock.calls).toMatchObject([[{ id: 7, type: 'blockchain' }]]);
  // Another type begins with nothing.
  panel.selectTypeEvent$.next(SharedIntegrationType.EXCHANGE);
  expect(panel.canSubmit()).toBe(false);
});

it.each([
  [{ type: 'exchange' }, 'integrationSync.sidebar.submit.success', true],
  [{ type: 'exchangeCsv' }, 'dialog.editDepot.success', false],
] as const)('tells after a change to %o whether it syncs by now', (data, text, canSync) => {
  const panel = TestBed.runInInjectionContext(() => new IntegrationSyncService());
  const messages: unknown[] = [];
  TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ content }) => messages.push(content));
  const changed = vi.fn();
  TestBed.inject(IntegrationItemsStateService).integrationSyncSuccessEvent$.subscribe(changed);
  panel.selectTypeEvent$.next(SharedIntegrationType.EXCHANGE);
  panel.exchangeDataEvent$.next({ exchange: { value: 16, label: 'Files' }, ...data });
  panel.submitEvent$.next({ id: 7, name: 'Mine' } as Integration);
  TestBed.inject(HttpTestingController)
    .expectOne(({ method }) => method === 'PATCH')
    .flush({});
  expect([messages, changed.mock.calls]).toMatchObject([[text], [[{ canSync }]]]);
});

it('warns of an address that is connected already, and refuses a third one', async () => {
  const panel = TestBed.runInInjectionContext(() => new IntegrationSyncService());
  panel.selectTypeEvent$.next(SharedIntegrationType.BLOCKCHAIN);
  for (const [duplicateCount, canSubmit] of [
    [1, true],
    [2, false],
  ] as const) {
    const blockchain = { value: 21, label: 'Bitcoin' };
    panel.blockchainDataEvent$.next({ blockchain, address: `bc${duplicateCount}`, date: null });
    TestBed.tick();
    expect(panel.canSubmit()).toBe(false);
    await new Promise(resolve => setTimeout(resolve));
    const check = TestBed.inject(HttpTestingController).expectOne(({ url }) =>
      url.endsWith('/checkIfExists'),
    );
    check.flush({ duplicateCount });
    // Another import start is no other address.
    panel.blockchainDataEvent$.next({
      blockchain,
      address: `bc${duplicateCount}`,
      date: toWallClockDate(latestTransactionAt),
    });
    TestBed.tick();
    expect([panel.duplicateCount(), panel.canSubmit()]).toEqual([duplicateCount, canSubmit]);
  }
});

it('offers nothing that is still to come', () => {
  TestBed.overrideProvider(GlobalStore, { useValue: { userSettings$: of(null) } });
  const panel = TestBed.runInInjectionContext(() => new IntegrationSyncService());
  panel.loadCatalogue();
  const blockchains = [true, false].map(isComingSoon => ({
    id: Number(isComingSoon),
    isComingSoon,
    isPublic: true,
  }));
  TestBed.inject(HttpTestingController)
    .match(({ url }) => url.endsWith('/blockchains'))
    .forEach(request => request.flush({ blockchains }));
  expect(panel.blockchains().map(({ blockchainId }) => blockchainId)).toEqual([0]);
});
