import { useEffect } from 'react';
import { AppState } from 'react-native';
import { useFocusOnOpen } from '@/components/forms/useFocusOnOpen';
import { readText } from '@/platform/clipboard';
import { Router } from '@/core/navigation/router';
import { isOwnCommand, readCommand } from '@/trade/links/readCommand';

const FOCUS_AFTER = 800;

/**
 * Focuses the search field when the page opens, and when the app returns to the foreground, unless a share code was copied meanwhile:
 * the app opens that by itself.
 */
export function useCursor() {
  const field = useFocusOnOpen();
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
  }, [field]);
  return field;
}
