import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { ZonedDateFormatPipe } from '@core/dates/zoned-date-format.pipe';
import type { LedgerItem } from '@core/records/ledger-item';
import { LedgerLabelIconTypePipe } from '@core/transactions/ledger-label-icon-type.pipe';
import { LedgerLabelPipe } from '@core/transactions/ledger-label.pipe';
import { LedgerFlow } from '@core/vocabulary/transactions';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { DsComponentColor, DsComponentCorner, DsComponentSize } from '@design-system/tokens/tokens';
import { AmountComponent } from '@ui/amounts/amount.component';
import { BadgeComponent } from '@ui/badges/badge/badge.component';

/** One movement: when, what kind, where, and how much of which asset. */
@Component({
  selector: 'dashboard-latest-transaction-item',
  imports: [
    AmountComponent,
    BadgeComponent,
    ZonedDateFormatPipe,
    DsAvatarComponent,
    LedgerLabelIconTypePipe,
    LedgerLabelPipe,
    TooltipDirective,
  ],
  template: `
    @if (ledgerItem(); as item) {
      <div
        class="large-text:flex-wrap box-content flex min-h-11 items-center gap-3 py-2"
        [class]="hasBottomDivider() ? 'border-qy-border-outer border-b border-solid' : ''"
      >
        <div class="flex min-w-0 shrink-0 flex-col gap-1">
          <span class="text-qy-theme-fg-gray-dark text-xs">{{ item.timestamp | zonedDateFormat }}</span>
          <ui-badge
            rawTextCssClasses="text-qy-theme-fg-black desktopMd:max-w-20"
            [icon]="item | ledgerLabelIconType"
            [iconColor]="item.flow === Flow.IN ? Color.Green : Color.Red"
            [label]="item | ledgerLabel"
          />
        </div>
        <div class="ml-auto flex min-w-0 flex-col items-end gap-1">
          @if (item.integration.name; as name) {
            <span
              class="text-qy-theme-fg-gray-dark max-w-full truncate text-xs"
              [tooltip]="name.length > 20 ? name : null"
              >{{ name }}</span
            >
          }
          <ui-amount
            class="max-w-full text-sm font-medium"
            sign="always"
            [value]="item.diff"
            [assetType]="item.asset.type"
            [ticker]="item.asset.ticker"
          />
        </div>
        <div class="phablet:flex hidden w-14 shrink-0 justify-end">
          @if (item.asset.image; as image) {
            <ds-avatar class="z-1 -mr-2" [corners]="Corner.Circle" [size]="Size.Large">
              <img width="32" height="32" [src]="image" [alt]="item.asset.ticker" />
            </ds-avatar>
          }
          <ds-avatar [corners]="Corner.RoundedLg" [size]="Size.Large">
            @if (item.integration.image.url; as url) {
              <img width="32" height="32" [src]="url" [alt]="item.integration.image.alttag" />
            }
          </ds-avatar>
        </div>
      </div>
    }
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DashboardLatestTransactionItemComponent {
  readonly ledgerItem = input<LedgerItem | null>();
  readonly hasBottomDivider = input(true, { transform: booleanAttribute });

  protected readonly Color = DsComponentColor;
  protected readonly Corner = DsComponentCorner;
  protected readonly Flow = LedgerFlow;
  protected readonly Size = DsComponentSize;
}
