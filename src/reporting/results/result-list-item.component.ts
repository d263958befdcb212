import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { NumberFormatFiatPipe } from '@core/numbers/number-format-fiat.pipe';
import { Breakpoint } from '@core/vocabulary/layout';
import type { TaxResults, TaxationStatementSummary } from '@data/tax/reports/tax-results';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { TooltipIfOverflowDirective } from '@design-system/overlay/tooltip/tooltip-if-overflow.directive';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { DsComponentFgColor, DsComponentSize } from '@design-system/tokens/tokens';
import { ChangeBadgeComponent } from '@ui/badges/change-badge/change-badge.component';
import { RowHeaderComponent } from '@ui/table/row-header/row-header.component';
import type { ReportDateRange } from '../page/report-date-range';
import { LabelSummaryComponent } from './label-summary.component';

/** A tax category with its total, which opens into what the total is made of. */
@Component({
  selector: 'reporting-result-list-item',
  imports: [
    ChangeBadgeComponent,
    DsCardComponent,
    DsIconComponent,
    LabelSummaryComponent,
    NumberFormatFiatPipe,
    RowHeaderComponent,
    TooltipDirective,
    TooltipIfOverflowDirective,
  ],
  template: `
    <ds-card shadowRawCssClasses="">
      <ui-row-header
        class="large-text:flex-wrap flex! min-h-14 items-center gap-3 rounded-lg px-4 py-2"
        [open]="isOpen()"
        [clickable]="canOpen()"
        (toggleRow)="isOpen.set(!isOpen())"
      >
        <span
          tooltipIfOverflow
          class="large-text:line-clamp-none large-text:flex-[1_1_14ch] line-clamp-3 min-w-0 text-sm font-medium break-words"
          [class]="isDisabled() ? 'text-qy-theme-fg-gray-dark' : 'text-qy-theme-fg-black'"
          [tooltip]="item().taxationStatementType.title"
          >{{ item().taxationStatementType.title }}</span
        >
        <span class="ml-auto flex shrink-0 items-center gap-3 text-sm">
          @if (item().totalGain !== undefined && !isDisabled()) {
            <ui-change-badge
              hideIndicator
              [size]="Size.Small"
              [label]="item().totalGain | numberFormatFiat: false : true"
              [isProfit]="item().totalGain! >= 0"
            />
          } @else if (baseAsset(); as asset) {
            - {{ asset.sign }}
          }
          <ds-icon
            [iconType]="isOpen() ? Icon.CHEVRON_UP : Icon.CHEVRON_DOWN"
            [type]="canOpen() ? Color.Black : Color.GrayLight"
            [clickable]="false"
          />
        </span>
      </ui-row-header>
      @if (isOpen() && item().labelSummary; as rows) {
        <reporting-label-summary
          class="border-qy-border-outer border-t p-4"
          [rows]="rows"
          [taxCategory]="item().taxationStatementType.key"
          [dateRange]="dateRange()"
          [isMobile]="isMobile()"
        />
      }
    </ds-card>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportingResultListItemComponent {
  private readonly windowWidth = toSignal(inject(BreakpointService).windowWidth$, { requireSync: true });

  readonly item = input.required<TaxationStatementSummary>();
  readonly baseAsset = input<TaxResults['baseAsset'] | null>();
  /** What it shows is being calculated anew. */
  readonly isDisabled = input(false);
  readonly dateRange = input<ReportDateRange | null>();

  protected readonly Color = DsComponentFgColor;
  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;

  protected readonly isMobile = computed(() => this.windowWidth() < Breakpoint.TabletLg.valueOf());
  protected readonly canOpen = computed(() => !this.isDisabled() && !!this.item().labelSummary?.length);
  /** Closes when the item is disabled, and stays closed afterwards. */
  protected readonly isOpen = linkedSignal({ source: this.isDisabled, computation: () => false });
}
