import { getServerTime } from '@/core/api/start';
import { briefly } from '@/core/helpers/briefly';
import { formatDate } from '@/core/helpers/time';
import { callApi, Failure } from './callApi';

/** Sends a small request. When it gets no response, shows a message and returns false. A slow response counts as reached. */
export async function canReachServers(): Promise<boolean> {
  const isLost = callApi(getServerTime, { RequestTime: formatDate(Date.now()) }).then(
    () => false,
    (error: unknown) => error instanceof Failure && error.is(-1),
  );
  return !(await briefly(isLost));
}
