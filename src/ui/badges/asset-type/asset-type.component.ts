import { TitleCasePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { SharedAssetType } from '@core/vocabulary/assets';
import { BadgeComponent } from '../badge/badge.component';

/** Names the type of an asset. */
@Component({
  selector: 'ui-asset-type',
  imports: [BadgeComponent, TitleCasePipe],
  template: `<ui-badge [label]="type() === Type.Nft ? 'NFT' : (type() | titlecase)" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AssetTypeComponent {
  readonly type = input<`${SharedAssetType}` | null>();

  protected readonly Type = SharedAssetType;
}
