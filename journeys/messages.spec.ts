import { Person } from './person';
import { expect, test } from './world';

test('messages lead to the order and to a favourite that has become cheaper, and notices are chosen', async ({
  page,
}) => {
  const person = new Person(page);
  const button = (name: RegExp) => page.getByRole('button', { name }).filter({ visible: true });
  await person.open();
  await person.turnTo('我的');
  await person.tap('消息');
  await person.choose('一键登录');

  // Both kinds have something new. What was seen counts as read.
  await expect(page.getByRole('tab', { name: '系统消息，有新消息' })).toBeVisible();
  await expect(page.getByRole('tab', { name: '交易消息', exact: true })).toBeVisible();
  await person.tap(button(/已付款，请尽快发送报价/).first());
  await person.tap('查看详情');
  // A purchase, or one at a lower price that was agreed.
  await expect(page).toHaveURL(/\/Order(Buy|CounterOffer)Detail$/);
  await page.goBack();
  await page.goBack();
  await person.tap(page.getByRole('tab', { name: /^系统消息/ }));
  await person.tap(button(/商品降价通知/).first());
  await person.tap('查看详情');
  await expect(page).toHaveURL(/\/GoodsDetail$/);
  await expect(button(/^购买$/)).toBeVisible();
  await page.goBack();
  await page.goBack();
  await page.goBack();
  await expect(page.getByRole('button', { name: '消息', exact: true })).toBeVisible();

  // Another seller lowers a price.
  expect(await (await page.request.get('/play/prices?cut=1')).text()).not.toContain('先在 App 中收藏');
  await person.tap(button(/^消息, \d/));
  // A trader may have rented something meanwhile: then the trades are in front.
  await person.tap(page.getByRole('tab', { name: /^系统消息/ }));
  await expect(button(/商品降价通知/)).toHaveCount(2);
  await page.goBack();

  await person.tap('设置');
  await person.tap('通知设置');
  await person.tap(page.getByRole('switch', { name: '手机免打扰' }));
  await person.tap('免打扰时段, 00:00-09:00');
  await person.tap(page.getByRole('slider', { name: '结束时间' }).getByRole('button', { name: '08:00' }));
  await person.tap('确定');
  await expect(button(/^免打扰时段, 00:00-08:00$/)).toBeVisible();
  await person.tap('消息订阅');
  await person.tap('订单已取消, 系统消息/APP推送');
  await person.tap(page.getByRole('switch', { name: '短信' }));
  await page.goBack();
  await expect(button(/^订单已取消, 系统消息\/短信\/APP推送$/)).toBeVisible();
});
