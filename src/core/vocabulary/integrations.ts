/** Kind of an integration or of a group of integrations, as the server names it. */
export enum SharedIntegrationType {
  CSV = 'csv',
  EXCEL = 'excel',
  BLOCKCHAIN = 'blockchain',
  BLOCKCHAIN_CSV = 'blockchainCsv',
  MANUAL = 'manual',
  EXCHANGE = 'exchange',
  EXCHANGE_MANUAL = 'exchangeManual',
  EXCHANGE_CSV = 'exchangeCsv',
  MANUAL_GROUP = 'manualGroup',
  MANUAL_WALLET_GROUP = 'manualWalletGroup',
  WEB_WALLET_GROUP = 'webWalletGroup',
  GOVERNMENT_CSV = 'governmentCsv',
}

/** Catalogue entries that are no integration kind of the server. */
export enum IntegrationCatalogueType {
  TAX_TOOL = 'taxTool',
  QUILLORY_EXCEL = 'quilloryExcel',
}

/** Exchanges that the client treats specially, by their id in the server's catalogue. */
export enum ExchangeId {
  BITPANDA = 16,
  ONE_TRADING = 20,
  LCX = 355,
  BITCOIN_DE = 116,
  BINANCE = 6,
  COINBASE = 2,
  COINBASE_PRO = 4,
  BITVAVO = 37,
  KRAKEN = 7,
}

export enum BlockchainId {
  BITCOIN = 21,
  SOLANA = 150,
  ETHEREUM = 19,
  POLYGON = 139,
  COSMOS = 137,
}

/** Wallets in the catalogue whose browser extension we can ask for addresses, by their slug. */
export enum WebWalletSlug {
  METAMASK = 'metamask',
  PHANTOM = 'phantom',
  COINBASE = 'coinbasewallet',
  KEPLR = 'keplr',
  TRUST = 'trustwalletextension',
  SOLFLARE = 'solflare',
  EXODUS = 'exodusextension',
  CRYPTO_COM = 'cryptocomwallet',
}

export enum IntegrationFamily {
  EVM = 'evm',
  COSMOS = 'cosmos',
}

/** Credentials an exchange may ask for: names of the form controls and of the request's keys alike. */
export enum SharedRequiredField {
  Key = 'key',
  Secret = 'secret',
  Passphrase = 'passphrase',
  CustomerId = 'customerId',
}
