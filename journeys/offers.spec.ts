import type { Page } from '@playwright/test';
import { Person } from './person';
import { expect, test } from './world';

async function logIn(page: Page): Promise<Person> {
  const person = new Person(page);
  await person.open();
  await person.signIn('13800138000');
  await expect(person.sees('河岸')).toBeVisible();
  return person;
}

test('a seller sets a reserve price, and answers the offers for their items', async ({ page }) => {
  const person = await logIn(page);
  // A reserve price, then a refusal and an agreement, which leave the list.
  await person.tap(page.getByText('还价管理', { exact: true }));
  const waiting = page.getByRole('button', { name: '同意', exact: true }).filter({ visible: true });
  await expect(waiting).toHaveCount(3);
  await person.tap('设置保留价');
  await person.field('请输入您的心理价位').fill('12.5');
  await person.doubleTap('设置');
  await expect(person.sees('您的保留价¥12.50')).toBeVisible();
  await person.tap('拒绝');
  await person.tap('确定');
  await expect(waiting).toHaveCount(2);
  await person.tap('同意');
  await person.tap('确定');
  // The item is sold, so the other offer for it has ended, too.
  await expect(waiting).toHaveCount(0);
  await person.tap(page.getByRole('tab', { name: '已同意', exact: true }));
  // One has waited there from the start.
  await expect(page.getByText(/^待您发送报价 \d\d:\d\d/).filter({ visible: true })).toHaveCount(2);
});

test('a buyer names a price, and pays what another seller has agreed to', async ({ page }) => {
  const person = await logIn(page);
  await person.tap(page.getByText('还价留言', { exact: true }));
  await person.tap(page.getByRole('button', { name: /您的出价有点低/ }));
  await person.tap(page.getByRole('button', { name: /修改我的出价$/ }));
  await person.field('请输入还价').fill('20.');
  await person.doubleTap('出价');
  await expect(page.getByText('我出价了，请查看').filter({ visible: true })).toHaveCount(1);
  await expect(person.sees('¥20.00')).toBeVisible();
  // What is said about another item has a page of its own, and the first one stays.
  await person.tap('还价列表');
  await person.turnTo('待处理');
  await person.tap('议价');
  await expect(person.sees('等待您输入还价金额')).toBeVisible();
  await person.tap('返回');
  await person.tap('返回');
  await expect(person.sees('¥20.00')).toBeVisible();
  await person.tap('返回');
  await person.tap(page.getByRole('button', { name: /达成一致后请尽快付款/ }));
  await person.tap('立即支付');
  const offer = page.getByRole('textbox', { name: '还价' }).filter({ visible: true });
  await expect(offer).not.toHaveValue('');
  const price = Number(await offer.inputValue()).toFixed(2);
  await person.tap('立即支付');
  await person.tap('确认支付');
  await expect(person.sees('收银台')).toBeHidden();
  await person.tap('还价列表');
  await expect(person.sees('待处理')).toBeVisible();
  // The seller takes some seconds to agree.
  await person.turnTo('已同意');
  const agreed = page.getByRole('button', { name: /待收货/ }).filter({ visible: true, hasText: `¥${price}` });
  await expect(agreed).toHaveCount(1, { timeout: 25_000 });
});
