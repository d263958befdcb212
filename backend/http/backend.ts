/*
 * Assembles the back end: it creates the call table, the sessions, the control and the users, lets
 * every area register its calls, and hands the result to the app. The areas know nothing of each
 * other here; what they share is passed to them as arguments. Each run creates new instances, so
 * two back ends in one process do not share these objects.
 */
import type { Hono } from 'hono';
import { registerAdvisorCalls } from '../advisor/advisor.calls';
import { registerAssetCalls } from '../balances/assets.calls';
import { registerBalanceCalls } from '../balances/balances.calls';
import { registerCatalogueCalls } from '../catalogue/catalogue.calls';
import { registerExchangeSsoCalls } from '../catalogue/exchange-sso.calls';
import { registerWalletActivityCalls } from '../catalogue/wallet-activity.calls';
import { registerInsightCalls } from '../insights/insights.calls';
import { registerIntegrationCalls } from '../integrations/integrations.calls';
import type { Settings } from '../settings';
import { registerStartCalls } from '../start/start.calls';
import { registerTaxCalls } from '../tax/tax.calls';
import { registerImportCalls } from '../transactions/imports.calls';
import { registerMigrationCalls } from '../transactions/migration.calls';
import { registerTransactionCalls } from '../transactions/transactions.calls';
import { registerAccountCalls } from '../users/account.calls';
import { DemoUsers } from '../users/demo-users';
import { SecondFactor } from '../users/second-factor';
import { registerSessionCalls } from '../users/session.calls';
import { registerUserCalls } from '../users/user.calls';
import { createApp } from './app';
import { CallTable } from './call-table';
import { Control } from './control';
import { Sessions } from './sessions';

/** The local back end as a whole, with fresh data and without a port: tests send their requests to it directly. */
export function createBackend(settings: Omit<Settings, 'port'>): Hono {
  const calls = new CallTable();
  const sessions = new Sessions();
  // Needs the same table and sessions that the app uses, as it would otherwise act on objects that
  // no request ever meets.
  const control = new Control(calls, sessions);
  // One bundle for both the session and the account calls, so that they work on the same users,
  // sessions and second factor.
  const account = { users: new DemoUsers(settings), sessions, secondFactor: new SecondFactor() };

  // The order of these lines does not decide which call answers a path, as the table prefers fixed
  // segments. A name registered twice throws here, before the first request.
  registerStartCalls(calls, control);
  registerSessionCalls(calls, account);
  registerAccountCalls(calls, account);
  registerUserCalls(calls);
  registerAdvisorCalls(calls);
  registerCatalogueCalls(calls);
  registerExchangeSsoCalls(calls);
  registerWalletActivityCalls(calls);
  registerIntegrationCalls(calls);
  registerBalanceCalls(calls);
  registerAssetCalls(calls);
  registerTransactionCalls(calls);
  registerImportCalls(calls);
  registerMigrationCalls(calls);
  registerInsightCalls(calls);
  registerTaxCalls(calls, control);
  return createApp({ calls, sessions, control }, settings.clientDir);
}
