import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { Button } from '@/components/buttons/Button';
import { read } from '@/core/contract';
import { useAction } from '@/core/net/actions';
import { useApiQuery } from '@/core/net/queries';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { frontPage } from '@/core/navigation/page';
import { Router } from '@/core/navigation/router';
import { CashDeskType, type Payable } from './payable';
import { beginPayment, forgetPayment } from './followPayments';
import { buyMaterials } from '@/trade/furnace/buyMaterials';
import type { ReplaceSupplyOrderInfo } from '@/trade/furnace/payments';
import { getGotoCashDesk } from './shortcuts';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';

const service = testService();
const pushed = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
const navigated = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
const shown = jest.spyOn(ToastUtil, 'showText');

const usual = { SteamId: '1', NickName: 'one' };
const other = { SteamId: '2', NickName: 'two' };

beforeEach(() => {
  jest.clearAllMocks();
  service.seen.length = 0;
  signIn(service.world.userByPhone(demoPhone).id, {
    LanguageAutoKey: false,
    STEAMINFO: usual,
    RECEIVEGOODSSTEAMINFO: usual,
  });
});

test('a purchase is paid at the cash desk, into the usual Steam account', async () => {
  await getGotoCashDesk(frontPage(), { type: 1, money: '12.50', goodsNums: ['G1'] });
  expect(service.seen).toMatchObject([
    { path: 'Pay/GetIsNoticeFraudPrevention', sent: { Amount: '12.50', SteamId: '1', GameId: '730' } },
  ]);
  expect(navigated).toHaveBeenCalledWith('/CashDeskView', {
    type: 1,
    money: '12.50',
    goodsNums: ['G1'],
    receiver: usual,
    opener: '',
    entry: expect.any(Number),
  });
});

test('who pays much is warned first, by the account that receives', async () => {
  await getGotoCashDesk(frontPage(), { type: 301, money: 9000, goodsNums: ['G1'], receiver: other });
  expect(service.seen[0]!.sent).toMatchObject({ SteamId: '2' });
  expect(navigated).not.toHaveBeenCalled();
  const [name, params] = pushed.mock.calls[0] as unknown as [
    string,
    { tip: string; totalParams: { receiver: unknown } },
  ];
  expect(name).toBe('/AntiFraudTipModal');
  expect(params.tip).toMatch(/^本次交易.*。$/);
  expect(params.totalParams.receiver).toBe(other);
});

test('without a receiving account nothing is bought, but other things are paid', async () => {
  stored.remove('RECEIVEGOODSSTEAMINFO');
  service.before('SteamUser/QuerySteamAccountList', () => reply([]));
  await getGotoCashDesk(frontPage(), { type: 3, money: 1, goodsNums: ['G1'] });
  service.before('SteamUser/QuerySteamAccountList', undefined);
  expect(shown).toHaveBeenCalledWith('默认Steam收货账号为空');
  expect(navigated).not.toHaveBeenCalled();
  await getGotoCashDesk(frontPage(), { type: 16, money: 1, orderIds: ['O1'] });
  expect(navigated).toHaveBeenCalledWith('/CashDeskView', expect.objectContaining({ orderIds: ['O1'] }));
  expect(service.count('Pay/GetIsNoticeFraudPrevention')).toBe(0);
});

const cases = (num: string): Payable => ({ type: 17, money: 1, goodsNums: [num], unitPrice: 1, buyCount: 1 });

test.each<[string, Payable, Payable, boolean]>([
  ['a listing', { type: 1, money: 1, goodsNums: ['G1', 'G2'] }, cases('G2'), false],
  ['another listing', cases('G1'), cases('G2'), true],
  ['an order', { type: 16, money: 1, orderIds: ['O1'] }, { type: 211, money: 1, orderIds: ['O1'] }, false],
  ['a deposit', { type: 209, money: 1 }, { type: 209, money: 1 }, false],
  ['another deposit', { type: 209, money: 1 }, { type: 210, money: 1 }, true],
  ['a recharge', { type: 0, money: 1 }, { type: 0, money: 2 }, false],
  ['a recharge of the fund', { type: -1, money: 1 }, { type: 0, money: 1 }, true],
])('while %s is being paid, the next desk opens: %#', (_what, first, second, opens) => {
  const payment = beginPayment(first, { place: { title: 'wallet_title', page: ['/MyWallet'] } }, () => true);
  void getGotoCashDesk(frontPage(), second);
  expect(navigated).toHaveBeenCalledTimes(opens ? 1 : 0);
  expect(shown).toHaveBeenCalledTimes(opens ? 0 : 1);
  forgetPayment(payment);
  void getGotoCashDesk(frontPage(), second);
  expect(navigated).toHaveBeenCalledTimes(opens ? 2 : 1);
});

