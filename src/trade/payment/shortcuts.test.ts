import { reply, testService } from '@service/testService';
import { makeToken } from '@service/core/tokens';
import { demoPhone } from '@service/world';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/core/navigation/router';
import { CashDeskType } from './cashDeskTypes';
import { beginPayment, forgetPayment } from './openPayments';
import { buyMaterials } from '@/trade/furnace/buyMaterials';
import type { ReplaceSupplyOrderInfo } from '@/trade/furnace/payments';
import { getGotoCashDesk, getPreGotoCashDesk, type Payable } from './shortcuts';

const service = testService();
const pushed = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
const navigated = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
const shown = jest.spyOn(ToastUtil, 'showText');
jest.spyOn(Router, 'getCurrentRouteName').mockReturnValue('/GoodsDetail');

const usual = { SteamId: '1', NickName: 'one' };
const other = { SteamId: '2', NickName: 'two' };

beforeEach(() => {
  jest.clearAllMocks();
  service.seen.length = 0;
  stored.change({
    LanguageAutoKey: false,
    TokenKey: makeToken('access', service.world.userByPhone(demoPhone).id),
    STEAMINFO: usual,
    RECEIVEGOODSSTEAMINFO: usual,
  });
});

test('a purchase is paid at the cash desk, into the usual Steam account', async () => {
  await getGotoCashDesk({ type: 1, money: '12.50', goodsNums: ['G1'] });
  expect(service.seen).toMatchObject([
    { path: 'Pay/GetIsNoticeFraudPrevention', sent: { Amount: '12.50', SteamId: '1', GameId: '730' } },
  ]);
  expect(navigated).toHaveBeenCalledWith('/CashDeskView', {
    type: 1,
    money: '12.50',
    goodsNums: ['G1'],
    visible: true,
    orderIds: [],
    params: null,
    recevieSteam: usual,
    routerName: '/GoodsDetail',
  });
});

test('who pays much is warned first, by the account that receives', async () => {
  await getGotoCashDesk({ type: 301, money: 9000, recevieSteam: other });
  expect(service.seen[0]!.sent).toMatchObject({ SteamId: '2' });
  expect(navigated).not.toHaveBeenCalled();
  const [name, params] = pushed.mock.calls[0] as unknown as [
    string,
    { tip: string; totalParams: { recevieSteam: unknown } },
  ];
  expect(name).toBe('/AntiFraudTipModal');
  expect(params.tip).toMatch(/^本次交易.*。$/);
  expect(params.totalParams.recevieSteam).toBe(other);
});

test('without a receiving account nothing is bought, but other things are paid', async () => {
  stored.remove('RECEIVEGOODSSTEAMINFO');
  service.before('SteamUser/QuerySteamAccountList', () => reply([]));
  await getGotoCashDesk({ type: 3, money: 1 });
  service.before('SteamUser/QuerySteamAccountList', undefined);
  expect(shown).toHaveBeenCalledWith('默认Steam收货账号为空');
  expect(navigated).not.toHaveBeenCalled();
  await getGotoCashDesk({ type: 2, money: 1, orderIds: ['O1'] });
  expect(navigated).toHaveBeenCalledWith('/CashDeskView', expect.objectContaining({ orderIds: ['O1'] }));
  expect(service.count('Pay/GetIsNoticeFraudPrevention')).toBe(0);
});

test.each<[string, Payable, Payable, boolean]>([
  ['a listing', { type: 1, money: 1, goodsNums: ['G1', 'G2'] }, { type: 17, money: 1, goodsNums: ['G2'] }, false],
  ['another listing', { type: 17, money: 1, goodsNums: ['G1'] }, { type: 17, money: 1, goodsNums: ['G2'] }, true],
  ['an order', { type: 4, money: 1, orderIds: ['O1'] }, { type: 5, money: 1, orderIds: ['O1'] }, false],
  ['a deposit', { type: 209, money: 1, cashSelfParams: {} }, { type: 209, money: 1 }, false],
  ['another deposit', { type: 209, money: 1, cashSelfParams: {} }, { type: 210, money: 1 }, true],
  ['a recharge', { type: 0, money: 1 }, { type: 0, money: 2, params: { refresh: true } }, false],
  ['a recharge of the fund', { type: -1, money: 1 }, { type: 0, money: 1 }, true],
])('while %s is being paid, the next desk opens: %#', (_what, first, second, opens) => {
  const payment = beginPayment(first, { place: { title: 'wallet_title', page: ['/MyWallet'] } }, () => true);
  getPreGotoCashDesk(second);
  expect(navigated).toHaveBeenCalledTimes(opens ? 1 : 0);
  expect(shown).toHaveBeenCalledTimes(opens ? 0 : 1);
  forgetPayment(payment);
  getPreGotoCashDesk(second);
  expect(navigated).toHaveBeenCalledTimes(opens ? 2 : 1);
});

test('a listing that is being bought as a material isn’t bought for another furnace', () => {
  const payment = beginPayment(
    { goodsNums: ['G1'] },
    { place: { title: 'wallet_title', page: ['/MyWallet'] } },
    () => true,
  );
  const Goods = ['G2', 'G1'].map((GoodsNum) => ({ GoodsNum, Price: 1, PnCode: '' as const }));
  buyMaterials({ money: '2', info: { Goods, FurnaceId: '7' } as ReplaceSupplyOrderInfo });
  expect(navigated).not.toHaveBeenCalled();
  forgetPayment(payment);
});

test('a server that knows of no fraud may say nothing', async () => {
  service.before('Pay/GetIsNoticeFraudPrevention', () => reply(null));
  await getGotoCashDesk({ type: 1, money: 1 });
  expect(navigated).toHaveBeenCalledWith('/CashDeskView', expect.anything());
  service.before('Pay/GetIsNoticeFraudPrevention', undefined);
});

test('a request that fails opens nothing', async () => {
  service.isLost = true;
  await expect(getGotoCashDesk({ type: 1, money: 1 })).rejects.toMatchObject({ shown: true });
  expect([...navigated.mock.calls, ...pushed.mock.calls]).toEqual([]);
  service.isLost = false;
});

test('the body of another payment doesn’t compile', () => {
  // @ts-expect-error This pays for a bounty that exists, and takes none.
  getPreGotoCashDesk({ type: CashDeskType.takeBounty, money: 1, cashSelfParams: { ID: '1', PayScene: 4 } });
});
