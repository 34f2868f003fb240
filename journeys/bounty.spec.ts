import { Person } from './person';
import { expect, test } from './world';

test('a formula becomes a bounty; somebody who was invited trades it up, is confirmed, and sends the item', async ({
  page,
}) => {
  test.slow();
  const employer = new Person(page);
  await employer.open();
  await employer.signIn('13800138000');
  await employer.turnTo('首页');
  await employer.tap('合炉');
  await employer.turnTo('我的配方');
  const formula = page.getByRole('button', { name: /^常用配方/ }).filter({ visible: true });
  await employer.tap(formula.getByRole('button', { name: '创建悬赏' }));

  await employer.tap('创建');
  await expect(employer.sees('赏金比例不能为空')).toBeVisible();
  await employer.field('5-20').fill('12');
  // An impatient tap opens one cash desk, and gives one bounty.
  await employer.doubleTap('创建');
  await employer.doubleTap('确认支付');
  const waiting = page.getByText(/^24小时内无人接单/).filter({ visible: true });
  await expect(waiting).toHaveCount(2);

  // The newest comes first.
  const card = page.getByRole('button', { name: /^赏金/ }).filter({ visible: true });
  await employer.tap(card);
  await employer.tap('邀请');
  await expect(employer.sees('已邀请')).toBeVisible();
  await employer.tap('返回');
  const covers = page.getByRole('button', { name: '点击查看结果' }).filter({ visible: true });
  await employer.turnTo('公示中');
  await expect(covers).toHaveCount(2, { timeout: 60_000 });

  await employer.tap(covers.first());
  await employer.tap('直接查看');
  await employer.tap('关闭');
  await expect(covers).toHaveCount(1);
  await employer.tap(page.getByRole('button', { name: /^确定 \(/ }));
  await employer.turnTo('已完成');
  await expect(card).toHaveCount(2, { timeout: 60_000 });

  // Back leads out of the trade-ups, not to the form.
  await page.goBack();
  await expect(page.getByRole('tab', { name: '首页' }).filter({ visible: true })).toBeVisible();
});
