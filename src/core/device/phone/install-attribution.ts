import { isNativeApp } from './native';

export interface InstallAttributionKeys {
  appId: string;
  devKey: string;
}

/** Starts the service that tells which advertisement an install came from. */
export async function startInstallAttribution({ appId, devKey }: InstallAttributionKeys): Promise<void> {
  if (isNativeApp()) {
    const { AppsFlyer } = await import('appsflyer-capacitor-plugin');
    await AppsFlyer.initSDK({
      appID: appId,
      devKey,
      isDebug: true,
      waitForATTUserAuthorization: 10,
      minTimeBetweenSessions: 6,
      registerOnDeepLink: true,
      registerConversionListener: true,
      registerOnAppOpenAttribution: false,
      deepLinkTimeout: 4000,
      useReceiptValidationSandbox: true,
      useUninstallSandbox: true,
    });
  }
}

export async function logAttributionEvent(event: {
  eventName: string;
  eventValue?: Record<string, unknown>;
}): Promise<void> {
  if (isNativeApp()) {
    const { AppsFlyer } = await import('appsflyer-capacitor-plugin');
    await AppsFlyer.logEvent(event);
  }
}
