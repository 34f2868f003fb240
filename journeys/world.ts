import { spawn } from 'node:child_process';
import { createInterface } from 'node:readline';
import { test as base } from '@playwright/test';

export { expect } from '@playwright/test';

/** Each journey has its own service, so that none buys what another is looking at. */
export const test = base.extend({
  baseURL: [
    async ({ browserName: _ }, walk) => {
      const service = spawn(process.execPath, ['--import', 'tsx', 'service/index.ts'], {
        env: { ...process.env, PORT: '0', TRADERS: 'wait' },
        stdio: ['ignore', 'pipe', 'inherit'],
      });
      try {
        for await (const line of createInterface(service.stdout)) {
          const address = /http:\S+/.exec(line)?.[0];
          if (address) return await walk(address);
        }
        throw new Error('The service did not start.');
      } finally {
        service.kill();
      }
    },
    // The service's start doesn't count towards the journey's timeout.
    { scope: 'test', timeout: 90_000 },
  ],
});
