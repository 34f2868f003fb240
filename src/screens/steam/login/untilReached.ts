import { rememberPlace } from '@/core/navigation/place';
import { connection } from '@/core/net/connection';

/** How often. One server may be down alone: then any other response looks like the return of the connection. */
const REPEATS = 3;

/**
 * For what only asks, with something that would have to be entered elsewhere once more. Where the connection is lost, it asks again as soon as
 * that is back, unless the user has left the page.
 */
export async function untilReached<Read>(ask: () => Promise<Read>): Promise<Read> {
  const isHere = rememberPlace();
  for (let repeats = 0; ; repeats++) {
    try {
      return await ask();
    } catch (error) {
      if (!connection.isLost || repeats === REPEATS) throw error;
      await new Promise<void>((resolve) => {
        const stop = connection.onReturn(() => {
          stop();
          resolve();
        });
      });
      if (!isHere()) throw error;
    }
  }
}
