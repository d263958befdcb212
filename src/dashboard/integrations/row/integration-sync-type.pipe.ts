import type { PipeTransform } from '@angular/core';
import { Pipe, inject } from '@angular/core';
import type { Integration } from '@core/records/integration';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslateService } from '@ngx-translate/core';

const isConnected = ({ type }: Integration): boolean =>
  type === SharedIntegrationType.BLOCKCHAIN || type === SharedIntegrationType.EXCHANGE;

/** How an integration gets its data, and whether it does so right now. */
@Pipe({ name: 'integrationSyncType', pure: false })
export class IntegrationSyncTypePipe implements PipeTransform {
  private readonly translateService = inject(TranslateService);

  transform(integration: Integration): string {
    return this.translateService.instant(`integrations.table.type.${getState(integration)}`) as string;
  }
}

@Pipe({ name: 'integrationSyncTypeIcon' })
export class IntegrationSyncTypeIconPipe implements PipeTransform {
  transform(integration: Integration): DsIconType {
    if (!isConnected(integration) && !integration.isSyncing) return DsIconType.PAPERCLIP;
    return integration.syncDisabled ? DsIconType.PAUSE : DsIconType.SYNCED;
  }
}

function getState(integration: Integration): 'syncing' | 'paused' | 'synced' | 'manual' {
  if (integration.isSyncing) return 'syncing';
  if (!isConnected(integration)) return 'manual';
  return integration.syncDisabled ? 'paused' : 'synced';
}
