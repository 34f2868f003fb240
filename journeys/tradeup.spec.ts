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
  await author.tap('更多操作');
  await author.doubleTap('发布广场');
  await expect(author.sees('审核中')).toBeVisible();
  await expect(author.sees('第一炉')).toBeVisible();

  const context = await browser.newContext({ baseURL, viewport: page.viewportSize(), locale: 'zh-CN', hasTouch: true });
  const stranger = new Person(await context.newPage());
  await stranger.open();
  await stranger.signIn('13900001111');
  await stranger.turnTo('首页');
  await stranger.tap('合炉');
  const find = async (word: string) => {
    await stranger.tap('请输入关键词');
    await stranger.press(stranger.field('请输入关键词'), 'Control+A');
    await stranger.field('请输入关键词').fill(word);
    await stranger.field('请输入关键词').press('Enter');
  };
  await find('第一炉');
  await expect(stranger.sees('没有符合条件的配方')).toBeVisible();

  // The review takes half a minute.
  const card = stranger.page.getByRole('button', { name: /河岸/ }).filter({ visible: true });
  await expect(async () => {
    await stranger.tap('清空');
    await stranger.tap('请输入关键词');
    await stranger.tap('第一炉');
    await expect(card).toHaveCount(1, { timeout: 3000 });
  }).toPass({ timeout: 60_000 });
  await stranger.tap(card);
  await stranger.doubleTap('收藏配方');
  await expect(stranger.page.getByRole('button', { name: '取消收藏' })).toBeVisible();
  await stranger.tap('更多');
  await stranger.tap('保存');
  await stranger.page.getByRole('textbox').filter({ visible: true }).fill('抄来的');
  await stranger.tap('确定');
  await expect(stranger.sees('已保存到我的配方')).toBeVisible();
  await stranger.page.goBack();
  await stranger.turnTo('我的配方');
  await expect(stranger.sees('抄来的')).toBeVisible();
  await stranger.turnTo('我的收藏');
  await expect(card).toHaveCount(1);

  // The author deletes it. It asks first, since the formula is in the square.
  await author.tap('默认');
  await author.tap(page.getByRole('menuitem', { name: '热度' }));
  await expect(author.sees('审核中')).toBeVisible();
  const row = page.getByRole('button', { name: /^第一炉/ }).filter({ visible: true });
  await author.tap(row.getByRole('button', { name: '更多操作' }));
  await author.tap('删除');
  await expect(author.sees('该配方已发布到广场，确定删除吗？')).toBeVisible();
  await author.tap('确定');
  await expect(author.sees('第一炉')).toBeHidden();

  await stranger.tap('收藏时间');
  await stranger.tap(stranger.page.getByRole('menuitem', { name: '热度' }));
  await expect(stranger.sees('配方已失效')).toBeVisible();
  await stranger.tap(stranger.sees('配方已失效'));
  await expect(stranger.sees('还没有收藏配方')).toBeVisible();
});
