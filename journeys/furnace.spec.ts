import { Person } from './person';
import { expect, test } from './world';

test('a furnace is opened, filled by traders and traded up with one click; its owner pays what the deposit lacks', async ({
  page,
}) => {
  test.slow();
  const owner = new Person(page);
  await owner.open();
  await owner.signIn('13800138000');
  await owner.turnTo('首页');
  await owner.tap('合炉');
  await owner.turnTo('我的配方');

  const formula = page.getByRole('button', { name: /^常用配方/ }).filter({ visible: true });
  await owner.tap(formula.getByRole('button', { name: '创建熔炉' }));
  await owner.tap('确定');
  await owner.tap(page.getByRole('button', { name: /^熔炉标题/ }));
  await owner.field('最多输入10个字').fill('一起开炉');
  await owner.tap('确定');
  // An impatient tap opens one cash desk, and one furnace.
  await owner.doubleTap('创建');
  await owner.doubleTap('确认支付');
  await expect(owner.sees('押金缴纳成功，熔炉已创建')).toBeVisible();
  await owner.tap('确定');
  await expect(owner.sees('一起开炉')).toBeVisible();

  // Every few seconds somebody adds a material.
  await page.goBack();
  await owner.turnTo('熔炉');
  await owner.turnTo('我的合炉');
  const card = page.getByRole('button', { name: /^一起开炉/ }).filter({ visible: true });
  await owner.tap(page.getByRole('tab', { name: /^汰换中/ }));
  await expect(card).toHaveCount(1, { timeout: 90_000 });
  await owner.tap(card);

  await owner.tap('一键汰换');
  await owner.tap('确定');
  await owner.tap('直接查看');
  await owner.tap('关闭');

  // What came out is worth more than the deposit.
  await expect(owner.sees('请补缴押金')).toBeVisible();
  // The button never stands still: it is pressed from the keyboard.
  await owner.press(page.getByRole('button', { name: '立即补缴' }), 'Enter');
  await owner.tap('确认支付');
  await expect(owner.sees('请补缴押金')).toBeHidden();
  await owner.tap('确认');
  await expect(page.getByRole('button', { name: '已确认' })).toBeVisible();
});
