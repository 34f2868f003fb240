import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { t } from '@/core/i18n/texts';
import { OrderState } from '@/core/api/orders';
import { checkAllCookies, checkAllSteamInfo } from '@/core/api/steam';
import { sendOrderOffer } from '@/core/api/tradeOffers';
import { pause } from '@/core/helpers/pause';
import { Router } from '@/core/navigation/router';
import { ToastUtil } from '@/core/ToastUtil';
import type { CashDeskParams } from '@/trade/payment/payable';
import { tellOpener } from '@/trade/payment/usePaymentEnd';
import { renderScreen } from '@/testing/renderScreen';
import { reply, testService } from '@service/testService';
import { canPublish, stockRecord } from '@service/trade/stock';
import { demoPhone } from '@service/world';
import BuyingSupply from './BuyingSupply';
import { signIn } from '@/testing/signIn';

const service = testService();
const { world } = service;
const user = world.userByPhone(demoPhone);
const visit = { world, user, language: '2', origin: '', headers: {} };
const own = user.accounts.flatMap(({ inventory }) => [...inventory]).filter((asset) => canPublish(asset));
// In their cool-down: from the user's own inventory, they would need a deposit.
const kept = own.slice(0, 2).map((asset) => ({ ...stockRecord([asset], visit), CDTime: '3天', Bond: 5 }));

const push = jest.spyOn(Router, 'push').mockImplementation();
const inFront = jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Test');

beforeEach(() => {
  signIn(user.id, { LanguageAutoKey: false, USERINFO: { UserId: user.id } as never });
});

const sentTo = (path: string) => service.seen.filter((each) => each.path === path).map(({ sent }) => sent);

const query = { PurchaseId: 'R', IsYunResult: true, YunAssetId: 'A' };
function open(items = kept, isYunResult = true, dataList = items) {
  service.before('SteamUserProfile/QueryStockForSupply', () => reply({ PageResult: items, TotalRecord: 2 }));
  renderScreen(<BuyingSupply />, {
    params: {
      skuInfo: { GoodsName: 'Case' },
      goodsInfo: { Id: 'R', UnitPrice: 12.5 },
      dataList,
      resultCount: 2,
      query,
      isYunResult,
    },
  });
}
async function chooseAll(items = kept, isYunResult = true) {
  service.before('Purchase/GetCanPurchaseCount', () => reply({ Count: 3 }));
  open(items, isYunResult);
  await screen.findByText('买家最多可接收3件');
  fireEvent.press(screen.getByLabelText('全选'));
  fireEvent.press(screen.getByRole('button', { name: '确定' }));
  return screen.findByRole('button', { name: /^(确认供应|供应并支付保证金)$/ });
}
const supplyAll = async () => {
  const sure = await chooseAll();
  expect(sure).toHaveAccessibleName('确认供应');
  fireEvent.press(sure);
};

test('items that the platform keeps are supplied without a deposit, and every query names them', async () => {
  service.before('Purchase/PurchaseSupply', () => reply({ OrderIds: [], SuccessCount: 2, FailCount: 0 }));
  await supplyAll();
  await screen.findByText('供应成功2件，失败0件');

  expect(sentTo('Purchase/PurchaseSupply')).toEqual([
    {
      PurchaseId: 'R',
      GoodsIds: kept.map(({ StockId }) => StockId),
      UnitPrice: 12.5,
      IsThirdGood: false,
      IsYunResult: true,
      CreateFrom: expect.any(Number) as number,
    },
  ]);
  expect(push).not.toHaveBeenCalled();
  // The first page, and again after the supply.
  await waitFor(() => expect(sentTo('SteamUserProfile/QueryStockForSupply').length).toBeGreaterThan(1));
  for (const sent of sentTo('SteamUserProfile/QueryStockForSupply')) expect(sent).toMatchObject(query);
});

