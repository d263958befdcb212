import { getAssetImage } from '@core/images/cdn-images';
import type { SharedAssetType } from '@core/vocabulary/assets';
import { toEnum } from '@core/vocabulary/to-enum';
import { UserTheme } from '@core/vocabulary/user';
import type { Asset } from '@data/shared.wire';
import type { PatchUserSettingsBody, User } from '@data/user/user.wire';
import type { ChosenAsset, UserSettings } from './user-settings';

export function toUserSettings({ preferences, ...user }: User): UserSettings {
  return {
    userId: user.id,
    email: user.email,
    firstname: user.firstname,
    lastname: user.lastname,
    addressLine1: user.addressLine1,
    addressLine2: user.addressLine2,
    city: user.city,
    state: user.state,
    zip: user.zip,
    country: user.country,
    chosenAsset: toChosenAsset(user.asset),
    referralPartner: user.referralPartner,
    hideBalancesLtValue: preferences?.hideBalancesLTValue ?? 0,
    language: user.language,
    timezone: user.timezone,
    preferences: {
      // Also one that only newer versions know: it goes back with the next preference that is saved.
      theme: (preferences?.theme as unknown as UserTheme | undefined) ?? UserTheme.Light,
      autoLinkTransfers: preferences?.autoLinkTransfers ?? true,
      dailyIntegrationSync: preferences?.autoSyncEnabled ?? true,
    },
    // The first-run setup creates the preferences.
    setupCompleted: !!preferences,
    twoFaEnabled: user.twoFaEnabled,
    isGovernmentUser: user.isGovernmentUser,
  };
}

/** Country, currency, e-mail and second factor change through calls of their own. What is absent here keeps its value. */
export function toSettingsUpdate(settings: Partial<UserSettings>): PatchUserSettingsBody {
  const { preferences, hideBalancesLtValue = 0 } = settings;
  return {
    firstname: settings.firstname,
    lastname: settings.lastname,
    state: settings.state,
    city: settings.city,
    zip: settings.zip,
    addressLine1: settings.addressLine1,
    addressLine2: settings.addressLine2,
    language: settings.language,
    timezone: settings.timezone,
    preferences: preferences && {
      hideBalancesLTValue: hideBalancesLtValue,
      theme: preferences.theme,
      autoLinkTransfers: preferences.autoLinkTransfers,
      autoSyncEnabled: preferences.dailyIntegrationSync,
    },
    referralPartner: settings.referralPartner,
  };
}

function toChosenAsset({ id, basketId, name, ticker, image, basketType }: Asset): ChosenAsset {
  return {
    assetId: id,
    basketId,
    name: name ?? undefined,
    ticker,
    image: getAssetImage(image, name || ticker, basketType).url,
    type: toEnum<SharedAssetType>(basketType),
  };
}
