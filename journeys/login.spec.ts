import { Person } from './person';
import { expect, test } from './world';

async function typePhoneAndCode(person: Person, phone: string) {
  await person.field('请输入手机号').fill(phone);
  await person.takeCode(phone);
}

test('a guest who wants to sell logs in by phone, and is where he wanted to go', async ({ page }) => {
  const person = new Person(page);
  await person.open();
  await person.turnTo('出售');
  await person.choose('其他手机号登录');
  await typePhoneAndCode(person, '13911110001');
  await person.tap('登录');
  await person.tap('同意并继续');
  await expect(page).toHaveURL(/\/Sell$/);

  await person.turnTo('我的');
  await expect(person.sees('用户0001')).toBeVisible();
  await person.tap('设置');
  await person.tap('退出登录');
  await person.tap('确定');
  await expect(page).toHaveURL(/\/$/);
  await person.turnTo('我的');
  await expect(person.sees('点击登录')).toBeVisible();

  // Leaving the login drops the action that it interrupted.
  await person.turnTo('出售');
  await person.choose('其他手机号登录');
  await expect(person.field('请输入手机号')).toBeVisible();
  await page.goBack();
  await person.tap('登录');
  await person.choose('一键登录');
  await expect(person.sees('河岸')).toBeVisible();
});

test('an outside account gets a phone number the first time, and several accounts stay on the phone', async ({
  page,
}) => {
  const person = new Person(page);
  await person.open();
  await person.turnTo('我的');
  await person.tap('登录');
  await person.choose('支付宝');
  await person.choose('同意');
  await expect(person.sees('绑定手机号')).toBeVisible();
  await typePhoneAndCode(person, '13911110002');
  await person.tap('绑定并登录');
  await expect(person.sees('用户0002')).toBeVisible();

  await person.tap('设置');
  await person.tap('切换账号');
  await person.tap('+ 添加账号');
  await person.choose('Steam');
  await person.choose('用户0002');
  await expect(person.sees('登录已绑定的账号')).toBeVisible();
  await typePhoneAndCode(person, '13911110003');
  await person.tap('登录');
  await expect(person.sees('已切换至用户0003')).toBeVisible();

  await person.tap('切换 用户0002');
  await expect(person.sees('用户0002')).toBeVisible();
  await person.tap('设置');
  await person.tap('切换账号');
  await person.tap('管理');
  await person.tap('删除 用户0003');
  await person.tap('确定');
  await expect(person.sees('用户0003')).toBeHidden();
  await person.tap('取消');

  // The account is linked by now, so it needs no phone number.
  await person.tap('+ 添加账号');
  await person.choose('支付宝');
  await person.choose('同意');
  await expect(person.sees('该账号已在本机登录')).toBeVisible();
});

test('theme and language change at once, and stay', async ({ browser }) => {
  const context = await browser.newContext({ locale: 'en-US' });
  const page = await context.newPage();
  const person = new Person(page);
  await person.open('Agree');

  const other = new Person(await context.newPage());
  await other.page.goto('/');
  await other.tap('See all');
  await other.tap('Filter');
  await other.tap(other.page.getByRole('tab', { name: 'Price' }));
  const typed = other.page.getByRole('textbox').filter({ visible: true }).first();
  await typed.fill('12');

  await person.turnTo('Me');
  await person.tap('Settings');
  await person.tap('Preferences');
  await person.tap('Theme, Follows the system');
  await person.tap(page.getByRole('switch', { name: 'Follow the system' }));
  await person.tap(page.getByRole('radio', { name: 'Dark' }));
  await expect(person.sees('Light')).toHaveCSS('color', 'rgb(255, 255, 255)');
  await page.goBack();

  await person.tap(page.getByRole('switch', { name: 'Language follows the system' }));
  await expect(person.sees('语言跟随系统')).toBeVisible();
  // A reload keeps the page.
  await page.reload();
  await expect(person.sees('深色模式')).toHaveCSS('color', 'rgb(150, 154, 164)');
  // An open page in another browser tab keeps its language, and what was typed there.
  await expect(typed).toHaveValue('12');
});
