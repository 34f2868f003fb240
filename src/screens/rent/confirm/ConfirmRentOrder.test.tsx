import { Keyboard, type GestureResponderEvent } from 'react-native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { isLet, rentOrdersOf } from '@service/trade/leases/leases';
import { takeBack } from '@service/trade/leases/delivery';
import { demoPhone } from '@service/world';
import * as face from '@/core/account/faceVerification';
import { initFaceVerify } from '@/core/api/face';
import { listen } from '@/core/events';
import { lastTapHere } from '@/core/helpers/tap';
import { Router } from '@/core/navigation/router';
import { shownFailure } from '@/core/net/callApi';
import { reload } from '@/core/net/reload';
import { renderScreen } from '@/testing/renderScreen';
import type { Payable } from '@/trade/payment/payable';
import ConfirmRentOrder from './ConfirmRentOrder';
import { signIn } from '@/testing/signIn';

const mockPay = jest.fn<Promise<void>, [Payable]>(async () => undefined);
jest.mock('@/trade/payment/shortcuts', () => ({
  getGotoCashDesk: (_page: unknown, payment: Payable) => mockPay(payment),
}));

const service = testService();
const closed = jest.spyOn(Router, 'close').mockImplementation(() => undefined);
const inFront = jest.spyOn(Router, 'getCurrentKey');
const name = '/ConfirmRentOrder';
const goodsInfo = { GoodsNum: '7', Price: 1, Deposits: 100, RentMinDay: 8, RentMaxDay: 60 };
const types = (Status: number, isAvailable: boolean, code = 0) =>
  reply(
    {
      Status,
      DepositsTypes: [101, 302, 301].map((DepositsType) => ({
        DepositsType,
        Available: DepositsType !== 301 || isAvailable,
        Error: '额度不足',
      })),
    },
    code,
  );
const press = (title: string) => act(async () => void fireEvent.press(screen.getByRole('button', { name: title })));
const sentTo = (path: string) => service.seen.filter((each) => each.path === path).map(({ sent }) => sent);

beforeAll(() => {
  // Whoever has returned three items isn't told the rules any more.
  const { world } = service;
  const user = world.userByPhone(demoPhone);
  const leases = [...rentOrdersOf(world).values()].filter((lease) => lease.renter === user && isLet(lease));
  for (const lease of leases.slice(0, 3)) takeBack(world, lease);
});

beforeEach(() => {
  service.seen = [];
  mockPay.mockClear();
  inFront.mockReturnValue(name);
  const user = service.world.userByPhone(demoPhone);
  signIn(user.id, {
    LanguageAutoKey: false,
    RECEIVEGOODSSTEAMINFO: { SteamId: user.accounts[0]!.steamId, NickName: '' },
    '-rent': true,
  });
  service.before('Customer/CheckUserCertificateAndBindPhone', undefined);
  service.before('SteamUserProfile/CheckStockIsOK', () => reply([{ CheckResult: true }]));
  service.before('Rent/QueryDepositsType', () => types(1, true));
  service.before('Rent/CreateOrders', () => reply({ Orders: [{ OrderId: '5', Amount: 107 }] }));
});

test('a deposit in instalments cuts the days no further than the listing allows, and is paid as it was ordered', async () => {
  renderScreen(<ConfirmRentOrder />, { name, params: { goodsInfo } });
  await screen.findByRole('button', { name: '押金分期' });
  await press('增加');
  await press('押金分期');
  await press('继续');
  await waitFor(() => expect(mockPay).toHaveBeenCalled());
  expect(sentTo('Rent/CreateOrders')).toMatchObject([
    { Goods: [{ GoodsNum: '7', RentDay: 8, RentFree: false }], DepositsType: 302 },
  ]);
  expect(mockPay.mock.calls[0]![0]).toMatchObject({
    money: '107.00',
    orderIds: ['5'],
    DepositsType: 302,
    maxHirePurchaseDay: 7,
  });
});

