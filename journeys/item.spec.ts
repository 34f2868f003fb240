import { Person } from './person';
import { expect, test } from './world';

test('somebody compares the listings of an item: sorts them, narrows them, pages on, and looks closely at one', async ({
  page,
}) => {
  const person = new Person(page);
  const rows = page.getByRole('button', { name: /^¥[\d.]+, / }).filter({ visible: true });
  const wear = page.getByText(/^磨损:0\.\d+$/).filter({ visible: true });
  const menuItem = (name: string) => page.getByRole('menuitem', { name, exact: true });
  const tab = (name: string) => page.getByRole('tab', { name, exact: true });

  await person.open();
  await person.tap('查看更多');
  await person.tap(page.getByRole('button', { name: /AK-47.*霓虹雨巷/ }));
  await expect(rows.first()).toBeVisible();
  await person.tap(page.getByRole('button', { name: /^久经沙场/ }));
  await expect(person.sees('AK-47 | 霓虹雨巷 (久经沙场)')).toBeVisible();

  // Guests see one page of rows. A login returns to the same place.
  await page.mouse.move(200, 300);
  await page.mouse.wheel(0, 5000);
  await person.tap('登录');
  await person.choose('一键登录');
  await expect(person.sees('登录')).toBeHidden();
  await person.sees('TAVRolin').dblclick();

  await person.tap('排序');
  await person.tap(menuItem('价格降序'));
  await expect(page.getByRole('button', { name: '价格降序' })).toBeVisible();

  // The bar above the list names the property filter's conditions, and the other tabs share them.
  await person.tap('筛选');
  await person.tap(page.getByRole('radio', { name: '0.18-0.21' }));
  await person.tap('确定');
  await expect(person.sees('0.18-0.21')).toBeVisible();
  await expect(async () => {
    const shown = (await wear.allTextContents()).map((text) => Number(text.slice(3)));
    expect(shown.length).toBeGreaterThan(2);
    expect(shown.filter((value) => value < 0.18 || value > 0.21)).toEqual([]);
  }).toPass();
  await person.tap(tab('预售'));
  await expect(person.sees('0.18-0.21')).toBeVisible();
  await person.tap(tab('在售'));

  const nextPage = page.waitForRequest(
    (request) => request.url().endsWith('/SellGoodsQuery') && !!request.postData()?.includes('"PageIndex":2'),
  );
  await page.mouse.move(200, 300);
  await page.mouse.wheel(0, 2400);
  await nextPage;
  await expect(tab('在售').filter({ visible: true })).toBeInViewport();

  // Back from the listing, the list is as it was.
  const name = await rows.evaluateAll((all) => {
    const isWhole = (row: Element) =>
      row.getBoundingClientRect().top > 100 && row.getBoundingClientRect().bottom < innerHeight;
    return all.find(isWhole)!.getAttribute('aria-label')!;
  });
  const chosen = page.getByRole('button', { name, exact: true }).filter({ visible: true }).first();
  await person.tap(chosen.getByText(/^磨损:/));
  await expect(page).toHaveURL(/\/GoodsDetailContainer$/);
  await page.goBack();
  await expect(chosen).toBeInViewport();
});
