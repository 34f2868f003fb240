import '..';
import type { IncomeCurvePoint, IncomeSummary } from '@/screens/wallet/api';
import { dispatch } from '@service/core/dispatch';
import { decideAll } from '@service/outside/staff';
import { receive } from '@service/trade/payments';
import { deliver, feeOf } from '@service/trade/orders/delivery';
import { buyFrom } from '@service/trade/orders/traders';
import { settlementOf } from '@service/trade/trust';
import { walletOf } from '@service/trade/wallets';
import { demoPhone, World, type User } from '@service/world';
import { minute } from '@service/world/time';

interface Income {
  SellingInCome: IncomeSummary | null;
  RentInCome: IncomeSummary | null;
}
interface Curves {
  SellCurves: IncomeCurvePoint[] | null;
}

const world = new World();
const user = world.userByPhone(demoPhone);

async function send<Read = unknown>(method: 'GET' | 'POST', path: string, sent: object = {}, who: User = user) {
  const visit = { world, user: who, language: '1', headers: {}, origin: '' };
  const { ResultCode, ResultData } = (await dispatch('main', method, path, sent, visit))!.StatusData;
  return { code: ResultCode, data: ResultData as Read };
}

test.each([
  ['accepted', undefined, '提现成功', 0],
  ['refused', 'wrong account', '提现失败', 10_000],
])('a withdrawal is frozen until it is %s', async (_about, refusal, schedule, comesBack) => {
  const wallet = walletOf(world, user);
  const before = wallet.balance;
  const withdrawal = { Money: '100', Account: 'a@example.com', OrderType: 2 };
  expect((await send('POST', 'UserFundManage/UserCashOut', withdrawal)).data).toBe(true);
  expect([before - wallet.balance, wallet.frozen.balance]).toEqual([10_000, 10_000]);
  decideAll(world, refusal);
  expect([wallet.balance, wallet.frozen.balance]).toEqual([before - 10_000 + comesBack, 0]);
  const records = await send<{ PageResult: object[] }>('GET', 'UserFundManage/UserRechargeCashOutFlow', { Type: '2' });
  expect(records.data.PageResult[0]).toMatchObject({ Schedule: schedule, Remark: refusal ?? '' });
});

test('money moves for certified users only', async () => {
  const newcomer = world.userByPhone('13900139001');
  const withdrawal = { Money: '20', Account: 'a', OrderType: 2 };
  expect((await send('POST', 'UserFundManage/UserCashOut', withdrawal, newcomer)).code).toBe(4002);
  expect(walletOf(world, newcomer).balance).toBe(2_500);
});

test('a recharge covers what was used too much of unsettled money', async () => {
  const indebted = world.userByPhone('13800138004');
  expect(settlementOf(world, indebted).usable).toBe(-3_250);
  const recharge = { Money: '40', RechargeType: 1, OrderType: '3' };
  const { data } = await send<{ OrderId: string }>('POST', 'UserFundManage/UserRecharge', recharge, indebted);
  receive(world, data.OrderId);
  expect(settlementOf(world, indebted).usable).toBe(0);
  expect(walletOf(world, indebted).balance).toBe(2_500 + 4_000 - 3_250);
});

test('what a user sells counts among their income once it is paid out', async () => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate'] });
  const income = async () => {
    const all = { SteamGameID: '730', StartTime: '', EndTime: '' };
    const { SellingInCome } = (await send<Income>('GET', 'Customer/GetUserInComeData', all)).data;
    const { SellCurves } = (await send<Curves>('GET', 'Customer/GetUserInComeCurveData')).data;
    // Over all days: midnight may pass before the money comes.
    const curve = (field: 'TransAmount' | 'Count' | 'Profit') =>
      SellCurves!.reduce((sum, point) => sum + point[field]!, 0);
    const amounts = [SellingInCome!.TransAmount, curve('TransAmount'), SellingInCome!.Profit!, curve('Profit')];
    return [SellingInCome!.TransCount, curve('Count'), ...amounts.map((yuan) => Math.round(yuan * 100))];
  };
  const before = await income();
  const order = buyFrom(world, user, (listings) => listings.find(({ asset }) => asset.type.game === '730')!)!;
  order.listing.asset.basePrice = '1.50';
  deliver(world, order);
  await jest.advanceTimersByTimeAsync(7 * minute);
  const { price } = order;
  const profit = price - feeOf(price) - 150;
  expect((await income()).map((value, at) => value - before[at]!)).toEqual([1, 1, price, price, profit, profit]);
  jest.useRealTimers();
});

test('nobody has rented out Dota 2 items, which can only be sold', async () => {
  const all = { SteamGameID: '570', StartTime: '', EndTime: '' };
  const { SellingInCome, RentInCome } = (await send<Income>('GET', 'Customer/GetUserInComeData', all)).data;
  expect(SellingInCome!.TransCount).toBeGreaterThan(0);
  expect(RentInCome).toEqual({ TransAmount: 0, TransCount: 0 });
});
