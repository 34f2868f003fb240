import { useEffect, useRef } from 'react';
import { Platform, type TextInput } from 'react-native';

/** On phones the keyboard opens once the screen has moved in. In the browser nothing moves, and people type at once. */
const FOCUS_AFTER = Platform.OS === 'web' ? 0 : 800;

/** For the one field of a screen that is opened to type in it. */
export function useFocusOnOpen() {
  const field = useRef<TextInput>(null);
  useEffect(() => {
    const timer = setTimeout(() => field.current?.focus(), FOCUS_AFTER);
    return () => clearTimeout(timer);
  }, []);
  return field;
}
