/*
 * Reads account addresses from the wallet extensions that put themselves on the page, one reader
 * per web wallet slug. A reader picks its own provider out of the extensions object, asks it for
 * access and answers with addresses tagged by chain, or with null when that provider is absent.
 * Wallets with an Ethereum provider share one helper, while Solana and Cosmos wallets use their
 * own calls. A refused or failed request is not caught here but rejects the promise, so the caller
 * must handle null, an empty list and a rejection as three different outcomes.
 */
import { BlockchainId, WebWalletSlug } from '@core/vocabulary/integrations';
import { firstValueFrom, fromEvent, race, timer } from 'rxjs';

/** An account as a browser wallet names it. */
export interface WalletAccount {
  address: string;
  blockchainId: number;
}

export interface WalletAccounts {
  accounts: WalletAccount[];
  /** The accounts may be in use on related chains too. */
  hasRelatedChains: boolean;
}

interface EthereumProvider {
  isMetaMask?: boolean;
  request(call: { method: 'eth_requestAccounts' }): Promise<string[]>;
}

interface SolanaKey {
  toBase58(): string;
}

/** What the wallets' extensions put on the page, as far as we use it. */
export interface WalletExtensions {
  ethereum?: EthereumProvider;
  phantom?: { solana: { connect(): Promise<{ publicKey: SolanaKey }> }; ethereum?: EthereumProvider };
  keplr?: {
    enable(chain: string): Promise<void>;
    getOfflineSigner(chain: string): { getAccounts(): Promise<readonly { address: string }[]> };
  };
  trustwallet?: EthereumProvider;
  solflare?: { connect(): Promise<unknown>; publicKey: SolanaKey };
  exodus?: { ethereum: EthereumProvider };
  deficonnect?: { ethereum?: EthereumProvider };
}

export interface BrowserWallet {
  name: string;
  /** Asks for the accounts; null when the extension is not there. */
  readAccounts(extensions: WalletExtensions): Promise<WalletAccounts | null>;
}

const COSMOS_HUB = 'cosmoshub-4';
const ETHEREUM_WAIT = 3000;

/** By the slug under which the catalogue lists them. */
export const BROWSER_WALLETS: Readonly<Record<WebWalletSlug, BrowserWallet>> = {
  [WebWalletSlug.METAMASK]: {
    name: 'MetaMask',
    readAccounts: async extensions => {
      const ethereum = await waitForEthereum(extensions);
      // Others put themselves there too.
      return ethereum?.isMetaMask ? readEthereum(ethereum) : null;
    },
  },
  [WebWalletSlug.PHANTOM]: {
    name: 'Phantom',
    readAccounts: async ({ phantom }) => {
      if (!phantom) return null;
      const { publicKey } = await phantom.solana.connect();
      const accounts = [{ address: publicKey.toBase58(), blockchainId: BlockchainId.SOLANA }];
      // Solana is asked first and Ethereum second, and a rejection here loses the Solana account
      // too. Without an Ethereum provider, or with an empty answer, the address is undefined and
      // Solana stands alone.
      const [address] = (await phantom.ethereum?.request({ method: 'eth_requestAccounts' })) ?? [];
      if (address) {
        // One address counts on both chains, so a wallet with one Solana and one Ethereum address
        // yields three accounts.
        accounts.push(
          { address, blockchainId: BlockchainId.ETHEREUM },
          { address, blockchainId: BlockchainId.POLYGON },
        );
      }
      return { accounts, hasRelatedChains: false };
    },
  },
  [WebWalletSlug.COINBASE]: {
    name: 'Coinbase',
    readAccounts: async extensions => readEthereum(await waitForEthereum(extensions)),
  },
  [WebWalletSlug.KEPLR]: {
    name: 'Keplr',
    readAccounts: async ({ keplr }) => {
      if (!keplr) return null;
      // The chain has to be enabled before its signer is asked for accounts.
      await keplr.enable(COSMOS_HUB);
      const accounts = await keplr.getOfflineSigner(COSMOS_HUB).getAccounts();
      return {
        accounts: accounts.map(({ address }) => ({ address, blockchainId: BlockchainId.COSMOS })),
        hasRelatedChains: true,
      };
    },
  },
  [WebWalletSlug.TRUST]: {
    name: 'Trust',
    readAccounts: ({ trustwallet }) => readEthereum(trustwallet),
  },
  [WebWalletSlug.SOLFLARE]: {
    name: 'Solflare',
    readAccounts: async ({ solflare }) => {
      if (!solflare) return null;
      // The answer of connect is ignored. The key is read from the extension object afterwards, so
      // these two lines cannot change places.
      await solflare.connect();
      const address = solflare.publicKey.toBase58();
      return { accounts: [{ address, blockchainId: BlockchainId.SOLANA }], hasRelatedChains: false };
    },
  },
  [WebWalletSlug.EXODUS]: {
    name: 'Exodus',
    readAccounts: async ({ exodus }) => (exodus ? readEthereum(exodus.ethereum) : null),
  },
  [WebWalletSlug.CRYPTO_COM]: {
    name: 'Crypto.com DeFi Wallet',
    readAccounts: ({ deficonnect }) => readEthereum(deficonnect?.ethereum),
  },
};

/**
 * Narrows free text to a known slug; undefined or an unknown text gives null.
 */
export const toWebWalletSlug = (slug: string | undefined): WebWalletSlug | null =>
  Object.values(WebWalletSlug).find(each => each === slug) ?? null;

async function readEthereum(provider: EthereumProvider | undefined): Promise<WalletAccounts | null> {
  if (!provider) return null;
  // No addresses still makes an object with an empty list, not null, because null stands for a
  // missing extension.
  const addresses = await provider.request({ method: 'eth_requestAccounts' });
  return {
    accounts: addresses.map(address => ({ address, blockchainId: BlockchainId.ETHEREUM })),
    hasRelatedChains: true,
  };
}

/** Some extensions are slower than the page. */
async function waitForEthereum(extensions: WalletExtensions): Promise<EthereumProvider | undefined> {
  // A provider that is already there costs no wait. Otherwise the first of the event and the 3000
  // ms timer ends it, so the wait cannot hang when no extension answers.
  if (!extensions.ethereum) {
    await firstValueFrom(race(fromEvent(window, 'ethereum#initialized'), timer(ETHEREUM_WAIT)));
  }
  // Read again from the same object, since the event only signals that the property may be filled
  // now. After a timeout this can still be undefined.
  return extensions.ethereum;
}
