import { ExchangeId, SharedIntegrationType } from '../vocabulary/integrations';

const API_AND_FILE: readonly number[] = [
  ExchangeId.BINANCE,
  ExchangeId.ONE_TRADING,
  ExchangeId.BITCOIN_DE,
  ExchangeId.BITVAVO,
];
const FILE_UPLOAD: readonly number[] = [
  ...API_AND_FILE,
  ExchangeId.BITPANDA,
  ExchangeId.LCX,
  ExchangeId.COINBASE_PRO,
];
const ACCOUNT_CONNECTION: readonly number[] = [ExchangeId.COINBASE, ExchangeId.KRAKEN];

type ExchangeIdInput = number | null | undefined;

/** Whether files can be added to an existing integration. */
export const canIntegrationUploadCSV = (
  integration: { type: SharedIntegrationType; exchangeId?: ExchangeIdInput } | null | undefined,
): boolean =>
  !!integration &&
  (integration.type === SharedIntegrationType.EXCHANGE_CSV ||
    FILE_UPLOAD.includes(integration.exchangeId ?? 0));

/** Whether an exchange is imported by API and by file; the flag overrules the list. */
export const isExchangeCsvAndApi = (exchangeId: ExchangeIdInput, isCsvAndApi = false): boolean =>
  isCsvAndApi || API_AND_FILE.includes(exchangeId ?? 0);

/** Whether the user can sign in at the exchange in place of entering keys. */
export const canConnectExchangeAccount = (exchangeId: ExchangeIdInput): boolean =>
  ACCOUNT_CONNECTION.includes(exchangeId ?? 0);
