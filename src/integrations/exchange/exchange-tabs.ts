import { canConnectExchangeAccount, isExchangeCsvAndApi } from '@core/integrations/exchange-capabilities';
import type { Exchange } from '@data/integrations/catalogue/catalogue';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import type { IntegrationTabItem } from '../widgets/integration-tabs.component';

/** The ways to connect an exchange. */
export enum ExchangeTab {
  API = 'api',
  CSV = 'csv',
  CONNECT_ACCOUNT = 'connect-account',
}

export type ExchangeTabItem = IntegrationTabItem & { id: ExchangeTab };

const CSV: ExchangeTabItem = {
  id: ExchangeTab.CSV,
  label: 'addIntegration.csvTab',
  icon: DsIconType.DOCUMENT_ADD,
};
const API: ExchangeTabItem = {
  id: ExchangeTab.API,
  label: 'addIntegration.apiTab',
  icon: DsIconType.LINK,
};
const CONNECT_ACCOUNT: ExchangeTabItem = {
  id: ExchangeTab.CONNECT_ACCOUNT,
  label: 'addIntegration.connectAccount',
  icon: DsIconType.USER_CIRCLE,
};

/** Whether the server reads the exchange's own files. Those of other exchanges have to follow our template. */
export const hasFileImport = ({ isCsvImportEnabled, exchangeId }: Exchange): boolean =>
  isCsvImportEnabled || isExchangeCsvAndApi(exchangeId);

const canUploadCsv = ({ isCsvImportEnabled, isManual }: Exchange): boolean => isCsvImportEnabled || isManual;

/** The first one is where people start. An integration that exists can only get more files. */
export function getExchangeTabs(exchange: Exchange, isExistingIntegration: boolean): ExchangeTabItem[] {
  if (isExistingIntegration) return [CSV];
  const { exchangeId } = exchange;
  return [
    ...(canConnectExchangeAccount(exchangeId) ? [CONNECT_ACCOUNT] : []),
    ...(isExchangeCsvAndApi(exchangeId)
      ? [{ ...API, badge: 'badge.recommended' }, CSV]
      : [canUploadCsv(exchange) ? CSV : API]),
  ];
}
