import { Person } from './person';
import { expect, test } from './world';

test('somebody without money recharges, pays from the balance, in the payment app, and later what was left unpaid', async ({
  page,
}) => {
  const person = new Person(page);
  await person.open();
  await person.signIn('13800138003');
  await expect(person.sees('用户8003')).toBeVisible();

  await person.turnTo('首页');
  await person.tap('查看更多');
  await person.tap('请输入关键词');
  await person.field('搜索饰品名称或口令').pressSequentially('格洛克 海玻璃 崭新');
  await page.keyboard.press('Enter');
  await person.tap(page.getByRole('button', { name: /海玻璃.*崭新出厂.*在售$/ }));

  // Items in their cool-down are bought on another page.
  const rows = page.getByRole('button', { name: /^¥[\d.]+, / }).filter({ visible: true, hasNotText: /\d(天|小时|分)/ });
  const balance = async () => {
    const line = page
      .getByText(/^余额：[\d.]+元/)
      .filter({ visible: true })
      .first();
    return Number(/[\d.]+/.exec((await line.textContent())!)![0]);
  };
  /** Opens the cash desk for a listing. */
  const buy = async () => {
    const row = rows.first();
    const name = (await row.getAttribute('aria-label'))!;
    await person.tap(row.getByRole('button', { name: '购买', exact: true }));
    await expect(person.sees('收银台')).toBeVisible();
    return { name, price: Number(/¥([\d.]+)/.exec(name)![1]) };
  };
  /** A buyer who sends the trade offer is told so in a dialog. */
  const seesSuccess = async () => {
    await expect(person.sees(/^支付成功/)).toBeVisible();
    const sure = page.getByRole('button', { name: '确定', exact: true }).filter({ visible: true });
    if (await sure.isVisible()) await person.tap(sure);
    await expect(person.sees('收银台')).toBeHidden();
  };

  // The balance is too small: after the recharge the payment goes on where it stood.
  const bought = await buy();
  await person.tap(page.getByRole('radio', { name: '余额' }));
  await person.tap('去充值');
  await person.tap(page.getByRole('radio', { name: '¥100' }));
  await person.tap('确认充值');
  await person.tap('确认支付');
  await person.choose('确认付款');
  const before = 100;
  await expect.poll(balance).toBe(before);
  await person.tap('确认支付');
  await seesSuccess();
  // Sold listings leave the list.
  await expect(page.getByRole('button', { name: bought.name, exact: true }).filter({ visible: true })).toBeHidden();

  await buy();
  await expect.poll(balance).toBeCloseTo(before - bought.price, 2);
  await person.tap(page.getByRole('radio', { name: '支付宝' }));
  await person.tap('确认支付');
  await person.choose('确认付款');
  await seesSuccess();

  // An unpaid order is paid at its price, and not created again.
  const { price } = await buy();
  await person.tap(page.getByRole('radio', { name: '支付宝' }));
  await person.tap('确认支付');
  await person.choose('取消付款');
  await expect(person.sees('请尽快完成支付')).toBeVisible();
  await person.tap('继续支付');
  await expect.poll(balance).toBeCloseTo(before - bought.price, 2);
  await person.tap(page.getByRole('radio', { name: '余额' }));
  await person.tap('确认支付');
  await seesSuccess();
  await buy();
  await expect.poll(balance).toBeCloseTo(before - bought.price - price, 2);
});

test('somebody pays in the app, which says nothing, goes back, and finds the order paid without doing anything', async ({
  page,
}) => {
  const person = new Person(page);
  await person.open();
  await person.signIn('13800138000');
  await person.tap(page.getByRole('button', { name: /^租赁订单/ }));
  await person.tap(page.getByRole('button', { name: /待支付/ }));
  await person.tap('立即支付');
  await person.tap(page.getByRole('radio', { name: '支付宝' }));
  await person.tap('确认支付');
  await person.choose('付款后直接返回（15 秒后到账）');
  await person.tap('知道了');
  // It can't be paid again meanwhile.
  await expect(page.getByRole('button', { name: '付款确认中' })).toBeDisabled();
  await expect(page.getByRole('heading', { name: '待收货' })).toBeVisible({ timeout: 45_000 });
});
