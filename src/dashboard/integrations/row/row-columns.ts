import { ROW_COLUMNS } from '../../lists/row-layout';

/** Those of the holdings on wide windows. Narrower ones show all of them here, with less room for each. */
export const INTEGRATION_COLUMNS = {
  name: ROW_COLUMNS.name,
  transactions: 'w-[155px] desktopMd:w-[180px] shrink-0',
  assets: 'w-[110px] desktopMd:w-[150px] shrink-0',
  syncState: 'w-[120px] large-text:w-auto desktopMd:w-[200px] shrink-0',
  value: `phablet:w-[180px] large-text:w-auto ${ROW_COLUMNS.value}`,
} as const;
