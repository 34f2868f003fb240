import '../areas';
import { dispatch, readQuery } from './dispatch';
import { readToken } from './tokens';
import type { World } from '../world';

/** The base path of each of the platform's services. */
export const services = { main: '', login: '/services/login', upload: '/services/upload', chat: '/services/chat' };

interface ApiRequest {
  service: string;
  method: string;
  /** Without the leading "/Api/". */
  path: string;
  headers: Record<string, string | string[] | undefined>;
  /** The address that the request was sent to. */
  origin: string;
  query: Record<string, unknown>;
  body: unknown;
}

/** The response body of an API request; `undefined` when it has no handler. */
export async function respond(
  world: World,
  { service, method, path, headers, origin, query, body }: ApiRequest,
): Promise<string | undefined> {
  const userId = readToken('access', /^Bearer (.+)$/.exec(String(headers.authorization ?? ''))?.[1]);
  const visit = {
    world,
    user: userId ? world.signedIn(userId) : undefined,
    language: String(headers.language ?? '2'),
    origin,
    headers,
  };
  const answer = await dispatch(service, method, path, method === 'GET' ? readQuery(query) : body, visit);
  // Records hold picture addresses with a placeholder host.
  return answer && JSON.stringify(answer).replaceAll('//pictures.local/', `${origin}/pictures/`);
}
