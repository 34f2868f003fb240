import type { BrowserContext, Page, Request } from '@playwright/test';
import { Person } from './person';
import { expect, test } from './world';

const refusal = (ResultCode: number) => ({
  json: { StatusCode: 0, StatusMsg: '', StatusData: { ResultCode, ResultMsg: '登录已失效', ResultData: null } },
});

const tokenIn = (page: Page) => page.evaluate(() => JSON.parse(localStorage.getItem('TokenKey') ?? '""') as string);

/** The server no longer accepts the login that is there now, nor renews it. */
async function expire(page: Page, context: BrowserContext): Promise<void> {
  const token = `Bearer ${await tokenIn(page)}`;
  await context.route('**/Api/**', (route) =>
    route.request().headers().authorization === token ? route.fulfill(refusal(4001)) : route.fallback(),
  );
  await context.route('**/Api/Login/RefreshToken', (route) => route.fulfill(refusal(4003)));
}

test('two tabs of one browser always show the same user, and only that one’s things', async ({ page, context }) => {
  test.slow();
  const person = new Person(page);
  await person.open();
  await person.signIn('13800138000');
  await expect(person.sees('河岸')).toBeVisible();
  await person.turnTo('出售');
  await expect(person.sees('待发货')).toBeVisible();
  const first = await tokenIn(page);

  const other = new Person(await context.newPage());
  await other.page.goto('/');
  await other.turnTo('我的');
  await other.tap('设置');
  await other.tap('切换账号');
  await other.tap('+ 添加账号');
  await other.choose('其他手机号登录');
  await other.field('请输入手机号').fill('13911110005');
  await other.field('请输入验证码').fill('888888');
  await other.tap('登录');
  // Requests of the first tab with the first user's login. There may be some until the second one is there.
  const sent: Request[] = [];
  page.on('request', (request) => {
    if (request.headers().authorization === `Bearer ${first}`) sent.push(request);
  });
  const change = page.evaluate(
    () =>
      new Promise<number>((resolve) =>
        addEventListener('storage', ({ key }) => key === 'TokenKey' && resolve(Date.now())),
      ),
  );
  await other.tap('同意并继续');
  await expect(other.sees('已切换至用户0005')).toBeVisible();
  await person.turnTo('我的');
  await expect(person.sees('用户0005')).toBeVisible();
  await expect(person.sees('河岸')).toBeHidden();
  const changedAt = await change;
  // By the browser's own times: it may tell of them late.
  const late = sent.filter((request) => request.timing().startTime > changedAt + 200);
  expect(late.map((request) => request.url())).toEqual([]);

  // A sign-out closes what the other tab shows of the user.
  await person.tap('设置');
  await other.tap('设置');
  await other.tap('退出登录');
  await other.tap('确定');
  await expect(person.sees('点击登录')).toBeVisible();
});

test('whoever leaves the login stays where he was; an expired login costs nobody a typed price', async ({
  page,
  context,
}) => {
  test.slow();
  const person = new Person(page);
  const shares = await (await page.request.get('/shares')).text();
  const [, link = ''] = /href="([^"]+\/share\/\w+)"/.exec(shares)!;
  await page.goto(link);
  await person.tap('同意');
  await person.tap('购买');
  await person.tap('关闭');
  await expect(page).toHaveURL(/\/GoodsDetail$/);
  await person.tap('购买');
  await person.choose('其他手机号登录');
  await expect(person.field('请输入手机号')).toBeVisible();
  await page.goBack();
  await expect(page).toHaveURL(/\/GoodsDetail$/);
  await page.goBack();

  await person.signIn('13800138000');
  await person.turnTo('库存');
  await person.tap(page.getByRole('checkbox', { name: /^印花 \| 红海（闪耀）/ }));
  await person.tap('上架');
  const price = page.getByRole('textbox', { name: /^出售价格, / }).filter({ visible: true });
  const terms = page.getByRole('checkbox', { name: '我已阅读并同意' });
  await price.fill('36.5');
  await person.tap(terms);
  await expire(page, context);
  // A request of the page itself may ask for the login before the tap does.
  const login = page.getByRole('dialog', { name: '本机号码登录' });
  await expect(async () => {
    if (!(await login.isVisible()))
      await page.getByRole('button', { name: '上架', exact: true }).last().click({ timeout: 1000 });
    await expect(login).toBeVisible({ timeout: 3000 });
  }).toPass();
  await person.choose('其他手机号登录');
  await person.field('请输入手机号').fill('13800138000');
  await person.field('请输入验证码').fill('888888');
  await person.tap('登录');
  await person.tap('同意并继续');
  await expect(price).toHaveValue('36.5');
  await expect(terms).toBeChecked();
  await person.tap('上架');
  await person.sellAnyway();
});
