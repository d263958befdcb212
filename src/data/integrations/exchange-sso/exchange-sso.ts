import type { WallClockDate } from '@core/dates/dates';
import { ExchangeId } from '@core/vocabulary/integrations';
import type { ExchangeSsoLink, ExchangeSsoProvider } from '@data/integrations/integrations.wire';

/** Where the sign-on with an exchange starts, and what the server wants to find again at its end. */
export type ExchangeSsoLinks = Partial<Record<ExchangeSsoProvider, ExchangeSsoLink>>;

/** The exchanges that are connected by signing in there. */
export const EXCHANGE_SSO_KEYS: Readonly<Partial<Record<number, ExchangeSsoProvider>>> = {
  [ExchangeId.COINBASE]: 'coinbase',
  [ExchangeId.KRAKEN]: 'kraken',
};

export interface ExchangeSsoRequest {
  exchangeId: number;
  /** Of the integration that is to be made. */
  name: string;
  isOnboarding: boolean;
  /** Absent or null for the whole history. */
  importFromDate?: WallClockDate | null;
}
