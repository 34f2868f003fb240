import { type Page } from '@playwright/test';
import { Person } from './person';
import { expect, test } from './world';

test.use({ viewport: { width: 320, height: 640 } });

/** The amounts in sight that end in "…", which makes others of them. */
const cutAmounts = (page: Page) =>
  page.evaluate(() => {
    const isCut = (line: HTMLElement) => {
      const words = document.createRange();
      words.selectNodeContents(line);
      return words.getBoundingClientRect().width > line.getBoundingClientRect().width + 0.1;
    };
    return [...document.querySelectorAll<HTMLElement>('[dir=auto]')]
      .filter((line) => line.textContent.includes('¥') && getComputedStyle(line).textOverflow === 'ellipsis')
      .filter((line) => line.checkVisibility() && isCut(line))
      .map((line) => line.textContent);
  });

test('amounts are whole on the smallest phones', async ({ page }) => {
  const person = new Person(page);
  await person.open();
  await person.signIn('13800138000');
  await person.turnTo('库存');
  // Price, label and button share a line here.
  await person.turnTo('秒出货');
  await expect(person.sees('供应')).toBeVisible();
  await expect.poll(() => cutAmounts(page)).toEqual([]);

  // The dearest of the user's bounties comes last.
  await person.turnTo('首页');
  await person.tap('合炉');
  await person.turnTo('悬赏');
  await person.turnTo('我的悬赏');
  await person.turnTo('公示中');
  await page.mouse.move(160, 300);
  await page.mouse.wheel(0, 1000);
  await expect(page.getByText(/^待打手令牌确认/).filter({ visible: true })).toBeVisible();
  await expect.poll(() => cutAmounts(page)).toEqual([]);
});
