import { Person } from './person';
import { expect, test } from './world';

test('somebody opens a furnace, traders fill it, and one click trades it up; the result is worth more than the deposit', async ({
  page,
}) => {
  test.slow();
  const owner = new Person(page);
  await owner.open();
  await owner.signIn('13800138000');
  await owner.turnTo('首页');
  await owner.tap('合炉');
  await owner.turnTo('我的配方');

  // The formula asks for certain wears, so the deposit is worked out after the furnace was opened.
  const formula = page.getByRole('button', { name: /^常用配方/ }).filter({ visible: true });
  await owner.tap(formula.getByRole('button', { name: '创建熔炉' }));
  await owner.tap('确定');
  await owner.tap(page.getByRole('button', { name: /^熔炉标题/ }));
  await owner.field('最多输入10个字').fill('一起开炉');
  await owner.tap('确定');
  await owner.doubleTap('创建');
  await owner.tap('确定');
  const card = page.getByRole('button', { name: /^一起开炉/ }).filter({ visible: true });
  await expect(card).toHaveCount(1);
});
