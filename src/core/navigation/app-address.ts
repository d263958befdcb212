import { environmentRecord } from '@core/environment/environment';
import { parseQueryString } from '@core/query-string/query-string';
import { AppUrlSerializer } from './app-url-serializer';
import { NavigationRoutes } from './navigation-routes';

export interface AppAddress {
  path: string;
  queryParams: Record<string, string | string[]>;
}

const serializer = new AppUrlSerializer();

/** Codes, addresses and what people typed: a comma in them separates nothing. */
const plainTextKeys: readonly string[] = [
  'm',
  'u',
  'returnUrl',
  'message',
  'name',
  'integrationName',
  'createdGroupName',
  'query',
];

/**
 * Takes a text apart that names a page of this app: an opened link, a return address, the link of an announcement.
 * Null for everything that leads out of the app or can't be opened.
 */
export function parseAppAddress(
  text: string,
  { webOrigins, production } = environmentRecord,
): AppAddress | null {
  const url = resolve(text, webOrigins[0]);
  const isOurs = !!url && (webOrigins.includes(url.origin) || (!production && url.port === '4200'));
  if (!isOurs || !isReadable(url.pathname)) {
    return null;
  }
  return url.pathname === '/' && !url.search
    ? { path: NavigationRoutes.Dashboard, queryParams: {} }
    : { path: url.pathname, queryParams: parseQuery(url.search.slice(1)) };
}

function resolve(text: string, origin?: string): URL | null {
  try {
    return new URL(text, origin);
  } catch {
    return null;
  }
}

/** Paths that browsers take and the router refuses, such as "/100%": a guard that fails on one leaves the app blank. */
function isReadable(path: string): boolean {
  try {
    serializer.parse(path);
    return true;
  } catch {
    return false;
  }
}

/** Our pages write a list as a repeated key, the servers and older links with commas. */
function parseQuery(query: string): AppAddress['queryParams'] {
  const queryParams: AppAddress['queryParams'] = {};
  for (const part of query.split('&')) {
    // Servers write a blank as "+", which the router reads too. In a code it is a sign like any other.
    const text = /^[mu]=/.test(part) ? part : part.replaceAll('+', ' ');
    for (const [key, value] of Object.entries(parseQueryString(text))) {
      const earlier = queryParams[key];
      if (plainTextKeys.includes(key)) {
        queryParams[key] = String(value);
      } else {
        queryParams[key] = earlier === undefined ? value : [earlier, value].flat();
      }
    }
  }
  return queryParams;
}
