/*
 * Renders a badge for the way an integration syncs and, below it, the time of the last import. The
 * pipes turn the integration into the badge's label and icon, and `isSyncing` goes along to settle
 * its colour. The time and the block height button both hang on `isAtRest`, so a running or
 * disabled sync leaves the badge alone.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TimeAgoStringPipe } from '@core/dates/time-ago-string.pipe';
import type { Integration } from '@core/records/integration';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import { TranslatePipe } from '@ngx-translate/core';
import { InfoButtonComponent } from '@ui/display/info-button/info-button.component';
import { IntegrationSyncTypeIconPipe, IntegrationSyncTypePipe } from './integration-sync-type.pipe';
import { SyncBadgeComponent } from './sync-badge.component';

/** How an integration gets its data, when it last did, and up to which block. */
@Component({
  selector: 'dashboard-sync-state',
  imports: [
    InfoButtonComponent,
    IntegrationSyncTypeIconPipe,
    IntegrationSyncTypePipe,
    SyncBadgeComponent,
    TimeAgoStringPipe,
    TranslatePipe,
  ],
  template: `
    @let integration = this.integration();
    <span class="flex max-w-full items-center gap-1.5">
      <dashboard-sync-badge
        [label]="integration | integrationSyncType"
        [icon]="integration | integrationSyncTypeIcon"
        [isSyncing]="integration.isSyncing"
      />
      @if (isAtRest() && hasBlockHeightInfo(integration)) {
        <ui-info-button
          [label]="
            'integrations.table.blockHeightInfo'
              | translate
                : {
                    transactionBlockHeight:
                      integration.lastTransactionBlockHeight ??
                      ('integrations.table.blockHeightInfoUndefined' | translate),
                  }
          "
        />
      }
    </span>
    @if (isAtRest() && integration.lastImportAt) {
      <span class="text-qy-theme-fg-gray-dark whitespace-nowrap">
        {{ integration.lastImportAt | timeAgoString }}
      </span>
    }
  `,
  host: { class: 'flex flex-col items-start gap-0.5 text-xs' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SyncStateComponent {
  readonly integration = input.required<Integration>();

  /**
   * Both flags must be off. With `isSyncing` false and `syncDisabled` true the result is false, so
   * a disabled integration shows no import time even when `lastImportAt` is set.
   */
  protected readonly isAtRest = computed(() => {
    const { isSyncing, syncDisabled } = this.integration();
    return !isSyncing && !syncDisabled;
  });

  /** Null is a height as well: that of a chain whose blocks aren't known yet. */
  protected hasBlockHeightInfo({ type, lastTransactionBlockHeight }: Integration): boolean {
    // The strict comparison matters: null passes, and the template puts a translated text in its
    // place, while undefined hides the button. A height of 0 passes too and is shown as 0, since
    // `??` replaces only null and undefined.
    return type === SharedIntegrationType.BLOCKCHAIN && lastTransactionBlockHeight !== undefined;
  }
}
