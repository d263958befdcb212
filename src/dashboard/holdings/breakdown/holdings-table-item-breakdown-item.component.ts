/*
 * Wraps the balance line of one breakdown item in a row header, and serves for groups, their
 * members and single integrations alike. The balance item is turned into a subject with name,
 * image and icon, which both the header label and the balance line read. Only a group row is
 * clickable; its click emits the item, and the parent decides what to do with it and passes
 * isExpanded back down.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import type { UserTheme } from '@core/vocabulary/user';
import type { AssetBalance } from '@data/balances/holdings/asset-balance';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { RowHeaderComponent } from '@ui/table/row-header/row-header.component';
import { BalanceLineComponent } from '../../lists/detail-tables/balance-line.component';
import type { DetailSubject } from '../../lists/detail-tables/detail-subject';
import { toIntegrationSubject } from './to-integration-subject';

/** One integration, or group of them, in the table of a holding's breakdown. */
@Component({
  selector: 'dashboard-holdings-table-item-breakdown-item',
  imports: [BalanceLineComponent, RowHeaderComponent],
  template: `
    <ui-row-header
      class="rounded-md"
      [clickable]="isGroup()"
      [open]="isExpanded()"
      [label]="subject().name"
      (toggleRow)="itemClick.emit(breakdownItem())"
    >
      <dashboard-balance-line [balance]="breakdownItem()" [subject]="subject()" [userTheme]="userTheme()">
        @if (isSubItem()) {
          <span class="bg-qy-border-outer ml-2 h-px w-3 shrink-0"></span>
        }
      </dashboard-balance-line>
    </ui-row-header>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HoldingsTableItemBreakdownItemComponent {
  readonly breakdownItem = input.required<AssetBalance>();
  readonly isSubItem = input.required<boolean>();
  readonly isGroup = input.required<boolean>();
  readonly userTheme = input.required<UserTheme | undefined>();
  /**
   * Plain rows can leave this out, since their icon doesn't depend on it.
   */
  readonly isExpanded = input(true);

  /** Only groups can be clicked. */
  readonly itemClick = output<AssetBalance>();

  protected readonly subject = computed((): DetailSubject => {
    const folder = this.isExpanded() ? DsIconType.FOLDER_OPEN : DsIconType.FOLDER;
    // The icon follows the spread, so it overrides whatever the subject brings: an open or closed
    // folder for groups, undefined for other rows.
    return { ...toIntegrationSubject(this.breakdownItem()), icon: this.isGroup() ? folder : undefined };
  });
}
