import { builtApp, createServer } from './server';
import { letTradersBuy } from './user';
import { World } from './world';

const port = Number(process.env.PORT) || 4100;

async function start(): Promise<void> {
  const world = new World();
  const server = await createServer({ appFolder: process.env.APP_FOLDER || builtApp, world });
  letTradersBuy(world);
  // This machine alone: the service is for trying the app, not for serving it.
  await server.listen({ port, host: '127.0.0.1' });
  console.log(`\n  Tavrolin is ready: open http://localhost:${port}\n`);
}

start().catch((error: unknown) => {
  console.error(error);
  process.exit(1);
});
