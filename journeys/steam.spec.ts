import { Person } from './person';
import { expect, test } from './world';

test('somebody binds a Steam account, moves its Steam Guard into the app, unbinds it, and accepts trade offers with another', async ({
  page,
}) => {
  test.slow();
  const person = new Person(page);
  const read = async (path: string) => (await page.request.get(path)).text();
  await person.open();
  await person.signIn('13800138000');
  await person.tap('设置');
  await person.tap('Steam账号管理');

  // Steam’s page fails, and loads by the other route.
  await person.tap('继续绑定Steam账号');
  await person.tap('绑定Steam账号');
  await person.tap('知道了');
  await person.choose('Steam 出错');
  await person.tap('使用加速线路');
  await person.choose('hilltop（未绑定）');
  await person.tap('确定');
  await expect(person.sees('库存公开成功')).toBeVisible();
  await expect(person.sees('解绑账号')).toBeVisible();

  // The authenticator comes with a code by text message.
  const [, name = '', password = ''] =
    /<b>hilltop<\/b>[\s\S]*?<code>(\w+)<\/code> \/ <code>(\w+)</.exec(await read('/steam')) ?? [];
  await person.tap('将Steam令牌移入App');
  await person.tap('继续');
  await person.field('请输入Steam账号').fill(name);
  await person.field('请输入Steam密码').fill(password);
  await person.doubleTap('下一步');
  await person.tap('获取验证码');
  await expect(page.getByText(/^重新获取 \d+S$/)).toBeVisible();
  await person.field('请输入验证码').fill('00000');
  await person.tap('下一步');
  await expect(person.sees('验证码错误')).toBeVisible();
  await person.field('请输入验证码').fill(/令牌转移验证码 (\d{5})/.exec(await read('/messages'))![1]!);
  await person.tap('下一步');
  await expect(person.sees('移入成功')).toBeVisible();
  await person.tap('进入令牌页面');
  await expect(page.getByRole('button', { name: /^验证码( [2-9A-Z]){5}, 点击复制$/ })).toBeVisible();

  // Steam keeps asking for it, so its rescue code comes before the account goes.
  await person.turnTo('账号');
  await person.tap('解绑账号');
  await expect(page.getByText(/^R\d{5}$/)).toBeVisible();
  await person.tap('已记下');
  await person.field('请输入Steam登录密码').fill(password);
  await person.tap('确定');
  await expect(person.sees('默认分组（1）')).toBeVisible();

  // This browser doesn’t hold the authenticator of the first account; the platform keeps it.
  await person.tap('河岸');
  await person.turnTo('报价');
  const offers = page.getByRole('checkbox').filter({ visible: true });
  const total = page.getByText(/^共\d+个待处理报价$/);
  const before = Number(/\d+/.exec((await total.textContent())!)![0]);
  for (const place of [0, 1]) await person.tap(offers.nth(place).getByText(/想与您交易|发起了交易/));
  await expect(person.sees(`2/${before}`)).toBeVisible();
  await person.doubleTap('同意报价');
  await expect(total).toHaveText(`共${before - 2}个待处理报价`);
});
