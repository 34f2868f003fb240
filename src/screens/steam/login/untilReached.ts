import { frontPage } from '@/core/navigation/page';
import { connection } from '@/core/net/connection';

/** At most. Where one server alone is down, each response of another looks like the return of the connection. */
const REPEATS = 3;

/**
 * Sends a request again when the connection is back, until it gets a response or the user has left the page: after a failure, they would have
 * to sign in to Steam once more. Not for requests that mustn't be sent twice.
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
