import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import type { AssetBalance } from '@data/balances/holdings/asset-balance';
import { DsIconButtonComponent } from '@design-system/display/button/icon-button.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { TranslatePipe } from '@ngx-translate/core';
import { MismatchListComponent } from '../../lists/detail-tables/mismatch-list.component';
import type { MismatchFixRequest } from './mismatch-fix-request';
import { toWalletAssetSubject } from './to-asset-subject';

/** The assets of an integration whose balance doesn't match its transactions. Each can be mended. */
@Component({
  selector: 'dashboard-integrations-table-item-mismatches',
  imports: [DsIconButtonComponent, MismatchListComponent, TooltipDirective, TranslatePipe],
  template: `
    <dashboard-mismatch-list
      nameHeader="holding.mismatches.header.asset"
      [items]="mismatchedItems()"
      [isLoading]="isLoading()"
      [getSubject]="toSubject"
      [action]="repair"
    />
    <ng-template #repair let-balance>
      <ds-icon-button
        [icon]="Icon.REPAIR"
        [disabled]="isLoading() || isSyncing()"
        [aria-label]="'integrations.table.bulkFix' | translate"
        [tooltip]="'integrations.table.mismatchedBalance' | translate"
        (handleClick)="handleMismatchFix.emit(toFix(balance))"
      />
    </ng-template>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationsTableItemMismatchesComponent {
  readonly mismatchedItems = input<readonly AssetBalance[]>([]);
  readonly isLoading = input(false);
  /** What is missing may be on its way. */
  readonly isSyncing = input(false);
  readonly mainWidgetId = input.required<number>();

  readonly handleMismatchFix = output<MismatchFixRequest>();

  protected readonly Icon = DsIconType;
  protected readonly toSubject = toWalletAssetSubject;

  protected toFix(balance: AssetBalance): MismatchFixRequest {
    const mainWidgetId = this.mainWidgetId();
    return {
      widgetId: balance.widget?.id ?? mainWidgetId,
      parentWidgetId: mainWidgetId,
      assetType: balance.asset.type,
      summarizedDifferenceValue: balance.differenceValue,
      affectedAssetsCount: 1,
      depotBalance: balance,
      isBulkFix: false,
    };
  }
}
