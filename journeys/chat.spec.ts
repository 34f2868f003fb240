import { Person } from './person';
import { expect, test } from './world';

test('the robot answers, an agent takes over, gets a picture, and writes on while the chat is closed', async ({
  page,
}) => {
  const person = new Person(page);
  await person.open();
  await person.signIn('13800138000');
  await person.tap('联系客服');

  await person.tap('2.提现多久到账？');
  await expect(page.getByText('提现一般在30分钟内到账，可在提现记录中查看进度。').last()).toBeVisible();
  await person.field('请输入消息').fill('我的饰品在哪里？');
  await person.doubleTap('发送');
  await expect(person.field('请输入消息')).toHaveValue('');
  await expect(page.getByText('我的饰品在哪里？')).toHaveCount(1);
  await person.field('请输入消息').fill('它还在路上吗？');
  await person.press(person.field('请输入消息'), 'Enter');
  await expect(page.getByText('它还在路上吗？')).toBeVisible();
  // People write on at once.
  await expect(person.field('请输入消息')).toBeFocused();

  await person.tap('转人工');
  await person.tap('1.交易与订单');
  await expect(page.getByText(/^正在排队，当前第[12]位$/)).toBeVisible();
  await expect(page.getByText(/为您服务$/)).toBeVisible();
  const chosen = page.waitForEvent('filechooser');
  await person.tap('发送照片或视频');
  await (await chosen).setFiles('assets/icon.png');
  await person.tap('图片');
  await page.goBack();
  await expect(person.field('请输入消息')).toBeVisible();

  // The agent writes on while the chat is closed.
  await page.goBack();
  const outside = await page.context().newPage();
  await outside.goto('/play/chats');
  await outside.getByPlaceholder('回复 · Write').fill('已经找到您的饰品');
  await outside.getByRole('button', { name: '发送 · Send' }).click();
  // A page that closes while another address loads may never say so.
  await expect(outside.getByText('已经找到您的饰品')).toBeVisible();
  await outside.close();
  await person.tap('联系客服');
  await expect(page.getByText('已经找到您的饰品')).toBeVisible();

  await person.tap('结束会话');
  await expect(page.getByRole('button', { name: '邀请好友' })).toBeVisible();
});
