/*
 * Builds complete integration and group records from defaults, with a last argument that overrides
 * single fields. Both builders draw their ids from one counter, so generated ids do not repeat.
 */
import type { Integration, IntegrationGroupItem } from '@core/records/integration';
import { SharedIntegrationType } from '@core/vocabulary/integrations';

// Records for tests and component samples.

let lastId = 100;

/**
 * The first generated id is 101. An explicit id wins, though the counter still moves on.
 */
export const integration = (name: string, change: Partial<Integration> = {}): Integration => ({
  id: ++lastId,
  createdAt: new Date(2024, 3, 2),
  name,
  type: SharedIntegrationType.EXCHANGE,
  image: { url: '/cdn/images/depots/kraken.svg', alttag: name },
  isUnderMaintenance: false,
  transactionCount: 1284,
  balance: 28914.07,
  valueSynced: 28914.07,
  valueDifference: 0,
  isSyncing: false,
  canSync: true,
  syncDisabled: false,
  hasMismatch: false,
  isFavorite: false,
  mismatchedBalancesCount: 0,
  isDeactivated: false,
  ...change,
});

/**
 * The totals are fixed defaults and not sums over the widgets.
 */
export const integrationGroup = (
  name: string,
  widgets: Integration[],
  change: Partial<IntegrationGroupItem> = {},
): IntegrationGroupItem => ({
  id: ++lastId,
  name,
  type: SharedIntegrationType.MANUAL_GROUP,
  image: { url: '/cdn/images/groups/manualGroup.svg', alttag: name },
  transactionCount: 3120,
  valueSynced: 41230.5,
  hasMismatch: false,
  hasError: false,
  isFavorite: false,
  widgets,
  ...change,
});
