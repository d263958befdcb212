import { randomUUID } from 'node:crypto';
import type { IntegrationRecord } from '../ledger/integration-store';

interface Grant {
  integration: IntegrationRecord;
  /** The client's dashboard, where the exchange sends people back to. */
  returnAddress: string;
}

const THREE_MONTHS = 90 * 24 * 3_600_000;
const grants = new Map<string, Grant>();

/**
 * Stands in for an exchange's own sign-in page: opening the address renews the access. It is opened without a
 * token, so it names a grant that only the user was told.
 */
export function reauthorizationLink(
  integration: IntegrationRecord,
  origin: string,
  clientOrigin: string,
): string {
  const returnAddress = `${clientOrigin}/dashboard`;
  const known = [...grants].find(
    ([, grant]) => grant.integration === integration && grant.returnAddress === returnAddress,
  );
  const code = known?.[0] ?? randomUUID();
  grants.set(code, { integration, returnAddress });
  return `${origin}/main/v1/integrations/reauthorize/${code}`;
}

/** The address to go on to, or undefined for an unknown code. */
export function renewAccess(code: string): string | undefined {
  const grant = grants.get(code);
  if (!grant) {
    return undefined;
  }
  grants.delete(code);
  delete grant.integration.error;
  grant.integration.accessEndsAt = Date.now() + THREE_MONTHS;
  return `${grant.returnAddress}?reauthStatus=success`;
}
