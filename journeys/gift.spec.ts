import { Person } from './person';
import { expect, test } from './world';

const phone = '13911110006';
const friendsLink = 'https://steamcommunity.com/tradeoffer/new/?partner=104729&token=k3Wz_9Qp';

test('somebody gives an item to a friend whom he adds first, and buys several copies at once', async ({ page }) => {
  test.slow();
  const person = new Person(page);
  const pay = async () => {
    await person.tap('立即支付');
    await person.tap(page.getByRole('radio', { name: '支付宝' }));
    await person.tap('确认支付');
    await person.choose('确认付款');
    await expect(person.sees(/^支付成功/)).toBeVisible();
  };

  await person.open();
  await person.signIn(phone);
  await person.turnTo('首页');
  await person.tap(page.getByRole('button', { name: /^AK-47.*在售$/ }));
  const rows = page.getByRole('button', { name: /^¥[\d.]+, / });
  await expect(rows.nth(3)).toBeVisible();
  const onSale = page
    .getByText(/^\d+件$/)
    .filter({ visible: true })
    .first();
  const before = parseInt(await onSale.innerText());

  // A new recipient needs a code.
  await person.tap(rows.nth(3).getByText('售价'));
  await person.tap('赠送');
  await person.tap('立即支付');
  await expect(person.sees('请阅读并同意《用户服务协议》')).toBeVisible();
  await person.tap(page.getByRole('checkbox'));
  await person.tap('选择好友');
  await person.tap('添加');
  await person.tap(page.getByRole('button', { name: /^交易链接/ }));
  const link = page.getByLabel('交易链接', { exact: true }).last();
  await link.fill(` ${friendsLink.replace('?', '\n?')} `);
  await person.press(link, 'Enter');
  await expect(person.sees('好友信息')).toBeVisible();
  await page.getByLabel('备注', { exact: true }).fill('老同学');
  await person.tap('添加');
  await person.takeCode(phone);
  await person.tap('确定');
  await person.tap(page.getByRole('radio', { name: '老同学' }));
  await person.tap('确定');
  await expect(page.getByRole('button', { name: '赠送给 老同学' })).toBeVisible();
  await pay();
  await expect(person.sees('您已下单')).toBeVisible();
  await page.goBack();

  // Only what fits the conditions is bought, up to the top price.
  await person.tap('批量购买');
  await person.tap(page.getByRole('switch', { name: '包含预售' }));
  await person.tap('筛选, 不限');
  await person.tap(page.getByRole('radio', { name: '0.11-0.15' }));
  await person.tap('确定');
  await expect(person.sees('磨损区间：0.11-0.15')).toBeVisible();
  await page.getByLabel('最高单价', { exact: true }).fill('620');
  await page.getByLabel('购买数量', { exact: true }).fill('3');
  await person.tap('批量购买');
  const prices = page.getByText(/^¥\d+\.\d\d$/).filter({ visible: true });
  await expect(prices).toHaveCount(4);
  const [total, ...each] = (await prices.allInnerTexts())
    .reverse()
    .map((text) => Math.round(Number(text.slice(1)) * 100));
  expect(Math.max(...each)).toBeLessThanOrEqual(62_000);
  expect(each.reduce((sum, price) => sum + price)).toBe(total);
  await pay();
  await person.tap('确定');
  await expect(page).toHaveURL(/\/SKUNew$/);
  await expect.poll(async () => parseInt(await onSale.innerText())).toBe(before - 4);
});
