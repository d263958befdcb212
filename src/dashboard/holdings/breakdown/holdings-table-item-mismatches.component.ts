/*
 * Passes the mismatched balances and their loading state on to the shared mismatch list, together
 * with the function that turns a balance into the integration to show.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { AssetBalance } from '@data/balances/holdings/asset-balance';
import { MismatchListComponent } from '../../lists/detail-tables/mismatch-list.component';
import { toIntegrationSubject } from './to-integration-subject';

/** The integrations where the balance of a holding doesn't match its transactions. */
@Component({
  selector: 'dashboard-holdings-table-item-mismatches',
  imports: [MismatchListComponent],
  template: `
    <dashboard-mismatch-list
      nameHeader="holding.mismatches.header.integration"
      [items]="mismatchedItems()"
      [isLoading]="isLoading()"
      [getSubject]="toSubject"
    />
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HoldingsTableItemMismatchesComponent {
  readonly mismatchedItems = input<readonly AssetBalance[]>([]);
  readonly isLoading = input(false);

  /**
   * The list gets the function itself, not finished subjects. It uses no "this", so it can be
   * called detached from the component.
   */
  protected readonly toSubject = toIntegrationSubject;
}
