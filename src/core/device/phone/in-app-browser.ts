import { isNativeApp } from './native';

/**
 * Shows a web page above the app; in a browser, in a new tab. Addresses often come from outside, and one that is not
 * of the web could run a script or start another app: it is ignored.
 */
export async function openInAppBrowser(url: string): Promise<void> {
  if (!/^https?:\/\//i.test(url)) {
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
