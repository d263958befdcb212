import { isNativeApp, isNativeIOS } from './native';
import { getPhoneInfo } from './phone-model';

/**
 * Whether the store offers a newer version that this phone can install; one that is being installed already does not
 * count. Apple's store also names versions for newer phones.
 */
export async function isAppUpdateAvailable(): Promise<boolean> {
  if (!isNativeApp()) {
    return false;
  }
  const { AppUpdate, AppUpdateAvailability } = await import('@capawesome/capacitor-app-update');
  const { updateAvailability, minimumOsVersion = '' } = await AppUpdate.getAppUpdateInfo();
  const phone = await getPhoneInfo();
  return (
    updateAvailability === AppUpdateAvailability.UPDATE_AVAILABLE &&
    phone !== null &&
    phone.osVersion.localeCompare(minimumOsVersion, 'en', { numeric: true }) >= 0
  );
}

/** Opens the app's page in the store. Only Apple's needs the id, Android knows its own. */
export async function openAppStore(appId: string): Promise<void> {
  if (isNativeApp()) {
    const { AppUpdate } = await import('@capawesome/capacitor-app-update');
    await AppUpdate.openAppStore(isNativeIOS() ? { appId } : undefined);
  }
}

/** Asks the user for a review. The phone decides whether it really shows the prompt. */
export async function requestStoreReview(): Promise<void> {
  if (isNativeApp()) {
    const { InAppReview } = await import('@capacitor-community/in-app-review');
    await InAppReview.requestReview();
  }
}
