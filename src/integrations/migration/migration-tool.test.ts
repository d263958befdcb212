/*
 * Drives the migration container in TestBed against a mocked HTTP backend, from choosing a file
 * through upload, asset mapping and label mapping to the list of new integrations. `open` builds
 * the page, answers its first request and returns helpers, and the cases then decide how each
 * later request ends. Snackbar ids and navigation targets land in one shared array, `told`, so a
 * case can check what the user was told and in which order. The requests must be answered in the
 * order of the steps, because each step appears only after the previous one is done.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideDevice } from '@core/device/provide-device';
import { environment, environmentRecord } from '@core/environment/environment';
import { NavigationService } from '@core/navigation/navigation.service';
import type { Integration } from '@core/records/integration';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import type { IntegrationSyncSidebarData } from '@data/store/global-store';
import { GlobalStore } from '@data/store/global-store';
import type { MigratedWidget, MigrationUploadAnswer } from '@data/transactions/transactions.wire';
import { provideTranslateService } from '@ngx-translate/core';
import { MigrationToolContainerComponent } from './migration-tool-container.component';
import { MigrationToolStateService } from './migration-tool-state.service';

/**
 * The last row has no `type`, so one label reaches the mapping step without a proposal. `as const`
 * keeps the literal types that the wire type asks for.
 */
const uploaded: MigrationUploadAnswer = {
  currencies: [],
  transactionLabels: (
    [
      ['in', 'inflow', 'deposit'],
      ['swap', 'inAndOutflow', 'trade'],
      ['present', 'inflow', 'gift'],
      ['other', 'outflow', undefined],
    ] as const
  ).map(([originalType, direction, type]) => ({
    originalType,
    originalTypeDisplayName: originalType,
    direction,
    transactionCount: 1,
    type,
  })),
};

/**
 * The second asset has an empty name, which makes the sidebar case check that its icon is
 * described by the ticker, "ABC", instead. Without `detected` the widget stands for one whose
 * integration nobody recognised.
 */
const widget = (widgetId: number, detected?: MigratedWidget['detectedIntegrationType']): MigratedWidget => ({
  widgetId,
  label: `Abacus ${widgetId}`,
  createdAt: '2024-05-01T10:00:00Z',
  morphId: widgetId,
  morphType: 'EXCHANGE_CSV',
  assets: [
    { basketId: 3, name: 'Bitcoin', ticker: 'BTC', image: 'btc.png' },
    { basketId: 4, name: '', ticker: 'ABC' },
  ],
  detectedIntegrationType: detected,
});

async function open({ id = '1', isOnboarding = false, platform = environmentRecord.platform } = {}) {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      provideRouter([{ path: '**', children: [] }]),
      provideTranslateService(),
      provideDevice(),
      { provide: environment, useValue: { ...environmentRecord, platform } },
    ],
  });
  const http = TestBed.inject(HttpTestingController);
  const store = TestBed.inject(GlobalStore);
  // One list for messages and URLs keeps their relative order. A URL with a `query` parameter is
  // noted as "/dashboard Abacus", one without it as the bare URL.
  const told: string[] = [];
  // Both subscriptions come before the component is created, so nothing it emits while starting is
  // missed.
  TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ id: message }) => told.push(message!));
  TestBed.inject(NavigationService).changeUrlEvent$.subscribe(({ url, queryParams: { query } = {} }) =>
    told.push(query ? `${url} ${query}` : url),
  );
  const fixture = TestBed.createComponent(MigrationToolContainerComponent);
  fixture.componentRef.setInput('id', id);
  fixture.componentRef.setInput('isOnboarding', isOnboarding);
  fixture.detectChanges();
  // The ids become 1 for Abacus and 2 for Folio, so a page opened with id 9 finds no tool.
  const competitors = ['Abacus', 'Folio'].map((name, index) => ({ id: index + 1, name, isPublic: true }));
  // `expectOne` throws unless exactly one such request is open, so the first change detection must
  // already have sent it.
  http.expectOne(({ url }) => url.endsWith('/competitors')).flush({ competitors });
  await fixture.whenStable();

  const host = fixture.nativeElement as HTMLElement;
  const button = (selector: string) => host.querySelector<HTMLButtonElement>(selector)!;
  const click = async (selector: string) => {
    button(selector).click();
    await fixture.whenStable();
  };
  const page = {
    http,
    store,
    told,
    fixture,
    host,
    service: fixture.debugElement.injector.get(MigrationToolStateService),
    // Looks the button up on each call, so a case reads the current element even after the step
    // has been rendered again.
    goOn: () => button('integration-continue-button button'),
    click,
    choose: async () => {
      const chooser = host.querySelector('input[type=file]')!;
      // A plain array cannot be assigned to `files`, so an own property hides the built-in
      // accessor. It is configurable because a second choice on the same input has to define it
      // again.
      Object.defineProperty(chooser, 'files', { value: [new File([], 'a.csv')], configurable: true });
      chooser.dispatchEvent(new Event('change'));
      await fixture.whenStable();
    },
    // Takes the request out of the open ones, so a second call passes only if another upload has
    // been sent since.
    upload: () => http.expectOne(({ url }) => url.includes('/competitor/upload/')),
    /** Goes as far as the history being stored. */
    sendHistory: async () => {
      await page.choose();
      await click('integration-continue-button button');
      page.upload().flush(uploaded);
      await fixture.whenStable();
      await click('#app_migration_asset_mapping_continue');
      // Twice, before the next step shows.
      button('#app_migration_label_mapping_continue').click();
      await click('#app_migration_label_mapping_continue');
      // Two requests would make this throw, so it also proves that the double click stored the
      // history once.
      return http.expectOne(({ url }) => url.endsWith('/competitor/store'));
    },
  };
  return page;
}

