import { Person } from './person';
import { expect, test } from './world';

test('somebody opens a case, watches what comes out, and takes it to Steam', async ({ page }) => {
  test.setTimeout(150_000);
  const person = new Person(page);
  const tab = (name: string) => page.getByRole('tab', { name, exact: true });
  const button = (name: RegExp) => page.getByRole('button', { name }).filter({ visible: true });

  await person.open();
  await person.signIn('13800138000');
  await expect(person.sees('河岸')).toBeVisible();
  await person.turnTo('首页');
  const openCases = () => person.press(page.getByRole('button', { name: /^广告 5\// }).first(), 'Enter');
  await openCases();

  // A single case of the cheapest set that sells one.
  await person.tap(tab('一个起开'));
  await expect(button(/^\d\d+个/)).toHaveCount(0);
  await person.tap(button(/^1个起开/).first());
  const stock = page.getByText(/^剩余库存：\d+$/).filter({ visible: true });
  const before = Number((await stock.first().textContent())!.match(/\d+/)![0]);
  await person.tap(button(/^数量选择/).first());
  await person.tap('增加');
  await person.tap('减少');
  await person.tap(button(/^确认购买 ¥/).first());
  await person.doubleTap('确认支付');

  // The queue, the reel, the result.
  await expect(page.getByText(/^还有 \d+ 人 \d+ 箱待开/)).toBeVisible();
  await expect(person.sees('开箱结束')).toBeVisible({ timeout: 45_000 });
  await expect(person.sees('剩余0个')).toBeVisible();
  await person.tap('前往展柜');

  // The latest item comes first. It goes to an account of one's own.
  const items = page.getByRole('checkbox').filter({ visible: true });
  const name = (await items.first().getAttribute('aria-label'))!;
  await person.tap(items.first());
  await person.tap('确认提取');
  await person.tap(page.getByRole('dialog').getByRole('button', { name: '确认提取' }));
  await expect(page.getByRole('dialog')).toBeHidden();
  await person.tap(tab('提取中'));
  await expect(person.sees(name)).toBeVisible();

  // The owner sends it within seconds, and it is accepted by itself.
  await expect(async () => {
    await person.tap('返回');
    await openCases();
    await person.tap(tab('展柜'));
    await person.tap(tab('保护中'));
    await expect(person.sees(name)).toBeVisible({ timeout: 3000 });
  }).toPass({ timeout: 70_000 });

  await person.tap(tab('大厅'));
  await person.tap(tab('一个起开'));
  await expect(button(/^\d\d+个/)).toHaveCount(0);
  await person.tap(button(/^1个起开/).first());
  expect(Number((await stock.first().textContent())!.match(/\d+/)![0])).toBe(before - 1);
});
