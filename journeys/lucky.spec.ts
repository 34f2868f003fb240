import { Person } from './person';
import { expect, test } from './world';

test('somebody fills a lucky furnace, wins, and sells and withdraws what the platform keeps', async ({ page }) => {
  const person = new Person(page);
  const tab = (name: string) => person.tap(page.getByRole('tab', { name, exact: true }));
  const boxes = page.getByRole('checkbox').filter({ visible: true });

  await person.open();
  await person.signIn('13800138000');
  await expect(person.sees('河岸')).toBeVisible();
  await person.turnTo('首页');
  await tab('租');
  await person.tap('幸运合炉');

  // The first furnace lacks a single material, and takes what the user has.
  await tab('军规炉');
  const number = page.getByRole('button', { name: /^复制编号 / }).filter({ visible: true });
  await expect(page.getByRole('button', { name: '添加材料' }).filter({ visible: true }).first()).toBeVisible();
  const furnace = (await number.first().getAttribute('aria-label'))!.replace('复制编号 ', '');
  await person.tap('添加材料');
  await person.tap(boxes.first());
  await person.doubleTap('添加材料');
  await person.tap('我已核对');

  // The trade offer is confirmed by itself, the platform trades up, and the first one wins.
  await tab('我的');
  const result = page.getByRole('group', { name: furnace }).getByRole('button', { name: '点击查看结果' });
  await expect(result).toBeVisible({ timeout: 90_000 });
  await person.tap(result);
  await person.tap('立即查看');
  await expect(person.sees('恭喜您成为幸运用户！')).toBeVisible();
  await person.tap('关闭');

  // What was won goes into another furnace.
  await tab('产物');
  await person.tap('参与合炉');
  await person.tap(page.getByRole('dialog').getByRole('button', { name: /^(参与合炉|新开一炉)$/ }));
  await expect(page.getByRole('tab', { name: '大厅', selected: true })).toBeVisible();
  await person.tap('返回');

  // What cloud replaces have brought: one item is put on pre-sale, another one goes to Steam.
  await person.tap('合炉');
  await person.turnTo('产物');
  const free = boxes.filter({ hasNotText: '收回中' });
  const name = (await free.filter({ hasText: '天' }).first().getAttribute('aria-label'))!;
  await person.tap(free.filter({ hasText: '天' }).first());
  await person.tap('预售');
  await person.tap(page.getByRole('dialog').getByRole('button', { name: '确定' }));
  await expect(page.getByRole('dialog')).toBeHidden();
  await person.tap(free.first());
  await person.tap('收回');
  await person.doubleTap('确定');
  await expect(person.sees('全选')).toBeHidden();
  await tab('出售');
  await tab('预售中');
  await expect(person.sees(name)).toBeVisible();
});
