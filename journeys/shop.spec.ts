import { Person } from './person';
import { expect, test } from './world';

test('somebody visits a seller’s shop, looks at an item of it in the game, and sees what its case holds', async ({
  page,
}) => {
  test.slow();
  const person = new Person(page);
  const rows = page.getByRole('button', { name: /^¥[\d.~]+/ }).filter({ visible: true });
  const tab = (name: string) => page.getByRole('tab', { name, exact: true }).filter({ visible: true });
  const endings: string[] = [];
  page.on('request', (request) => {
    if (request.url().includes('ExitGameViews')) endings.push(request.url());
  });
  await person.open();
  await person.tap(page.getByRole('button', { name: /^AK-47.*霓虹雨巷.*略有磨损/ }));
  await person.tap('北纬三十度');
  await expect(page).toHaveURL(/\/SellerStoreContainer$/);
  await expect(person.sees('发货成功率（近一周）')).toBeVisible();

  // Guests see one page of what he lets. Who logs in gets the next ones, and may join his team.
  await person.tap(tab('出租'));
  await expect(rows.first()).toHaveAccessibleName(/\/天/);
  await person.tap('加入团队');
  await person.choose('一键登录');
  await person.tap('加入团队');
  await person.tap(page.getByRole('dialog').getByRole('button', { name: '加入团队' }));
  await expect(page.getByRole('button', { name: '已加入' }).filter({ visible: true })).toBeVisible();
  const nextPage = page.waitForRequest(
    (request) => request.url().endsWith('/QueryGoodsStore') && !!request.postData()?.includes('"PageIndex":2'),
  );
  await page.mouse.move(200, 600);
  await page.mouse.wheel(0, 3000);
  await nextPage;

  // The bar on top has taken over the header's search.
  await person.tap(tab('在售'));
  await person.tap('搜索');
  await person.field('请输入关键词').fill('ak 霓虹雨巷');
  await page.keyboard.press('Enter');
  await expect(rows.first()).toHaveAccessibleName(/AK-47.*霓虹雨巷/);
  await person.tap(rows.first().getByText(/^磨损/));
  await expect(page).toHaveURL(/\/GoodsDetail$/);

  // The game runs until somebody ends it.
  await person.tap('游戏内检视');
  await expect(page.getByText(/^剩余时间：01:\d\d$/).filter({ visible: true })).toBeVisible();
  await person.tap('横屏');
  await expect(page.getByRole('button', { name: '购买', exact: true }).filter({ visible: true })).toBeVisible();
  await person.tap('竖屏');
  await page.goBack();
  await expect(person.sees('确定结束检视吗？')).toBeVisible();
  await person.tap('结束');
  await expect(page).toHaveURL(/\/GoodsDetail$/);
  await expect.poll(() => endings.length).toBe(1);

  await person.tap('更多');
  await person.tap(page.getByRole('menuitem', { name: '去饰品页' }));
  await person.tap(page.getByRole('button', { name: /武器箱/ }));
  await expect(person.sees('霓虹雨武器箱')).toBeVisible();
  await person.tap('特殊物品');
  await expect(person.sees('包含以下物品')).toBeVisible();
  await page.goBack();
  await person.tap('全部收藏品');
  await person.tap(tab('收藏品'));
  await person.tap(tab('地图收藏品'));
  await person.tap('古港收藏品');
  await expect(person.sees('AWP | 灯塔守望')).toBeVisible();
});
