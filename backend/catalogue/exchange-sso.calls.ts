import { randomUUID } from 'node:crypto';
import type {
  ExchangeSsoLink,
  ExchangeSsoLinksAnswer,
  ExchangeSsoProvider,
  ExchangeSsoState,
} from '../../src/data/integrations/integrations.wire';
import type { Calls } from '../http/calls';
import { Refusal } from '../http/refusal';
import { parseTime } from '../ledger/days';
import { toLanguage } from '../texts/text-tables';
import type { DemoUser } from '../users/demo-user';

const EXCHANGE_IDS: Record<ExchangeSsoProvider, number> = { coinbase: 2, kraken: 7 };
const THREE_MONTHS = 90 * 24 * 3_600_000;

const REFUSED = {
  en: 'The exchange refused the sign-in.',
  de: 'Die Börse hat die Anmeldung abgelehnt.',
};

interface Start {
  user: DemoUser;
  clientOrigin: string;
}

/**
 * Stands in for the sign-in pages of exchanges: opening one connects the account at once and leads back. These pages
 * are opened without a token, so the state names a start that only the user was told.
 */
export function registerExchangeSsoCalls(calls: Calls): void {
  const starts = new Map<string, Start>();

  calls.on('GET MAIN /v1/exchanges/sso', ({ user, origin, clientOrigin }): ExchangeSsoLinksAnswer => {
    const start = randomUUID();
    starts.set(start, { user, clientOrigin });
    const link = (provider: ExchangeSsoProvider): ExchangeSsoLink => ({
      url: `${origin}/main/v1/exchanges/sso/${provider}`,
      state: { start },
    });
    return { coinbase: link('coinbase'), kraken: link('kraken') };
  });

  calls.onOpen('GET MAIN /v1/exchanges/sso/{provider}', ({ params, query }): Response => {
    const state = readState(query.state ?? '');
    const start = starts.get(state.start ?? '');
    const exchangeId = EXCHANGE_IDS[params.provider as ExchangeSsoProvider];
    if (!start || !exchangeId)
      throw new Refusal(404, { message: 'This sign-in is unknown or was used already' });
    starts.delete(state.start ?? '');

    const { name = '', isOnboarding = false } = state;
    const addPage = `/integration/add/exchange?exchangeId=${exchangeId}&`;
    // A name with "fail" in it stands for a sign-in that the exchange refuses.
    if (name.toLowerCase().includes('fail')) {
      const message = REFUSED[toLanguage(start.user.settings.language)];
      const result = new URLSearchParams({ result: 'error', message, isOnboarding: String(isOnboarding) });
      return Response.redirect(`${start.clientOrigin}${isOnboarding ? '/setup' : ''}${addPage}${result}`);
    }
    const importFromDate = parseTime(state.importFromDate);
    start.user.portfolio.addIntegration(
      {
        name,
        type: 'exchange',
        exchangeId,
        accessEndsAt: Date.now() + THREE_MONTHS,
        ...(importFromDate !== undefined && { importFromDate }),
      },
      true,
    );
    const result = new URLSearchParams({ result: 'success', name, isOnboarding: String(isOnboarding) });
    // The pages of the first start are closed once there is an integration, but for the last one.
    const page = isOnboarding ? '/setup/success?' : addPage;
    return Response.redirect(`${start.clientOrigin}${page}${result}`);
  });
}

/** The client appends the base64 text as it is, so a "+" in it arrives as a blank. */
function readState(text: string): Partial<ExchangeSsoState> & { start?: string } {
  try {
    return JSON.parse(Buffer.from(text.replaceAll(' ', '+'), 'base64').toString('latin1')) as object;
  } catch {
    return {};
  }
}
