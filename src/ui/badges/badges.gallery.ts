import { ChangeDetectionStrategy, Component } from '@angular/core';
import { SharedAssetType } from '@core/vocabulary/assets';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentCorner, DsComponentFgColor, DsComponentSize } from '@design-system/tokens/tokens';
import { AssetTypeComponent } from './asset-type/asset-type.component';
import { BadgeComponent } from './badge/badge.component';
import { ChangeBadgeComponent } from './change-badge/change-badge.component';

/** Chips for the component page of the development build. */
@Component({
  selector: 'app-gallery-badges',
  imports: [AssetTypeComponent, BadgeComponent, ChangeBadgeComponent],
  template: `
    <div class="flex flex-wrap items-center gap-2">
      @for (size of sizes; track size) {
        <ui-badge label="Trade" [size]="size" />
        <ui-badge
          label="Unlabeled"
          backgroundColor="bg-qy-theme-bg-lavender-light"
          [icon]="Icon.INFORMATION_CIRCLE"
          [iconColor]="Color.Blue"
          [size]="size"
        />
        <ui-badge label="Ethereum" dotColor="#627eea" [corner]="Corner.Circle" [size]="size" />
        <ui-badge label="Bitcoin" imageUrl="/cdn/images/coins/btc.png" [size]="size" />
      }
      <ui-badge
        class="w-32"
        label="A label that is too long for its place"
        [clickable]="true"
        [icon]="Icon.PENCIL"
      />
      <ui-badge />
      <ui-badge labelTooltipText="Explained" label="With a tooltip" />
      @for (type of types; track type) {
        <ui-asset-type [type]="type" />
      }
    </div>
    <div class="mt-4 flex flex-wrap items-center gap-2">
      @for (size of sizes; track size) {
        <ui-change-badge label="4.20 %" [isProfit]="true" [size]="size" />
        <ui-change-badge label="1.08 %" [isProfit]="false" [size]="size" />
        <ui-change-badge label="0 %" [size]="size" />
      }
      <ui-change-badge label="+ 120.00 €" [isProfit]="true" [hideBackground]="true" />
      <ui-change-badge label="− 120.00 €" [isProfit]="false" [hideBackground]="true" />
      <ui-change-badge label="0.00 €" [hideBackground]="true" />
      <ui-change-badge label="− 120.00 €" [isProfit]="false" [hideIndicator]="true" />
      <ui-change-badge label="+ 1,234,567,890.12 €" [isProfit]="true" />
    </div>
  `,
  host: { class: 'block rounded-lg border border-qy-border-outer bg-qy-card-background p-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BadgesGalleryComponent {
  protected readonly Icon = DsIconType;
  protected readonly Color = DsComponentFgColor;
  protected readonly Corner = DsComponentCorner;
  protected readonly sizes = [DsComponentSize.Small, DsComponentSize.Medium, DsComponentSize.Large];
  protected readonly types = Object.values(SharedAssetType);
}