test('own items go to the buyer at once, and those in their cool-down by the cash desk', async () => {
  const body = { PurchaseId: 'R', GoodsIds: kept.map(({ StockId }) => StockId), UnitPrice: 12.5, IsThirdGood: false };
  service.before('Purchase/PurchasePreSaleSupply', () => reply({ OrderIds: ['1'], SuccessCount: 1, SendOfferRole: 2 }));
  fireEvent.press(
    await chooseAll(
      kept.map((item) => ({ ...item, CDTime: '' })),
      false,
    ),
  );
  await screen.findByRole('button', { name: '发送报价' });
  const paysNothing = { PayType: -1, PayScene: 4, Bond: 0, SumBond: 0, CreateFrom: 3 };
  expect(sentTo('Purchase/PurchasePreSaleSupply')).toEqual([{ ...body, ...paysNothing }]);
  screen.unmount();

  const opened = jest.spyOn(Router, 'navigate').mockImplementation();
  fireEvent.press(await chooseAll(kept, false));
  await waitFor(() => expect(opened).toHaveBeenCalled());
  expect(opened.mock.lastCall).toEqual([
    '/CashDeskView',
    expect.objectContaining({ type: 10, money: '10.00', body: { ...body, Bond: 5, SumBond: 10 } }),
  ]);
  opened.mockRestore();
});

test('money that comes late for a bond takes no item that was chosen since', async () => {
  const opened = jest.spyOn(Router, 'navigate').mockImplementation();
  fireEvent.press(await chooseAll(kept, false));
  await waitFor(() => expect(opened).toHaveBeenCalled());
  const { opener, entry } = opened.mock.lastCall![1] as CashDeskParams;
  opened.mockRestore();
  // The form stands still until its action has ended.
  await act(() => pause(50));
  fireEvent.press(screen.getAllByRole('checkbox', { name: kept[0]!.GoodsName })[0]!);
  await act(async () => tellOpener(opener, { end: 'paid', response: { SuccessCount: 1 }, entry }));
  expect(screen.getByText('1/3')).toBeVisible();
});

test.each([
  ['an item that Steam doesn’t know any more isn’t offered for supply', [kept[1]!], 1],
  ['items stay where Steam’s answer is empty', [], 2],
])('%s', async (_name, known, shown) => {
  service.before('SteamGoods/QueryPreviewAssets', () => reply(known.map(({ AssetId }) => ({ AssetId }))));
  open(
    kept.map((item) => ({ ...item, GoodsName: 'Fitting' })),
    false,
    [],
  );
  expect(await screen.findAllByText('Fitting')).toHaveLength(shown);
  service.before('SteamGoods/QueryPreviewAssets', undefined);
});

test('a rare pattern is named before its item goes to a buyer', async () => {
  open([{ ...kept[0]!, PaintLabel: '', PaintSeedLabel: 'Tier1' }], false, []);
  await screen.findByText('Tier1');
});

test('a remark on an item shows once it is saved', async () => {
  signIn(user.id, { LanguageAutoKey: false, USERINFO: { UserId: user.id, AutoFillBasePrice: true } as never });
  const said = jest.spyOn(ToastUtil, 'showText').mockClear();
  service.before('SteamUserProfile/UpdateBasePriceOrMemo', () => reply(true));
  // These items come one by one, and none lists itself.
  open([{ ...kept[0]!, Items: undefined as never }], false, []);
  fireEvent.press(await screen.findByRole('button', { name: /^备注/ }));
  fireEvent.changeText(await screen.findByPlaceholderText('请输入备注'), '礼物');
  fireEvent.press(screen.getAllByRole('button', { name: '确定' }).at(-1)!);
  await screen.findByRole('button', { name: '备注: 礼物' });
  expect(said).not.toHaveBeenCalled();
  service.before('SteamUserProfile/UpdateBasePriceOrMemo', undefined);
});

