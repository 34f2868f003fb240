import { Person } from './person';
import { expect, test } from './world';

test('somebody looks through his inventory, lists some of it, and sees what he has gained', async ({ page }) => {
  test.slow();
  const person = new Person(page);

  await person.open();
  await person.signIn('13800138000');
  let arrive = () => undefined as void;
  const rows = new Promise<void>((resolve) => (arrive = resolve));
  await page.route('**/QueryStock', async (route) => rows.then(() => route.continue()), { times: 1 });
  await person.turnTo('库存');

  // What Steam has besides comes with a refresh, also when the rows arrive under the finger that pulls.
  const count = page.getByText(/^饰品数量：\d+$/).filter({ visible: true });
  const items = async () => parseInt((await count.innerText()).slice(5));
  await expect(count).toBeVisible();
  const before = await items();
  const reading = page.waitForResponse(/RefreshSteamStock/);
  await person.pullDown(async () => {
    arrive();
    await expect(page.getByRole('checkbox').filter({ visible: true }).first()).toBeVisible();
  });
  await reading;
  await expect.poll(items).toBeGreaterThan(before);

  // Identical items are one row, of which some can be taken.
  await person.tap(page.getByRole('switch', { name: '合并相同饰品' }));
  const merged = page.getByText(/^印花 \| 火锅之神/).filter({ visible: true });
  await expect(merged).toHaveCount(1);
  await person.tap(page.getByRole('checkbox', { name: /^印花 \| 火锅之神/ }));
  await page.getByLabel('选择数量', { exact: true }).fill('3');
  const selected = page.getByText(/^已选 3 \/ \d+$/).filter({ visible: true });
  await expect(selected).toBeVisible();
  // What can't be listed with these doesn't put them on sale in its place.
  const cooling = page.getByRole('button', { name: /^茶山纪念包, ¥/ }).filter({ visible: true });
  await expect(async () => {
    await page.mouse.move(200, 500);
    await page.mouse.wheel(0, 500);
    await expect(cooling).toBeVisible({ timeout: 500 });
  }).toPass();
  await person.tap(cooling);
  await expect(page).toHaveURL(/\/MergeGoodsDetailView$/);
  await person.tap(page.getByRole('checkbox', { name: '茶山纪念包' }).filter({ visible: true }).nth(1));
  await person.tap('上架');
  await expect(person.sees('冷却中的饰品不能与其他饰品一起上架')).toBeVisible();
  await expect(selected).toBeVisible();
  await person.doubleTap('上架');
  await expect(page).toHaveURL(/\/RentAndSaleListView$/);
  await page.goBack();
  await expect(selected).toBeVisible();
  await person.tap('取消选择');
  await person.tap(page.getByRole('switch', { name: '合并相同饰品' }));

  // A remark and a cost price; the price counts on the page of gains.
  await person.tap(page.getByRole('button', { name: '备注: 成本价' }));
  await page.getByRole('textbox', { name: '备注' }).press('Escape');
  await person.tap(page.getByRole('button', { name: '备注: 成本价' }));
  await page.getByRole('textbox', { name: '备注' }).fill('生日 礼物');
  await page.getByRole('textbox', { name: '成本价' }).fill('0.01');
  await person.tap('确定');
  await expect(page.getByRole('button', { name: '备注: 生日礼物' }).first()).toBeVisible();
  await person.tap(page.getByRole('tab', { name: '涨跌' }));
  await person.tap('填入缺少的成本价');
  const missing = page.getByText(/^饰品 \d+$/).filter({ visible: true });
  await expect(missing).toBeVisible();
  await person.tap('自动填入');
  await person.tap(page.getByRole('dialog').getByRole('button', { name: '自动填入' }));
  await person.tap('确定');
  await expect(person.sees('成本价已保存')).toBeVisible();
  await expect(page.getByRole('button', { name: '成本价, --' })).toHaveCount(0);

  // What others want now is supplied to them.
  await person.tap(page.getByRole('tab', { name: '秒出货' }));
  await person.tap('供应');
  await expect(page).toHaveURL(/\/BuyingSupply$/);
});
