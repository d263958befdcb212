import type { SharedAssetType } from '@core/vocabulary/assets';
import type { UserTheme } from '@core/vocabulary/user';
import type { Id } from '@data/shared.wire';

/** The currency that the user sees all values in. */
export interface ChosenAsset {
  /** Absent for a currency picked from the list of currencies, until the next load. */
  assetId?: string;
  basketId: number;
  name?: string;
  ticker: string;
  image: string;
  type: SharedAssetType;
}

export interface UserPreferences {
  theme: UserTheme;
  autoLinkTransfers: boolean;
  dailyIntegrationSync: boolean;
}

/** The signed-in user. What is null here was so on the server, and goes back as null. */
export interface UserSettings {
  userId: Id;
  email: string;
  firstname?: string | null;
  lastname?: string | null;
  addressLine1?: string | null;
  addressLine2?: string | null;
  city?: string | null;
  state?: string | null;
  zip?: string | null;
  /** Where the user pays taxes: an ISO 3166-1 code in any case, or "other". */
  country?: string | null;
  chosenAsset: ChosenAsset;
  referralPartner?: string | null;
  /** Lists don't flag balance mismatches worth less than this. */
  hideBalancesLtValue: number;
  /** "de" or "en". */
  language: string;
  /** IANA name. */
  timezone?: string | null;
  preferences: UserPreferences;
  setupCompleted: boolean;
  twoFaEnabled: boolean;
  /** May import the files of tax authorities. */
  isGovernmentUser: boolean;
}

/** What a new user decides first. */
export interface UserSetupSettings {
  /** The key of a country, or "other". */
  country: string;
  /** The currency, by its id in the market-data service. */
  zephylBasketId: number;
  language: string;
  timezone: string;
  theme: UserTheme;
}
