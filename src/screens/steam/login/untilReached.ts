import { frontPage } from '@/core/navigation/page';
import { connection } from '@/core/net/connection';

/**
 * The highest number of repeats. If only one server is down, every response from another one looks as if the connection
 * was back.
 */
const REPEATS = 3;

/**
 * Repeats a request when the connection is back, until it has a response or the user leaves the page. Otherwise, a
 * failure would force them to log in to Steam again. Don't use it for requests that mustn't be sent twice.
 */
export async function untilReached<Read>(ask: () => Promise<Read>): Promise<Read> {
  const page = frontPage();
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
      if (!page.isInFront()) throw error;
    }
  }
}
