/*
 * Tests the balance data service against a fake HTTP backend. One table checks the exact address
 * of each request; the other tests feed in an answer and look at what the service makes of it.
 * Most of them go through the helper answered, which subscribes, answers the single open request
 * and returns the value or the error.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { environmentRecord } from '@core/environment/environment';
import { DEFAULT_META } from '@core/paging/page-meta';
import { MediaType } from '@core/vocabulary/assets';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import { SortingDirection } from '@core/vocabulary/sorting';
import type { Observable } from 'rxjs';
import { BalanceDataService } from './balance-data.service';
import { balance, balancesAnswer, groupedAnswer, nft } from './balances.fixture';
import type * as wire from './balances.wire';

const { backendUrlV2, zephylUrl, imageUrl } = environmentRecord;
/**
 * The 99 items appear in none of the expected addresses: only page and size are sent, the size as
 * pageSize.
 */
const pagination = { page: 1, size: 6, items: 99 };

describe('BalanceDataService', () => {
  let http: HttpTestingController;
  let service: BalanceDataService;

  beforeEach(() => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    http = TestBed.inject(HttpTestingController);
    service = TestBed.inject(BalanceDataService);
  });

  /** What a call gives for an answer; a failure is given as it is. */
  function answered<T>(call$: Observable<T>, answer: object): T {
    let outcome: T | undefined;
    // Value and error land in the same variable, so a test can compare an expected Error like any
    // other outcome.
    call$.subscribe({ next: value => (outcome = value), error: (error: T) => (outcome = error) });
    // Demands exactly one open request, whatever its address. The flush delivers at once, so the
    // outcome is set before the return.
    http.expectOne(() => true).flush(answer);
    return outcome as T;
  }

  // The addresses are compared as whole texts, so the order of parameters counts. The threshold
  // follows the spam flag: isSpam true gives isAboveThreshold=false, while false or absent gives
  // true. An empty query is left out for grouped balances, but the asset search sends it as "q=".
  // An undefined excludeFiat disappears, and "a&b" is escaped as "a%26b" so that it stays one
  // value.
  it.each<[string, (service: BalanceDataService) => Observable<unknown>]>([
    [
      `${backendUrlV2}/v3/balances?page=1&pageSize=6&isFavorite=false&isAboveThreshold=true&sortKey=value&sortDir=DESC&isSpam=false`,
      data =>
        data.getGroupedBalances({
          pagination,
          isFavorite: false,
          query: '',
          isSpam: false,
          sortKey: 'value',
          sortDir: SortingDirection.DESCENDING,
        }),
    ],
    [
      `${backendUrlV2}/v2/balances?page=1&pageSize=6&isAboveThreshold=false&isSpam=true`,
      data => data.getAssetBalances({ pagination, isSpam: true }),
    ],
    [
      `${backendUrlV2}/v2/balances?page=1&pageSize=6&isAboveThreshold=true&assetId=btc&returnGroups=true`,
      data => data.getAssetBalances({ pagination, assetId: 'btc', returnGroups: true }),
    ],
    [`${backendUrlV2}/v1/balances?page=1&pageSize=7`, data => data.getBalanceAllocation(7)],
    [
      `${backendUrlV2}/v1/balances/nfts?basketId=5&page=1&pageSize=10&q=a%26b`,
      data => data.getNfts({ basketId: 5, meta: DEFAULT_META, query: 'a&b' }),
    ],
    [
      `${backendUrlV2}/v1/assets/search?limit=25&q=&own=false`,
      data => data.searchAssets({ limit: 25, q: '', own: false, excludeFiat: undefined }),
    ],
    [`${zephylUrl}/baskets?type=fiat&limit=1000&sortBy=-usage_count`, data => data.getFiatBaskets()],
  ])('asks for %s', (url, call) => {
    call(service).subscribe();
    // Reads urlWithParams because url alone lacks parameters that are passed separately.
    expect(http.expectOne(() => true).request.urlWithParams).toBe(url);
  });

  it('says where a balance is held, and in a group what its members hold', () => {
    // This member carries both widget 3 and group 7. Inside the group it is expected to show its
    // own integration, Ledger, not the group again.
    const members = [balance({ widgetId: 3, groupId: 7 })];
    const page = answered(
      service.getAssetBalances({ pagination }),
      balancesAnswer(
        [balance({ widgetId: 0, groupId: 7 }), balance({ widgetId: 3 }), balance()],
        [
          { id: 3, name: 'Ledger', image: 'ledger.png', type: 'blockchain' },
          { id: 7, name: 'Cold', image: 'cold.png', type: 'manualGroup', widgets: members },
        ],
      ),
    );
    // Three cases in the order of the answer: a row with group 7 and widget 0, a row with widget
    // 3, and a row with neither.
    const [inGroup, single, nowhere] = page.balances.map(row => row.widget);
    const ledger = {
      id: 3,
      name: 'Ledger',
      img: { url: 'ledger.png', alttag: 'Ledger' },
      type: SharedIntegrationType.BLOCKCHAIN,
    };
    // For a row with a groupId the group is what counts, and its widgets list the members'
    // holdings.
    expect(inGroup).toMatchObject({ id: 7, widgets: [{ asset: { assetId: 'btc' }, widget: ledger }] });
    expect(single).toEqual(ledger);
    // Needed beside toEqual, which would let a widgets key with the value undefined pass.
    expect(single).not.toHaveProperty('widgets');
    // A row that names no integration and no group is valid and simply has no widget.
    expect(nowhere).toBeUndefined();
  });

  it('fails a page with a balance of an integration that the answer lacks', () => {
    // The first row is fine and the second points to id 4, which the answer does not describe.
    // That one row fails the whole page instead of being skipped.
    const outcome = answered<unknown>(
      service.getAssetBalances({ pagination }),
      balancesAnswer([balance(), balance({ widgetId: 4 })]),
    );
    expect(outcome).toEqual(
      new Error('Integration or group with id 4 not found when mapping to asset balance'),
    );
  });

  it('tells groups from holdings by their key, with a picture of our own', () => {
    // The groupId is null on purpose: the presence of the key makes this a group, not its value.
    const group = {
      groupId: null,
      groupName: 'Stable',
      isFavorite: true,
      balances: [balance()],
      synced: { value: 100, allocation: 50 },
      gain: 1,
      overallCost: 2,
      image: 'from-the-server.png',
    };
    const { data } = answered(
      service.getGroupedBalances({ pagination }),
      groupedAnswer([group as unknown as wire.HoldingGroupEntry, balance()]),
    );
    // The null id is kept, the picture sent by the server is replaced by one built from imageUrl,
    // and the balances inside are mapped like single ones.
    expect(data[0]).toMatchObject({
      groupId: null,
      image: `${imageUrl}groups/manualGroup.svg`,
      balances: [{ asset: { assetId: 'btc' } }],
    });
    // A single holding must not get the key at all, or it would be taken for a group.
    expect(data[1]).not.toHaveProperty('groupId');
  });

  it('counts what an answer leaves out as none', () => {
    // Takes the meta out of the fixture so that one without a total can be put in its place.
    const { meta: _, ...answer } = balancesAnswer([]);
    // With no total in the meta, items becomes 0, while page 1 and size 6 are carried over. A
    // missing mismatch count stays undefined and does not turn into 0.
    expect(
      answered(service.getAssetBalances({ pagination }), { ...answer, meta: { page: 1, pageSize: 6 } }),
    ).toMatchObject({ pagination: { page: 1, size: 6, items: 0 }, mismatchedCount: undefined });
    // An empty totalBalanceValue gives null for both totals, whereas an absent other balance is
    // undefined.
    expect(
      answered(service.getBalanceAllocation(7), { data: [], meta: DEFAULT_META, totalBalanceValue: {} }),
    ).toMatchObject({ total: null, totalBtc: null, otherBalance: undefined });
  });

  // Upper and lower case make no difference, and a media type outside the enum gives undefined
  // without failing.
  it.each([
    ['VIDEO', MediaType.VIDEO],
    ['image', MediaType.IMAGE],
    ['gif', undefined],
  ])('shows an NFT of the media type %s as %s', (mediaType, type) => {
    const answer = { data: [{ ...nft(), mediaType }], meta: DEFAULT_META };
    const { data } = answered(service.getNfts({ meta: DEFAULT_META }), answer);
    // The address of the picture is kept even when the type is unknown, so "gif" still has its
    // url.
    expect(data[0]).toMatchObject({ media: { type, url: 'ape.png' }, markets: [], isFlipped: false });
  });

  it('sends DELETE with the assets that are no spam', () => {
    service.removeAssetFromSpam(['btc', 'eth']).subscribe();
    // The expectation matches method and address together, so a POST to the same path, which marks
    // assets as spam, would not pass.
    const { request } = http.expectOne({ method: 'DELETE', url: `${backendUrlV2}/v1/assets/spam` });
    expect(request.body).toEqual({ assetIds: ['btc', 'eth'] });
  });
});