test('instalments are offered once it is known for how many days they cost nothing', async () => {
  service.before('Config/QueryTradeConfig', () => reply(null, 500, '服务器繁忙'));
  renderScreen(<ConfirmRentOrder />, { name, params: { goodsInfo } });
  const again = await screen.findByText(/重试/);
  await waitFor(() => expect(sentTo('Rent/QueryDepositsType')).toHaveLength(1));
  await act(async () => undefined);
  expect(screen.queryByRole('button', { name: '押金分期' })).toBeNull();
  service.before('Config/QueryTradeConfig', undefined);
  fireEvent.press(again);
  await screen.findByRole('button', { name: '押金分期' });
});

test('days that are typed and too few count as the fewest, though the field is still focused', async () => {
  renderScreen(<ConfirmRentOrder />, { name, params: { goodsInfo } });
  await screen.findByRole('button', { name: '押金分期' });
  const field = screen.getByLabelText('租赁天数');
  for (const days of ['30', '5']) await act(async () => void fireEvent.changeText(field, days));
  await press('余额支付');
  await press('继续');
  await waitFor(() => expect(sentTo('Rent/CreateOrders')).toMatchObject([{ Goods: [{ RentDay: 8 }] }]));
});

test.each([
  ['5', '余额支付'],
  ['30', '押金分期'],
])('whoever has typed %s days on a phone and taps on %s sees that it will be eight', async (days, way) => {
  renderScreen(<ConfirmRentOrder />, { name, params: { goodsInfo } });
  await screen.findByRole('button', { name: '押金分期' });
  const field = screen.getByLabelText('租赁天数');
  const leave = jest.spyOn(Keyboard, 'dismiss').mockImplementation(() => void fireEvent(field, 'blur'));
  fireEvent.changeText(field, days);
  await press(way);
  await screen.findByRole('button', { name: '继续' });
  expect(field.props.value).toBe('8');
  leave.mockRestore();
});

async function chooseVoucher() {
  const voucher = { ID: 'V1', Face: 5, MeetMoney: 0, VoucherName: '租金券', BuyerSupport: true, SellerSupport: true };
  service.before('Voucher/GetVoucherList', () => reply([voucher]));
  renderScreen(<ConfirmRentOrder />, { name, params: { goodsInfo } });
  fireEvent.press(await screen.findByText('1张可用'));
  fireEvent.press(screen.getByLabelText('租金券, ¥5'));
  await press('确定');
}

test('a chosen voucher is used although those for another day more couldn’t be loaded', async () => {
  await chooseVoucher();
  service.before('Voucher/GetVoucherList', () => reply(null, 500, '服务器繁忙'));
  await press('增加');
  await screen.findByText(/重试/);
  await press('余额支付');
  await press('继续');
  await waitFor(() => expect(sentTo('Rent/CreateOrders')).toMatchObject([{ CouponId: 'V1' }]));
  service.before('Voucher/GetVoucherList', undefined);
});

test('nobody rents for more than they have seen, because their voucher was used elsewhere', async () => {
  await chooseVoucher();
  service.before('Voucher/GetVoucherList', () => reply([]));
  await act(async () => void reload());
  await waitFor(() => expect(screen.queryByText('租金券')).toBeNull());
  await press('免押租');
  await screen.findByText('应付金额已变动，请重新确认');
  expect(sentTo('Rent/CreateOrders')).toEqual([]);
  await press('免押租');
  await waitFor(() => expect(sentTo('Rent/CreateOrders')).toHaveLength(1));
  service.before('Voucher/GetVoucherList', undefined);
});

test('an order that is made after its user has left opens no payment, and says where it is', async () => {
  service.before('Rent/CreateOrders', () => {
    inFront.mockReturnValue('/SKUNew');
    return reply({ Orders: [{ OrderId: '5', Amount: 107 }] });
  });
  renderScreen(<ConfirmRentOrder />, { name, params: { goodsInfo } });
  await screen.findByRole('button', { name: '押金分期' });
  await press('余额支付');
  await press('继续');
  await screen.findByText('订单已创建，请在「我的-租赁订单」中支付');
  expect(mockPay).not.toHaveBeenCalled();
});

