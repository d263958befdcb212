import { map } from 'rxjs';
import { isNativeAndroid, isNativeApp, onNativeEvent } from './native';

/** Links that open the app. The phone keeps the one that started it until somebody listens. */
export const appUrlOpen$ = onNativeEvent<{ url: string }>(async emit => {
  const { App } = await import('@capacitor/app');
  return App.addListener('appUrlOpen', emit);
}).pipe(map(({ url }) => url));

/** Android's back button. While somebody listens, the phone itself does nothing on it. */
export const backButton$ = onNativeEvent<unknown>(async emit => {
  const { App } = await import('@capacitor/app');
  return App.addListener('backButton', emit);
}).pipe(map(() => undefined));

export async function exitApp(): Promise<void> {
  if (isNativeApp()) {
    const { App } = await import('@capacitor/app');
    await App.exitApp();
  }
}

/** Sends the app to the background as it is: only Android's Back does so. */
export async function minimizeApp(): Promise<void> {
  if (isNativeAndroid()) {
    const { App } = await import('@capacitor/app');
    await App.minimizeApp();
  }
}
