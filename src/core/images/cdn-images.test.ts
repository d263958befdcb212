import { environmentRecord } from '../environment/environment';
import { getAssetImage } from './cdn-images';

const { cdnUrl } = environmentRecord;

it.each([
  ['https://example.org/btc.png', 'crypto', 'https://example.org/btc.png'],
  ['btc.png', 'crypto', `${cdnUrl}images/coins/btc.png`],
  [null, 'nft', `${cdnUrl}images/coins/nft.svg`],
  ['', 'fiat', `${cdnUrl}images/coins/cash.svg`],
  [undefined, undefined, `${cdnUrl}images/coins/generic.svg`],
] as const)('shrinks the picture %j of type %s from %s', (image, type, source) =>
  expect(getAssetImage(image, 'BTC', type)).toEqual({
    url: `${cdnUrl}cdn-cgi/image/width=100,quality=45,anim=false,onerror=redirect/${source}`,
    alttag: 'BTC',
  }),
);
