import type { Deployment } from './environment-record';

const { location, deployment: changes } = globalThis as {
  deployment?: Partial<Deployment>;
} & typeof globalThis;
const { origin } = location;

/** Everything on the page's own origin: the development server and the local back end answer these paths. */
export const deployment: Deployment = {
  production: false,
  zephylUrl: `${origin}/market`,
  taxUrl: `${origin}/tax`,
  backendUrl: '',
  backendUrlV2: `${origin}/main`,
  cdnUrl: `${origin}/cdn/`,
  imageUrl: `${origin}/cdn/images/`,
  whitelistedDomainsCors: [`${origin}/cdn/`, `${origin}/files/`],
  webOrigins: [origin],
  websiteUrl: 'https://www.quillory.example',
  helpCenterUrl: 'https://help.quillory.example',
  importTemplateUrl: `${origin}/files/import-template.xlsx`,
  walletDownloadUrls: {
    metamask: 'https://wallets.quillory.example/metamask',
    phantom: 'https://wallets.quillory.example/phantom',
    coinbasewallet: 'https://wallets.quillory.example/coinbasewallet',
    keplr: 'https://wallets.quillory.example/keplr',
    trustwalletextension: 'https://wallets.quillory.example/trustwalletextension',
    solflare: 'https://wallets.quillory.example/solflare',
    exodusextension: 'https://wallets.quillory.example/exodusextension',
    cryptocomwallet: 'https://wallets.quillory.example/cryptocomwallet',
  },
  googleAnalyticsKey: '',
  sentryEnvironment: 'local',
  sentryDsn: '',
  recaptchaSiteKey: '',
  recaptchaApiURL: '',
  supportChatId: '',
  storeId: '',
  whitelistedUsers: [],
  // Browser tests switch on the outside services.
  ...changes,
};
