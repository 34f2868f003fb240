import { Person } from './person';
import { expect, test } from './world';

test('somebody sells an item while offline, and both sides follow its delivery', async ({ page, browser, baseURL }) => {
  const context = await browser.newContext({ baseURL });
  const [seller, buyer] = [new Person(page), new Person(await context.newPage())] as const;
  await Promise.all([seller.open(), buyer.open()]);
  await Promise.all([seller.signIn('13800138000'), buyer.signIn('13800138007')]);

  const list = async () => {
    await seller.turnTo('库存');
    await seller.tap(page.getByRole('checkbox', { name: /^印花 \| 红海（闪耀）/ }));
    await seller.tap('上架');
    await page.getByRole('textbox', { name: /^出售价格, / }).fill('36.5');
    await seller.tap(page.getByRole('checkbox', { name: '我已阅读并同意' }));
    await seller.tap('上架');
    await seller.sellAnyway();
    await expect(page).toHaveURL(/\/StockContainer$/);
  };
  const search = async () => {
    await buyer.turnTo('首页');
    await buyer.tap('查看更多');
    await buyer.tap('请输入关键词');
    await buyer.field('搜索饰品名称或口令').fill('红海（闪耀）');
    await buyer.page.keyboard.press('Enter');
  };
  await Promise.all([list(), search()]);

  await seller.turnTo('出售');
  await seller.tap(page.getByRole('tab', { name: /^在售/ }));
  const listed = page.getByRole('checkbox', { name: /^印花 \| 红海（闪耀）/ }).filter({ visible: true });
  await expect(listed).toHaveCount(1);
  const toDeliver = page.getByRole('tab', { name: /^待发货/ });
  const badge = await toDeliver.innerText();

  await buyer.tap(buyer.page.getByRole('button', { name: /^印花 \| 红海（闪耀）.*¥/ }));
  const row = buyer.page.getByRole('button', { name: /^¥36\.50, / }).filter({ visible: true });
  await buyer.tap(row.getByRole('button', { name: '购买', exact: true }));
  await buyer.tap('确认支付');
  await page.context().setOffline(true);
  await buyer.choose('确认付款');
  await expect(buyer.sees(/^支付成功/)).toBeVisible();
  await expect(listed).toHaveCount(1);
  await page.context().setOffline(false);

  // The push hub never repeats what was missed.
  await expect(listed).toHaveCount(0);
  await expect.poll(() => toDeliver.innerText()).not.toBe(badge);

  // The buyer's app has sent the trade offer. Whatever the seller does with it, the buyer's page says so by itself.
  await buyer.tap('确定');
  await buyer.tap('返回');
  await buyer.turnTo('我的');
  await buyer.tap(buyer.page.getByText('购买订单', { exact: true }));
  await buyer.tap(buyer.page.getByText(/红海（闪耀）/));
  await expect(
    buyer.page
      .getByText(/^等待对方接收报价/)
      .filter({ visible: true })
      .first(),
  ).toBeVisible();
  await seller.tap(toDeliver);
  await seller.tap(page.getByText(/红海（闪耀）/));
  await seller.tap('接收报价');
  await seller.tap('我已核对');
  const order = await page
    .getByText(/^\d{18}$/)
    .filter({ visible: true })
    .first()
    .innerText();
  await page.request.get(`/play/steam/answer?order=${order}&yes=1`);
  for (const person of [seller, buyer]) await expect(person.sees('饰品已交货，系统结算中')).toBeVisible();
});
