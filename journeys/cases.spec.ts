import { Person } from './person';
import { expect, test } from './world';

test('somebody opens a case, watches what comes out, and takes it to Steam', async ({ page }) => {
  const person = new Person(page);
  const tab = (name: string) => page.getByRole('tab', { name, exact: true });
  const button = (name: RegExp) => page.getByRole('button', { name }).filter({ visible: true });

  await person.open();
  await person.signIn('13800138000');
  await expect(person.sees('河岸')).toBeVisible();
  await person.turnTo('首页');
  await person.press(page.getByRole('button', { name: /^广告 1\// }).first(), 'Enter');

  // A single case of the cheapest set that sells one.
  await person.tap(tab('一个起开'));
  await expect(button(/^\d\d+个/)).toHaveCount(0);
  await person.tap(button(/^1个起开/).first());
  const stock = page.getByText(/^剩余库存：\d+$/).filter({ visible: true });
  const before = Number((await stock.first().textContent())!.match(/\d+/)![0]);
  await person.tap(button(/^数量选择/).first());
  await person.tap('增加');
  await person.tap('减少');
  await person.tap(button(/^确认购买 ¥/).first());
  await person.doubleTap('确认支付');

  // The queue, the reel and the result follow each other.
  await expect(person.sees('开箱结束')).toBeVisible({ timeout: 45_000 });
  await expect(person.sees('剩余0个')).toBeVisible();
  await person.tap('前往展柜');

  // The latest item comes first. It goes to an account of one's own.
  const items = page.getByRole('checkbox').filter({ visible: true });
  const name = (await items.first().getAttribute('aria-label'))!;
  await person.tap(items.first());
  await person.tap('提取');
  await person.tap('提取 1 件');
  await expect(page.getByRole('dialog')).toBeHidden();
  await person.tap(tab('提取中'));
  await expect(person.sees(name)).toBeVisible();

  // The owner sends it within seconds, and it is accepted by itself.
  await person.tap(tab('保护中'));
  await expect(person.sees(name)).toBeVisible({ timeout: 70_000 });

  await person.tap(tab('大厅'));
  await person.tap(tab('一个起开'));
  await expect(button(/^\d\d+个/)).toHaveCount(0);
  await person.tap(button(/^1个起开/).first());
  await expect(stock.first()).toHaveText(`剩余库存：${before - 1}`);
});

test('an owner of cases puts some on sale, takes them off again, and sends what a buyer has opened', async ({
  page,
}) => {
  const person = new Person(page);
  const tab = (name: string) => page.getByRole('tab', { name, exact: true });
  const boxes = page.getByRole('checkbox').filter({ visible: true });
  const field = (name: string) => page.getByLabel(name, { exact: true }).filter({ visible: true }).first();
  const openCentre = async () => {
    await person.turnTo('首页');
    await person.press(page.getByRole('button', { name: /^广告 1\// }).first(), 'Enter');
    await person.tap(tab('箱主'));
  };

  await person.open();
  await person.signIn('13800138006');
  await expect(person.sees('用户8006')).toBeVisible();
  await openCentre();
  await person.tap('武器箱管理');
  await expect(boxes).toHaveCount(2);
  await person.tap(tab('未上架'));
  await expect(person.sees('库存：18')).toBeVisible();
  await person.tap(boxes.first());
  await person.tap('上架');
  // Traders soon open what isn't this dear.
  await field('套箱单价').fill('88.889');
  await field('上架套数').fill('4');
  await field('起开量').fill('5');
  await person.tap('上架');
  await expect(person.sees('起开量不能大于上架套数')).toBeVisible();
  await field('起开量').fill('2');
  await person.doubleTap('上架');
  await expect(person.sees('库存：14')).toBeVisible();

  // Buyers find the set.
  await person.tap('返回');
  await person.tap(tab('大厅'));
  const offered = page.getByRole('button', { name: /^2个起开.*¥88\.88/ }).filter({ visible: true });
  await expect(offered).toHaveCount(1);
  await person.tap(tab('箱主'));
  await person.tap('武器箱管理');
  await expect(boxes).toHaveCount(3);
  await person.tap(boxes.first());
  await person.doubleTap('下架');
  await expect(boxes).toHaveCount(2);
  await person.tap(tab('未上架'));
  await expect(person.sees('库存：18')).toBeVisible();
  await person.tap('返回');

  // A deposit stays for as long as buyers wait for something.
  await person.tap('保证金管理');
  await person.tap('提取至余额');
  await person.tap('继续');
  await expect(person.sees('请先下架所有武器箱并完成发货，再提取保证金')).toBeVisible();
  await person.tap('知道了');
  await person.tap('返回');

  // The offer on Steam goes to the buyer whom the invoice names.
  await person.tap('发货管理');
  await person.tap('确认令牌');
  await expect(person.sees('慢慢来')).toBeVisible();
  for (let back = 0; back < 3; back++) await person.tap('返回');
  await person.turnTo('我的');
  await person.tap('设置');
  await person.tap('Steam账号管理');
  await person.tap('用户8006');
  await person.turnTo('报价');
  const offer = person.sees('您向 慢慢来 发起了交易');
  await person.tap(offer);
  await person.doubleTap('同意报价');
  await expect(offer).toBeHidden();
});
