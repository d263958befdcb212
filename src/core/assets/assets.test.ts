import { DsCheckedState } from '@design-system/tokens/tokens';
import { environmentRecord } from '../environment/environment';
import { getAssetImage } from '../images/cdn-images';
import { SharedAssetType } from '../vocabulary/assets';
import type { Asset } from './asset';
import {
  getAssetBasketAssetIdCombined,
  getAssetFilterId,
  getCombinedAssetIntegrationId,
  isSameAsset,
  splitAssetFilterIds,
} from './asset-identity';
import { mapAssetLabel, withNftIdentifier } from './asset-labels';
import { mapAssetToAvatar, mapAssetToDropdownOption, mapAssetsToFilterOptions } from './asset-options';
import { mapAssetResponse } from './asset-response';

const { Nft, Crypto, Fiat } = SharedAssetType;
const asset: Asset = {
  assetId: 'a1',
  basketId: 7,
  image: 'btc.png',
  ticker: 'BTC',
  name: 'Bitcoin',
  type: Crypto,
  isFavorite: false,
  isSpam: false,
};
const nft: Asset = { ...asset, ticker: 'APE #12', name: 'Ape', type: Nft, identifier: '12' };

describe('identity of an asset', () => {
  it('joins both ids to a key, leaving out a missing one', () => {
    expect([asset, { assetId: 'a1' }, { basketId: 7 }].map(getAssetBasketAssetIdCombined)).toEqual([
      '7a1',
      'a1',
      '7',
    ]);
    expect(getCombinedAssetIntegrationId({ assetId: 'a1', basketId: 7, integrationId: 3 })).toBe('7a1-3');
  });

  it.each([
    ['on one chain', asset, { assetId: 'a1' }, true],
    ['on two chains', asset, { assetId: 'a2', basketId: 7 }, true],
    ['of one collection', { ...nft, assetId: 'a2' }, nft, false],
    ['without ids', {}, {}, false],
    ['without assets', null, undefined, false],
  ])('tells the same asset: %s', (_, first, second, expected) =>
    expect(isSameAsset(first, second)).toBe(expected),
  );

  it('filters by basket, and an NFT by itself', () => {
    expect([asset, nft, { assetId: 'a1', basketId: 0 }].map(getAssetFilterId)).toEqual([
      'basket_7',
      'asset_a1',
      'asset_a1',
    ]);
  });

  it.each([
    [undefined, {}],
    [[], {}],
    ['asset_a1', { assetIds: ['a1'], basketIds: [] }],
    [['basket_7', 'asset_a1', 'basket_203'], { assetIds: ['a1'], basketIds: [7, 203] }],
    [['basket_x', 'basket_', 'asset_a_1', 'other'], { assetIds: [], basketIds: [] }],
  ])('sorts the filter ids %j into %j', (ids, sorted) => expect(splitAssetFilterIds(ids)).toEqual(sorted));
});

describe('texts of an asset', () => {
  it('adds the identifier to an NFT only, and only once', () => {
    expect(withNftIdentifier('APE', Nft, '12')).toBe('APE #12');
    expect(withNftIdentifier('APE #12', Nft, '12')).toBe('APE #12');
    expect(withNftIdentifier('APE #112', Nft, '12')).toBe('APE #112 #12');
    expect([withNftIdentifier('APE', Nft, ''), withNftIdentifier('BTC', Crypto, '12')]).toEqual([
      'APE',
      'BTC',
    ]);
  });

  it.each([
    [asset, 'Bitcoin (BTC)'],
    [nft, 'Ape (APE #12)'],
    [{ ...asset, ticker: '' }, 'Bitcoin '],
    [{ ...asset, name: undefined }, 'BTC '],
  ])('labels %j as "%s"', (labelled, label) => expect(mapAssetLabel(labelled)).toBe(label));
});

describe('asset from a server', () => {
  const answer = {
    id: 'a1',
    basketId: 7,
    ticker: 'APE',
    basketType: Nft,
    identifier: '12',
    isFavorite: true,
    isSpam: false,
  };

  it('takes type and placeholder from the tax settings, and the ticker of an NFT with its identifier', () => {
    expect(mapAssetResponse({ ...answer, taxConfig: { default: { type: 'fiat' } } })).toEqual({
      assetId: 'a1',
      basketId: 7,
      image: getAssetImage(null, 'APE', Fiat).url,
      ticker: 'APE #12',
      type: Fiat,
      identifier: '12',
      isFavorite: true,
      isSpam: false,
    });
  });

  it('prefers the asset id and lets the picture move', () => {
    const { assetId, image, type } = mapAssetResponse({
      ...answer,
      assetId: 'a2',
      image: 'https://x.example/ape.gif',
    });
    expect([assetId, type]).toEqual(['a2', Nft]);
    expect(image).toBe(
      `${environmentRecord.cdnUrl}cdn-cgi/image/width=100,quality=45,anim=true,onerror=redirect/https://x.example/ape.gif`,
    );
  });
});

describe('choices of assets', () => {
  it.each([
    [asset, { value: 'a1', type: 'asset' }],
    [
      { ...asset, assetId: '', isSpam: true },
      { value: 7, type: 'basket', labelPostfixBadge: 'SPAM' },
    ],
    [
      { ...asset, assetId: undefined, basketId: 0 },
      { value: -1, type: 'basket' },
    ],
  ])('offers %j as %j', (offered, option) => {
    const { assetId, basketId, type, ticker } = offered;
    expect(mapAssetToDropdownOption(offered)).toEqual({
      asset: { assetId, basketId, type, ticker },
      label: 'Bitcoin (BTC)',
      image: 'btc.png',
      ...option,
    });
  });

  it('filters by assets that have an id, found by contract too', () => {
    const token = { ...asset, name: undefined, ticker: 'tok', image: '', contractAddress: '0xAb' };
    expect(
      mapAssetsToFilterOptions([{ ...asset, assetId: undefined, basketId: undefined }, nft, token]),
    ).toEqual([
      {
        label: 'Ape (APE #12)',
        searchValue: 'Ape (APE #12)',
        id: 'asset_a1',
        state: DsCheckedState.UNCHECKED,
        avatar: 'btc.png',
      },
      {
        label: 'tok',
        searchValue: 'tok0xAb',
        id: 'basket_7',
        state: DsCheckedState.UNCHECKED,
        avatar: '',
        initials: 'T',
      },
    ]);
    expect(mapAssetsToFilterOptions(null)).toEqual([]);
  });

  it('gives an avatar an id in any case', () => {
    const ids = [
      asset,
      { ...asset, assetId: undefined },
      { ...asset, assetId: undefined, basketId: undefined },
    ];
    expect(ids.map(one => mapAssetToAvatar(one, 'none').id)).toEqual(['a1', 7, 'none']);
  });
});
