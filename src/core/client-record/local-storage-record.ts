/** How the user last left one list; a field is absent until the user has set it. */
export interface StoredListSettings {
  tablePageSize?: number;
  /** The filter for entries with a mismatch or an error is on. */
  hasMismatch?: boolean;
  isFavorite?: boolean;
  /** Who set these filters: they would hide the entries of the next person on this device. */
  userId?: string;
  /** A sort option's key as the list defines it. */
  sortKey?: string;
}

export interface StoredCredentials {
  accessToken: string;
  tokenType: string;
  /** The end of the session, as the server wrote it. */
  expiresAt: string;
  /** The device's time at the sign-in, in milliseconds; only where it was past the end of the session already. */
  wrongClock?: number;
  isAgent: boolean;
  userId: string;
}

export interface StoredUser {
  /** Empty when nobody is signed in; a record stored by an older version may lack it. */
  credentials?: Partial<StoredCredentials>;
  /** Who sent the user, and the address of the page that said so. */
  referralPartner?: string;
  registerUrl?: string;
  email?: string;
}

/** When this device last left for the page of somebody else where people sign in, in milliseconds, until it is back. */
export interface StartedSignOns {
  /** To open an account here. */
  account?: number;
  /** To connect an exchange. */
  exchange?: number;
}

/** Everything that survives a restart of the app. Plain JSON: dates are ISO texts. */
export interface LocalStorageRecord {
  transaction: StoredListSettings;
  transactionIssues: { showBanner?: boolean };
  integrations: StoredListSettings;
  integrationBreakdown: StoredListSettings;
  integrationMismatches: StoredListSettings;
  holdings: StoredListSettings;
  holdingBreakdown: StoredListSettings;
  holdingMismatches: StoredListSettings;
  nft: StoredListSettings;
  user: StoredUser;
  /** From the announcement's id to the moment of closing. */
  announcementBannerCloseDates: Record<string, string>;
  mobileAppBannerHidden: boolean;
  /** Ids of the users whose first import was seen here, until a calculation covers it. */
  seenFirstImports: readonly string[];
  startedSignOns: StartedSignOns;
  hideWelcomeCard: boolean;
  skipSpamInfo: boolean;
}

export const LOCAL_STORAGE_DEFAULTS: Readonly<LocalStorageRecord> = {
  transaction: {},
  transactionIssues: {},
  integrations: {},
  integrationBreakdown: {},
  integrationMismatches: {},
  holdings: {},
  holdingBreakdown: {},
  holdingMismatches: {},
  nft: {},
  user: { credentials: {} },
  announcementBannerCloseDates: {},
  mobileAppBannerHidden: false,
  seenFirstImports: [],
  startedSignOns: {},
  // The card greets new users only: their first import brings it out.
  hideWelcomeCard: true,
  skipSpamInfo: false,
};
