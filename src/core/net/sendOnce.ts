import { useRef } from 'react';
import { briefly } from '@/core/helpers/briefly';
import { Failure, isUnanswered, shownFailure, unshown } from './callApi';

/**
 * For a form in which something was typed, and whose request mustn't arrive twice. Without a response the form stays until the server says
 * that the request has arrived: `leave` closes it then. Whoever sends it again meanwhile has that looked up first.
 */
export function useSendOnce() {
  const isUnsure = useRef(false);
  return async <Read>(
    send: () => Promise<Read>,
    hasArrived: () => Promise<unknown>,
    leave: () => unknown,
  ): Promise<Read> => {
    const leaveIf = async (isThere: unknown) => {
      if (!isThere) return;
      isUnsure.current = false;
      await leave();
      throw shownFailure();
    };
    if (isUnsure.current)
      await leaveIf(
        await hasArrived().catch((error: unknown) => {
          // Nobody knows yet, so it isn't sent again.
          if (error instanceof Failure && error.isUnreached) throw unshown(error);
        }),
      );
    // The next thing of the same name isn't this one.
    isUnsure.current = false;
    return send().catch(async (error: unknown) => {
      isUnsure.current = isUnanswered(error);
      // On a bad line, this could hold the form for minutes.
      if (isUnsure.current) await leaveIf(await briefly(hasArrived()));
      throw error;
    });
  };
}
