import { NgTemplateOutlet } from '@angular/common';
import type { TemplateRef } from '@angular/core';
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { NumberFormatPipe } from '@core/numbers/number-format.pipe';
import type { UserTheme } from '@core/vocabulary/user';
import type { AssetBalance } from '@data/balances/holdings/asset-balance';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsComponentColor } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { BalanceCardComponent } from '../../lists/detail-tables/balance-card.component';
import { BalanceLineComponent } from '../../lists/detail-tables/balance-line.component';
import { DetailTableComponent } from '../../lists/detail-tables/detail-table.component';
import { FigureRowComponent } from '../../lists/detail-tables/figure-row.component';
import { injectHasDetailTable } from '../../lists/detail-tables/has-detail-table';
import { injectRowLayout } from '../../lists/row-layout';
import { toAssetSubject } from './to-asset-subject';

/** What an integration, or one wallet of it, holds; narrow windows also show what its row has no room for. */
@Component({
  selector: 'dashboard-integrations-table-item-breakdown',
  imports: [
    BalanceCardComponent,
    BalanceLineComponent,
    DetailTableComponent,
    DsLoadingSpinnerComponent,
    FigureRowComponent,
    NgTemplateOutlet,
    NumberFormatPipe,
    TranslatePipe,
  ],
  template: `
    @let isEmpty = !breakdownItems().length;
    @if (hasTable()) {
      @if (!isEmpty) {
        <dashboard-detail-table [header]="header()" [isLoading]="isLoading()">
          @for (entry of entries(); track trackFn($index, entry.balance)) {
            <dashboard-balance-line
              [balance]="entry.balance"
              [subject]="entry.subject"
              [hasOnlyBalance]="isSpam()"
              [userTheme]="userTheme()"
            />
          }
        </dashboard-detail-table>
      } @else if (!isLoading()) {
        <p class="text-qy-theme-fg-gray-dark py-6 text-center text-sm">
          {{ 'integration.breakdown.noData' | translate }}
        </p>
      }
    } @else if (!isLoading()) {
      <div>
        <div class="flex min-h-8 items-center justify-between gap-4">
          <div class="min-w-0 flex-1">
            <ng-container [ngTemplateOutlet]="assetIconsTemplateRef() ?? null" />
          </div>
          @if (isPhone()) {
            <ng-container [ngTemplateOutlet]="syncTypeTemplateRef() ?? null" />
          }
        </div>
        <hr class="border-qy-border-inner mt-3 mb-1" />
        <dashboard-figure-row [label]="'integration.breakdown.transactionsCount' | translate">
          @if (isIntegrationPolling()) {
            <ds-loading-spinner [color]="Color.Blue" />
          } @else {
            {{ transactionsCount() | numberFormat: 0 : 0 }}
          }
        </dashboard-figure-row>
      </div>
      @for (entry of entries(); track trackFn($index, entry.balance)) {
        <dashboard-balance-card
          [balance]="entry.balance"
          [subject]="entry.subject"
          [hasOnlyBalance]="isSpam()"
        />
      } @empty {
        <p
          class="border-qy-border-outer text-qy-theme-fg-gray-dark rounded-lg border px-3 py-6 text-center text-sm"
        >
          {{ 'integration.breakdown.noData' | translate }}
        </p>
      }
    }
  `,
  host: { class: 'flex flex-col gap-3' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationsTableItemBreakdownComponent {
  private readonly layout = injectRowLayout();

  readonly breakdownItems = input<readonly AssetBalance[]>([]);
  readonly isLoading = input(false);
  readonly transactionsCount = input<number>();
  /** The transactions are being fetched: their number is about to change. */
  readonly isIntegrationPolling = input(false);
  readonly userTheme = input<UserTheme>();
  /** Nobody knows what spam is worth. */
  readonly isSpam = input(false);
  readonly assetIconsTemplateRef = input<TemplateRef<unknown>>();
  readonly syncTypeTemplateRef = input<TemplateRef<unknown>>();

  protected readonly Color = DsComponentColor;
  protected readonly hasTable = injectHasDetailTable();
  protected readonly isPhone = computed(() => this.layout() === 'phone');
  protected readonly header = computed(() =>
    (this.isSpam() ? ['asset', 'balance'] : ['asset', 'balance', 'allocation', 'value']).map(
      column => `integration.breakdown.header.${column}`,
    ),
  );
  protected readonly entries = computed(() =>
    this.breakdownItems().map(balance => ({ balance, subject: toAssetSubject(balance) })),
  );

  protected trackFn(index: number, { asset }: AssetBalance): string {
    return `${index}-${asset.assetId}`;
  }
}
