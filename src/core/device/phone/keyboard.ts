import { onNativeEvent } from './native';

export const keyboardWillShow$ = onNativeEvent<unknown>(async emit => {
  const { Keyboard } = await import('@capacitor/keyboard');
  return Keyboard.addListener('keyboardWillShow', emit);
});

export const keyboardWillHide$ = onNativeEvent<void>(async emit => {
  const { Keyboard } = await import('@capacitor/keyboard');
  return Keyboard.addListener('keyboardWillHide', emit);
});
