import { environmentRecord } from '../environment/environment';
import { SharedAssetType } from '../vocabulary/assets';
import type { ImageInfo } from './image-info';

const { cdnUrl } = environmentRecord;

/** Has the picture host shrink a picture on the way; one that it can't handle comes as it is. */
export function getCdnResizedImageUrl(
  source: string,
  width: number,
  quality: number,
  animated: boolean,
): string {
  return `${cdnUrl}cdn-cgi/image/width=${width},quality=${quality},anim=${animated},onerror=redirect/${source}`;
}

/** The picture of an asset, from an address, a file name of our own host, or a placeholder for its type. */
export function getAssetImage(
  image: string | null | undefined,
  alt: string,
  type?: `${SharedAssetType}` | null,
): ImageInfo {
  const source = image?.includes('/') ? image : `${cdnUrl}images/coins/${image || getPlaceholder(type)}`;
  return { url: getCdnResizedImageUrl(source, 100, 45, false), alttag: alt };
}

function getPlaceholder(type: `${SharedAssetType}` | null | undefined): string {
  if (type === SharedAssetType.Nft) return 'nft.svg';
  return type === SharedAssetType.Fiat ? 'cash.svg' : 'generic.svg';
}
