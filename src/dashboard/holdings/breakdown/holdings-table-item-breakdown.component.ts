/*
 * Shows the same breakdown in one of two layouts, chosen by hasTable. The table gives an item
 * whose widget has a widgets list a group row that can unfold, and other items a plain row. The
 * card layout instead draws one card per item, preceded by the holding's figures, and doesn't list
 * the members of a group. While loading, the table stays and is told so, whereas the cards are
 * left out altogether.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { DashboardHoldingTab } from '@core/navigation/navigation-routes';
import { HasPropertyPipe } from '@core/pipes/has-property.pipe';
import type { UserTheme } from '@core/vocabulary/user';
import type { AssetBalance } from '@data/balances/holdings/asset-balance';
import { TimeScale } from '@data/dashboard/chart/time-scale';
import { TranslatePipe } from '@ngx-translate/core';
import { BalanceCardComponent } from '../../lists/detail-tables/balance-card.component';
import { DetailLinkComponent } from '../../lists/detail-tables/detail-link.component';
import { DetailTableComponent } from '../../lists/detail-tables/detail-table.component';
import { FigureRowComponent } from '../../lists/detail-tables/figure-row.component';
import { injectHasDetailTable } from '../../lists/detail-tables/has-detail-table';
import { HoldingFiguresComponent } from './holding-figures.component';
import { HoldingsTableItemBreakdownGroupItemComponent } from './holdings-table-item-breakdown-group-item.component';
import { HoldingsTableItemBreakdownItemComponent } from './holdings-table-item-breakdown-item.component';
import { toIntegrationSubject } from './to-integration-subject';

/** Where a holding is held; narrow windows also show the figures that its row has no room for. */
@Component({
  selector: 'dashboard-holdings-table-item-breakdown',
  imports: [
    BalanceCardComponent,
    DetailLinkComponent,
    DetailTableComponent,
    FigureRowComponent,
    HasPropertyPipe,
    HoldingFiguresComponent,
    HoldingsTableItemBreakdownGroupItemComponent,
    HoldingsTableItemBreakdownItemComponent,
    TranslatePipe,
  ],
  template: `
    @if (hasTable()) {
      <dashboard-detail-table [header]="header" [isLoading]="isLoading()">
        @for (item of breakdownItems(); track identify(item, $index)) {
          @if (item.widget | hasProperty: 'widgets') {
            <dashboard-holdings-table-item-breakdown-group-item
              [breakdownItem]="item"
              [userTheme]="userTheme()"
            />
          } @else {
            <dashboard-holdings-table-item-breakdown-item
              [breakdownItem]="item"
              [isGroup]="false"
              [isSubItem]="false"
              [userTheme]="userTheme()"
            />
          }
        }
      </dashboard-detail-table>
    } @else if (!isLoading()) {
      @for (card of cards(); track identify(card.item, $index)) {
        <div class="flex flex-col gap-3">
          <dashboard-holding-figures
            [item]="card.item"
            [timeSelection]="timeSelection()"
            [holdingAllocation]="holdingAllocation()"
            [overallCost]="overallCost()"
            [unitCost]="unitCost()"
            [gain]="gain()"
          />
          <dashboard-balance-card [balance]="card.item" [subject]="card.subject">
            @if (card.groupName; as groupName) {
              <dashboard-figure-row
                class="border-qy-border-inner border-t"
                [label]="'holding.breakdown.groupedIn' | translate"
              >
                <dashboard-detail-link class="max-w-full" [name]="groupName" [tabId]="integrationsTab" />
              </dashboard-figure-row>
            }
          </dashboard-balance-card>
        </div>
      }
    }
  `,
  host: { class: 'flex flex-col gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HoldingsTableItemBreakdownComponent {
  readonly breakdownItems = input<readonly AssetBalance[]>([]);
  readonly isLoading = input(false);
  /**
   * This input and those for allocation, costs and gain are read by the card layout alone. Apart
   * from the item itself, each card receives the same values, because they belong to the holding
   * and not to one integration.
   */
  readonly timeSelection = input(TimeScale.ONE_WEEK);
  readonly holdingAllocation = input<number>();
  readonly userTheme = input<UserTheme>();
  readonly overallCost = input<number>();
  readonly unitCost = input<number>();
  readonly gain = input<number>();

  protected readonly hasTable = injectHasDetailTable();
  /**
   * Held as a field because a template can't reach an imported enum. The link to the group's name
   * opens the same tab that toIntegrationSubject gives to integrations.
   */
  protected readonly integrationsTab = DashboardHoldingTab.INTEGRATIONS;
  /**
   * Yields translation keys in column order, the first being holding.breakdown.header.integration.
   * The table gets the keys, not translated texts.
   */
  protected readonly header = ['integration', 'balance', 'allocation', 'value'].map(
    column => `holding.breakdown.header.${column}`,
  );
  /**
   * Computed once per change of the items, so the template doesn't build new subjects on each
   * check. A groupName exists only on some widgets, hence the test with "in"; when it is missing
   * or empty, the card has no "grouped in" row.
   */
  protected readonly cards = computed(() =>
    this.breakdownItems().map(item => ({
      item,
      subject: toIntegrationSubject(item),
      groupName: item.widget && 'groupName' in item.widget ? item.widget.groupName : undefined,
    })),
  );

  /**
   * The items of one breakdown can share asset and basket, as a holding may be held in several
   * places, so the index is what keeps the keys distinct: two Bitcoin items become "btc 1 0" and
   * "btc 1 1". It also ties a row to its position, so after a change of order the row at a
   * position is kept and receives the new item.
   */
  protected identify({ asset }: AssetBalance, index: number): string {
    return `${asset.assetId} ${asset.basketId} ${index}`;
  }
}
