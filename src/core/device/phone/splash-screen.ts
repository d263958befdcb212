import { isNativeApp } from './native';

export async function hideSplashScreen(): Promise<void> {
  if (isNativeApp()) {
    const { SplashScreen } = await import('@capacitor/splash-screen');
    await SplashScreen.hide();
  }
}
