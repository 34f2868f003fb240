import { Person } from './person';
import { expect, test } from './world';

test('somebody puts ten items together, saves the formula, and trades them up for real', async ({ page }) => {
  test.slow();
  const person = new Person(page);
  await person.open();
  await person.signIn('13800138000');
  await person.turnTo('首页');
  await person.tap('合炉');
  await person.tap('创建配方');

  // Ten quick taps are ten materials, and the eleventh none.
  const items = (name: RegExp) => page.getByRole('button', { name }).filter({ visible: true });
  const compose = async () => {
    await person.tap(items(/月兔捣药 \(略有/));
    await expect(person.sees('材料：1/10')).toBeVisible();
    // The list now shows this rarity only.
    await expect(items(/午夜电车/)).toHaveCount(0);
    await person.tap(items(/月兔捣药 \(略有/).nth(1));
    for (let at = 2; at < 6; at++)
      await items(/月兔捣药 \(略有/)
        .nth(at)
        .click();
    for (let at = 0; at < 4; at++)
      await items(/饕餮纹 \(久经/)
        .nth(at)
        .click();
    await expect(person.sees('材料：10/10')).toBeVisible();
    await items(/饕餮纹 \(久经/)
      .nth(4)
      .click();
    await expect(person.sees('最多添加10件材料')).toBeVisible();
  };
  await compose();
  await page.goBack();
  await expect(person.sees('配方尚未保存，确定退出吗？')).toBeVisible();
  await person.tap('取消');

  await person.tap('展开材料');
  await person.doubleTap('开始模拟');
  await expect(page).toHaveURL(/\/SimulationResultsDetails$/);
  await person.tap('保存');
  await person.field('请输入配方名称').fill('十把手枪');
  await person.doubleTap('确定');
  await expect(page).toHaveURL(/\/TradeUPContainer$/);
  // The page with it slides in.
  await expect(person.sees('十把手枪')).toBeInViewport({ ratio: 1 });

  // The next formula begins empty. All of it lies in one Steam account.
  await person.tap('创建配方');
  await expect(person.sees('材料：0/10')).toBeVisible();
  await compose();
  await person.tap('展开材料');
  await person.tap('开始模拟');
  await person.tap('一键汰换');
  await expect(person.sees('将消耗10件饰品，且无法撤回。确定汰换？')).toBeVisible();
  await person.doubleTap('确定');
  await person.tap('查看结果');
  const cover = (await person.sees('拖动查看结果').boundingBox())!;
  await page.mouse.move(cover.x + 10, cover.y);
  await page.mouse.down();
  await page.mouse.move(cover.x + 20, cover.y + 200, { steps: 5 });
  await page.mouse.up();
  await expect(person.sees('山海武器箱')).toBeVisible();
  await person.tap('关闭');
  await expect(page.getByRole('button', { name: '一键汰换' })).toBeHidden();

  // The items are gone, and so is the formula in progress.
  await page.goBack();
  await expect(person.sees('材料：0/10')).toBeVisible();
  await expect(items(/饕餮纹 \(久经/)).toHaveCount(2);
  await expect(items(/月兔捣药 \(略有/)).toHaveCount(0);
});