test('a listing that is being bought as a material isn’t bought for another furnace', () => {
  const payment = beginPayment(
    { goodsNums: ['G1'] },
    { place: { title: 'wallet_title', page: ['/MyWallet'] } },
    () => true,
  );
  const Goods = ['G2', 'G1'].map((GoodsNum) => ({ GoodsNum, Price: 1, PnCode: '' as const }));
  buyMaterials(frontPage(), { money: '2', info: { Goods, FurnaceId: '7' } as ReplaceSupplyOrderInfo });
  expect(navigated).not.toHaveBeenCalled();
  forgetPayment(payment);
});

test('a server that knows of no fraud may say nothing', async () => {
  service.before('Pay/GetIsNoticeFraudPrevention', () => reply(null));
  await getGotoCashDesk(frontPage(), { type: 1, money: 1, goodsNums: ['G1'] });
  expect(navigated).toHaveBeenCalledWith('/CashDeskView', expect.anything());
  service.before('Pay/GetIsNoticeFraudPrevention', undefined);
});

test('a request that fails opens nothing', async () => {
  service.isLost = true;
  await expect(getGotoCashDesk(frontPage(), { type: 1, money: 1, goodsNums: ['G1'] })).rejects.toMatchObject({
    shown: true,
  });
  expect([...navigated.mock.calls, ...pushed.mock.calls]).toEqual([]);
  service.isLost = false;
});

const getFee = read<void, { NeedPayMoney: number }>('GET Test/Fee');

function Form() {
  const fee = useApiQuery(getFee, undefined, { fresh: true });
  const pay = useAction(() =>
    getGotoCashDesk(frontPage(), { type: CashDeskType.penalty, money: fee.data?.NeedPayMoney }),
  );
  return <Button title="pay" isBusy={pay.isBusy} onPress={() => void pay.run()} />;
}

/** As without a response: it ends when it is aborted. */
const silence: typeof fetch = (_address, init) =>
  new Promise((_resolve, reject) => init!.signal!.addEventListener('abort', () => reject(new Error('aborted'))));

test.each([
  ['couldn’t be loaded', async () => new Response(JSON.stringify(reply(null, 500)))],
  ['never came', silence],
])('a sum that %s isn’t 0: the tap on “pay” asks for it again, and the next one pays it', async (_what, respond) => {
  jest.useFakeTimers();
  const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
  jest.spyOn(globalThis, 'fetch').mockImplementationOnce(respond);
  service.before(getFee.path, () => reply({ NeedPayMoney: 7.5 }));
  renderScreen(<Form />);
  await pass(16_000);
  const tap = async () => {
    fireEvent.press(screen.getByRole('button', { name: 'pay', busy: false }));
    await pass(1000);
  };
  await tap();
  expect(navigated).not.toHaveBeenCalled();
  expect(shown).toHaveBeenCalledTimes(1);
  await tap();
  expect(navigated).toHaveBeenCalledWith('/CashDeskView', expect.objectContaining({ money: 7.5 }));
  service.before(getFee.path, undefined);
  jest.useRealTimers();
});

const askDue = async () => 0;
test.each<[string, Payable, boolean]>([
  ['a purchase', { type: 1, money: '0.00', goodsNums: ['G1'] }, false],
  ['an item whose deposit covers it', { type: 5, money: '0.00', orderIds: ['1'], isFromOrder: true, askDue }, true],
  ['a new lease that costs nothing', { type: 2, money: '0.00', orderIds: ['1'], DepositsType: 302 }, true],
  ['an order without its price', { type: 16, money: undefined, orderIds: ['1'], isFromOrder: true }, false],
])('the cash desk opens for 0 only where an order costs that: %s', async (_what, payment, opens) => {
  await getGotoCashDesk(frontPage(), payment);
  expect(navigated).toHaveBeenCalledTimes(opens ? 1 : 0);
});

test('what a business needs doesn’t compile without it', () => {
  const wrong = () => [
    // @ts-expect-error A purchase names its listings.
    getGotoCashDesk(frontPage(), { type: CashDeskType.buy, money: 1 }),
    // @ts-expect-error A renewal names its order.
    getGotoCashDesk(frontPage(), { type: CashDeskType.renewLease, money: 1, reletDay: '7' }),
    // @ts-expect-error A misspelt field.
    getGotoCashDesk(frontPage(), { type: CashDeskType.buy, money: 1, goodsNums: ['1'], goodList: [] }),
    // @ts-expect-error The body pays for a bounty that exists.
    getGotoCashDesk(frontPage(), { type: CashDeskType.takeBounty, money: 1, body: { ID: '1', PayScene: 4 } }),
  ];
  expect(wrong).toBeDefined();
});
