import { Person } from './person';
import { expect, test } from './world';

test('somebody asks for an item, recharges the fund for it, gets it supplied, and supplies what others ask for', async ({
  page,
}) => {
  test.slow();
  const person = new Person(page);
  const textbox = (name: string) => page.getByRole('textbox', { name, exact: true });

  await person.open();
  await person.signIn('13800138000');

  // The price is more than the fund holds. After the recharge the request is published by itself, once.
  await person.turnTo('求购');
  await person.turnTo('发布求购');
  await person.tap('AK-47 | 九尾 (久经沙场)');
  await person.tap('收货账号');
  await person.tap(page.getByText('默认分组'));
  await person.tap(page.getByRole('dialog').getByText('河岸'));
  await person.tap('确认');
  await textbox('求购单价').fill('1160');
  await textbox('求购数量').fill('2');
  await person.doubleTap('发布求购');
  await person.tap('充值并发布');
  await person.tap('确认支付');
  await person.choose('确认付款');
  await expect(page).toHaveURL(/\/Buy$/);

  // A trader supplies one. The fund doesn't cover the other: the request pauses, and says why.
  await expect(page.getByRole('tab', { name: '求购记录, 1' })).toBeVisible({ timeout: 30_000 });
  await person.turnTo('求购记录');
  await expect(
    page
      .getByText(/^(等待.*|待您接收)报价/) // the trader may have sent it by now
      .filter({ visible: true })
      .first(),
  ).toBeVisible();
  await person.turnTo('正在求购');
  await person.turnTo('暂停中');
  await expect(
    page
      .getByText(/^余额不足进入暂停中/)
      .filter({ visible: true })
      .first(),
  ).toBeVisible();
  const requests = page.getByRole('button', { name: 'AK-47 | 九尾 (久经沙场)', exact: true });
  await expect(requests.filter({ visible: true })).toHaveCount(1);

  // Several at once, by the bar over the tab bar. The back button ends the selection alone.
  await person.tap('管理');
  const selected = page.getByRole('checkbox', { name: 'AK-47 | 九尾 (久经沙场)' });
  await person.tap(selected);
  await expect(page.getByRole('button', { name: '去充值' }).last()).toBeVisible();
  await person.tap(page.getByRole('button', { name: '终止', exact: true }).last());
  await person.tap('确定');
  await expect(selected).toHaveCount(0);
  await page.goBack();
  await expect(person.sees('管理')).toBeVisible();

  // The other side: an own item goes to a buyer. Its Steam offer has to wait: one of the accounts isn't logged in to Steam.
  await person.turnTo('库存');
  await person.tap(page.getByRole('tab', { name: '秒出货' }));
  await person.tap('供应');
  await expect(page).toHaveURL(/\/BuyingSupply$/);
  await person.tap('确定');
  await expect(person.sees('请选择要供应的饰品')).toBeVisible();
  await person.tap(page.getByRole('checkbox').filter({ visible: true }).first());
  await person.doubleTap('确定');
  await person.tap('确认供应');
  await person.tap('发送报价');
  await expect(page.getByRole('dialog').getByText('riverside')).toBeVisible();
});
