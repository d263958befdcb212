import type { PipeTransform } from '@angular/core';
import { Pipe } from '@angular/core';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { SharedIntegrationType } from '../vocabulary/integrations';

const ICONS: Partial<Record<SharedIntegrationType, DsIconType>> = {
  [SharedIntegrationType.EXCHANGE]: DsIconType.LIBRARY,
  [SharedIntegrationType.EXCHANGE_MANUAL]: DsIconType.LIBRARY,
  [SharedIntegrationType.CSV]: DsIconType.LIBRARY,
  [SharedIntegrationType.EXCHANGE_CSV]: DsIconType.LIBRARY,
  [SharedIntegrationType.GOVERNMENT_CSV]: DsIconType.LIBRARY,
  [SharedIntegrationType.MANUAL_WALLET_GROUP]: DsIconType.WALLET,
  [SharedIntegrationType.WEB_WALLET_GROUP]: DsIconType.WALLET,
  [SharedIntegrationType.BLOCKCHAIN]: DsIconType.LINK,
  [SharedIntegrationType.BLOCKCHAIN_CSV]: DsIconType.LINK,
  [SharedIntegrationType.EXCEL]: DsIconType.DOCUMENT_ADD,
};

@Pipe({ name: 'integrationTypeIcon' })
export class IntegrationTypeIconPipe implements PipeTransform {
  transform(type: `${SharedIntegrationType}` | null | undefined): DsIconType | undefined {
    return type ? ICONS[type] : undefined;
  }
}
