import { Person } from './person';
import { expect, test } from './world';

test('somebody puts an item on sale, and finds it on the market', async ({ page }) => {
  test.slow();
  const person = new Person(page);

  await person.open();
  await person.signIn('13800138000');
  await person.turnTo('库存');
  const item = page.getByRole('checkbox', { name: /^印花 \| 红海（闪耀）/ });
  await person.tap(item);
  await person.tap('上架');

  // A look at what others ask loses nothing.
  const price = page.getByRole('textbox', { name: /^出售价格, / }).filter({ visible: true });
  await price.fill('36.5');
  await person.tap('去饰品页');
  await expect(page).toHaveURL(/\/SKUNew$/);
  await page.goBack();
  await expect(price).toHaveValue('36.5');

  await person.tap('上架');
  await expect(person.sees('请先阅读并同意服务协议')).toBeVisible();
  await person.tap(page.getByRole('checkbox', { name: '我已阅读并同意' }));
  await person.doubleTap('上架');
  await person.sellAnyway();
  await expect(page).toHaveURL(/\/StockContainer$/);

  await person.turnTo('首页');
  await person.tap('查看更多');
  await person.tap('请输入关键词');
  await person.field('搜索饰品名称或口令').fill('红海（闪耀）');
  await page.keyboard.press('Enter');
  await person.tap(page.getByRole('button', { name: /^印花 \| 红海（闪耀）.*¥/ }));
  await person.tap('排序');
  await person.tap(page.getByRole('menuitem', { name: '价格升序', exact: true }));
  await expect(
    page
      .getByRole('button', { name: /^¥36\.50, / })
      .filter({ visible: true })
      .first(),
  ).toBeVisible();
});
