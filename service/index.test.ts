import { spawn } from 'node:child_process';
import { createInterface } from 'node:readline';

test('the service starts without React Native, which only tests have', async () => {
  const service = spawn(process.execPath, ['--import', 'tsx', 'service/index.ts'], {
    env: { ...process.env, PORT: '0' },
    stdio: ['ignore', 'pipe', 'inherit'],
  });
  let said = '';
  for await (const line of createInterface(service.stdout)) {
    said += line;
    if (line.includes('http:')) service.kill();
  }
  expect(said).toContain('http:');
}, 90_000);
