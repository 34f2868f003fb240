import { Person } from './person';
import { expect, test } from './world';

test('somebody browses as a guest, filters, logs in for it, searches, and opens an item', async ({ page }) => {
  const person = new Person(page);
  const cards = page.getByRole('button', { name: /¥[\d.]+, .*在售$/ }).filter({ visible: true });
  // Rows are recycled, so their order in the DOM isn't that on the screen.
  const prices = async () => {
    const seen = await cards.evaluateAll((all) =>
      all.map((card) => ({ name: card.getAttribute('aria-label')!, ...card.getBoundingClientRect().toJSON() })),
    );
    return seen
      .sort((one, other) => one.top - other.top || one.left - other.left)
      .map(({ name }) => Number(/¥([\d.]+)/.exec(name)![1]));
  };

  await person.open();
  await expect(person.sees('最新上架')).toBeVisible();
  await expect(cards.first()).toBeVisible();

  // A guest sees the market, but a filter needs a login, and is kept until then.
  await person.tap('查看更多');
  await expect(person.sees('饰品市场')).toBeVisible();
  await person.tap('筛选');
  await person.tap(person.sees('AK-47'));
  await person.tap('确定');
  await person.tap('登录');
  await person.choose('一键登录');
  await expect(cards.first()).toHaveAccessibleName(/^AK-47/);

  await person.tap('请输入关键词');
  await person.field('搜索饰品名称或口令').pressSequentially('霓虹 崭新');
  await expect(
    page
      .getByRole('button', { name: /霓虹雨巷.*崭新出厂/ })
      .filter({ visible: true })
      .first(),
  ).toBeVisible();
  await page.keyboard.press('Enter');
  await expect(cards.first()).toHaveAccessibleName(/^AK-47.*霓虹雨巷.*崭新出厂/);

  await person.tap('价格');
  await expect(page.getByRole('button', { name: '价格从高到低' })).toBeVisible();
  await expect(async () => {
    const shown = await prices();
    expect(shown).toEqual([...shown].sort((one, other) => other - one));
  }).toPass();

  await person.tap(cards.first());
  await expect(page).toHaveURL(/\/SKUNew$/);

  // Back in the market everything is as it was left, and from there it is one step home.
  await page.goBack();
  await expect(page.getByRole('button', { name: '价格从高到低' })).toBeVisible();
  await expect(cards.first()).toHaveAccessibleName(/霓虹雨巷/);
  await page.goBack();
  await expect(person.sees('最新上架')).toBeVisible();

  // Home was covered, and its notices still rotate.
  const notice = page.locator('.lucide-megaphone + button').filter({ visible: true });
  await expect(notice).not.toHaveAttribute('aria-label', (await notice.getAttribute('aria-label'))!);

  // A search from home opens the market, and back returns to home.
  await person.tap('搜索饰品名称或口令');
  await person.tap('霓虹 崭新');
  await expect(page).toHaveURL(/\/HomeMarket$/);
  await expect(cards.first()).toHaveAccessibleName(/霓虹.*崭新出厂/);
  await person.tap('返回');
  await expect(person.sees('最新上架')).toBeVisible();

  // However far one scrolls, rows fill the screen, and the DOM holds only a few of them.
  await person.tap('查看更多');
  const list = page.locator('[data-list]').filter({ visible: true });
  const scrollTo = (top: number) => list.evaluate((rows, y) => Object.assign(rows, { scrollTop: y }).scrollTop, top);
  await expect.poll(() => scrollTo(12_000)).toBe(12_000);
  await scrollTo(3000);
  const isFilled = (all: Element[]) =>
    all.some((card) => card.getBoundingClientRect().top < 120) &&
    all.some((card) => card.getBoundingClientRect().bottom > 770);
  await expect.poll(() => cards.evaluateAll(isFilled)).toBe(true);
  expect(await cards.count()).toBeLessThan(50);

  // At the end of the list, a slow page's rows appear without another scroll.
  await page.route('**/GoodsListQuery', async (route) => {
    await page.waitForTimeout(600);
    await route.continue();
  });
  const end = await scrollTo(1_000_000);
  await expect.poll(() => list.evaluate((rows) => rows.scrollHeight - rows.clientHeight)).toBeGreaterThan(end + 1000);
  const { y, height } = (await list.boundingBox())!;
  await expect
    .poll(() => cards.evaluateAll((all) => Math.max(...all.map((card) => card.getBoundingClientRect().bottom))))
    .toBeGreaterThan(y + height);
  await page.unrouteAll({ behavior: 'wait' });

  // The second half of a double tap on the filter's button doesn't reach the tab below it.
  await person.tap('筛选');
  await person.tap(person.sees('AK-47'));
  await person.doubleTap('确定');
  await expect(cards.first()).toHaveAccessibleName(/^AK-47/);
  await expect(page).toHaveURL(/\/HomeMarket$/);
});
