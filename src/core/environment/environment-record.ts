import type { HttpMethod } from '@core/vocabulary/http';
import type { WebWalletSlug } from '@core/vocabulary/integrations';
import type { MainMenuItemId, UserMenuItemId } from './menu-item-id';

/** What differs between two deployments of the same build: hosts, keys, ids. */
export interface Deployment {
  production: boolean;
  /** Market data. None of the base addresses ends in "/", and none lies under another. */
  zephylUrl: string;
  taxUrl: string;
  /** An older API that is no longer called. */
  backendUrl: string;
  /** The main API. */
  backendUrlV2: string;
  /** Picture host, ending in "/". */
  cdnUrl: string;
  imageUrl: string;
  /** A request whose address contains one of these texts gets neither token nor client headers. */
  whitelistedDomainsCors: string[];
  /** Origins under which the web app of either edition is reached; links to them open inside the app. */
  webOrigins: string[];
  websiteUrl: string;
  helpCenterUrl: string;
  /** Our spreadsheet template for imports. */
  importTemplateUrl: string;
  /** Where people get the browser extension of a wallet. */
  walletDownloadUrls: Readonly<Record<WebWalletSlug, string>>;
  googleAnalyticsKey: string;
  sentryEnvironment: string;
  sentryDsn: string;
  /** Empty switches the captcha off. */
  recaptchaSiteKey: string;
  recaptchaApiURL: string;
  /** Workspace of the support chat; empty means no chat. */
  supportChatId: string;
  /** These users see the whole integrations catalogue, also what is not public yet. */
  whitelistedUsers?: string[];
  appsFlyer?: { appId: string; devKey: string };
  /** Id under which the phone's store lists the app. */
  storeId: string;
}

declare global {
  /** Put in by the build (`define` in angular.json), which leaves out what only the other one needs. */
  const BUILD_PLATFORM: EnvironmentRecord['platform'];
}

/** The whole configuration of one build; fixed when the build is made. */
export interface EnvironmentRecord extends Deployment {
  version: string;
  hmr: boolean;
  mainMenuItemIds: MainMenuItemId[];
  userMenuItemIds: UserMenuItemId[];
  hiddenMenuItems?: (MainMenuItemId | UserMenuItemId)[];
  /** Exchanges that the catalogue counts as public although the server does not. */
  comingSoonExchanges?: number[];
  netlifyBuildId?: string;
  recaptchaProtectedEndpoints: { url: string; method: `${HttpMethod}` }[];
  platform: 'mobile' | 'web';
  app: 'qy-mobile-app' | 'qy-kor-app';
  hasSharedAccessSettings: boolean;
  showDebugInfo?: 'window' | 'console';
  korRegistrationUrl?: string;
  quilloryRegistrationUrl?: string;
}
