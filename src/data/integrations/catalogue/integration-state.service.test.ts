/*
 * Tests IntegrationStateService with the real services beneath it and only the HTTP layer
 * replaced, so mapping, sorting, caching and session handling are covered together. A test fires
 * an event, answers the request that it expects and compares what the streams emitted. Requests
 * that nobody expected make the test fail at the end, which is how the tests prove that a cache
 * was used.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { environment, environmentRecord } from '@core/environment/environment';
import { NavigationService } from '@core/navigation/navigation.service';
import { SessionEndService } from '@core/session/session-end.service';
import { provideTranslateService } from '@ngx-translate/core';
import { IntegrationStateService } from './integration-state.service';

const { backendUrlV2, zephylUrl } = environmentRecord;
const exchangesUrl = `${backendUrlV2}/v1/exchanges`;
const blockchainsUrl = `${backendUrlV2}/v1/blockchains`;
/**
 * The wallet groups come from another server than the exchanges and blockchains.
 */
const walletGroupsUrl = `${zephylUrl}/wallet-groups`;
const down = { status: 500, statusText: 'Down' };

describe('IntegrationStateService', () => {
  let http: HttpTestingController;
  let service: IntegrationStateService;

  beforeEach(() => {
    // Keeps the console errors of requests that fail on purpose out of the test output.
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        { provide: NavigationService, useValue: {} },
        { provide: environment, useValue: { ...environmentRecord, comingSoonExchanges: [140] } },
      ],
    });
    // Each test builds a new service, so its lists start empty.
    http = TestBed.inject(HttpTestingController);
    service = TestBed.inject(IntegrationStateService);
  });

  // Fails when a request is left that no expectOne or match has claimed. A claimed request need
  // not be answered.
  afterEach(() => http.verify());

  // Answers with three exchanges out of order: 7 is public, 140 is not public but announced by the
  // environment above, and 141 is neither. As expectOne wants exactly one open request, a call
  // also proves that the event was not served from the cache.
  const loadExchanges = () => {
    service.loadExchangesEvent$.next();
    http.expectOne(exchangesUrl).flush({
      exchanges: [
        { id: 141, name: 'Zeta', isPublic: false },
        {
          id: 7,
          name: 'kraken',
          image: 'kraken.svg',
          isPublic: true,
          requiredFields: 'secret,passphrase,key',
        },
        { id: 140, name: 'Harbor', isPublic: false, requiredFields: ['secret', 'key'] },
      ],
    });
  };

  // Sorting ignores case here: "Harbor" comes before "kraken", and "Zeta" would follow if the
  // filter had not dropped it. The fields of kraken come from a text and take the fixed order of
  // the mapping, while those of Harbor come from an array and keep theirs.
  it('lists public and announced exchanges by name, with the fields that their forms need', () => {
    const seen: unknown[] = [];
    service.publicExchanges$.subscribe(exchanges =>
      seen.push(exchanges.map(({ name, requiredFields }) => [name, requiredFields])),
    );
    loadExchanges();
    // This second event has to be served from the cache: a request would fail the check after the
    // test, and another emission would lengthen `seen`.
    service.loadExchangesEvent$.next();
    expect(seen).toEqual([
      [],
      [
        ['Harbor', ['secret', 'key']],
        ['kraken', ['key', 'passphrase', 'secret']],
      ],
    ]);
  });

  it('knows what the addresses of a chain look like', () => {
    const seen: unknown[] = [];
    service.allBlockchains$.subscribe(chains => seen.push(chains.map(({ addressRegex }) => addressRegex)));
    service.loadBlockchainsEvent$.next();
    // One case each for a pattern with slashes, one without, an empty one and a chain with no
    // config.
    const configs = [{ address_regex: '/^0x/' }, { address_regex: '^bc1' }, { address_regex: '' }, null];
    http.expectOne(blockchainsUrl).flush({ blockchains: configs.map(config => ({ config })) });
    expect(seen).toEqual([[], [/^0x/, /^bc1/, undefined, undefined]]);
  });

  // The two loads must not share one success: if the arrival of the groups marked the chains as
  // loaded too, the next event would send nothing.
  it('loads the chains at the next chance when they failed, although the wallet groups arrived', () => {
    service.loadBlockchainsEvent$.next();
    service.loadBlockchainGroupsEvent$.next();
    http.expectOne(blockchainsUrl).flush({}, down);
    http.expectOne(walletGroupsUrl).flush({ walletGroups: [] });
    // The failure must not have been cached, so this event sends a second request, and that one
    // succeeds.
    service.loadBlockchainsEvent$.next();
    http.expectOne(blockchainsUrl).flush({ blockchains: [] });
    // Now the chains are cached and this event sends nothing. The invalidation after it then
    // requests both lists by itself, without another load event.
    service.loadBlockchainsEvent$.next();
    service.invalidateBlockchainsCacheEvent$.next();
    http.expectOne(blockchainsUrl);
    http.expectOne(walletGroupsUrl);
  });

  // allExchanges$ is not filtered, so "Zeta" is among the names here.
  it('keeps the lists at the end of a session and loads them anew with the votes of the next user', () => {
    let names: string[] = [];
    service.allExchanges$.subscribe(exchanges => (names = exchanges.map(({ name }) => name)));
    loadExchanges();
    TestBed.inject(SessionEndService).sessionEnd$.next();
    expect(names).toEqual(['Harbor', 'kraken', 'Zeta']);
    // Passes only if the end of the session emptied the cache, since the helper expects a new
    // request.
    loadExchanges();
  });

  it('completes the data of the edit panel when the catalogue arrives, and fails when there is none', () => {
    const images: unknown[] = [];
    // The detail has a picture of its own, "own.svg", which shows up in neither expected result.
    const detail = { id: 5, type: 'exchange', createdAt: '2024-01-01T00:00:00Z', image: 'own.svg' };
    service
      .getEditIntegrationDialogDataByWidgetId(5)
      .subscribe(({ integration, exchange, blockchain }) =>
        images.push([integration.image.url, exchange?.name, blockchain]),
      );
    http.expectOne(`${backendUrlV2}/v1/integrations/5`).flush({ data: { ...detail, exchangeId: 7 } });
    loadExchanges();
    // The first entry is emitted before the exchanges are there: a placeholder picture and no
    // exchange. Once they arrive, id 7 is found and the same subscription emits again with the
    // picture and name of kraken.
    expect(images).toEqual([
      [expect.stringMatching(/unsynced\.svg$/), undefined, null],
      ['kraken.svg', 'kraken', null],
    ]);
    // Without the detail there is nothing to complete, so the error has to reach the subscriber,
    // and just once.
    const error = vi.fn();
    service.getEditIntegrationDialogDataByWidgetId(6).subscribe({ error });
    http.expectOne(`${backendUrlV2}/v1/integrations/6`).flush({}, down);
    expect(error).toHaveBeenCalledOnce();
  });

  it('finishes a change whose page is gone, and reloads only in the session that asked', () => {
    const integrations = `${backendUrlV2}/v1/integrations`;
    // match also removes what it returns from the open requests, so each call lists only the
    // requests sent since the last one.
    const getReloads = () => http.match(({ method }) => method === 'GET').map(({ request }) => request.url);
    const create = () => {
      // Unsubscribing at once stands for a page that is left. The request has to survive it,
      // because a cancelled one could not be answered below.
      service.createIntegration({ name: 'Wallet' }).subscribe().unsubscribe();
      return http.expectOne(integrations);
    };
    create().flush({ data: { id: 1 } });
    // The order counts as well: toEqual compares the reloads in the order in which they were sent.
    expect(getReloads()).toEqual([
      expect.stringContaining('/v2/integrations?'),
      `${integrations}/filterList`,
      `${integrations}/syncingStatus`,
      `${integrations}/counts`,
    ]);
    // This change is sent in the old session but answered after its end. Its answer must not start
    // reloads, as they would run in the session of someone else.
    const late = create();
    TestBed.inject(SessionEndService).sessionEnd$.next();
    late.flush({ data: { id: 2 } });
    expect(getReloads()).toEqual([]);
  });

  it('sends only what the duplicate check needs', () => {
    // The secret is passed in but must be missing from the body, while the key is still sent.
    const params = { exchangeId: 7, key: 'k', secret: 's' };
    service.checkIfExists({ type: 'exchange', params }).subscribe();
    expect(http.expectOne(`${backendUrlV2}/v1/integrations/checkIfExists`).request.body).toEqual({
      type: 'exchange',
      params: { exchangeId: 7, key: 'k' },
    });
  });
});
