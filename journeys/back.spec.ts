import { Person } from './person';
import { expect, test } from './world';

test('the back button and the keyboard reach what is in front, and nothing below it', async ({ page }) => {
  const person = new Person(page);
  const cards = page.getByRole('button', { name: /¥[\d.]+, .*在售$/ }).filter({ visible: true });
  const isHome = () => expect(person.sees('最新上架')).toBeVisible();
  await person.open();

  // The filter closes as the market opens.
  await person.tap('筛选');
  await person.tap(person.sees('AK-47'));
  await person.tap('确定');
  await expect(page).toHaveURL(/\/HomeMarket$/);
  await page.goBack();
  await isHome();

  // So does the login before the tab that it was for.
  await person.turnTo('出售');
  await person.choose('一键登录');
  await expect(page).toHaveURL(/\/Sell$/);
  await page.goBack();
  await isHome();

  // With a menu or a dialog open, "back" closes that.
  await person.tap(page.getByRole('button', { name: /^切换游戏/ }));
  await expect(page.getByRole('menu')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('menu')).toBeHidden();
  await isHome();
  await person.tap(cards.first());
  const share = page.getByRole('button', { name: '分享', exact: true });
  await person.press(share, 'Enter');
  await expect(page.getByRole('dialog', { name: '分享' })).toBeFocused();
  await page.goBack();
  await expect(share).toBeFocused();
  await expect(page).toHaveURL(/\/SKUNew$/);

  // The cash desk closes by its own button only. Until then the keyboard can't buy anything else.
  const rows = page.getByRole('button', { name: /^¥[\d.]+, / }).filter({ visible: true, hasNotText: /\d(天|小时|分)/ });
  const buy = rows.first().getByRole('button', { name: '购买', exact: true });
  await person.tap(buy);
  const desk = page.getByRole('dialog', { name: '收银台' });
  await expect(desk).toBeFocused();
  await expect(buy).toHaveCount(0); // inert
  await page.goBack();
  await expect(page).toHaveURL(/\/CashDeskView$/);
  await page.keyboard.press('Tab');
  const close = desk.getByRole('button', { name: '关闭' });
  await expect(close).toBeFocused();
  await person.press(close, 'Enter');
  await expect(desk).toBeHidden();

  // The forward button opens pages again, but no cash desk.
  await page.goBack();
  await isHome();
  await page.goForward();
  await expect(page).toHaveURL(/\/SKUNew$/);

  // A reload keeps the listing that was swiped to, with home below it.
  await person.press(rows.first(), 'Enter');
  await expect(page).toHaveURL(/\/GoodsDetailContainer$/);
  const inFront = (texts: Element[]) =>
    texts.find((text) => Math.abs(text.getBoundingClientRect().left) < innerWidth / 4)?.textContent;
  const getWear = () =>
    page
      .getByText(/^磨损:/)
      .filter({ visible: true })
      .evaluateAll(inFront);
  await expect.poll(getWear).toBeTruthy();
  const first = await getWear();
  await person.sees('饰品属性').evaluate((text) => {
    let pager = text.parentElement!;
    while (pager.scrollWidth <= pager.clientWidth * 1.5) pager = pager.parentElement!;
    pager.scrollBy({ left: pager.clientWidth, behavior: 'smooth' });
  });
  // Between two pages, none is in front.
  await expect.poll(async () => [undefined, first].includes(await getWear())).toBe(false);
  const second = await getWear();
  await page.reload();
  await expect.poll(getWear).toBe(second);
  await expect(page).toHaveURL(/\/GoodsDetailContainer$/);
  await page.goBack();
  await isHome();
});

test('closing something never leads out of the app, however slow the browser is', async ({ page }) => {
  await page.addInitScript(() => {
    // As in older browsers, where steps are relative: sent twice, they go too far.
    Reflect.deleteProperty(window, 'navigation');
    const go = history.go.bind(history);
    history.go = (by) => void setTimeout(go, 400, by);
  });
  const person = new Person(page);
  await page.goto('about:blank');
  await person.open();
  await person.tap(page.getByRole('button', { name: /¥[\d.]+, .*在售$/ }));
  await expect(page).toHaveURL(/\/SKUNew$/);
  await person.tap('返回');
  await expect(page).toHaveURL(/:\d+\/$/);
  await page.waitForTimeout(500);
  await expect(person.sees('最新上架')).toBeVisible();
});
