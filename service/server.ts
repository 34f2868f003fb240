import { existsSync } from 'node:fs';
import { join } from 'node:path';
import fastify, { type FastifyInstance, type FastifyRequest } from 'fastify';
import fastifyStatic from '@fastify/static';
import fastifyWebsocket from '@fastify/websocket';
import './areas';
import { dispatch, readQuery } from './dispatch';
import { hub } from './hub';
import { pages } from './pages';
import { picture } from './pictures';
import { readToken } from './tokens';
import { World } from './world';

const originOf = (request: FastifyRequest): string => `${request.protocol}://${request.headers.host ?? 'localhost'}`;

const bearer = (request: FastifyRequest): string | undefined => /^Bearer (.+)$/.exec(request.headers.authorization ?? '')?.[1];

/** The service: the app's files, the API, the push hub and the pictures on one address. `appFolder` holds the built app. */
export async function createServer({ appFolder, world = new World() }: { appFolder?: string; world?: World } = {}): Promise<FastifyInstance> {
  const server = fastify({ bodyLimit: 32 * 1024 * 1024, forceCloseConnections: true });
  await server.register(fastifyWebsocket);

  // While the app is developed it comes from another address. Frames without rights of their own ask as "null".
  server.addHook('onRequest', async (request, reply) => {
    reply.header('Access-Control-Allow-Origin', request.headers.origin ?? '*').header('Access-Control-Allow-Credentials', 'true').header('Vary', 'Origin');
    if (request.method !== 'OPTIONS') return;
    reply.header('Access-Control-Allow-Headers', request.headers['access-control-request-headers'] ?? '*').header('Access-Control-Allow-Methods', 'GET,POST').header('Access-Control-Max-Age', '600');
    await reply.code(204).send();
  });

  const api = (service: string) => async (request: FastifyRequest<{ Params: { '*': string } }>, reply: import('fastify').FastifyReply) => {
    const userId = readToken('access', bearer(request));
    const origin = originOf(request);
    const sent = request.method === 'GET' ? readQuery(request.query as Record<string, unknown>) : request.body;
    const visit = { world, user: userId ? world.users.get(userId) : undefined, language: String(request.headers.language ?? '2'), origin, headers: request.headers };
    const answer = await dispatch(service, request.method, request.params['*'], sent, visit);
    if (!answer) return reply.code(404).send({ message: `nobody answers ${request.method} ${request.params['*']}` });
    // Records name pictures without knowing where the service stands.
    return reply.type('application/json').send(JSON.stringify(answer).replaceAll('//pictures.local/', `${origin}/pictures/`));
  };
  const services = { main: '', login: '/services/login', upload: '/services/upload', chat: '/services/chat' };
  for (const [service, path] of Object.entries(services)) server.route({ method: ['GET', 'POST'], url: `${path}/Api/*`, handler: api(service) as never });

  server.get<{ Params: { '*': string } }>('/pictures/*', async (request, reply) => {
    const found = await picture(request.params['*'], request.url.split('?')[1] ?? '');
    if (!found) return reply.code(404).send();
    return reply.type(found.type).header('Cache-Control', 'public, max-age=31536000, immutable').send(found.body);
  });

  server.get<{ Querystring: { userToken?: string } }>('/corsnew', { websocket: true }, (socket, request) => {
    hub.connect(socket, readToken('push', request.query.userToken));
  });

  for (const page of pages) server.get(page.path, async (request, reply) => reply.type('text/html').send(page.draw(request.query as Record<string, string>, { world, origin: originOf(request) })));

  if (appFolder && existsSync(appFolder)) {
    await server.register(fastifyStatic, { root: appFolder, immutable: true, maxAge: '30d', setHeaders: (reply, path) => void (path.endsWith('.html') && reply.setHeader('Cache-Control', 'no-cache')) });
    // The app shows the name of its screen as the address: a reload must find the app again.
    server.setNotFoundHandler((request, reply) =>
      request.headers.accept?.includes('text/html') ? reply.header('Cache-Control', 'no-cache').sendFile('index.html', { maxAge: 0, immutable: false }) : reply.code(404).send(),
    );
  }
  return server;
}

export const builtApp = join(__dirname, '..', 'dist', 'web');