test('whoever has to log in to Steam first can send the offer afterwards, or leave it for later', async () => {
  service.before('Purchase/PurchaseSupply', () => reply({ OrderIds: ['1'], SuccessCount: 1, FailCount: 0 }));
  service.before('User/CheckAllSteamCookiePost', () => reply(false));
  await supplyAll();
  const asked = service.count('User/CheckAllSteamCookiePost');
  fireEvent.press(await screen.findByRole('button', { name: '发送报价' }));
  await waitFor(() => expect(service.count('User/CheckAllSteamCookiePost')).toBe(asked + 1));
  await waitFor(() => expect(service.waiting).toBe(0));
  fireEvent.press(await screen.findByRole('button', { name: '发送报价', busy: false }));
  await waitFor(() => expect(service.count('User/CheckAllSteamCookiePost')).toBe(asked + 2));
  fireEvent.press(screen.getByRole('button', { name: '取消' }));
  expect(screen.queryByRole('button', { name: '发送报价' })).toBeNull();
  service.before('User/CheckAllSteamCookiePost', undefined);
});

test('whoever goes on tapping “supply” sends no offer before they have read what became of it', async () => {
  service.before('Purchase/PurchaseSupply', () => reply({ OrderIds: ['1'], SuccessCount: 1, FailCount: 0 }));
  const at = { nativeEvent: { pageX: 265, pageY: 520 } };
  fireEvent.press(await chooseAll(), at);
  const send = await screen.findByRole('button', { name: '发送报价' });
  fireEvent.press(send, at);
  expect(send).toBeOnTheScreen();
});

test('one sees that the offer is on its way while Steam is being checked', async () => {
  service.before('Purchase/PurchaseSupply', () => reply({ OrderIds: ['1'], SuccessCount: 1, FailCount: 0 }));
  service.before('User/CheckAllSteamCookiePost', () => new Promise(() => undefined));
  await supplyAll();
  fireEvent.press(await screen.findByRole('button', { name: '发送报价' }));
  await waitFor(() => expect(screen.UNSAFE_queryAllByProps({ accessibilityRole: 'progressbar' })).not.toEqual([]));
  ToastUtil.hideAllTips();
});

test('whoever doesn’t wait for a slow Steam, and chooses further items, keeps them', async () => {
  jest.useFakeTimers({ advanceTimers: true });
  const closed = jest.spyOn(Router, 'close').mockImplementation();
  let answer = () => {};
  service.before('Purchase/PurchaseSupply', () => reply({ OrderIds: ['1'], SuccessCount: 1, FailCount: 0 }));
  service.before(checkAllCookies.path, () => reply(true));
  service.before(checkAllSteamInfo.path, () => reply({ Code: 0 }));
  service.before(sendOrderOffer.path, () => new Promise((resolve) => (answer = () => resolve(reply({})))));
  await supplyAll();
  fireEvent.press(await screen.findByRole('button', { name: '发送报价' }));
  await screen.findByText(t('co_send_offer_ongoing'));
  await act(() => jest.advanceTimersByTimeAsync(120_000));
  fireEvent.press(screen.getByRole('button', { name: t('close') }));
  fireEvent.press(screen.getAllByRole('checkbox', { name: kept[0]!.GoodsName })[0]!);
  await act(async () => answer());
  await screen.findByText(t('co_send_offer_success'));
  expect(closed).not.toHaveBeenCalled();
  closed.mockRestore();
  jest.useRealTimers();
});

test('who has left before the answer reads what became of the items', async () => {
  const said = jest.spyOn(ToastUtil, 'showLongText');
  service.before('Purchase/PurchaseSupply', () => {
    inFront.mockReturnValue('/StockContainer');
    return reply({ OrderIds: ['1'], SuccessCount: 1, FailCount: 0 });
  });
  await supplyAll();
  await waitFor(() => expect(said).toHaveBeenCalledWith('供应成功，请向买家发送报价，发送之后需进行Steam令牌确认'));
  inFront.mockReturnValue('/Test');
});

