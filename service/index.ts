import { builtApp, createServer } from './server';

const port = Number(process.env.PORT) || 4100;

async function start(): Promise<void> {
  const server = await createServer({ appFolder: process.env.APP_FOLDER || builtApp });
  // This machine alone: the service is for trying the app, not for serving it.
  await server.listen({ port, host: '127.0.0.1' });
  console.log(`\n  Tavrolin is ready: open http://localhost:${port}\n`);
}

start().catch((error: unknown) => {
  console.error(error);
  process.exit(1);
});
