import { Person } from './person';
import { expect, test } from './world';

test('a renter pays a lease, gets the item, renews the lease, and returns the item early', async ({ page }) => {
  const person = new Person(page);
  await person.open();
  await person.signIn('13800138000');
  await person.tap(page.getByRole('button', { name: /^租赁订单/ }));
  await person.tap(page.getByRole('button', { name: /待支付/ }));
  const num = await page
    .getByText(/^\d{18}$/)
    .filter({ visible: true })
    .innerText();

  const shown = (text: RegExp | string) => page.getByText(text).filter({ visible: true }).first();
  await person.doubleTap('立即支付');
  await person.tap('确认支付');
  await expect(shown(/等待对方发送报价/)).toBeVisible();
  const hurry = () => page.request.get('/play/leases?hurry=1');
  await hurry();
  await person.tap('接收报价');
  await expect(shown(/交易保护到期时间/)).toBeVisible();
  await person.tap('提前归还');
  await expect(shown('饰品处于交易保护期，暂不支持提前归还')).toBeVisible();
  await person.tap('知道了');

  // Steam's protection of the trade is over.
  await page.request.get(`/play/leases?end=${num}`);
  await expect(page.getByText(/交易保护到期时间/)).toBeHidden();
  await person.tap('续租');
  await person.tap(page.getByRole('button', { name: /续租天数/ }));
  await person.tap('确定');
  await person.tap('续租并支付');
  await person.tap('确认支付');
  await expect(shown('/16')).toBeVisible();

  await person.tap('归还');
  await person.tap('提前归还');
  await person.tap('确认归还');
  await expect(person.sees('请在Steam确认归还报价')).toBeVisible();
  await page.request.get(`/play/steam/answer?order=${num}&yes=1`);
  await expect(person.sees('已归还，等待出租方接收报价')).toBeVisible();
  await hurry();
  await expect(page.getByRole('heading', { name: '已归还' })).toBeVisible();
});
