import { isNativeApp } from './native';

/** Values of the plug-in's own enum, which would bring its code along. */
export enum ImpactStyle {
  Heavy = 'Heavy',
  Medium = 'Medium',
  Light = 'Light',
}

/** Lets the phone tick once under the finger. */
export async function playHapticImpact(style: ImpactStyle): Promise<void> {
  if (isNativeApp()) {
    const plugin = await import('@capacitor/haptics');
    await plugin.Haptics.impact({ style: plugin.ImpactStyle[style] });
  }
}
