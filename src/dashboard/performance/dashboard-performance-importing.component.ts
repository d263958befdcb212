/*
 * Shows the importing placeholder with the skeleton of the performance figures projected into it,
 * so people see the shape of what will come behind the message. It takes no inputs and loads
 * nothing; title, message, icon and color are fixed here.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentColor } from '@design-system/tokens/tokens';
import { DashboardPerformanceLoadingComponent } from './dashboard-performance-loading.component';
import { ImportingPlaceholderComponent } from './importing-placeholder.component';

/** Takes the place of the performance figures during the first import. */
@Component({
  selector: 'dashboard-performance-importing',
  imports: [DashboardPerformanceLoadingComponent, ImportingPlaceholderComponent],
  template: `
    <dashboard-importing-placeholder
      titleKey="onboarding.dashboard.performance.title"
      messageKey="onboarding.dashboard.performance.message"
      [icon]="Icon.LIGHTNING_BOLT"
      [iconColor]="Color.Yellow"
    >
      <dashboard-performance-loading />
    </dashboard-importing-placeholder>
  `,
  host: { class: 'flex h-full flex-col' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DashboardPerformanceImportingComponent {
  /**
   * A template can reach only members of its class, so the imported enums are held in fields.
   */
  protected readonly Color = DsComponentColor;
  protected readonly Icon = DsIconType;
}
