import type { EnvironmentRecord } from '@core/environment/environment-record';

/** The old one is no longer called. */
export type BackEnd = 'main' | 'tax' | 'market' | 'old';

/**
 * The back end that an address belongs to, null when it is none of ours. The address is resolved as the browser
 * resolves it: some come from outside, and "//host/path" or "https://our-host.example.org" lead elsewhere.
 */
export function getBackEnd(address: string, environment: EnvironmentRecord): BackEnd | null {
  const bases: [BackEnd, string][] = [
    ['main', environment.backendUrlV2],
    ['tax', environment.taxUrl],
    ['market', environment.zephylUrl],
    ['old', environment.backendUrl],
  ];
  const url = resolve(address);
  return bases.find(([, base]) => base && url && liesUnder(url, base))?.[0] ?? null;
}

/** Whether a request may carry the access token and the client's headers: it must not show them to other hosts. */
export function isTrustedAddress(address: string, environment: EnvironmentRecord): boolean {
  const url = resolve(address);
  return (
    !!url &&
    getBackEnd(address, environment) !== null &&
    !environment.whitelistedDomainsCors.some(text => `${url.origin}${url.pathname}`.includes(text))
  );
}

function liesUnder(url: URL, baseAddress: string): boolean {
  const base = resolve(baseAddress);
  // Whole segments: "/main" is no base of "/mainframe".
  const path = base?.pathname.replace(/\/$/, '');
  return base?.origin === url.origin && (url.pathname === path || url.pathname.startsWith(`${path}/`));
}

function resolve(address: string): URL | null {
  try {
    return new URL(address, document.baseURI);
  } catch {
    return null;
  }
}
