import { defineConfig } from '@playwright/test';

const port = 4199;

export default defineConfig({
  testDir: 'journeys',
  fullyParallel: true,
  forbidOnly: !!process.env.CI,
  retries: 0,
  workers: 4,
  timeout: 60_000,
  expect: { timeout: 10_000 },
  reporter: [['list']],
  use: {
    baseURL: `http://localhost:${port}`,
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: 'America/New_York',
    trace: 'retain-on-failure',
    launchOptions: { executablePath: process.env.CHROMIUM },
  },
  webServer: { command: 'npx tsx service/index.ts', url: `http://localhost:${port}`, env: { PORT: String(port) }, reuseExistingServer: false },
});
