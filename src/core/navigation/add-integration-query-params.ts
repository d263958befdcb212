/** What the pages below "/integration/add" take from their address. All of it is text there. */
export interface AddIntegrationQueryParams {
  /** The source, by its id in the catalogue. */
  exchangeId?: string;
  blockchainId?: string;
  governmentIntegrationId?: string;
  walletId?: string;
  /** The existing integration that takes in the files, and its name. */
  integrationId?: string;
  integrationName?: string;
  /** How a wallet is added: through its browser extension or by addresses. */
  selectedTabId?: 'connect' | 'manual';
  /** The existing wallet that gets further addresses, and its name. */
  createdWalletId?: string;
  name?: string;
  skipSuccessMessage?: 'true' | 'false';
  /** The existing group for the new integrations, its kind and its name. */
  createdGroupId?: string;
  groupTypeId?: string;
  createdGroupName?: string;
  /** The tax tool that the migration opens on. */
  id?: string;
}
