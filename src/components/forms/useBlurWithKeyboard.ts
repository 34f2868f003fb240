import { useEffect } from 'react';
import { Keyboard, Platform } from 'react-native';

/** Blurs the focused field when the keyboard hides. Android would keep it focused. */
export function useBlurWithKeyboard(): void {
  useEffect(() => {
    if (Platform.OS !== 'android') return undefined;
    const listener = Keyboard.addListener('keyboardDidHide', () => Keyboard.dismiss());
    return () => listener.remove();
  }, []);
}