const down = { status: 500, statusText: 'Down' };
/**
 * A row counts as synced as soon as its button is gone; the text of the row plays no part.
 */
const rows = (host: HTMLElement) =>
  [...host.querySelectorAll('transaction-migration-integration-mapping ds-card')].map(row =>
    row.querySelector('ds-button') ? 'by hand' : 'synced',
  );

describe('the import from another tax tool', () => {
  beforeEach(() => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    vi.spyOn(window, 'scrollTo').mockImplementation(() => undefined);
  });

  it('keeps the file for another try, whatever becomes of the history files', async () => {
    const { http, told, fixture, choose, goOn, click, upload } = await open();
    expect(goOn().disabled).toBe(true);
    await choose();
    expect(goOn().disabled).toBe(false);
    goOn().click();
    // The second click in a row must not start a second upload, or `upload()` below would find two
    // requests and throw.
    await click('integration-continue-button button');
    http.expectOne(({ url }) => url.endsWith('/dunmarettoHistory')).flush(null, down);
    // The history files have failed but the upload is still running, so the button has to stay
    // locked.
    expect(goOn().disabled).toBe(true);
    const failing = upload();
    expect(failing.request.url).toMatch(/\/1$/);
    failing.flush(null, down);
    await fixture.whenStable();
    let shown = 0;
    // Subscribes after the failure, so the count is right only because `items$` hands its current
    // list to a late subscriber.
    TestBed.inject(SnackbarService).items$.subscribe(
      items => (shown = items.filter(({ visible }) => visible).length),
    );
    // Two requests failed, yet one message was told: the failure of the history files stays
    // silent.
    expect([told, shown]).toEqual([['migrationTool.errorOnUpload'], 1]);
    await click('integration-continue-button button');
    // Called for its check alone: the retry has sent a new upload although no file was chosen
    // again. The line after it shows that the retry also took the old error off the screen.
    upload();
    expect(shown).toBe(0);
  });

  it('takes no file for a tool that nobody knows', async () => {
    const { choose, goOn } = await open({ id: '9' });
    await choose();
    expect(goOn().disabled).toBe(true);
  });

  // Both conditions must hold: the web platform and tool 1. Each of the other two rows breaks one
  // of them.
  it.each([
    ['web', '1', 1],
    ['web', '2', 0],
    ['mobile', '1', 0],
  ] as const)('offers on %s for tool %s %i history boxes', async (platform, id, count) => {
    const { host } = await open({ platform, id });
    expect(host.querySelectorAll('transaction-migration-history-download')).toHaveLength(count);
  });

  it('sends the proposals that nobody changed, known here or not', async () => {
    const { request } = await (await open()).sendHistory();
    // The round trip through JSON compares what goes over the wire. `JSON.stringify` leaves out
    // undefined values, so the label without a proposal arrives as just its `originalType`.
    expect(JSON.parse(JSON.stringify(request.body))).toEqual({
      currencyMappings: [],
      labelMappings: [
        { originalType: 'in', type: 'deposit' },
        { originalType: 'swap', type: 'trade' },
        { originalType: 'present', type: 'gift' },
        { originalType: 'other' },
      ],
    });
  });

  it.each([
    [false, ['migrationTool.migrationSuccess', '/dashboard Abacus']],
    [true, ['/setup/success']],
  ])('ends, in the first-run setup: %s', async (isOnboarding, expected) => {
    const { sendHistory, fixture, click, told } = await open({ isOnboarding });
    const storing = await sendHistory();
    // While the store request is open there is no button to finish with, so nobody can leave as if
    // the import had succeeded.
    expect(fixture.nativeElement.querySelector('#app_migration_integration_mapping_done')).toBeNull();
    storing.flush({ widgets: [] });
    await fixture.whenStable();
    // With the page still open, success is not announced by itself; the message and the navigation
    // wait for the click on the done button.
    expect(told).toEqual([]);
    await click('#app_migration_integration_mapping_done');
    expect(told).toEqual(expected);
  });

  // The columns are how the request ends, whether the page is still there, what the user is told,
  // and how often the success event and the reload of the counts happen.
  it.each([
    ['stored', 'open', [], 1],
    ['stored', 'left', ['migrationTool.migrationSuccess'], 1],
    ['refused', 'open', ['migrationTool.errorOnStore', '/integration/add'], 0],
    ['refused', 'left', ['migrationTool.errorOnStore'], 0],
  ] as const)('tells of a history that was %s, with its page %s', async (end, place, expected, imports) => {
    const { http, store, sendHistory, fixture, host, told } = await open();
    const imported = vi.fn();
    store.taxToolMigrationSuccessEvent$.subscribe(imported);
    // Loads the counts once and answers them, so that a later request to the same URL can only be
    // a reload caused by the import.
    store.loadIntegrationsAvailabilityEvent$.next();
    http.expectOne(({ url }) => url.endsWith('/counts')).flush({ overall: 0, deactivated: 0 });
    // Emptied in place, because the subscriptions in `open` keep pushing to this very array.
    told.length = 0;
    const storing = await sendHistory();
    // Destroyed before the answer: the request has to outlive the page, as flushing a cancelled
    // request throws.
    if (place === 'left') fixture.destroy();
    if (end === 'stored') storing.flush({ widgets: [widget(1)] });
    else storing.flush(null, down);
    await fixture.whenStable();
    expect([told, imported.mock.calls.length]).toEqual([expected, imports]);
    // `match` returns an empty list instead of throwing, so it can also confirm that a refused
    // history reloads nothing.
    expect(http.match(({ url }) => url.endsWith('/counts'))).toHaveLength(imports);
    // An empty list of new integrations would look like a success.
    if (end === 'refused') expect(host.querySelector('#app_migration_integration_mapping_done')).toBeNull();
  });

  it('opens the panel on what was recognised, and shows which integration syncs', async () => {
    const { store, sendHistory, fixture, host, click } = await open();
    const opened: IntegrationSyncSidebarData[] = [];
    store.openIntegrationSyncSidebarEvent$.subscribe(data => opened.push(data));
    const storing = await sendHistory();
    storing.flush({ widgets: [widget(1, { exchangeId: 7 }), widget(2)] });
    await fixture.whenStable();
    await click('transaction-migration-integration-mapping ds-button button');
    // The list must have the same length, so this also proves that one click opened the panel
    // once.
    expect(opened).toMatchObject([
      {
        integration: { id: 1, name: 'Abacus 1', type: 'exchange', exchangeId: 7 },
        assetIcons: [{ alt: 'Bitcoin' }, { alt: 'ABC' }],
      },
    ]);
    const sync = (id: number, canSync = true) =>
      store.integrationSyncSuccessEvent$.next({
        id,
        image: { url: 'kraken.png', alttag: '' },
        type: SharedIntegrationType.EXCHANGE,
        canSync,
      } as Integration);
    // No row has this id, so the event must leave the list as it is.
    sync(99);
    // Its exchange takes files only.
    sync(2, false);
    await fixture.whenStable();
    expect(rows(host)).toEqual(['by hand', 'by hand']);
    sync(1);
    await fixture.whenStable();
    expect(rows(host)).toEqual(['synced', 'by hand']);
  });
});
