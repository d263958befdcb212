import type { Params } from '@angular/router';
import { NavigationRoutes } from './navigation-routes';

/** What the transactions page can be opened with. A list repeats its parameter. */
export interface TransactionsQueryParams {
  integration?: readonly (string | number)[];
  status?: readonly string[];
  /** "asset_" or "basket_" and the id. */
  asset?: readonly string[];
  assetType?: readonly string[];
  issue?: readonly string[];
  showAllIssues?: string;
  label?: readonly string[];
  typeDirections?: readonly string[];
  /** Times without a zone are those of the tax results, and reach the server as they stand. */
  dateStart?: string;
  dateEnd?: string;
  serviceSource?: readonly string[];
  transactionIds?: readonly string[];
  taxCategories?: readonly string[];
  tableMode?: 'transactions' | 'ledger';
  sortKey?: string;
  sortDir?: 'ASC' | 'DESC';
}

/** The way to the transactions that a filter names. */
export const transactionsLink = (filter: TransactionsQueryParams = {}) => ({
  url: NavigationRoutes.Transactions,
  queryParams: filter as Params,
});
