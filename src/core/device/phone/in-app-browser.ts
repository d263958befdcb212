import { isNativeApp } from './native';

/** Addresses often come from outside, and one that is not of the web could run a script or start another app. */
export const isWebAddress = (url: string): boolean => /^https?:\/\//i.test(url);

/** Shows a web page above the app; in a browser, in a new tab. Other addresses are ignored. */
export async function openInAppBrowser(url: string): Promise<void> {
  if (!isWebAddress(url)) {
    return;
  }
  if (isNativeApp()) {
    const { Browser } = await import('@capacitor/browser');
    await Browser.open({ url });
  } else {
    globalThis.open(url, '_blank', 'noopener');
  }
}

export async function closeInAppBrowser(): Promise<void> {
  if (isNativeApp()) {
    const { Browser } = await import('@capacitor/browser');
    await Browser.close();
  }
}
