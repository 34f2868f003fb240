import { Person } from './person';
import { expect, test } from './world';

test('somebody rents a game account, renews the rental, complains, and gets the money back', async ({ page }) => {
  const person = new Person(page);
  await person.open();
  await person.signIn('13800138000');
  await person.turnTo('首页');
  await person.tap(page.getByRole('tab', { name: '租', exact: true }));
  await person.tap('小时租');

  // The cheapest one without a deposit.
  await person.tap('筛选');
  await person.tap(page.getByRole('checkbox', { name: '免押金' }));
  await person.tap('确定');
  await person.tap('价格');
  await person.tap(page.getByRole('button', { name: /^价格.+/ }));
  await expect(page.getByText(/^押金/).filter({ visible: true })).toHaveCount(0);
  await person.doubleTap('立即租用');
  await person.tap('增加');
  await person.doubleTap('立即下单');
  await person.doubleTap('确认支付');
  await expect(page.getByRole('heading', { name: '租赁中' })).toBeVisible();
  await expect(person.sees('退款金额：')).toBeHidden();

  const paid = () => page.getByText('实付金额：').filter({ visible: true }).locator('..').innerText();
  const before = await paid();
  await person.tap('续租');
  await person.tap('立即续租');
  await person.tap('确认支付');
  await expect.poll(paid).not.toBe(before);
  const amount = /￥([\d.]+)/.exec(await paid())![1]!;

  await person.tap('撤单投诉');
  await person.tap('密码错误');
  await person.tap('提交');
  await expect(person.sees('请输入问题描述')).toBeVisible();
  await person.field('≤30个字，请填写投诉细节').fill('提示密码错误');
  const chosen = page.waitForEvent('filechooser');
  await person.tap('添加图片');
  await (await chosen).setFiles('assets/icon.png');
  await expect(page.getByRole('button', { name: '删除第1张图片' })).toBeVisible();
  await person.doubleTap('提交');
  await expect(page.getByRole('heading', { name: '撤单处理中' })).toBeVisible();

  const staff = await (await page.request.get('/play/staff')).text();
  const id = /租号撤单投诉<\/b> 提示密码错误[\s\S]*?name="id" value="(\d+)"/.exec(staff)![1]!;
  await page.request.get(`/play/staff/decide?id=${id}&says=yes`);
  await person.tap('查看结果');
  await expect(page.getByText(`￥${amount}`).filter({ visible: true })).toBeVisible();
});