test('a request that has changed meanwhile can’t be supplied at its old price again', async () => {
  const close = jest.spyOn(Router, 'close').mockImplementation();
  service.before('Purchase/PurchaseSupply', () => reply(null, 300201, '求购价格已变更'));
  await supplyAll();
  await waitFor(() => expect(close).toHaveBeenCalledTimes(1));
});

test('nobody reads that an offer is due in 0 minutes because the rules couldn’t be loaded', async () => {
  service.before('Config/QueryTradeSupplyConfig', () => reply(null, 500, '服务器繁忙'));
  service.before('Purchase/PurchaseSupply', () => reply({ OrderIds: ['1'], SuccessCount: 2, IsFreePay: true }));
  const sure = await chooseAll(kept.map((item) => ({ ...item, CDTime: '' })));
  expect(screen.queryByText(/0分钟|累计0次/)).toBeNull();
  fireEvent.press(sure);
  await screen.findByText(/供应成功2件/);
  expect(screen.queryByText(/0分钟|累计0次/)).toBeNull();
});

test('while nobody knows how many the buyer takes, the page says that it takes long', async () => {
  jest.useFakeTimers();
  service.before('Purchase/GetCanPurchaseCount', () => new Promise(() => undefined));
  open();
  await act(() => jest.advanceTimersByTimeAsync(16_000));
  screen.getByText('等待时间较长 · 重试');
  jest.useRealTimers();
});

test('items can be chosen before it is known how many the buyer takes, and no more than these stay chosen', async () => {
  let answer = (_count: unknown) => {};
  service.before('Purchase/GetCanPurchaseCount', () => new Promise((resolve) => (answer = resolve)));
  open();
  fireEvent.press(await screen.findByLabelText('全选'));
  await screen.findByText('2/2');
  expect(screen.getByRole('button', { name: '确定' })).toBeDisabled();
  await act(async () => answer(reply({ Count: 1 })));
  await screen.findByText('1/1');
  await screen.findByText('最多可供应1件');
  expect(screen.getByRole('button', { name: '确定' })).toBeEnabled();
});

test('chosen items stay when the request gets lost, until the buyer has them and waits for the offer', async () => {
  const close = jest.spyOn(Router, 'close').mockReset();
  const lost = () => Promise.reject(new TypeError('lost'));
  service.before('Purchase/PurchaseSupply', lost);
  const sure = await chooseAll();
  const tries = service.count('Purchase/PurchaseSupply');
  fireEvent.press(sure);
  await waitFor(() => expect(service.count('Purchase/PurchaseSupply')).toBe(tries + 1));
  const again = await screen.findByRole('button', { name: '确定', disabled: false, busy: false });
  expect(close).not.toHaveBeenCalled();
  const sold = { OrderNo: '1', State: OrderState.toSend, AssetId: kept[0]!.AssetId, SendOfferRole: 2 };
  service.before('Purchase/PurchaseSupply', () => {
    service.before('Order/GetMyOrdersList', () => reply({ PageResult: [sold], TotalRecord: 1 }));
    return lost();
  });
  fireEvent.press(again);
  fireEvent.press(await screen.findByRole('button', { name: '确认供应' }));
  await screen.findByText(/^供应成功1件，失败1件/);
  screen.getByRole('button', { name: '发送报价' });
  service.before('Order/GetMyOrdersList', undefined);
});

test('a lost request doesn’t count as done because nothing fits what has ended meanwhile', async () => {
  const said = jest.spyOn(ToastUtil, 'showText').mockClear();
  service.before('Purchase/PurchaseSupply', () => {
    service.before('SteamUserProfile/QueryStockForSupply', () => reply({ PageResult: [], TotalRecord: 0 }));
    return Promise.reject(new TypeError('lost'));
  });
  await supplyAll();
  await screen.findByText('没有可供应的饰品');
  expect(said).not.toHaveBeenCalledWith(t('spb_successful_operation'));
});
