import { Person } from './person';
import { expect, test } from './world';

test('a shared link opens its item at the first start, and a scanned code logs a web page in', async ({
  page,
  context,
}) => {
  const person = new Person(page);
  const shares = await (await page.request.get('/shares')).text();
  const [, link = ''] = /href="([^"]+\/share\/\w+)"/.exec(shares)!;
  await page.goto(link);
  await person.tap('同意');
  await expect(page).toHaveURL(/\/GoodsDetail$/);
  // A reload keeps the item.
  await page.reload();
  await person.tap('返回');
  await expect(person.sees('最新上架')).toBeVisible();

  await person.tap('扫一扫');
  await person.choose('一键登录');
  const site = await context.newPage();
  await site.goto('/web-login');
  await person.tap('扫一扫');
  await person.choose('网页登录二维码');
  await expect(site.getByText('已扫码，请在手机上确认')).toBeVisible();
  await person.tap('确认登录');
  await expect(site.getByText('已登录：河岸')).toBeVisible();
  await expect(person.sees('最新上架')).toBeVisible();
});
