import { Person } from './person';
import { expect, test } from './world';

test('a seller looks after what he offers and has let, and closes his shop', async ({ page }) => {
  test.slow();
  const person = new Person(page);
  const tab = (name: string) => person.tap(page.getByRole('tab', { name: new RegExp(`^${name}`) }));
  const row = (place: number) => page.getByRole('checkbox').filter({ visible: true }).nth(place);
  const totals = (text: RegExp) => expect(page.getByText(text).filter({ visible: true }).first()).toBeVisible();

  await person.open();
  await person.signIn('13800138000');

  // Orders wait for their delivery, so the tab begins with them, once their number is known.
  await expect(page.getByRole('tab', { name: /^出售, \d/ })).toBeVisible();
  await person.turnTo('出售');
  await expect(page.getByRole('tab', { name: /^待发货/, selected: true })).toBeVisible();
  await tab('在售');
  await totals(/^件数：7 /);

  // A new price shows in the list at once. What was selected is free again. The first one is ordered, and waits for its payment.
  await person.tap(row(1));
  await person.tap('改价');
  await page.getByRole('textbox', { name: '出售价格' }).fill('388.8');
  await person.tap(page.getByRole('checkbox', { name: /同意/ }));
  await person.doubleTap('改价');
  await expect(page.getByRole('button', { name: /, ¥388\.80$/ })).toBeVisible();
  await expect(page.getByText(/^已选 /).filter({ visible: true })).toHaveCount(0);

  // Two go off sale, by a job of the platform. The second half of a double tap selects nothing.
  await person.tap(row(1));
  await person.tap(row(2));
  await person.tap('下架');
  await person.doubleTap('确定');
  await expect(person.sees('下架成功')).toBeVisible();
  await totals(/^件数：5 /);

  // Leases that are for sale are taken back; their items stay with the renters.
  await tab('出租');
  await tab('过户');
  await totals(/^件数：2 /);
  await person.tap(row(0));
  await person.tap('全选');
  await person.tap('下架');
  await person.tap('确定');
  await expect(person.sees('这里还没有饰品')).toBeVisible();
  await tab('已出租');
  await totals(/^件数：\d+ +价值/);

  // While the shop is closed, its listings are hidden.
  await person.tap(page.getByRole('switch', { name: '店铺营业中' }));
  await person.tap(page.getByRole('switch', { name: '店铺在线' }));
  await person.tap('离线');
  await expect(page.getByRole('switch', { name: '店铺在线', checked: false })).toBeVisible();
  await person.tap(page.getByRole('button', { name: /^店铺名称/ }));
  await person.field('请输入店铺名称').fill('河岸小店');
  await person.doubleTap('提交');
  await expect(person.sees('河岸小店')).toBeVisible();
  await page.goBack();
  await tab('在售');
  await expect(row(1)).toContainText('已隐藏');
});
