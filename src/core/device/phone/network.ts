import { defer, fromEvent, map, merge } from 'rxjs';
import { isNativeApp, onNativeEvent } from './native';

const nativeChange$ = onNativeEvent<{ connected: boolean }>(async emit => {
  const { Network } = await import('@capacitor/network');
  return Network.addListener('networkStatusChange', emit);
}).pipe(map(({ connected }) => connected));

const browserChange$ = defer(() =>
  merge(fromEvent(globalThis, 'online'), fromEvent(globalThis, 'offline')).pipe(
    map(({ type }) => type === 'online'),
  ),
);

/** Whether the device is online, at each change. */
export const networkChange$ = defer(() => (isNativeApp() ? nativeChange$ : browserChange$));

export async function isNetworkConnected(): Promise<boolean> {
  if (!isNativeApp()) {
    return navigator.onLine;
  }
  const { Network } = await import('@capacitor/network');
  const { connected } = await Network.getStatus();
  return connected;
}
