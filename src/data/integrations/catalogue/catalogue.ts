import type { ImageInfo } from '@core/images/image-info';
import type {
  IntegrationCatalogueType,
  SharedIntegrationType,
  SharedRequiredField,
} from '@core/vocabulary/integrations';
import type { Id } from '@data/shared.wire';

/** What everything that can be connected has in common. */
export interface CatalogueEntry {
  name: string;
  image: ImageInfo;
  /** Article of the help centre. */
  helpcenterId?: Id;
  isPublic: boolean;
}

interface RankedEntry extends CatalogueEntry {
  /** 1 is what most people import. */
  mostImportedRanking?: number;
  priorityRank?: number;
}

/** The crawler reads accounts and wallets by itself; what it can't read yet, people can vote for. */
interface CrawledEntry extends RankedEntry {
  isCrawlerEnabled: boolean;
  isManual: boolean;
  isComingSoon: boolean;
  votes: number;
  /** Absent when the user has not voted. */
  userVoteId?: Id;
}

export interface Exchange extends CrawledEntry {
  exchangeId: number;
  isCsvImportEnabled: boolean;
  /** In the order in which forms show them. */
  requiredFields: SharedRequiredField[];
}

export interface Blockchain extends CrawledEntry {
  id: number;
  /** The same as `id`. */
  blockchainId: number;
  slug: string;
  ticker: string;
  /** An `IntegrationFamily` or any other text of the server. */
  integrationFamily: string;
  /** What addresses of this chain look like. */
  addressRegex?: RegExp;
}

/** A wallet product of several chains. */
export interface WalletGroup extends RankedEntry {
  id: number;
  slug: string;
  type: SharedIntegrationType;
}

/** Another tax tool whose history can be taken over. */
export interface Competitor extends CatalogueEntry {
  id: number;
  type: IntegrationCatalogueType.TAX_TOOL;
  slug: string;
  isUnderMaintenance: boolean;
  createdAt: Date;
  updatedAt: Date;
}

/** A file of a tax authority. */
export interface GovernmentUpload extends RankedEntry {
  id: number;
  /** The same as `id`. */
  governmentIntegrationId: number;
  slug: string;
  isUnderMaintenance: boolean;
  /** Both times as the server writes them. */
  createdAt: string;
  updatedAt: string;
}
