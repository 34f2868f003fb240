import '../areas';
import { dispatch, readQuery } from './dispatch';
import { readToken } from './tokens';
import type { World } from '../world';

/** Where each of the platform's services stands on the one address. */
export const services = { main: '', login: '/services/login', upload: '/services/upload', chat: '/services/chat' };

export interface ApiRequest {
  service: string;
  method: string;
  /** Behind "/Api/". */
  path: string;
  headers: Record<string, string | string[] | undefined>;
  /** The address that the service was reached by. */
  origin: string;
  query: Record<string, unknown>;
  body: unknown;
}

/** Answers a request of the API with the text of its body, or with nothing when no area answers it. */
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
  // Records name pictures without knowing where the service stands.
  return answer && JSON.stringify(answer).replaceAll('//pictures.local/', `${origin}/pictures/`);
}
