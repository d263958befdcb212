import { TitleCasePipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ASSET_TYPE_FILTER_OPTIONS, SharedAssetType } from '@core/vocabulary/assets';
import { isEnumValue } from '@core/vocabulary/is-enum-value';
import { TranslatePipe } from '@ngx-translate/core';
import { BadgeComponent } from '../badge/badge.component';

/** Names the type of an asset. */
@Component({
  selector: 'ui-asset-type',
  imports: [BadgeComponent, TitleCasePipe, TranslatePipe],
  template: `
    @let key = textKey();
    <ui-badge [label]="key ? (key | translate) : (type() | titlecase)" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AssetTypeComponent {
  readonly type = input<`${SharedAssetType}` | null>();

  /** None for a type that the server has learned since. */
  protected readonly textKey = computed(() => {
    const type = this.type();
    return isEnumValue(type, SharedAssetType) ? ASSET_TYPE_FILTER_OPTIONS[type].translate : null;
  });
}
