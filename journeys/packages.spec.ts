import { Person } from './person';
import { expect, test } from './world';

test('somebody compares what an item costs to rent, in requests and over time, and buys it in a package', async ({
  page,
}) => {
  const person = new Person(page);
  const tab = (name: string) => page.getByRole('tab', { name, exact: true });
  const menuItem = (name: string) => page.getByRole('menuitem', { name, exact: true });

  await person.open();
  await person.signIn('13800138000');
  await expect(person.sees('河岸')).toBeVisible();
  await person.turnTo('首页');
  await person.tap('查看更多');
  await person.tap(page.getByRole('button', { name: /M4A1.*潮汐表/ }));

  // Rents, the dearest first. What is still with another renter says so.
  await person.tap(tab('出租'));
  const rents = page.getByRole('button', { name: /^¥[\d.]+(~[\d.]+)?\/天, / }).filter({ visible: true });
  await person.tap('排序');
  await person.tap(menuItem('租金降序'));
  await expect(async () => {
    const shown = await rents.evaluateAll((rows) =>
      // Rows are recycled: their order on the screen isn't that of their elements.
      rows
        .sort((one, other) => one.getBoundingClientRect().top - other.getBoundingClientRect().top)
        .map((row) => Number(/~?([\d.]+)\/天/.exec(row.getAttribute('aria-label')!)![1])),
    );
    expect(shown.length).toBeGreaterThan(3);
    expect(shown).toEqual([...shown].sort((one, other) => other - one));
  }).toPass();
  await person.tap(rents.getByRole('button', { name: /^\d+天$/ }).first());
  await expect(person.sees('出租饰品可进行预租，上一个租客租赁完成后将直接发货到您的账号')).toBeVisible();
  await person.tap('我知道了');

  await person.tap(tab('求购'));
  await person.tap('终止求购');
  await person.tap('取消');
  await person.tap('终止求购');
  await person.tap('确定');
  await expect(page.getByRole('button', { name: '终止求购' })).toBeHidden();
  await expect(page.getByRole('button', { name: '供应', exact: true }).filter({ visible: true }).first()).toBeVisible();

  await person.tap(tab('走势'));
  await person.tap('近一周');
  await person.tap(menuItem('近三月'));
  await expect(page.getByRole('img', { name: /^市场价格 ¥ [\d.]+, Steam价格 ¥ [\d.]+/ })).toBeVisible();

  await person.tap(tab('打包'));
  await person.tap('筛选');
  await person.tap(page.getByRole('tab', { name: '总价区间' }));
  await person.field('最高价').fill('2000');
  await person.tap('确定');
  const packages = page.getByRole('button', { name: /件打包出售, ¥[\d.]+$/ }).filter({ visible: true });
  await expect(async () => {
    const prices = await packages.evaluateAll((all) =>
      all.map((each) => Number(/¥([\d.]+)$/.exec(each.getAttribute('aria-label')!)![1])),
    );
    expect(prices.length).toBeGreaterThan(0);
    expect(prices.filter((price) => price > 2000)).toEqual([]);
  }).toPass();
  const name = (await packages.first().getAttribute('aria-label'))!;
  await person.tap(packages.first());
  await person.tap(tab('详情'));
  await person.doubleTap('购买');
  await person.tap('确认支付');
  await expect(person.sees(/^支付成功/)).toBeVisible();
  const sure = page.getByRole('button', { name: '确定', exact: true }).filter({ visible: true });
  if (await sure.isVisible()) await person.tap(sure);

  // Page and cash desk close together, and the package is gone from the list.
  await expect(tab('打包').filter({ visible: true })).toBeVisible();
  await expect(page.getByRole('button', { name, exact: true }).filter({ visible: true })).toBeHidden();
});
