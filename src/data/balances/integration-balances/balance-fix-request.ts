/** Has the server make up for what the transactions don't explain: for one asset, or all of the integration. */
export interface BalanceFixRequest {
  widgetId: number;
  assetId?: string;
}
