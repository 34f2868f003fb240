import { Person } from './person';
import { expect, test } from './world';

test('favourites are found again, and removed one by one or together', async ({ page }) => {
  const person = new Person(page);
  await person.open();
  await person.signIn('13800138000');
  await person.tap('更多服务');
  await person.tap('我的收藏');

  const rows = () => page.getByRole('button', { name: /\|/ }).filter({ visible: true });
  const first = (await rows().first().getAttribute('aria-label'))!;
  const count = async () =>
    Number(
      /\/(\d+)/.exec(
        (await page
          .getByText(/^\d+\/\d+$/)
          .first()
          .textContent())!,
      )![1],
    );

  // Selecting a row and all others, then all but one.
  await person.tap('管理');
  const before = await count();
  await person.tap(page.getByRole('checkbox', { name: '全选' }));
  await expect(page.getByText(`${before}/${before}`)).toBeVisible();
  await person.tap(page.getByRole('checkbox', { name: '全选' }));
  await person.tap(page.getByRole('checkbox', { name: first }).first());
  await person.doubleTap('删除');
  await expect(page.getByText(`0/${before - 1}`)).toBeVisible();
  await person.tap('完成');

  // The other tab remembers itself, and opens an item's page.
  await person.tap(page.getByRole('tab', { name: '收藏的饰品' }));
  await person.tap(rows().first());
  await expect(page).toHaveURL(/SKUNew/);
  await page.goBack();
  await page.goBack();
  await person.tap('我的收藏');
  await expect(page.getByRole('tab', { name: '收藏的饰品', selected: true })).toBeVisible();
});
