import { defineConfig } from '@playwright/test';
import { find } from './scripts/browser';

export default defineConfig({
  testDir: 'journeys',
  fullyParallel: true,
  forbidOnly: !!process.env.CI,
  retries: 0,
  workers: 4,
  // A busy machine makes journeys slow, not red.
  timeout: 300_000,
  expect: { timeout: 20_000 },
  reporter: [['list']],
  use: {
    // What never appears is named, in place of the whole journey.
    actionTimeout: 90_000,
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    locale: 'zh-CN',
    timezoneId: 'America/New_York',
    trace: 'retain-on-failure',
    // On phones, Chrome loads a page again that is pulled down.
    launchOptions: { executablePath: find(), args: ['--pull-to-refresh=1'] },
  },
});
