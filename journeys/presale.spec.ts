import { Person } from './person';
import { expect, test } from './world';

test('a seller takes back a pre-sale while its buyer is offline, and the buyer gets the money and the bond', async ({
  page,
  browser,
  baseURL,
}) => {
  const context = await browser.newContext({ baseURL });
  const [seller, buyer] = [new Person(page), new Person(await context.newPage())] as const;
  await Promise.all([seller.open(), buyer.open()]);
  await Promise.all([seller.signIn('13800138000'), buyer.signIn('13800138007')]);
  const wallet = buyer.page.getByRole('button', { name: /钱包$/ }).filter({ visible: true });
  await expect(wallet).toHaveText(/¥\s*25\.00/);

  await buyer.turnTo('首页');
  await buyer.tap('查看更多');
  await buyer.tap('请输入关键词');
  await buyer.field('搜索饰品名称或口令').fill('AK-47 锈锚');
  await buyer.page.keyboard.press('Enter');
  await buyer.tap(buyer.page.getByRole('button', { name: /^AK-47 \| 锈锚 \(久经沙场\)/ }));
  await buyer.tap(buyer.page.getByRole('tab', { name: '预售', exact: true }));
  const row = buyer.page.getByRole('button', { name: /^¥84\.10, 河岸/ }).filter({ visible: true });
  await buyer.tap(row.getByRole('button', { name: '购买', exact: true }));
  await buyer.tap(buyer.page.getByRole('checkbox', { name: '我已阅读并同意' }));
  await buyer.tap('立即支付');
  await buyer.tap('确认支付');
  await buyer.choose('确认付款');
  await expect(row).toHaveCount(0);

  await seller.tap(page.getByText('出售记录', { exact: true }));
  await seller.tap(page.getByText(/^AK-47 \| 锈锚/));
  await buyer.tap('返回');
  await buyer.tap('返回');
  await buyer.turnTo('我的');
  await context.setOffline(true);
  await seller.tap('取消订单');
  await seller.tap(page.getByRole('dialog').getByRole('button', { name: '取消订单' }));
  await expect(page.getByText(/货款已退回买家，并赔付\s*¥9\.34/).filter({ visible: true })).toHaveCount(1);

  // The push hub never repeats what was missed.
  await context.setOffline(false);
  await expect(wallet).toHaveText(/¥\s*118\.44/);
});
