import type { Deployment } from './environment-record';

/** Under which the phone's store lists the app; the attribution service counts installs by it too. */
const storeId = '0000000000';

/**
 * Where a released client finds its services, and their keys. The hosts here are reserved example hosts:
 * whoever releases the client puts the real ones in.
 */
export const deployment: Deployment = {
  production: true,
  zephylUrl: 'https://market.quillory.example',
  taxUrl: 'https://tax.quillory.example',
  backendUrl: 'https://legacy.quillory.example',
  backendUrlV2: 'https://api.quillory.example',
  cdnUrl: 'https://cdn.quillory.example/',
  imageUrl: 'https://cdn.quillory.example/images/',
  whitelistedDomainsCors: [
    'cdn.quillory.example',
    'quillory-reports.example',
    'quillory-reports-archive.example',
  ],
  webOrigins: [
    'https://app.quillory.example',
    'https://app.test.quillory.example',
    'https://app.staging.quillory.example',
    'https://kor.quillory.example',
    'https://kor.test.quillory.example',
    'https://kor.staging.quillory.example',
  ],
  websiteUrl: 'https://www.quillory.example',
  helpCenterUrl: 'https://help.quillory.example',
  importTemplateUrl: 'https://www.quillory.example/import-template.xlsx',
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
  sentryEnvironment: 'production',
  sentryDsn: '',
  recaptchaSiteKey: '',
  recaptchaApiURL: 'https://captcha.quillory.example/api.js?render=',
  supportChatId: '',
  storeId,
  whitelistedUsers: [],
  appsFlyer: { appId: storeId, devKey: '' },
};
