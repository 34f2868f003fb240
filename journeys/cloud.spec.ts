import { Person } from './person';
import { expect, test } from './world';

test('somebody uncovers what came out of a cloud replace, adds a formula of their own, buys a material for it, and ends it', async ({
  page,
}) => {
  const person = new Person(page);
  const tab = (name: string) => person.tap(page.getByRole('tab', { name, exact: true }));

  await person.open();
  await person.signIn('13800138000');
  await expect(person.sees('河岸')).toBeVisible();
  await person.turnTo('首页');
  await tab('买');
  await person.tap('广告 4/5');

  // One of those in which the user has a part.
  await tab('我的汰换');
  const covered = page.getByRole('button', { name: /, 已汰换, / }).filter({ visible: true });
  await expect(covered).not.toHaveCount(0);
  // Others may be traded up meanwhile: they come first.
  const row = (await covered.last().getAttribute('aria-label'))!;
  await person.tap(page.getByRole('button', { name: '查看结果' }).filter({ visible: true }).last());
  await person.tap('直接查看');
  await person.tap('关闭');
  await expect(page.getByRole('button', { name: row, exact: true })).toHaveCount(0);

  // The empty cloud list begins with the choice of formulas.
  await tab('云列表');
  await person.tap(page.getByRole('checkbox', { name: /^第一炉/ }));
  await person.doubleTap('确认');
  await expect(person.sees('材料数量：0')).toBeVisible();
  await person.tap('供应材料');
  await person.tap(person.sees('待供应'));
  await person.tap(page.getByRole('checkbox'));
  await person.tap('确定');
  await person.tap('确认支付');
  await expect(person.sees(/^支付成功/)).toBeVisible();
  await person.tap('确定');
  await person.tap('返回');

  // What it has by now goes back.
  await expect(person.sees('材料数量：1')).toBeVisible();
  await person.tap('终止');
  await person.doubleTap('确定');
  await expect(person.sees('已终止')).toBeVisible();
});
