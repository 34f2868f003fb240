import { Person } from './person';
import { expect, test } from './world';

test('the Mine tab counts what waits, checks the Steam accounts, and leads on', async ({ page }) => {
  const person = new Person(page);
  const tab = (name: RegExp) => page.getByRole('tab', { name });
  const shortcut = (name: RegExp) => page.getByRole('button', { name }).filter({ visible: true });
  await person.open();
  await person.turnTo('我的');
  await person.tap('我的店铺');
  await person.choose('一键登录');
  await expect(person.sees('河岸')).toBeVisible();
  await expect(person.sees('交易异常')).toBeVisible();

  // A trader buys something that has to be delivered.
  const sales = (await shortcut(/^出售记录, \d+$/).getAttribute('aria-label'))!;
  await expect(async () => {
    const page = await person.page.request.get('/play/traders?buy=1');
    expect(await page.text()).toContain('待您发送报价');
  }).toPass();
  await expect(shortcut(new RegExp(`^${sales}$`))).toBeHidden();
  // The tab counts all of them but the messages. Counter-offers for the item have ended, so the sum may be what it was.
  const sum = () =>
    shortcut(/^(?!消息).+, \d+$/).evaluateAll((all) =>
      all.reduce((total, { ariaLabel }) => total + Number(/\d+$/.exec(ariaLabel!)![0]), 0),
    );
  await expect(async () => expect(await tab(/^我的/).getAttribute('aria-label')).toBe(`我的, ${await sum()}`)).toPass();

  // The check is closed in the middle, and then leads to the accounts.
  await person.tap('重新检测');
  await page.goBack();
  await expect(page.getByRole('dialog')).toBeHidden();
  await person.tap('重新检测');
  await expect(person.sees('未绑定交易链接')).toBeVisible();
  await person.tap(shortcut(/个账号异常/));
  await expect(page).toHaveURL(/\/MoreSteamAccountManager$/);
  await page.goBack();

  // Links of an article open tabs, whose pages have all their rights.
  await person.tap('更多服务');
  await person.tap('帮助中心');
  await person.tap('规则与协议');
  const link = { Title: '', CreateTime: '', Content: '<a href="https://site.test/">活动规则</a>' };
  await page.route('**/Api/Help/HelpDetails?*', (route) =>
    route.fulfill({
      json: { StatusCode: 0, StatusMsg: '', StatusData: { ResultCode: 0, ResultMsg: '', ResultData: link } },
    }),
  );
  await page
    .context()
    .route('https://site.test/', (route) =>
      route.fulfill({ contentType: 'text/html; charset=utf-8', body: '<script>document.write("欢迎")</script>' }),
    );
  await person.tap(page.getByRole('button', { name: /协议/ }));
  const opened = page.context().waitForEvent('page');
  await person.tap(page.frameLocator('iframe').getByText('活动规则'));
  await expect((await opened).getByText('欢迎')).toBeVisible();
  for (let back = 0; back < 4; back++) await page.goBack();

  // Dota 2 has no rents and no trade-ups.
  await person.turnTo('首页');
  await person.tap(shortcut(/^切换游戏/));
  await person.tap(page.getByRole('menu').getByText(/Dota/i).first());
  await person.turnTo('我的');
  await expect(shortcut(/^购买订单/)).toBeVisible();
  await expect(shortcut(/^租赁订单/)).toBeHidden();
  await person.tap('更多服务');
  await person.tap('汰换模拟');
  await person.tap('切换游戏');
  await person.tap('汰换模拟');
  await expect(page).toHaveURL(/\/TradeUPContainer$/);
});
