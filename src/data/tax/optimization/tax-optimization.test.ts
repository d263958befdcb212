import { SortingDirection } from '@core/vocabulary/sorting';
import type { SaleSelection } from '../tax.wire';
import { toSaleSelection, toSelection } from './quick-optimizer-selection';
import type { UnrealizedFilter } from './unrealized';
import { toAssetsBody } from './unrealized-mapping';

it.each<[UnrealizedFilter, object]>([
  [{}, {}],
  [{ asset: [], taxCategories: [], performanceType: [] }, {}],
  [
    { asset: 'asset_bird1', performanceType: 'loss' },
    { assetIds: ['bird1'], performanceTypes: 'loss' },
  ],
  [
    { asset: ['basket_7', 'asset_bird1'], taxCategories: ['short'] },
    { assetIds: ['bird1'], basketIds: [7], taxCategories: ['short'] },
  ],
])('filters the unrealised gains by %j', (filter, sent) => {
  const query = { page: 1, pageSize: 20, sortDir: SortingDirection.ASCENDING, filter };
  const body: unknown = JSON.parse(JSON.stringify(toAssetsBody(query)));
  expect(body).toEqual({ pagination: { page: 1, pageSize: 20, sortDir: 'ASC' }, filter: sent });
});

const asset = { assetId: 'btc', basketId: 1 };

it.each<[string, SaleSelection['assets']]>([
  ['nothing', null],
  ['everything', []],
  ['whole assets', [{ ...asset, integrations: null }]],
  [
    'parts of assets',
    [
      {
        ...asset,
        integrations: [
          { integrationId: 9, trancheIds: null },
          { integrationId: 3, trancheIds: ['b', 'a'] },
        ],
      },
      { assetId: 'eth', basketId: 2, integrations: [] },
    ],
  ],
])('sends a suggestion to sell %s back as it came', (_, assets) =>
  expect(toSaleSelection(toSelection({ totalTranchesSold: 4, assets }))).toEqual({
    totalTranchesSold: 4,
    assets,
  }),
);

it('finds a selected asset by both of its ids', () =>
  expect(
    toSelection({ totalTranchesSold: 1, assets: [{ ...asset, integrations: null }] }).assets?.get('1btc'),
  ).toEqual({ ...asset, integrations: null }));
