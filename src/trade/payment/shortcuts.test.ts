import { inProcess } from '@service/inProcess';
import { makeToken } from '@service/core/tokens';
import { demoPhone } from '@service/world';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { Router } from '@/core/navigation/router';
import { getGotoCashDesk, getGotoGoodsFillter } from './shortcuts';

const service = inProcess();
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
  await getGotoCashDesk({ type: 3, money: 1 });
  expect(shown).toHaveBeenCalledWith('默认Steam收货账号为空');
  expect(navigated).not.toHaveBeenCalled();
  await getGotoCashDesk({ type: 2, money: 1, orderIds: ['O1'] });
  expect(navigated).toHaveBeenCalledWith('/CashDeskView', expect.objectContaining({ orderIds: ['O1'] }));
  expect(service.seen).toEqual([]);
});

test('a question that fails opens nothing', async () => {
  service.isLost = true;
  await expect(getGotoCashDesk({ type: 1, money: 1 })).rejects.toMatchObject({ shown: true });
  expect([...navigated.mock.calls, ...pushed.mock.calls]).toEqual([]);
  service.isLost = false;
});

test('the goods filter opens as it was left', () => {
  getGotoGoodsFillter({ tempStartWear: 0.15 });
  expect(navigated).toHaveBeenCalledWith(
    '/CommonGoodsGoodsFillter',
    expect.objectContaining({ comeInType: '0', tempStartWear: 0.15, tradable: -1, skinId: [] }),
  );
});
