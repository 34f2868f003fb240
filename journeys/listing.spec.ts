import { Person } from './person';
import { expect, test } from './world';

test('a guest looks closely at a listing, logs in to buy it, and takes one of his own off sale', async ({ page }) => {
  const person = new Person(page);
  const row = (name: string | RegExp) => page.getByRole('button', { name }).filter({ visible: true }).first();
  await person.open();

  await person.tap(row(/^AK-47.*霓虹雨巷.*略有磨损/));
  await person.tap(row('¥577.50, 北纬三十度').getByText(/^磨损/));
  await expect(page).toHaveURL(/\/GoodsDetailContainer$/);
  await expect(person.sees('图案模板 (paint seed)')).toBeVisible();
  await expect(person.sees('发货成功率')).toBeVisible();

  // Buying needs a login, which returns to the same listing. Signed in, one can request pictures.
  await person.tap('购买');
  await person.choose('一键登录');
  await person.tap('2D检视');
  await expect(person.sees('检视中...')).toBeVisible();
  await expect(row('正面')).toBeVisible();
  await expect(row('背面')).toBeVisible();

  await person.tap('3D检视');
  await expect(page.frameLocator('iframe').getByRole('img', { name: /霓虹雨巷/ })).toBeVisible();
  await page.goBack();

  await person.tap('购买');
  await expect(page).toHaveURL(/\/CashDeskView$/);
  await person.tap('关闭');

  // A swipe opens the next listing under the same header.
  const price = page
    .getByText(/^¥[\d.]+$/)
    .filter({ visible: true })
    .last();
  await expect(price).toHaveText('¥577.50');
  await page
    .getByText('图案模板 (paint seed)')
    .filter({ visible: true })
    .first()
    .evaluate((text) => {
      let pager = text.parentElement!;
      while (pager.scrollWidth <= pager.clientWidth * 1.5) pager = pager.parentElement!;
      pager.scrollBy({ left: pager.clientWidth, behavior: 'smooth' });
    });
  await expect(price).not.toHaveText('¥577.50');
  await person.tap('返回');

  // One of the listings is the user's own.
  const own = page.getByRole('button', { name: '¥617.50, 河岸', exact: true }).filter({ visible: true });
  await expect(async () => {
    await page.mouse.move(200, 700);
    await page.mouse.wheel(0, 500);
    await expect(own).toBeVisible({ timeout: 500 });
  }).toPass();
  await person.tap(own.getByText(/^磨损/));
  await expect(row('改价')).toBeVisible();
  await person.tap('下架');
  await person.tap('确定');
  await expect(person.sees('下架成功')).toBeVisible();
  await expect(person.sees('该饰品不在出售或出租中')).toBeVisible();
  await expect(page.getByRole('button', { name: '下架', exact: true }).filter({ visible: true })).toBeHidden();
  await person.tap('去饰品页');
  await expect(page).toHaveURL(/\/SKUNew$/);
  await expect(own).toBeHidden();
});