test('after an empty answer there may be an order: the rents open, and the form is gone', async () => {
  const replaced = jest.spyOn(Router, 'openAnew').mockImplementation(() => undefined);
  service.before('Rent/CreateOrders', () => reply(null));
  renderScreen(<ConfirmRentOrder />, { name, params: { goodsInfo } });
  await screen.findByRole('button', { name: '押金分期' });
  await press('余额支付');
  await press('继续');
  await waitFor(() => expect(replaced).toHaveBeenCalledWith('/OrderRentListController', { roleType: 1 }));
  replaced.mockRestore();
});

test.each([
  ['the order that was made opens', 'made', ['/OrderRentDetail', expect.objectContaining({ orderId: '5' })]],
  ['the form stays as long as there is no order', 'none', undefined],
  ['the list of orders will show it when nobody knows', 'unknown', ['/OrderRentListController', { roleType: 1 }]],
])('after a lost answer %s', async (_what, orders, page) => {
  const replaced = jest.spyOn(Router, 'openAnew').mockImplementation(() => undefined);
  const lease = { OrderId: '5', AssetId: 77, Status: 1 };
  const found = orders === 'unknown' ? reply(null, 500, '') : reply({ PageResult: orders === 'made' ? [lease] : null });
  service.before('Rent/CreateOrders', () => {
    service.before('Rent/QueryOrders', () => found);
    return reply({ Orders: [{ OrderId: '5', Amount: 107 }] });
  });
  service.loseAnswer('Rent/CreateOrders');
  renderScreen(<ConfirmRentOrder />, { name, params: { goodsInfo: { ...goodsInfo, AssetId: '77', GameId: '570' } } });
  await screen.findByRole('button', { name: '押金分期' });
  await press('余额支付');
  await press('继续');
  // The badges ask for other orders, too. A notice may have led to an item of the game that isn't selected.
  const query = expect.objectContaining({ UserRole: 1, Status: ['1'], GameId: '570' });
  await waitFor(() => expect(sentTo('Rent/QueryOrders')).toContainEqual(query));
  await waitFor(() => expect(replaced.mock.calls).toEqual(page ? [page] : []));
  replaced.mockRestore();
  service.before('Rent/QueryOrders', undefined);
});

test('right after the quota was opened, the new answer decides whether the item can be had on credit', async () => {
  let isOpen = false;
  service.before('Rent/QueryDepositsType', () => types(isOpen ? 1 : 0, isOpen));
  service.before('CreditAuth/ApplyRentFreeDepositUser', () => {
    isOpen = true;
    return reply({ Status: 1, Quota: 1, UsedQuota: 0 });
  });
  renderScreen(<ConfirmRentOrder />, { name, params: { goodsInfo } });
  await screen.findByRole('button', { name: '押金分期' });
  await press('免押租');
  await waitFor(() => expect(sentTo('Rent/CreateOrders')).toEqual([expect.objectContaining({ DepositsType: 301 })]));
});

test('whoever goes on tapping “rent”, which has opened the page, rents nothing on credit', async () => {
  renderScreen(<ConfirmRentOrder />, { name, params: { goodsInfo } });
  const onCredit = await screen.findByRole('button', { name: '免押租' });
  const at = { nativeEvent: { pageX: 330, pageY: 814 } } as GestureResponderEvent;
  lastTapHere(at);
  fireEvent.press(onCredit, at);
  expect(onCredit).toBeEnabled();
});

test('whoever hasn’t proved their name is led there before anything else is asked or opened', async () => {
  service.before('Rent/QueryDepositsType', () => types(0, false));
  service.before('Customer/CheckUserCertificateAndBindPhone', () => reply({ IsCertificate: false }));
  renderScreen(<ConfirmRentOrder />, { name, params: { goodsInfo } });
  await screen.findByRole('button', { name: '押金分期' });
  await press('免押租');
  await screen.findByText('未实名认证，不支持使用芝麻信用');
  await press('余额支付');
  await screen.findByText('请先完成实名认证');
  expect(sentTo('CreditAuth/ApplyRentFreeDepositUser')).toEqual([]);
});

