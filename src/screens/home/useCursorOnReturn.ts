import { useEffect, useRef } from 'react';
import { AppState, type TextInput } from 'react-native';
import { readText } from '@/platform/clipboard';
import { Router } from '@/core/navigation/router';
import { isOwnCommand, readCommand } from '@/trade/links/readCommand';

const FOCUS_AFTER = 800;

/**
 * Focuses the search field when the app returns to the foreground, unless a share code was copied meanwhile:
 * the app opens that by itself.
 */
export function useCursorOnReturn() {
  const field = useRef<TextInput>(null);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const handle = AppState.addEventListener('change', async (now) => {
      clearTimeout(timer);
      if (now !== 'active' || Router.getCurrentRouteName() !== '/HomeSearch') return;
      const command = readCommand(await readText());
      if (!command || isOwnCommand(command)) timer = setTimeout(() => field.current?.focus(), FOCUS_AFTER);
    });
    return () => {
      clearTimeout(timer);
      handle.remove();
    };
  }, []);
  return field;
}
