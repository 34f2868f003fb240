import { useEffect } from 'react';
import { Keyboard, Platform } from 'react-native';

/** On Android the keyboard can be hidden while its field stays open. On this screen the field is left with it. */
export function useBlurWithKeyboard(): void {
  useEffect(() => {
    if (Platform.OS !== 'android') return undefined;
    const listener = Keyboard.addListener('keyboardDidHide', () => Keyboard.dismiss());
    return () => listener.remove();
  }, []);
}
