/*
 * Draws one row for the group and, while that is expanded, an indented row for each of its
 * integrations. Both kinds go through the same item component and differ only in the isGroup and
 * isSubItem flags. A click on the group row comes back as itemClick and flips the expanded state
 * kept here, which also goes down to the group row.
 */
import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import type { UserTheme } from '@core/vocabulary/user';
import type { AssetBalance } from '@data/balances/holdings/asset-balance';
import { HoldingsTableItemBreakdownItemComponent } from './holdings-table-item-breakdown-item.component';

/** A group of integrations in the table of a holding's breakdown, with its members. */
@Component({
  selector: 'dashboard-holdings-table-item-breakdown-group-item',
  imports: [HoldingsTableItemBreakdownItemComponent],
  template: `
    <dashboard-holdings-table-item-breakdown-item
      [breakdownItem]="breakdownItem()"
      [isGroup]="true"
      [isSubItem]="false"
      [isExpanded]="isExpanded()"
      [userTheme]="userTheme()"
      (itemClick)="isExpanded.set(!isExpanded())"
    />
    @if (isExpanded()) {
      @for (member of members(); track member.widget?.id) {
        <dashboard-holdings-table-item-breakdown-item
          [breakdownItem]="member"
          [isGroup]="false"
          [isSubItem]="true"
          [userTheme]="userTheme()"
        />
      }
    }
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HoldingsTableItemBreakdownGroupItemComponent {
  readonly breakdownItem = input.required<AssetBalance>();
  readonly userTheme = input.required<UserTheme | undefined>();

  /**
   * Groups start expanded; the state belongs to this instance, so a recreated row is open again.
   */
  protected readonly isExpanded = signal(true);
  protected readonly members = computed(() => {
    const { widget } = this.breakdownItem();
    // A missing widget or one without a widgets list yields no members, which leaves just the
    // group row.
    return widget && 'widgets' in widget ? widget.widgets : [];
  });
}
