import { Person } from './person';
import { expect, test } from './world';

test('somebody lists an item in private, and a friend buys it by its code', async ({ page, browser, baseURL }) => {
  test.slow();
  const seller = new Person(page);
  await seller.open();
  await seller.signIn('13800138000');
  await seller.turnTo('库存');
  await seller.tap(page.getByRole('checkbox', { name: /^印花 \| 红海（闪耀）/ }));
  await seller.tap('私密');
  await page.getByRole('textbox', { name: /^出售价格, / }).fill('36.5');
  await seller.tap(page.getByRole('checkbox', { name: '我已阅读并同意' }));
  await seller.tap('私密上架');
  await seller.doubleTap('确认上架（1件）');
  const code = page.getByText(/PN:\w{26}/).filter({ visible: true });
  await expect(code).toBeVisible();
  await seller.tap('取消');

  await seller.tap('改价');
  const price = page.getByRole('textbox', { name: /^出售价格, / }).filter({ visible: true });
  await expect(price).toHaveValue('36.50');
  await price.fill('18');
  await seller.tap('改价');
  await seller.tap('确认改价（1件）');
  await expect(page).toHaveURL(/\/StockContainer$/);

  // The list of private sales has the code for the friend.
  const own = page.getByRole('button', { name: /红海（闪耀）.*, ¥18\.00$/ });
  await seller.turnTo('出售');
  await seller.tap(page.getByRole('tab', { name: /^在售/ }));
  await seller.tap(page.getByRole('tab', { name: '私密' }));
  await expect(own).toBeVisible();
  await seller.tap('分享链接');
  const message = (await code.textContent())!;
  await seller.tap('取消');

  const context = await browser.newContext({ baseURL });
  const friend = new Person(await context.newPage());
  await friend.open();
  await friend.signIn('13800138001');
  await friend.turnTo('首页');
  await friend.tap('查看更多');
  await friend.tap('请输入关键词');
  await friend.field('搜索饰品名称或口令').fill(message);
  await friend.page.keyboard.press('Enter');
  await friend.tap('打开看看');
  await friend.tap('购买');
  // The code's subsidy is offered when it is known in time.
  const noSubsidy = friend.page.getByRole('button', { name: '放弃补贴' });
  await expect(noSubsidy.or(friend.sees('收银台')).first()).toBeVisible();
  if (await noSubsidy.isVisible()) await friend.tap(noSubsidy);
  await friend.tap('确认支付');
  await expect(friend.sees(/^支付成功/)).toBeVisible();

  await expect(page.getByText(/^件数：2 +总价/).filter({ visible: true })).toBeVisible();
  await expect(own).toBeHidden();
});
