import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentColor } from '@design-system/tokens/tokens';
import { ImportingPlaceholderComponent } from '../performance/importing-placeholder.component';
import { DashboardLatestTransactionsLoadingComponent } from './dashboard-latest-transactions-loading.component';

/** Takes the place of the latest transactions during the first import. */
@Component({
  selector: 'dashboard-latest-transactions-importing',
  imports: [DashboardLatestTransactionsLoadingComponent, ImportingPlaceholderComponent],
  template: `
    <dashboard-importing-placeholder
      titleKey="onboarding.dashboard.transactions.title"
      messageKey="onboarding.dashboard.transactions.message"
      [icon]="Icon.TROPHY"
      [iconColor]="Color.Green"
    >
      <dashboard-latest-transactions-loading />
    </dashboard-importing-placeholder>
  `,
  host: { class: 'flex h-full flex-col' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DashboardLatestTransactionsImportingComponent {
  protected readonly Color = DsComponentColor;
  protected readonly Icon = DsIconType;
}
