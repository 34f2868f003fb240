import { Person } from './person';
import { expect, test } from './world';

test('somebody buys an item, follows the order, accepts the trade offer, and has it', async ({ page }) => {
  const person = new Person(page);
  await person.open();
  await person.signIn('13800138000');
  await expect(person.sees('河岸')).toBeVisible();

  await person.turnTo('首页');
  await person.tap('查看更多');
  await person.tap('请输入关键词');
  await person.field('搜索饰品名称或口令').pressSequentially('霓虹雨武器箱');
  await page.keyboard.press('Enter');
  await person.tap(page.getByRole('button', { name: /霓虹雨武器箱.*在售$/ }));

  // A seller who delivers automatically sends the offer. Items in their cool-down aren't delivered yet.
  const row = page
    .getByRole('button', { name: /^¥[\d.]+, / })
    .filter({ visible: true, has: page.getByRole('button', { name: '自动发货' }), hasNotText: /\d(天|小时|分)/ })
    .first();
  await person.tap(row.getByRole('button', { name: '购买', exact: true }));
  await person.tap('确认支付');
  // The browser drops an address that is entered while the app goes back in its history.
  await expect(page).toHaveURL(/\/SKUNew$/);
  await page.goto('/');
  await person.turnTo('我的');
  await person.tap(page.getByText('购买订单', { exact: true }));
  await person.tap(page.getByText(/霓虹雨武器箱/));
  // The traders' page has the seller send at once, if he hasn't yet. The app learns it by a push.
  await page.request.get('/play/traders?hurry=1');
  await person.tap('接收报价');
  await expect(page.getByText('饰品已交货，系统结算中')).toBeVisible();
});
