import { provideHttpClient } from '@angular/common/http';
import type { TestRequest } from '@angular/common/http/testing';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { createWallClockDate, setUserTimezone, toWallClockDate } from '@core/dates/dates';
import { environmentRecord } from '@core/environment/environment';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import { IntegrationChangesService } from '@data/integrations/integration-changes.service';
import type * as wire from '@data/integrations/integrations.wire';
import { provideTranslateService } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { IntegrationDataService } from './integration-data.service';
import type { IntegrationEditInput, IntegrationListResult } from './integration-requests';

const { backendUrlV2 } = environmentRecord;

describe('IntegrationDataService', () => {
  let http: HttpTestingController;
  let service: IntegrationDataService;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideHttpClientTesting(), provideTranslateService()],
    });
    http = TestBed.inject(HttpTestingController);
    service = TestBed.inject(IntegrationDataService);
    setUserTimezone('Europe/Berlin');
  });

  afterEach(() => {
    http.verify();
    setUserTimezone('UTC');
  });

  const send = (call$: Observable<unknown>): TestRequest => {
    call$.subscribe();
    return http.expectOne(() => true);
  };
  /** As it travels: members without a value are gone. */
  const bodyOf = ({ request }: TestRequest): unknown => JSON.parse(request.serializeBody() as string);

  it('gives a panel the members of groups and an integration as they read after the changes under way', () => {
    const removal = send(service.removeIntegrationFromGroup(5));
    const edit = send(
      service.updateIntegration({ widgetId: 5, integrationName: 'New' } as IntegrationEditInput),
    );
    service.getIntegrationGroups().subscribe();
    service.getIntegrationByWidgetId(5).subscribe({ error: () => undefined });
    http.expectNone(({ method }) => method === 'GET');
    removal.flush(null);
    http.expectOne(`${backendUrlV2}/v1/integrations/groups`);
    edit.flush(null);
    http.expectOne(`${backendUrlV2}/v1/integrations/5`);
  });

  it('says that an integration is gone, and has the lists load anew', () => {
    const told = vi.fn();
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    TestBed.inject(IntegrationChangesService).changed$.subscribe(() => void told('reload'));
    for (const status of [422, 404]) {
      service.addIntegrationToFavorites(5).subscribe({ error: told });
      http.expectOne(() => true).flush(null, { status, statusText: 'Refused' });
    }
    expect(told.mock.calls).toEqual([
      [expect.objectContaining({ status: 422 })],
      ['reload'],
      ['client.gone'],
    ]);
  });

  it('asks for a page of the list and reads its integrations and groups', () => {
    let result: IntegrationListResult | undefined;
    service
      .getIntegrations({
        pagination: { page: 2, size: 50, items: 0 },
        q: '',
        isFavorite: false,
        sortDir: 'ASC',
      })
      .subscribe(value => (result = value));
    const nft = { id: 'a1', basketId: 7, ticker: 'PUNK', basketType: 'nft', identifier: '12' } as const;
    const wallet = {
      id: 5,
      name: 'Wallet',
      image: 'wallet.svg',
      type: 'blockchain',
      createdAt: '2024-05-01T10:00:00',
      exchangeId: 1,
      error: 'Refused',
      valueSynced: null,
      latestTransactionTimestamp: '2024-05-02T10:00:00Z',
      lastBalanceBlockHeight: null,
      assets: [nft, { ...nft, basketType: 'crypto', name: 'Punk' }],
    } as Partial<wire.Integration>;
    http
      .expectOne(
        `${backendUrlV2}/v2/integrations?page=2&pageSize=50&isFavorite=false&isAboveThreshold=true&sortDir=ASC`,
      )
      .flush({
        data: [
          wallet,
          { id: 9, name: 'Group', type: 'manualGroup', widgets: [wallet] },
          { id: 10, type: 'webWalletGroup' },
        ],
        meta: { page: 2, pageSize: 50, total: 53, more: true },
        isAnyWidgetSyncing: true,
        finishedInitialSync: false,
      });
    const mapped = {
      id: 5,
      createdAt: new Date('2024-05-01T10:00:00Z'),
      latestTransactionAt: new Date('2024-05-02T10:00:00Z'),
      image: { url: 'wallet.svg', alttag: 'Wallet' },
      exchangeId: 1,
      balance: 0,
      valueSynced: undefined,
      valueDifference: 0,
      lastBalanceBlockHeight: null,
      isDeactivated: false,
      assets: [
        { assetId: 'a1', ticker: 'PUNK #12', name: undefined, type: 'nft' },
        { assetId: 'a1', ticker: 'PUNK', name: 'Punk', type: 'crypto' },
      ],
    };
    expect(result).toMatchObject({
      data: [mapped, { id: 9, hasError: true, widgets: [mapped] }, { id: 10, hasError: false, widgets: [] }],
      meta: { page: 2, pageSize: 50, total: 53 },
      isAnyWidgetSyncing: true,
      finishedInitialSync: false,
    });
    expect(result?.meta).not.toHaveProperty('more');
  });

  it('knows an integration without exchange by the exchange id 1', () => {
    const seen: unknown[] = [];
    service.getIntegrationByWidgetId(5).subscribe(({ exchangeId, type }) => seen.push(exchangeId, type));
    http
      .expectOne(`${backendUrlV2}/v1/integrations/5`)
      .flush({ data: { id: 5, type: 'manual', exchangeId: 1, createdAt: '2024-05-01T10:00:00Z' } });
    expect(seen).toEqual([undefined, 'manual']);
  });

  const { EXCHANGE, BLOCKCHAIN } = SharedIntegrationType;
  it.each<[string, Partial<IntegrationEditInput>, unknown]>([
    ['the name alone', { exchangeApiKey: 'of no use here', importFromDate: null }, undefined],
    ['the sync switch', { syncDisabled: true }, { syncDisabled: true }],
    [
      "a day on the user's clock",
      { importFromDate: createWallClockDate(2024, 0, 15) },
      { importFromDate: '2024-01-14T23:00:00.000Z' },
    ],
    [
      'empty credentials',
      { integrationType: EXCHANGE, exchangeApiKey: '', exchangeApiSecret: '' },
      undefined,
    ],
    [
      'one new credential',
      { integrationType: EXCHANGE, exchangeApiKey: 'k', passphrase: '' },
      { key: 'k', passphrase: '' },
    ],
    [
      'what else an exchange asks for',
      { integrationType: EXCHANGE, otherCredentials: { subaccount: 'main' } },
      { subaccount: 'main' },
    ],
  ])('sends of an edit: %s', (_, input, params) => {
    const request = send(
      service.updateIntegration({
        widgetId: 5,
        integrationName: 'New',
        integrationType: BLOCKCHAIN,
        ...input,
      }),
    );
    expect(request.request.url).toBe(`${backendUrlV2}/v1/integrations/5`);
    expect(bodyOf(request)).toEqual(params ? { name: 'New', params } : { name: 'New' });
  });

  it('sends picked days and moments of new and changed integrations without a shift', () => {
    const picked = { address: '0x', blockchainId: 19, importFromDate: createWallClockDate(2024, 0, 15) };
    const sent = { ...picked, importFromDate: '2024-01-14T23:00:00.000Z' };
    const type = 'blockchain';
    expect(bodyOf(send(service.createIntegration({ name: 'A', type, params: picked })))).toEqual({
      name: 'A',
      type,
      params: sent,
    });
    expect(bodyOf(send(service.createMany({ integrations: [{ name: 'A', params: picked }] })))).toEqual({
      integrations: [{ name: 'A', params: sent }],
    });
    const lastTransaction = '2024-03-03T12:34:56.789Z';
    for (const importFromDate of [null, lastTransaction]) {
      const params = { ...picked, importFromDate: importFromDate ? toWallClockDate(importFromDate) : null };
      const request = send(service.updateIntegrationType(5, { type, params }));
      expect(bodyOf(request)).toEqual({ type, params: { ...picked, importFromDate } });
      request.flush(null);
    }
  });

  it('leaves a form without the fields that were not given', () => {
    const file = new File(['1'], 'a.csv');
    const form = send(service.postCredentials({ exchangeId: 140, key: '', file: [file, file] })).request
      .body as FormData;
    expect([...form.keys()]).toEqual(['file', 'file', 'exchangeId', 'key']);
    expect(form.get('exchangeId')).toBe('140');
  });

  it('names the integrations to sync in the query', () => {
    expect(send(service.syncIntegrations([3, 7, 9])).request.urlWithParams).toBe(
      `${backendUrlV2}/v1/integrations/sync?widgetIds=3,7,9`,
    );
  });
});
