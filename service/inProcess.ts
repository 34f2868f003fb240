import { respond, services } from './core/respond';
import { World } from './world';

const origin = 'http://service.local';

export interface Seen {
  /** Such as "Login/RefreshToken". */
  path: string;
  /** The access token that came with it. */
  token: string;
  sent: unknown;
}

/**
 * For tests: whatever the app asks is answered by the service's own handlers, in this process, with a small world of its own.
 *
 *   const service = inProcess();
 *   service.before('Login/RefreshToken', () => wait);  // runs before a path is answered
 *   service.isLost = true;                                           // no network
 *   service.seen                                                     // every request, in order
 */
export function inProcess(world = new World()) {
  const instead = new Map<string, (seen: Seen) => unknown>();
  const service = {
    world,
    seen: [] as Seen[],
    isLost: false,
    /** How often a path was asked for. */
    count: (path: string) => service.seen.filter((each) => each.path === path).length,
    /** Runs before a path is answered: it may wait, throw (the network fails) or answer an envelope itself. */
    before: (path: string, run: ((seen: Seen) => unknown) | undefined) =>
      void (run ? instead.set(path, run) : instead.delete(path)),
  };

  globalThis.fetch = (async (address: string, init: RequestInit = {}) => {
    const url = new URL(address, origin);
    const [, place = '', path = ''] = /^(\/services\/\w+)?\/Api\/(.+)$/.exec(url.pathname) ?? [];
    const headers = Object.fromEntries(
      Object.entries((init.headers ?? {}) as Record<string, string>).map(([name, value]) => [
        name.toLowerCase(),
        value,
      ]),
    );
    const body = typeof init.body === 'string' ? (JSON.parse(init.body) as unknown) : init.body;
    const query = Object.fromEntries(url.searchParams);
    const seen: Seen = { path, token: (headers.authorization ?? '').replace('Bearer ', ''), sent: body ?? query };
    service.seen.push(seen);
    if (service.isLost) throw new TypeError('Network request failed');
    const own = await instead.get(path)?.(seen);
    const found = Object.entries(services).find(([, where]) => where === place)?.[0] ?? 'main';
    const text = own
      ? JSON.stringify(own)
      : await respond(world, { service: found, method: init.method ?? 'GET', path, headers, origin, query, body });
    if (init.signal?.aborted) throw new DOMException('aborted', 'AbortError');
    return {
      status: text === undefined ? 404 : 200,
      text: async () => text ?? '',
      json: async () => JSON.parse(text ?? 'null') as unknown,
    };
  }) as never;
  return service;
}
