import type { PipeTransform } from '@angular/core';
import { Pipe, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { SharedIntegrationType } from '../vocabulary/integrations';

const NAMES: Partial<Record<SharedIntegrationType, string>> = {
  [SharedIntegrationType.EXCHANGE]: 'exchange.singular',
  [SharedIntegrationType.EXCHANGE_MANUAL]: 'exchange.singular',
  [SharedIntegrationType.CSV]: 'exchange.singular',
  [SharedIntegrationType.EXCHANGE_CSV]: 'exchange.singular',
  [SharedIntegrationType.GOVERNMENT_CSV]: 'exchange.singular',
  [SharedIntegrationType.BLOCKCHAIN]: 'blockchain.singular',
  [SharedIntegrationType.BLOCKCHAIN_CSV]: 'blockchain.singular',
  [SharedIntegrationType.MANUAL]: 'dialog.addDepot.unsynced.name',
  [SharedIntegrationType.MANUAL_GROUP]: 'group.singular',
  [SharedIntegrationType.MANUAL_WALLET_GROUP]: 'wallet.singular',
  [SharedIntegrationType.WEB_WALLET_GROUP]: 'wallet.singular',
};

/** Names the kind of an integration. */
@Pipe({ name: 'integrationType', pure: false })
export class IntegrationTypePipe implements PipeTransform {
  private readonly translateService = inject(TranslateService);

  transform(type: `${SharedIntegrationType}` | null | undefined): string {
    const key = type && NAMES[type];
    return key ? (this.translateService.instant(key) as string) : '';
  }
}
