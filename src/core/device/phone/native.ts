import { Capacitor } from '@capacitor/core';
import type { PluginListenerHandle } from '@capacitor/core';
import { Observable } from 'rxjs';

/*
 * This folder is the only place that knows the phone's plug-ins. Their code loads at the first call and only inside
 * the native app; in a browser each function does what a browser can.
 *
 * "Mobile" has three meanings in the client. These functions tell whether the page runs inside the native app.
 * Whether the build was made for the phone says `injectIsPhoneBuild`, whether the window is narrow says
 * `BreakpointService.isMobile$`.
 */

export const isNativeApp = (): boolean => Capacitor.isNativePlatform();
export const isNativeIOS = (): boolean => Capacitor.getPlatform() === 'ios';
export const isNativeAndroid = (): boolean => Capacitor.getPlatform() === 'android';
/** True in the app on Android and in every browser there. */
export const isAndroidUserAgent = (): boolean => navigator.userAgent.toLowerCase().includes('android');

/** The events of a plug-in, heard while somebody subscribes; none in a browser. */
export const onNativeEvent = <T>(
  listen: (emit: (event: T) => void) => Promise<PluginListenerHandle>,
): Observable<T> =>
  new Observable<T>(subscriber => {
    if (!isNativeApp()) {
      return undefined;
    }
    const handle = listen(event => subscriber.next(event));
    handle.catch((error: unknown) => subscriber.error(error));
    return () =>
      void handle.then(
        listener => listener.remove(),
        () => undefined,
      );
  });

/** For calls whose outcome nobody waits for: a failure only reaches the console. */
export function callAndForget(call: Promise<unknown>): void {
  call.catch((error: unknown) => console.error(error));
}
