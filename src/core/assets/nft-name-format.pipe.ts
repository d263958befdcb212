import type { PipeTransform } from '@angular/core';
import { Pipe } from '@angular/core';
import type { Asset } from './asset';
import { withNftIdentifier } from './asset-labels';

@Pipe({ name: 'nftNameFormat' })
export class NftNameFormatPipe implements PipeTransform {
  transform({
    name,
    ticker,
    type,
    identifier,
  }: Pick<Asset, 'name' | 'ticker' | 'type' | 'identifier'>): string {
    return name ? withNftIdentifier(name, type, identifier) : ticker;
  }
}
