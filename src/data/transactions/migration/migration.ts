import type { ImageInfo } from '@core/images/image-info';
import type { SharedIntegrationType } from '@core/vocabulary/integrations';
import type { TransactionTypeDirection, TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import type { CurrencyMapping, CurrencyMappingItem } from '../imports/currency-mapping';
import type { MigratedWidget as MigratedWidgetWire } from '../transactions.wire';

/** One label of the other tax tool, whose counterpart here the user confirms or chooses. */
export interface MigrationLabelItem {
  direction: TransactionTypeDirection;
  originalType: string;
  originalTypeDisplayName: string;
  transactionCount: number;
  /** The server's proposal. */
  type?: TransactionTypeEnum;
}

export interface MigrationUploadRequest {
  file: File;
  /** Of the other tax tool. */
  exchangeId: number;
}

/** What an uploaded history needs the user to map. */
export interface MigrationUploadResult {
  currencies: CurrencyMappingItem[];
  transactionLabels: MigrationLabelItem[];
}

export interface LabelMapping {
  originalType: string;
  /** Absent where the server proposed none and the user chose none. */
  type?: `${TransactionTypeEnum}`;
}

export interface MigrationStoreRequest {
  currencyMappings: CurrencyMapping[];
  labelMappings: LabelMapping[];
}

/** An integration that came out of a migrated history; it can be set up to sync from now on. */
export interface MigratedWidget {
  widgetId: number;
  label: string;
  createdAt: Date;
  latestActivity?: Date;
  morphId: string | number;
  morphType?: SharedIntegrationType;
  transactionCount?: number;
  assets: { basketId: number; name: string; ticker: string; image?: ImageInfo }[];
  /** What the server takes it for, by one of the two ids. */
  detectedIntegrationType?: NonNullable<MigratedWidgetWire['detectedIntegrationType']>;
  /** Both once the user has set up its sync. */
  syncEnabled?: boolean;
  image?: ImageInfo;
}
