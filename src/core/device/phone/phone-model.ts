import { isNativeApp } from './native';

/** The maker's name of the model, for example "iPhone15,2"; null in a browser. */
export async function getPhoneModel(): Promise<string | null> {
  if (!isNativeApp()) {
    return null;
  }
  const { Device } = await import('@capacitor/device');
  const { model } = await Device.getInfo();
  return model;
}
