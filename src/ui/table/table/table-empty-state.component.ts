/*
 * Shows a picture from the configured CDN above a translated note that there is no data.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands in for a table without rows. */
@Component({
  selector: 'ui-table-empty-state',
  imports: [TranslatePipe],
  template: `
    <img alt="Empty" class="h-24" [src]="pictureUrl" />
    <span class="text-qy-theme-fg-gray-dark">{{ 'table.noData' | translate }}</span>
  `,
  host: { class: 'flex flex-col items-center gap-6 px-4 py-16' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TableEmptyStateComponent {
  /**
   * The parts are joined without a separator, so cdnUrl has to end in a slash. inject works here
   * because field initialisers run in an injection context.
   */
  protected readonly pictureUrl = `${inject(environment).cdnUrl}images/illustrations/fly.svg`;
}
