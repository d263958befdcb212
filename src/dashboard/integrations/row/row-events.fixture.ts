/** How an event of a row is called on its way up; null where a layer has no use for it. */
interface RowEventPath {
  /** The output of the group row that passes on what its members say. */
  group: string | null;
  /** The output of the card of deactivated integrations. */
  hidden: string | null;
  table: string;
  /** The event of the tab's state; opened details load more than one list there. */
  state: string | null;
}

const path = (
  table: string,
  state: string | null,
  { group = table, hidden = table }: Partial<Pick<RowEventPath, 'group' | 'hidden'>> = {},
): RowEventPath => ({ group, hidden, table, state });

/** The outputs of an integration's row. A layer that forgets one leaves a menu entry without effect. */
export const INTEGRATION_ROW_EVENTS = {
  toggleFavorite: path('toggleFavorite', 'favoriteToggleEvent$', { group: null, hidden: null }),
  showDetails: path('showDetails', null, { group: 'showIntegrationDetails' }),
  loadChildBreakdown: path('loadChildBreakdown', 'initialLoadIntegrationBreakdownEvent$'),
  changeBreakdownPagination: path('changeBreakdownPagination', 'changeIntegrationBreakdownPaginationEvent$', {
    group: 'changeIntegrationBreakdownPagination',
  }),
  changeMismatchesPagination: path(
    'changeMismatchesPagination',
    'changeIntegrationMismatchesPaginationEvent$',
    { group: 'changeIntegrationMismatchesPagination' },
  ),
  changeSpamPagination: path('changeSpamPagination', 'changeIntegrationSpamPaginationEvent$', {
    group: 'changeIntegrationSpamPagination',
  }),
  handleMismatchFix: path('handleMismatchFix', 'fixMismatchEvent$', {
    group: 'handleIntegrationMismatchFix',
  }),
  editIntegration: path('editIntegration', 'openEditIntegrationDialogEvent$'),
  addIntegrationToGroup: path('addIntegrationToGroup', 'openAddIntegrationToGroupDialogEvent$', {
    group: null,
  }),
  removeIntegrationFromGroup: path('removeIntegrationFromGroup', 'removeIntegrationFromGroupEvent$', {
    hidden: null,
  }),
  openSyncIntegrationSidebarEvent: path(
    'openSyncIntegrationSidebarEvent',
    'openIntegrationSyncSidebarEvent$',
  ),
  syncNowEvent: path('syncIntegrationNow', 'syncIntegrationNowEvent$'),
  syncMissingEvent: path('syncMissingTransactions', 'openSyncMissingTransactionsSidebarEvent$'),
  deactivateIntegration: path('deactivateIntegration', 'deactivateIntegrationEvent$', { hidden: null }),
  activateIntegration: path('activateIntegration', 'activateIntegrationEvent$'),
} as const satisfies Record<string, RowEventPath>;

/** What a group says for itself, with the outputs of the table and the events of the tab's state. */
export const GROUP_ROW_EVENTS = {
  toggleGroupFavorite: { table: 'toggleFavoriteGroup', state: 'favoriteGroupToggleEvent$' },
  editIntegrationGroup: { table: 'editIntegrationGroup', state: 'openEditIntegrationGroupDialogEvent$' },
  syncMultipleIntegrationsNow: {
    table: 'syncMultipleIntegrationsNow',
    state: 'syncMultipleIntegrationsNowEvent$',
  },
} as const;
