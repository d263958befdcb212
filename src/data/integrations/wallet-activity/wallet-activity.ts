/** One chain on which a wallet address was looked up. */
export interface WalletActivityItem {
  name: string;
  blockchainId: number;
  address: string;
  hasTransactions: boolean;
  hasError: boolean;
  explorerLinkWallet?: string;
  image: string;
  integrationAlreadyExists: boolean;
  duplicateCount: number;
}
