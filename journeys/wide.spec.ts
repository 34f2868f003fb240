import { expect, test } from './world';

test.use({ viewport: { width: 1280, height: 800 } });

test('a wide window shows the app in a frame, also at an address that names another site', async ({
  page,
  baseURL,
}) => {
  await page.goto(`${baseURL}//stranger.test/login`);
  await expect(page.frameLocator('iframe').getByRole('button', { name: '同意', exact: true })).toBeVisible();
});
