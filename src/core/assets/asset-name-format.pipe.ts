import type { PipeTransform } from '@angular/core';
import { Pipe } from '@angular/core';
import type { Asset } from './asset';

@Pipe({ name: 'assetNameFormat' })
export class AssetNameFormatPipe implements PipeTransform {
  transform({ name, ticker }: Pick<Asset, 'name' | 'ticker'>): string {
    return name ? `${name} (${ticker})` : ticker;
  }
}
