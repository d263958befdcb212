import { loadDashboardAhead } from './dashboard.pages';

/**
 * Loads what comes after the sign-in while people still type: on an old phone it takes seconds. Not before they do,
 * since the first page shall be light.
 */
export function loadSignedInPagesAhead(): void {
  loadDashboardAhead();
  import('./signed-in.routes').catch(() => undefined);
}
