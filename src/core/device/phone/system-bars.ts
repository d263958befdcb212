import { SystemBars, SystemBarsStyle } from '@capacitor/core';
import { isNativeApp } from './native';

/** Keeps clock and battery readable above a page of this theme. Left alone they follow the theme of the phone. */
export async function setSystemBars(isPageDark: boolean): Promise<void> {
  if (isNativeApp()) {
    await SystemBars.setStyle({ style: isPageDark ? SystemBarsStyle.Dark : SystemBarsStyle.Light });
  }
}
