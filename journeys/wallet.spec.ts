import { Person } from './person';
import { expect, test } from './world';

test('a newcomer withdraws: proves who they are, gets back to the form, and follows the money until it is refused', async ({
  page,
}) => {
  const person = new Person(page);
  await person.open();
  await person.signIn('13911110021');

  // The fund has been given to the account, so there is nothing to take back.
  await person.tap(page.getByRole('button', { name: /求购账户$/ }));
  await expect(person.sees('60.00')).toBeVisible();
  await person.tap('提现');
  await person.field('请输入本人实名的支付宝账号').fill('lin@example.com');
  // Typed with an input method, which has digits and a point of its own.
  await person.field('请输入提现金额').focus();
  const keyboard = await page.context().newCDPSession(page);
  for (const text of ['５', '５０', '５０。', '５０。０'])
    await keyboard.send('Input.imeSetComposition', { text, selectionStart: text.length, selectionEnd: text.length });
  await keyboard.send('Input.insertText', { text: '５０。０' });
  await expect(person.field('请输入提现金额')).toHaveValue('50.0');
  await expect(person.sees('48.00元')).toBeVisible();
  // What was typed stays.
  await person.pullDown();
  await person.tap('确认提现');

  await person.tap(page.getByRole('checkbox', { name: '同意' }));
  await person.tap('确定');
  await person.field('请输入真实姓名').fill('林夏');
  await person.field('请输入证件号码').fill('11010519491231002X');
  const certify = async () => {
    await person.tap('去认证');
    await person.tap('确认认证');
  };
  await certify();
  await person.choose('验证通过');
  await expect(person.sees('人脸认证已通过,请继续实名认证操作')).toBeVisible();
  await certify();
  await person.choose('同意核验');
  await expect(person.sees('您已完成实名认证')).toBeVisible();
  await person.tap('返回');

  // The form is as it was left.
  await expect(person.field('请输入本人实名的支付宝账号')).toHaveValue('lin@example.com');
  await person.doubleTap('确认提现');
  await expect(person.sees('提现申请已提交')).toBeVisible();
  await person.tap('返回');
  await expect(person.field('请输入提现金额')).toHaveValue('');
  await expect(person.sees('10.00')).toBeVisible();

  // The staff refuses it, and the money comes back.
  const staff = await page.context().newPage();
  await staff.goto('/play/staff');
  await staff.getByPlaceholder('拒绝原因').fill('账号与姓名不一致');
  await staff.getByRole('button', { name: /拒绝/ }).click();
  await expect(staff.getByText('没有待审核的申请')).toBeVisible();
  await staff.close();
  await person.tap('提现记录');
  await person.tap(page.getByRole('button', { name: /提现失败/ }));
  await expect(person.sees('账号与姓名不一致')).toBeVisible();
  await person.tap('返回');
  await expect(person.sees('没有更多了')).toBeVisible();
  await person.tap('返回');
  await expect(person.sees('60.00')).toBeVisible();
});
