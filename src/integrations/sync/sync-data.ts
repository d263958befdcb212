import type { WallClockDate } from '@core/dates/dates';
import type { ImageInfo } from '@core/images/image-info';
import type { IntegrationTypeUpdateRequest } from '@data/integrations/list/integration-requests';
import type { SearchableDropdownItem } from '@ui/selection/searchable-dropdown/searchable-dropdown.component';

interface SyncData {
  /** From when on to import; null for the whole history. */
  date?: WallClockDate | null;
  image?: ImageInfo;
}

/** The wallet that an integration is to follow. */
export interface IntegrationSyncBlockchainData extends SyncData {
  blockchain: SearchableDropdownItem;
  address: string;
}

/** The account that an integration is to follow, with the credentials that its exchange asks for. */
export interface IntegrationSyncExchangeData extends SyncData {
  exchange: SearchableDropdownItem;
  apiKey?: string;
  apiSecret?: string;
  customerId?: string;
  passphrase?: string;
  /** What else the exchange asks for, by its own names. */
  otherCredentials?: Record<string, string>;
  type: Exclude<IntegrationTypeUpdateRequest['type'], 'blockchain'>;
}

export const toImage = ({ image, label }: SearchableDropdownItem): ImageInfo | undefined =>
  image ? { url: image, alttag: label } : undefined;
