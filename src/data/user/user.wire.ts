import type { Asset, Id, Time } from '../shared.wire';

// Start of the client

export interface MaintenanceAnswer {
  enabled: boolean;
  databaseDown: boolean;
}

/** Every text under its dotted key, as nested records. */
export interface TranslationsAnswer {
  data: Record<string, unknown>;
}

// Session and account

export interface Session {
  accessToken: string;
  expiresAt: Time;
  tokenType: string;
  userId: Id;
}

export interface LoginBody {
  email: string;
  password: string;
  /** Empty outside agent mode. */
  loginAsEmail: string;
  app: 'qy-mobile-app' | 'qy-kor-app';
  with2FA: true;
}

/** Asks for the second factor. */
export interface LoginChallenge {
  loginToken: string;
  twoFaForceDisabled: boolean;
}

/** Told apart by `accessToken`. */
export interface LoginAnswer {
  data: Session | LoginChallenge;
}

export interface TwoFaAuthBody {
  /** A one-time code or the recovery code. */
  token: string;
  loginToken: string;
  doNotAskAgain: boolean;
}

export interface TwoFaAuthAnswer {
  data: Session & { email?: string | null; isAgent?: boolean | null; twoFaForceDisabled?: boolean | null };
}

export interface MagicLoginAnswer {
  data: Session;
}

export type UserSsoProvider = 'google' | 'apple' | 'coinbase';

/** Start addresses, each with a "?" in it, as the client appends its state. */
export type UserSsoLinksAnswer = Partial<Record<UserSsoProvider, string>>;

/** What the client appends to a start address as "&state=", base64 of its JSON. */
export interface UserSsoState {
  referralPartner: string | null;
  registerUrl: string;
  platform: string;
  app: string;
  firstPromoterReferral?: string | null;
}

/** First part of the token that the way back carries, base64url of its JSON. */
export interface UserSsoSession extends Session {
  isNewUser: boolean;
}

export interface RegisterBody {
  email: string;
  password: string;
  hasAcceptedTerms: true;
  referralPartner?: string | null;
  registerUrl: string;
  language: string;
  isKor: boolean;
  organizationName?: string | null;
  memberName?: string | null;
  firstPromoterReferral?: string | null;
}

export interface RequestPasswordResetBody {
  email: string;
}

export interface ResetPasswordByTokenBody {
  resetToken: string;
  password: string;
}

export interface ChangePasswordBody {
  newPassword: string;
}

export interface ChangeEmailBody {
  email: string;
}

export interface TwoFaInitAnswer {
  /** An image source; a data address fits. */
  qrcode: string;
  code: string;
  recoveryKey: string;
}

export interface TwoFaEnableBody {
  token: string;
}

export interface TwoFaDisableBody {
  token: string;
  password: string;
}

export interface DeleteUserBody {
  hasAccepted: boolean;
}

// User

/** 1 light, 2 dark. */
export type ThemeNumber = 1 | 2;

export interface Preferences {
  hideBalancesLTValue: number;
  theme: ThemeNumber;
  autoLinkTransfers: boolean;
  autoSyncEnabled: boolean;
}

export interface User {
  id: Id;
  email: string;
  firstname?: string | null;
  lastname?: string | null;
  addressLine1?: string | null;
  addressLine2?: string | null;
  city?: string | null;
  state?: string | null;
  zip?: string | null;
  /** ISO 3166-1 alpha-2 in any case, or "other". */
  country?: string | null;
  language: 'de' | 'en';
  /** IANA name. */
  timezone?: string | null;
  referralPartner?: string | null;
  twoFaEnabled: boolean;
  isGovernmentUser: boolean;
  /** The reporting currency. */
  asset: Asset;
  /** Absent until first-run setup is saved. */
  preferences?: Preferences | null;
}

export interface UserAnswer {
  data: User;
}

/** Absent members keep their value. */
export interface PatchUserSettingsBody {
  firstname?: string | null;
  lastname?: string | null;
  state?: string | null;
  city?: string | null;
  zip?: string | null;
  addressLine1?: string | null;
  addressLine2?: string | null;
  language?: string | null;
  timezone?: string | null;
  preferences?: Preferences | null;
  referralPartner?: string | null;
}

export interface PatchUserSetupBody {
  country: string;
  zephylBasketId: number;
  language: string;
  timezone: string;
  preferences: { theme: ThemeNumber };
}

export type PatchUserBody = PatchUserSettingsBody | PatchUserSetupBody;

// Marketing

export interface MarketingCampaign {
  id: Id;
  title: string;
  description: string;
  isSubscribed: boolean;
}

export interface MarketingCampaignGroup extends MarketingCampaign {
  campaigns: MarketingCampaign[];
}

export interface MarketingAnswer {
  isSubscribed: boolean;
  campaignGroups: MarketingCampaignGroup[];
}

/** Means all mailings, one group or one campaign. */
export interface PatchMarketingBody {
  isSubscribed: boolean;
  groupId?: Id | null;
  campaignId?: Id | null;
}

// Organisations

export interface SharedOrganization {
  id: Id;
  name: string;
  email: string;
  clientId: Id;
  invitedAt: Time;
  /** Absent while the invitation is pending. */
  inviteAcceptedAt?: Time | null;
  assignedMember: { id: Id; email: string; name: string };
}

export interface OrganizationsAnswer {
  organizations: SharedOrganization[];
}

/** Addresses of xlsx files. */
export interface DunmarettoHistoryAnswer {
  urls: string[];
}
