import type { DeviceInfo } from '@capacitor/device';
import { isNativeApp } from './native';

/** What the phone tells of itself, for example the maker's name of its model, "iPhone15,2"; null in a browser. */
export async function getPhoneInfo(): Promise<DeviceInfo | null> {
  if (!isNativeApp()) {
    return null;
  }
  const { Device } = await import('@capacitor/device');
  return Device.getInfo();
}
