import { Person } from './person';
import { expect, test } from './world';

test('income reaches the wallet; a new team gets its first lucky bag, somebody joins by its invitation, and it is closed', async ({
  page,
  browser,
  baseURL,
}) => {
  const leader = new Person(page);
  await leader.open();
  await leader.signIn('13800138000');
  await leader.tap('更多服务');
  await leader.tap('饰品宝');
  await leader.tap('收益明细');

  // An impatient tap settles it once: a second one would find nothing.
  await leader.doubleTap('结算');
  await expect(page.getByText(/元已结算至钱包余额/)).toBeVisible();
  await leader.tap('知道了');
  await page.goBack();

  await leader.tap('团队福利');
  await leader.tap(page.getByRole('button', { name: '组建团队' }).last());
  await leader.tap('创建团队');
  await leader.field('请输入团队名称').fill('夜班车');
  await leader.doubleTap('确定');
  await expect(leader.sees('夜班车')).toBeVisible();
  await leader.tap(page.getByRole('button', { name: /团队动态/ }));
  await leader.tap('发送福袋');
  await leader.doubleTap('发送福袋');
  await expect(leader.sees('立即参与')).toBeVisible();
  await expect(page.getByRole('button', { name: '立即参与' }).filter({ visible: true })).toHaveCount(1);

  // Back leads to the team, whose share sheet invites others.
  await page.goBack();
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await leader.tap('邀请好友');
  await leader.tap('复制链接');
  let link = '';
  await expect
    .poll(async () => (link = await page.evaluate(() => navigator.clipboard.readText())))
    .toContain('/share/');

  const context = await browser.newContext({ baseURL, viewport: page.viewportSize(), locale: 'zh-CN', hasTouch: true });
  const friend = new Person(await context.newPage());
  await friend.open();
  await friend.signIn('13800138003');
  await friend.tap('更多服务');
  await friend.tap('饰品宝');
  await friend.tap('立即开通');
  await expect(friend.sees('请先阅读并同意服务协议')).toBeVisible();
  await friend.tap(friend.page.getByRole('checkbox'));
  await friend.tap('立即开通');
  await expect(friend.page.getByRole('dialog')).toHaveCount(0);
  await friend.page.goto(link);
  await friend.tap('立即加入，提升收益');
  await expect(friend.page.getByRole('button', { name: '邀请好友' })).toBeVisible();

  // The leader closes it while the friend reads its news, which says so by itself.
  await friend.tap(friend.page.getByRole('button', { name: /团队动态/ }));
  await expect(friend.page.getByText(/福利值$/).first()).toBeVisible();
  await leader.tap('注销团队');
  await leader.tap('确定');
  await expect(friend.sees('您还没有加入团队')).toBeVisible();
  await friend.page.goBack();
  await expect(friend.sees('该团队不存在或已注销')).toBeVisible();
});
