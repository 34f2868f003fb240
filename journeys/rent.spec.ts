import { Person } from './person';
import { expect, test } from './world';

test('somebody rents one item with a deposit and another on credit, signs the contract, and has it', async ({
  page,
}) => {
  const person = new Person(page);
  const shown = (text: RegExp | string) => page.getByText(text).filter({ visible: true }).first();
  const box = (name: string | RegExp) => page.getByRole('checkbox', { name });
  const readRules = async () => {
    await person.tap(box(/^租赁行为准则/));
    await person.tap(box(/^防骗准则/));
    await person.tap('我已经知道上述情况，继续操作');
  };
  await person.open();
  await person.signIn('13800138000');
  await person.turnTo('首页');
  await person.tap('查看更多');
  await person.tap(page.getByRole('button', { name: /AK-47.*霓虹雨巷/ }));
  await person.tap(page.getByRole('tab', { name: '出租', exact: true }));

  await person.tap('免押租');
  await person.tap('增加');
  await person.tap('余额支付');
  await expect(person.sees('请阅读并同意租赁服务协议')).toBeVisible();
  await person.tap(box('我已阅读并同意'));
  await person.doubleTap('余额支付');
  await readRules();
  await expect(person.sees('收银台')).toBeVisible();

  // Left unpaid, the order takes the confirmation's place: there it can be paid, and nothing is ordered twice.
  await person.tap('关闭');
  await expect(page.getByRole('heading', { name: '待支付' })).toBeVisible();
  await person.tap('立即支付');
  await person.tap('确认支付');
  await expect(page.getByRole('heading', { name: '待支付' })).toBeHidden();
  await person.tap('返回');
  await expect(person.sees('TAVRolin')).toBeVisible();

  await person.tap('免押租');
  await person.tap('免押租');
  await readRules();
  await person.choose('确认付款');
  const pad = (await page.getByRole('img', { name: '签名处' }).boundingBox())!;
  await page.mouse.move(pad.x + 40, pad.y + 40);
  await page.mouse.down();
  await page.mouse.move(pad.x + 160, pad.y + 90, { steps: 8 });
  await page.mouse.up();
  await person.tap(box(/^我同意在免押租赁时/));
  await person.doubleTap('保存');
  await expect(shown(/报价/)).toBeVisible();

  // The owner sends or accepts the Steam offer, whichever it is.
  await expect(async () => {
    await page.request.get('/play/leases?hurry=1');
    const accept = page.getByRole('button', { name: '接收报价', exact: true }).filter({ visible: true });
    if (await accept.count()) await person.tap('接收报价');
    await expect(shown(/交易保护到期时间/)).toBeVisible({ timeout: 1500 });
  }).toPass();
  await person.tap('返回');
  await expect(person.sees('TAVRolin')).toBeVisible();
});
