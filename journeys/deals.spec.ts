import { Person } from './person';
import { expect, test } from './world';

test('somebody finds an order, sells a pre-sale on, and deals with all trade offers', async ({ page }) => {
  const person = new Person(page);
  await person.open();
  await person.signIn('13800138000');
  await expect(person.sees('河岸')).toBeVisible();

  await person.tap(page.getByText('购买订单', { exact: true }));
  await expect(person.sees('待支付')).toBeVisible();

  // Only pre-sales, and of these the one whose rest isn't paid yet.
  await person.tap('筛选');
  await person.tap(page.getByRole('radio', { name: '预售商品' }));
  await person.tap('确定');
  await person.tap(page.getByRole('tab', { name: '待收货' }));
  await person.tap(page.getByText(/^距支付尾款截止/));
  await person.tap('转售');
  await person.field('请输入价格').fill('123.456');
  await person.doubleTap('上架');
  await expect(person.sees('取消转售')).toBeVisible();
  await person.tap('返回');
  await person.tap(page.getByRole('tab', { name: '转售订单' }));
  await expect(page.getByText('¥123.45').filter({ visible: true })).toHaveCount(1);
  await person.tap('返回');

  await person.turnTo('库存');
  await person.tap(page.getByRole('button', { name: /^一键处理报价/ }));
  await expect(page.getByRole('button', { name: '发送报价', exact: true })).not.toHaveCount(0);
  await person.doubleTap('一键处理报价');
  // Accounts with an authenticator have to confirm their trades on Steam.
  await expect(person.sees('请在Steam核对并确认')).toBeVisible();
  await expect(page.getByText('发送报价', { exact: true })).toHaveCount(0);
});
