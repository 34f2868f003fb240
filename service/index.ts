import type { AddressInfo } from 'node:net';
import { existsSync } from 'node:fs';
import { builtApp, createServer } from './server';
import { letTradersCutPrices } from './areas/messages/play';
import { letTradersOffer } from './areas/offers/traders';
import { letTradersSupply } from './areas/purchase/supplies';
import { letTradersBuy } from './trade/orders/traders';
import { World } from './world';

/** 0 takes any free port. */
const port = Number(process.env.PORT || 4100);
/** With live reload the app has an address of its own. */
const { APP_ADDRESS: appAddress, APP_FOLDER: appFolder = builtApp } = process.env;

async function start(): Promise<void> {
  const world = new World();
  const server = await createServer({ appAddress, appFolder, world });
  letTradersSupply(world);
  // A journey counts what a user has: there, nobody else changes that, however long it takes.
  if (process.env.TRADERS !== 'wait') {
    letTradersBuy(world);
    letTradersOffer(world);
    letTradersCutPrices(world);
  }
  // Local only: the service is for trying the app, not for hosting it.
  await server.listen({ port, host: '127.0.0.1' });
  const address = `http://localhost:${(server.server.address() as AddressInfo).port}`;
  if (appAddress || existsSync(appFolder)) console.log(`\n  Tavrolin is ready: open ${appAddress ?? address}`);
  console.log(`  Accounts to log in with, text messages, Steam and more: ${address}/play\n`);
}

start().catch((error: NodeJS.ErrnoException) => {
  if (error.code === 'EADDRINUSE') console.error(`Port ${port} is taken. Set another one: PORT=${port + 1}`);
  else console.error(error);
  process.exit(1);
});
