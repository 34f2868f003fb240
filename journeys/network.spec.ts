import { Person } from './person';
import { expect, test } from './world';

test('who loses the network is told, and goes on when it is back', async ({ page, context }) => {
  const person = new Person(page);
  const cards = page.getByRole('button', { name: /¥[\d.]+, .*在售$/ }).filter({ visible: true });
  const offers = page.getByRole('button', { name: /^¥[\d.]+, / }).filter({ visible: true });
  await person.open();
  await person.tap(cards.first());
  await expect(offers.first()).toBeVisible();
  await page.goBack();

  await context.setOffline(true);
  await person.tap(cards.nth(1));
  await expect(person.sees('网络连接不可用，请检查网络')).toBeVisible();
  await expect(person.sees('重试')).toBeVisible();
  await context.setOffline(false);
  await expect(offers.first()).toBeVisible();
  // So does the picture beside the item's name.
  const isDrawn = (all: (HTMLElement | SVGElement)[]) =>
    all.some((image) => (image as HTMLImageElement).naturalWidth > 0 && image.getBoundingClientRect().bottom < 250);
  await expect.poll(() => page.locator('img').filter({ visible: true }).evaluateAll(isDrawn)).toBe(true);
});
