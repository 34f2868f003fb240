import type { AddressInfo } from 'node:net';
import { builtApp, createServer } from './server';
import { letTradersBuy } from './areas/mine/user';
import { World } from './world';

/** 0 takes any free one. */
const port = Number(process.env.PORT || 4100);

async function start(): Promise<void> {
  const world = new World();
  const server = await createServer({ appFolder: process.env.APP_FOLDER || builtApp, world });
  letTradersBuy(world);
  // This machine alone: the service is for trying the app, not for serving it.
  await server.listen({ port, host: '127.0.0.1' });
  console.log(`\n  Tavrolin is ready: open http://localhost:${(server.server.address() as AddressInfo).port}\n`);
}

start().catch((error: unknown) => {
  console.error(error);
  process.exit(1);
});
