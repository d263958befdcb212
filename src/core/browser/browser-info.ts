import { SupportedBrowsers } from '@core/vocabulary/supported-browsers';

export interface BrowserInfo {
  name: string;
  version?: number;
}

const browserWord =
  /(MetaMaskMobile|Android|iPhone|iPod|opera|chrome|safari|firefox|msie|trident(?=\/))\/?\s*(\d+)/i;

/** The browser that a user agent belongs to, under the names of `SupportedBrowsers`. */
export function parseUserAgent(userAgent: string): BrowserInfo {
  const [, word, number] = browserWord.exec(userAgent) ?? [];
  if (word?.toLowerCase() === 'trident') {
    return toBrowser('IE', /\brv[ :]+(\d+)/i.exec(userAgent)?.[1]);
  }
  // Both call themselves Chrome first; the newer "Edg/" counts as Chrome.
  const disguised = word === 'Chrome' ? /\b(OPR|Edge)\/(\d+)/.exec(userAgent) : null;
  if (disguised) {
    return toBrowser(disguised[1] === 'OPR' ? 'Opera' : 'Edge', disguised[2]);
  }
  // What no word names goes by the name that every browser answers to.
  const [, genericNumber] = /^[^/]*\/(\d+)/.exec(userAgent) ?? [];
  const [, version] = /version\/(\d+)/i.exec(userAgent) ?? [];
  return toBrowser(word ?? 'Netscape', version ?? number ?? genericNumber);
}

export function isSupportedBrowser({ name, version }: BrowserInfo): boolean {
  const minimum = new Map<string, number>(Object.entries(SupportedBrowsers)).get(name);
  return !!version && minimum !== undefined && minimum <= version;
}

function toBrowser(name: string, version?: string): BrowserInfo {
  return version ? { name, version: Number(version) } : { name };
}
