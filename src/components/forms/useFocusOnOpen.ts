import { useEffect, useRef } from 'react';
import type { TextInput } from 'react-native';

/** The keyboard opens once the screen has moved in. */
const FOCUS_AFTER = 800;

/** For the one field of a screen that is opened to type in it. */
export function useFocusOnOpen() {
  const field = useRef<TextInput>(null);
  useEffect(() => {
    const timer = setTimeout(() => field.current?.focus(), FOCUS_AFTER);
    return () => clearTimeout(timer);
  }, []);
  return field;
}
