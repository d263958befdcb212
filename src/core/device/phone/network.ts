import type { Observable } from 'rxjs';
import { defer, from, fromEvent, map, merge, of, switchMap } from 'rxjs';
import { isNativeApp, onNativeEvent } from './native';

export interface NetworkStatus {
  connected: boolean;
  /** Only phones tell it: "none" without a network. */
  connectionType?: string;
}

const nativeChange$ = onNativeEvent<NetworkStatus>(async emit => {
  const { Network } = await import('@capacitor/network');
  return Network.addListener('networkStatusChange', emit);
});

const browserChange$ = defer(() =>
  merge(fromEvent(globalThis, 'online'), fromEvent(globalThis, 'offline')).pipe(
    map(({ type }) => ({ connected: type === 'online' })),
  ),
);

/** The status at each change; Android also tells it whenever the signal grows or fades. */
export const networkChange$ = defer<Observable<NetworkStatus>>(() =>
  isNativeApp() ? nativeChange$ : browserChange$,
);

export async function getNetworkStatus(): Promise<NetworkStatus> {
  if (!isNativeApp()) {
    return { connected: navigator.onLine };
  }
  const { Network } = await import('@capacitor/network');
  return Network.getStatus();
}

/**
 * Whether the device is online. Android says no until its own check gets through, and some VPNs and firewalls never let
 * it: where there is a network, our server decides.
 */
export const isOnline$ = ({ connected, connectionType = 'none' }: NetworkStatus): Observable<boolean> =>
  connected || connectionType === 'none'
    ? of(connected)
    : from(import('./server-answer')).pipe(switchMap(file => file.getServerAnswer(connectionType)));
