import { existsSync } from 'node:fs';
import { join } from 'node:path';
import fastify, { type FastifyInstance, type FastifyRequest } from 'fastify';
import fastifyStatic from '@fastify/static';
import fastifyWebsocket from '@fastify/websocket';
import { hub } from './core/hub';
import { onText } from './outside/messages';
import { pages } from './core/pages';
import { picture } from './pictures';
import { respond, services } from './core/respond';
import { readToken } from './core/tokens';
import { connectChat } from './areas/chat/chat';
import { keptPicture, readForm } from './areas/mine/uploads';
import { World } from './world';

const originOf = (request: FastifyRequest): string => `${request.protocol}://${request.headers.host ?? 'localhost'}`;

/**
 * Serves the app's files, the API, the push hub and the pictures at one address. `appFolder` holds the built app. An app with an
 * `appAddress` of its own gets its pages from there.
 */
export async function createServer({
  appAddress,
  appFolder,
  world = new World(),
}: { appAddress?: string; appFolder?: string; world?: World } = {}): Promise<FastifyInstance> {
  const server = fastify({
    routerOptions: { caseSensitive: false },
    bodyLimit: 32 * 1024 * 1024,
    forceCloseConnections: true,
  });
  await server.register(fastifyWebsocket);

  // With live reload the app has another origin. Sandboxed iframes send the origin "null".
  server.addHook('onRequest', async (request, reply) => {
    reply
      .header('Access-Control-Allow-Origin', request.headers.origin ?? '*')
      .header('Access-Control-Allow-Credentials', 'true')
      .header('Vary', 'Origin');
    if (request.method !== 'OPTIONS') return;
    reply
      .header('Access-Control-Allow-Headers', request.headers['access-control-request-headers'] ?? '*')
      .header('Access-Control-Allow-Methods', 'GET,POST')
      .header('Access-Control-Max-Age', '600');
    await reply.code(204).send();
  });

  // What is too large for the upload service has to reach it first.
  server.addContentTypeParser('multipart/form-data', { parseAs: 'buffer', bodyLimit: 512 * 1024 * 1024 }, readForm);
  const api =
    (service: string) =>
    async (request: FastifyRequest<{ Params: { '*': string } }>, reply: import('fastify').FastifyReply) => {
      const { method, headers, params, body } = request;
      const response = await respond(world, {
        service,
        method,
        path: params['*'],
        headers,
        origin: originOf(request),
        query: request.query as Record<string, unknown>,
        body,
      });
      return response
        ? reply.type('application/json').send(response)
        : reply.code(404).send({ message: `no handler for ${method} ${params['*']}` });
    };
  for (const [service, path] of Object.entries(services))
    server.route({ method: ['GET', 'POST'], url: `${path}/Api/*`, handler: api(service) as never });

  server.get<{ Params: { '*': string } }>('/pictures/*', async (request, reply) => {
    const found = await picture(request.params['*'], request.url.split('?')[1] ?? '');
    if (!found) return reply.code(404).send();
    return reply.type(found.type).header('Cache-Control', 'public, max-age=31536000, immutable').send(found.body);
  });

  server.get<{ Params: { name: string } }>('/uploads/:name', (request, reply) => {
    const found = keptPicture(world, request.params.name);
    return found ? reply.type(found.type).send(found.body) : reply.code(404).send();
  });

  // Players ask for parts of a film, which a plain response doesn't serve.
  await server.register(fastifyStatic, {
    root: join(__dirname, 'outside', 'films'),
    prefix: '/films/',
    decorateReply: false,
  });

  // The app shows the text messages, in place of a phone.
  server.get('/messages/live', { websocket: true }, (socket) => {
    socket.on(
      'close',
      onText(world, (message) => socket.send(JSON.stringify(message))),
    );
  });

  server.get<{ Querystring: { userToken?: string } }>('/corsnew', { websocket: true }, (socket, request) => {
    hub.connect(socket, readToken('push', request.query.userToken));
  });

  server.get<{ Querystring: { senderId?: string; dialogId?: string } }>(
    `${services.chat}/corsnew`,
    { websocket: true },
    (socket, request) => connectChat(world, socket, request.query),
  );

  // Shared links lead to the app.
  server.get<{ Params: { code: string } }>('/site/share/:code', (request, reply) =>
    reply.redirect(`/share/${encodeURIComponent(request.params.code)}`),
  );

  for (const page of pages)
    server.get(page.path, async (request, reply) =>
      reply
        .type(page.type ?? 'text/html')
        .send(page.draw(request.query as Record<string, string>, { world, origin: originOf(request) })),
    );

  if (appAddress) server.setNotFoundHandler((request, reply) => reply.redirect(appAddress + request.url));
  else if (appFolder && existsSync(appFolder)) {
    await server.register(fastifyStatic, {
      root: appFolder,
      // Else it would replace the header: the page names the files of its build, and an old one finds them gone.
      cacheControl: false,
      setHeaders: (reply, path) =>
        void reply.setHeader(
          'Cache-Control',
          path.endsWith('.html') ? 'no-cache' : 'public, max-age=2592000, immutable',
        ),
    });
    // The app writes its screens' names into the address, so every unknown path serves the app.
    server.setNotFoundHandler((request, reply) =>
      request.headers.accept?.includes('text/html') ? reply.sendFile('index.html') : reply.code(404).send(),
    );
  }
  return server;
}

export const builtApp = join(__dirname, '..', 'dist', 'web');
