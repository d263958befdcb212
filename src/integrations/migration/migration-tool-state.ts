import type { Competitor } from '@data/integrations/catalogue/catalogue';
import type {
  MigratedWidget,
  MigrationStoreRequest,
  MigrationUploadResult,
} from '@data/transactions/migration/migration';

/** They follow one another, and none comes back. */
export enum MigrationToolStep {
  UPLOAD = 'upload',
  ASSET_MAPPING = 'asset-mapping',
  LABEL_MAPPING = 'label-mapping',
  INTEGRATION_MAPPING = 'integration-mapping',
}

export interface MigrationToolState {
  currentStep: MigrationToolStep;
  /** The file is being sent, or the history stored. */
  loading: boolean;
  selectedCompetitor: Competitor | null;
  /** What the file needs the user to map. */
  response: MigrationUploadResult | null;
  /** Grows with each mapping. */
  storeRequest: MigrationStoreRequest;
  /** The integrations that the history became. */
  widgets: MigratedWidget[];
  isOnboarding: boolean;
  windowWidth: number;
}

export const MIGRATION_TOOL_START: MigrationToolState = {
  currentStep: MigrationToolStep.UPLOAD,
  loading: false,
  selectedCompetitor: null,
  response: null,
  storeRequest: { currencyMappings: [], labelMappings: [] },
  widgets: [],
  isOnboarding: false,
  windowWidth: 0,
};