test('a refusal that names the ways to rent is an answer', async () => {
  service.before('Rent/QueryDepositsType', () => types(1, false, 300104));
  renderScreen(<ConfirmRentOrder />, { name, params: { goodsInfo } });
  await screen.findByRole('button', { name: '押金分期' });
  expect(screen.queryByText(/重试/)).toBeNull();
  await press('免押租');
  await screen.findByText('额度不足');
});

test('what somebody else has rented meanwhile leaves the lists, and its confirmation closes', async () => {
  const gone = jest.fn();
  const end = listen('RemoveRentGoods', gone);
  service.before('Rent/CreateOrders', () => reply(null, 300201, '已被租走'));
  renderScreen(<ConfirmRentOrder />, { name, params: { goodsInfo } });
  await screen.findByRole('button', { name: '押金分期' });
  await press('余额支付');
  await press('继续');
  await screen.findByText('已被租走');
  expect(gone).toHaveBeenCalledWith(['7']);
  expect(closed).toHaveBeenCalledWith(name);
  end();
});

test('without a rent-free chance nothing is sent', async () => {
  service.before('CreditAuth/QueryRentFreeUserDetail', () => reply({ RentFreeTimes: 0 }));
  renderScreen(<ConfirmRentOrder />, { name, params: { goodsInfo, from: '免租专区' } });
  await screen.findByRole('button', { name: '押金分期' });
  await press('免租金');
  await screen.findByText('暂无可用的免租次数，每周一0点发放');
  expect(sentTo('SteamUserProfile/CheckStockIsOK')).toEqual([]);
});

test('a face check that was put off is asked for again when the order is refused without it', async () => {
  const refusal = () => reply(null, 1200101, '请先完成人脸验证');
  service.before('Rent/QueryDepositsType', refusal);
  service.before('Rent/CreateOrders', refusal);
  renderScreen(<ConfirmRentOrder />, { name, params: { goodsInfo } });
  await screen.findByText('租赁前需要先完成人脸验证');
  await press('取消');
  expect(screen.queryByText('租赁前需要先完成人脸验证')).toBeNull();
  await press('余额支付');
  await press('继续');
  await screen.findByText('租赁前需要先完成人脸验证');
});

test('whoever has left the page meanwhile isn’t asked for their face on another one', async () => {
  service.before('Rent/QueryDepositsType', () => reply(null, 1200102, '请先完成人脸验证'));
  service.before(initFaceVerify.path, () => void inFront.mockReturnValue('elsewhere'));
  const begun = jest.spyOn(face, 'passFaceCheck').mockRejectedValue(shownFailure());
  renderScreen(<ConfirmRentOrder />, { name, params: { goodsInfo } });
  await screen.findByText('租赁前需要先完成人脸验证');
  await press('开始验证');
  // The question is back once that has ended.
  await screen.findByText('租赁前需要先完成人脸验证');
  expect([service.count(initFaceVerify.path), begun.mock.calls.length]).toEqual([1, 0]);
});

test.each([
  ['shows the ways to rent once it has passed', true, '押金分期'],
  ['leaves the page as it is when it has failed', false, undefined],
  ['leaves the page as it is when it was given up', undefined, undefined],
])('a face check %s', async (_what, result, way) => {
  closed.mockClear();
  let needsFace = true;
  service.before('Rent/QueryDepositsType', () =>
    needsFace ? reply(null, 1200102, '请先完成人脸验证') : types(1, true),
  );
  const begun = jest.spyOn(face, 'openFaceCheck').mockResolvedValue({ Params: '1', IsFace: false });
  jest.spyOn(face, 'passFaceCheck').mockResolvedValue(true);
  jest.spyOn(face, 'confirmFaceCheck').mockImplementation(async () => {
    needsFace = !result;
    return result;
  });
  renderScreen(<ConfirmRentOrder />, { name, params: { goodsInfo } });
  await screen.findByText('租赁前需要先完成人脸验证');
  await press('开始验证');
  expect(begun).toHaveBeenCalledWith(expect.anything(), { Source: 3 });
  if (way) await screen.findByRole('button', { name: way });
  expect(closed).not.toHaveBeenCalled();
  expect(screen.queryByText('租赁前需要先完成人脸验证')).toBeNull();
});
