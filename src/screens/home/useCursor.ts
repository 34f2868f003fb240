import { useEffect } from 'react';
import { useFocusOnOpen } from '@/components/forms/useFocusOnOpen';
import { readText } from '@/platform/clipboard';
import { onAppReturn } from '@/core/navigation/appReturn';
import { Router } from '@/core/navigation/router';
import { isOwnCommand, readCommand } from '@/trade/links/readCommand';

const FOCUS_AFTER = 800;

/**
 * Focuses the search field when the page opens, and when the app returns to the foreground. Not after copying another user's share code, since
 * the app then opens that.
 */
export function useCursor() {
  const field = useFocusOnOpen();
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const stop = onAppReturn(async () => {
      clearTimeout(timer);
      if (Router.getCurrentRouteName() !== '/HomeSearch') return;
      const command = readCommand(await readText());
      if (!command || isOwnCommand(command)) timer = setTimeout(() => field.current?.focus(), FOCUS_AFTER);
    });
    return () => {
      clearTimeout(timer);
      stop();
    };
  }, [field]);
  return field;
}
