interface ImportRequest {
  file: readonly File[];
}

/** Files of an exchange, for an integration that is there or a new one. */
export interface ExchangeUploadRequest extends ImportRequest {
  exchangeId: number;
  widgetId?: number | null;
  name?: string | null;
}

/** Files that an integration has taken in. */
export interface FinishedImport {
  request: ExchangeUploadRequest;
  transactionsInserted: number;
}

/** Files of a tax authority. */
export interface GovernmentUploadRequest extends ImportRequest {
  governmentIntegrationId: number;
  name?: string | null;
}

interface ManualUploadRequest extends ImportRequest {
  integrationName?: string | null;
  integrationId?: number | null;
}

/** Files that belong to an exchange which gives none itself. */
export interface ManualExchangeUploadRequest extends ManualUploadRequest {
  exchangeId: number;
}

export interface ManualBlockchainUploadRequest extends ManualUploadRequest {
  blockchainId: number;
}
