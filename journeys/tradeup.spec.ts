import { Person } from './person';
import { expect, test } from './world';

test('somebody publishes a formula; a stranger finds, collects and copies it, and sees when it is gone', async ({
  page,
  browser,
  baseURL,
}) => {
  test.slow();
  const author = new Person(page);
  await author.open();
  await author.signIn('13800138000');
  await author.turnTo('首页');
  await author.tap('合炉');
  await author.turnTo('我的配方');

  // An impatient tap publishes it once: a second one would withdraw it.
  const own = (name: string | RegExp) => page.getByRole('button', { name }).filter({ visible: true });
  await author.tap(own('第一炉, 未公开').getByRole('button', { name: '更多操作' }));
  await author.doubleTap('发布广场');
  await expect(own('第一炉, 审核中')).toBeVisible();

  // The review takes half a minute.
  const context = await browser.newContext({ baseURL, viewport: page.viewportSize(), locale: 'zh-CN', hasTouch: true });
  const stranger = new Person(await context.newPage());
  await stranger.open();
  await stranger.signIn('13900001111');
  await stranger.turnTo('首页');
  await stranger.tap('合炉');
  await stranger.tap('请输入关键词');
  await stranger.field('请输入关键词').fill('第一炉');
  await stranger.field('请输入关键词').press('Enter');
  const card = stranger.page.getByRole('button', { name: /河岸/ }).filter({ visible: true });
  const all = stranger.page.getByRole('button', { name: /最高收益/ }).filter({ visible: true });
  await expect(async () => {
    await stranger.tap('清空');
    await stranger.tap('请输入关键词');
    await stranger.tap('第一炉');
    // Until the search has loaded, the whole square still shows.
    await expect(all).toHaveCount(1, { timeout: 3000 });
  }).toPass({ timeout: 60_000 });

  await stranger.tap(card);
  await stranger.doubleTap('收藏配方');
  await expect(stranger.page.getByRole('button', { name: '取消收藏' })).toBeVisible();
  await stranger.tap('更多');
  await stranger.tap(stranger.page.getByRole('menuitem', { name: '保存' }));
  await stranger.page.getByRole('textbox').filter({ visible: true }).fill('抄来的');
  await stranger.tap('确定');
  await expect(stranger.sees('已保存到我的配方')).toBeVisible();
  await stranger.page.goBack();
  await stranger.turnTo('我的配方');
  await expect(stranger.sees('抄来的')).toBeVisible();
  await stranger.turnTo('我的收藏');
  await expect(card).toHaveCount(1);

  // The author deletes it. The app asks first, since the formula is in the square by now.
  await author.tap('默认');
  await author.tap(page.getByRole('menuitem', { name: '热度' }));
  await author.tap(own('第一炉, 已公开').getByRole('button', { name: '更多操作' }));
  await author.tap('删除');
  await expect(author.sees('该配方已发布到广场，确定删除吗？')).toBeVisible();
  await author.tap('确定');
  await expect(own(/^第一炉/)).toBeHidden();

  // Whoever has collected it removes it with a tap.
  await stranger.tap('收藏时间');
  await stranger.tap(stranger.page.getByRole('menuitem', { name: '热度' }));
  await stranger.tap(stranger.sees('配方已失效'));
  await expect(stranger.sees('还没有收藏配方')).toBeVisible();
});
