import { AppState } from 'react-native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { requestsBy } from '@service/trade/purchaseRequests';
import { walletOf } from '@service/trade/wallets';
import { demoPhone, type ItemType } from '@service/world';
import { getQuerySteamAccountList } from '@/core/account/steamAccounts';
import { Router } from '@/core/navigation/router';
import { getPurchaseFund } from '@/core/api/payments';
import { t } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { refetch } from '@/core/net/queries';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { tellOpener, type End } from '@/trade/payment/usePaymentEnd';
import {
  editRequest,
  getOwnRequests,
  getPurchaseInfo,
  getPurchasePriceInfo,
  getSignStates,
  getWearSeedIndexModel,
  publishRequest,
  RequestState,
} from '../api';
import Buy from '../Buy';
import PublishAskBuyDetails from './PublishAskBuyDetails';
import { signIn } from '@/testing/signIn';

jest.mock('@/core/helpers/pause', () => ({ pause: async () => undefined }));
jest.mock('@/trade/payment/paymentApp', () => ({ aliPay: async () => ({ resultStatus: '', memo: '' }) }));

const service = testService();
const { world } = service;
const user = world.userByPhone(demoPhone);

const signState = (SignState: number) => service.before(getSignStates.path, () => reply([{ SignState }]));

const logIn = () => {
  signIn(user.id, { LanguageAutoKey: false, USERINFO: { UserId: user.id } as never });
  service.seen.length = 0;
};

/** Opens the form for a new request. Returns its price, and how to ask to pay after use. */
async function open() {
  logIn();
  const type = world.types.find(
    (each) => each.game === '730' && each.wear && each.price > 10_000 && each.price < 50_000,
  )!;
  renderScreen(<PublishAskBuyDetails />, {
    name: '/PublishAskBuyDetails',
    params: { type: '发布', skuInfo: { PresettingGoodsId: type.id, GoodsName: type.name[0] } },
  });
  await screen.findByPlaceholderText(/ ~ /);
  fireEvent.changeText(screen.getByLabelText('求购数量'), '1');
  const publish = () => screen.getByRole('button', { name: '先享后付' });
  const tap = async (amount: number) => {
    // Until then the form stays as it was sent.
    await waitFor(() => expect(publish()).not.toBeBusy());
    fireEvent.changeText(screen.getByLabelText('求购单价'), String(amount));
    fireEvent.press(publish());
  };
  const ask = async (amount: number) => {
    await tap(amount);
    await screen.findByText('确认发布');
    fireEvent.press(screen.getAllByRole('button', { name: '先享后付' }).at(-1)!);
  };
  return { price: Math.floor(type.price / 200), ask, tap };
}

/** Until the page shows it: TanStack Query re-renders in a task of its own. */
const reloadRequest = () =>
  act(async () => {
    await refetch(getPurchaseInfo);
    await new Promise((resolve) => setTimeout(resolve));
  });

test('what an item has to be like can still be chosen after a failed look-up', async () => {
  service.before(getWearSeedIndexModel.path, () => reply(null, 7, '服务器繁忙'));
  await open();
  const retry = await screen.findByRole('button', { name: /重试/ });
  service.before(getWearSeedIndexModel.path, undefined);
  fireEvent.press(retry);
  await screen.findByRole('button', { name: '筛选' });
});

test('a wear can be required though the server leaves out that it begins at 0', async () => {
  const model = { CanPaintWear: true, Wears: [{ EndValue: 0.07 }], MaxFloatValue: 0.07 };
  service.before(getWearSeedIndexModel.path, () => reply(model));
  const push = jest.spyOn(Router, 'push').mockImplementation();
  await open();
  fireEvent.press(await screen.findByRole('button', { name: '筛选' }));
  expect(push).toHaveBeenLastCalledWith(
    '/PublishAskBuyFillter',
    expect.objectContaining({ minWear: 0, maxWear: 0.07 }),
  );
  push.mockRestore();
  service.before(getWearSeedIndexModel.path, undefined);
});

test('an empty fund is recharged first, also where the server leaves out its 0', async () => {
  const { path } = getPurchaseFund;
  service.before(path, () => reply({ TransAccount: '1' }));
  const { price } = await open();
  fireEvent.changeText(screen.getByLabelText('求购单价'), String(price));
  fireEvent.press(screen.getByRole('button', { name: '发布求购' }));
  await screen.findByText(t('ask_recharge_publish'));
  service.before(path, undefined);
});

test('what is asked for goes to the account that shows, also when the accounts load after the form has opened', async () => {
  const { price, ask } = await open();
  // Too early to choose one.
  fireEvent.press(screen.getByRole('button', { name: t('receive_account') }));
  fireEvent.press(await screen.findByRole('button', { name: t('close') }));
  await act(() => getQuerySteamAccountList());
  const { SteamId, NickName } = stored.get('RECEIVEGOODSSTEAMINFO')!;
  screen.getByText(NickName);
  await ask(price);
  await waitFor(() => expect(service.count(publishRequest.path)).toBe(1));
  const { sent } = service.seen.findLast(({ path }) => path === publishRequest.path)!;
  expect(sent).toMatchObject({ SteamID: SteamId });
});

test.each(['修改', '发布'])(
  'what was typed stays when the request got lost, until it has arrived: %s',
  async (type) => {
    const left = jest.spyOn(Router, 'openAnew').mockImplementation(() => undefined);
    logIn();
    const [request] = requestsBy(user, world);
    const isEdit = type === '修改';
    const other = world.types.findLast(({ game, price }) => game === '730' && price > 10_000 && price < 50_000)!;
    const { id, price } = isEdit ? request!.type : other;
    renderScreen(<PublishAskBuyDetails />, {
      name: '/PublishAskBuyDetails',
      params: { type, skuInfo: { ...(isEdit && { Id: request!.id }), PresettingGoodsId: id } },
    });
    fireEvent.changeText(await screen.findByLabelText('求购数量'), '3');
    if (!isEdit) fireEvent.changeText(screen.getByLabelText('求购单价'), String(Math.floor(price / 200)));
    const { path } = isEdit ? editRequest : publishRequest;
    const send = async () => {
      fireEvent.press(await screen.findByRole('button', { name: '发布求购', busy: false }));
      fireEvent.press(await screen.findByRole('button', { name: '确认发布' }));
    };
    service.before(path, () => Promise.reject(new TypeError('Network request failed')));
    await send();
    await waitFor(() => expect(service.count(path)).toBe(1));
    await screen.findByRole('button', { name: '发布求购', busy: false });
    expect(left).not.toHaveBeenCalled();
    expect(screen.getByLabelText('求购数量')).toHaveDisplayValue('3');

    service.before(path, undefined);
    service.loseAnswer(path);
    await send();
    await waitFor(() => expect(left).toHaveBeenCalled());
    left.mockRestore();
  },
);

test.each([
  ['before they publish it', false],
  ['while they recharge the fund for it', true],
])(
  'whoever changes a request asks for no more than is missing when somebody supplies it %s',
  async (_when, isShort) => {
    const name = '/PublishAskBuyDetails';
    const opened = jest.spyOn(Router, 'navigate').mockImplementation();
    const left = jest.spyOn(Router, 'openAnew').mockImplementation();
    logIn();
    const wallet = walletOf(world, user);
    const { fund } = wallet;
    const request = requestsBy(user, world).find(({ isPaidLater, price }) => !isPaidLater && price <= fund)!;
    request.left = 5;
    const skuInfo = { Id: request.id, PresettingGoodsId: request.type.id };
    renderScreen(<PublishAskBuyDetails />, { name, params: { type: '修改', skuInfo } });
    await waitFor(async () => expect(await screen.findByLabelText('求购数量')).toHaveDisplayValue('5'));
    if (isShort) wallet.fund = request.price - 2000;
    else request.left = 3;
    fireEvent.press(screen.getByRole('button', { name: '发布求购' }));
    if (isShort) {
      fireEvent.press(await screen.findByRole('button', { name: '充值并发布' }));
      await waitFor(() => expect(opened).toHaveBeenCalled());
      request.left = 3;
      wallet.fund = fund;
      await act(async () => tellOpener(name, { end: 'paid', response: {} }));
    }
    fireEvent.press(await screen.findByRole('button', { name: '确认发布' }));
    await waitFor(() => expect(left).toHaveBeenCalled());
    expect(request.left).toBe(3);
    wallet.fund = fund;
    [opened, left].forEach((spy) => spy.mockRestore());
  },
);

test('whoever is asked about a high price asks for no more than is missing when somebody supplies it meanwhile', async () => {
  const left = jest.spyOn(Router, 'openAnew').mockImplementation();
  logIn();
  const wallet = walletOf(world, user);
  const { fund } = wallet;
  const request = requestsBy(user, world).find(({ isPaidLater }) => !isPaidLater)!;
  request.left = 5;
  wallet.fund = 100_000_000;
  service.before(getPurchasePriceInfo.path, () => reply(null, 404, '服务不存在'));
  const skuInfo = { Id: request.id, PresettingGoodsId: request.type.id };
  renderScreen(<PublishAskBuyDetails />, { name: '/PublishAskBuyDetails', params: { type: '修改', skuInfo } });
  fireEvent.changeText(await screen.findByLabelText('求购单价'), String(Math.floor(request.price / 100) + 20));
  fireEvent.press(screen.getByRole('button', { name: '发布求购' }));
  fireEvent.press(await screen.findByRole('button', { name: '确认发布' }));
  await screen.findByText(/请核对单价/);
  request.left = 3;
  await reloadRequest();
  fireEvent.press(screen.getByRole('button', { name: '确认发布' }));
  await waitFor(() => expect(left).toHaveBeenCalled());
  expect(request.left).toBe(3);
  service.before(getPurchasePriceInfo.path, undefined);
  wallet.fund = fund;
  left.mockRestore();
});

test('a late answer leaves whoever has closed the form on the page where they look for the next item', async () => {
  logIn();
  const asked = requestsBy(user, world).map((request) => request.type);
  const type = world.types.find((each) => each.price > 10_000 && each.price < 50_000 && !asked.includes(each))!;
  const params = { type: '发布', skuInfo: { PresettingGoodsId: type.id, GoodsName: type.name[0] } };
  renderScreen(
    <>
      <Buy />
      <PublishAskBuyDetails />
    </>,
    { name: '/PublishAskBuyDetails', params },
  );
  fireEvent.changeText(await screen.findByLabelText('求购单价'), String(Math.floor(type.price / 200)));
  fireEvent.press((await screen.findAllByRole('button', { name: '发布求购' })).at(-1)!);
  const sure = await screen.findByRole('button', { name: '确认发布' });
  const next = screen.getByRole('tab', { name: t('ask_new') });
  fireEvent.press(next);
  const inFront = jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Buy');
  fireEvent.press(sure);
  await screen.findByText(t('published'));
  await act(async () => undefined);
  expect(screen.getByRole('tab', { name: t('ask_new') })).toBeSelected();
  inFront.mockRestore();
});

test('a request that has been supplied whole meanwhile isn’t changed to ask for nothing', async () => {
  logIn();
  const [request] = requestsBy(user, world);
  const params = { type: '修改', skuInfo: { Id: request!.id, PresettingGoodsId: request!.type.id } };
  renderScreen(<PublishAskBuyDetails />, { name: '/PublishAskBuyDetails', params });
  const publish = await screen.findByRole('button', { name: '发布求购' });
  const { left } = request!;
  request!.left = 0;
  fireEvent.press(publish);
  fireEvent.press(await screen.findByRole('button', { name: '确认发布' }));
  await screen.findByText(t('ask_goods_num_greater_than0'));
  expect(service.count(editRequest.path)).toBe(0);
  request!.left = left;
});

test('nobody recharges the fund for a request that has been stopped in another tab', async () => {
  logIn();
  const [request] = requestsBy(user, world);
  const params = { type: '修改', skuInfo: { Id: request!.id, PresettingGoodsId: request!.type.id } };
  renderScreen(<PublishAskBuyDetails />, { name: '/PublishAskBuyDetails', params });
  const publish = await screen.findByRole('button', { name: '发布求购' });
  service.before(getPurchaseInfo.path, () => reply(null, 3002, '求购已结束'));
  fireEvent.press(publish);
  await screen.findByText('求购已结束');
  expect(screen.queryByText('确认发布')).toBeNull();
  service.before(getPurchaseInfo.path, undefined);
});

test('what was typed stays when the request has found its seller meanwhile', async () => {
  logIn();
  const [request] = requestsBy(user, world);
  renderScreen(<PublishAskBuyDetails />, {
    name: '/PublishAskBuyDetails',
    params: { type: '修改', skuInfo: { Id: request!.id, PresettingGoodsId: request!.type.id } },
  });
  fireEvent.changeText(await screen.findByLabelText('求购单价'), '12.34');
  service.before(getPurchaseInfo.path, () => reply(null, 3002, '该求购不存在'));
  const asked = service.count(getPurchaseInfo.path);
  await reloadRequest();
  service.before(getPurchaseInfo.path, undefined);
  expect(service.count(getPurchaseInfo.path)).toBeGreaterThan(asked);
  expect(screen.getByLabelText('求购单价')).toHaveDisplayValue('12.34');
});

test.each([
  ['change it', '修改'],
  ['ask for the same again', '发布'],
])('a request that its owner has paused stays paused when they %s, and they read that', async (_how, type) => {
  const left = jest.spyOn(Router, 'openAnew').mockImplementation(() => undefined);
  logIn();
  const query = { State: RequestState.paused, GoodName: '', GameId: '730', PageIndex: 1, PageSize: 50 };
  const listed = async () => (await callApi(getOwnRequests, query))!.PageResult!;
  const paused = (await listed()).find(({ IsRemainingAmountPause }) => !IsRemainingAmountPause)!;
  renderScreen(<PublishAskBuyDetails />, { name: '/PublishAskBuyDetails', params: { type, skuInfo: paused } });
  fireEvent.changeText(await screen.findByLabelText('求购数量'), '7');
  fireEvent.changeText(screen.getByLabelText('求购单价'), String(Math.floor(paused.UnitPrice)));
  fireEvent.press(screen.getByRole('button', { name: '发布求购' }));
  fireEvent.press(await screen.findByRole('button', { name: '确认发布' }));
  if (type === '发布') fireEvent.press(await screen.findByRole('button', { name: '修改' }));
  await screen.findByText('修改成功，该求购仍在暂停中');
  expect(await listed()).toContainEqual(expect.objectContaining({ Id: paused.Id, CurCount: 7 }));
  left.mockRestore();
});

test.each([
  ['goes out once the money is there, also after a failed try', '1', 1],
  ['stays back when the form says something else by then', '9', 0],
])('a request that the fund is recharged for %s', async (_what, count, times) => {
  const name = '/PublishAskBuyDetails';
  const opened = jest.spyOn(Router, 'navigate').mockImplementation();
  const left = jest.spyOn(Router, 'openAnew').mockImplementation();
  logIn();
  const wallet = walletOf(world, user);
  const { fund } = wallet;
  wallet.fund = 0;
  const asked = requestsBy(user, world).map((request) => request.type);
  const isPriced = ({ game, price: worth }: ItemType) => game === '730' && worth > 10_000 && worth < 90_000;
  const type = world.types.find((each) => isPriced(each) && !asked.includes(each))!;
  const price = String(Math.floor(type.price / 100));
  const skuInfo = { PresettingGoodsId: type.id, GoodsName: type.name[0] };
  renderScreen(<PublishAskBuyDetails />, { name, params: { type: '发布', skuInfo } });
  await screen.findByPlaceholderText(/ ~ /);
  fireEvent.changeText(screen.getByLabelText('求购单价'), price);
  fireEvent.press(screen.getByRole('button', { name: '发布求购' }));
  fireEvent.press(await screen.findByRole('button', { name: '充值并发布' }));
  await waitFor(() => expect(opened).toHaveBeenCalled());
  expect(opened.mock.lastCall![1]).toMatchObject({ type: -1, money: `${price}.00` });

  const end = (how: End) => act(async () => tellOpener(name, { end: how, response: {} }));
  await waitFor(() => expect(screen.getByRole('button', { name: '发布求购' })).not.toBeBusy());
  await end('unpaid');
  fireEvent.changeText(screen.getByLabelText('求购数量'), count);
  wallet.fund = 100 * Number(price);
  await end('paid');
  if (times) await waitFor(() => expect(left).toHaveBeenCalled());
  expect(service.count(publishRequest.path)).toBe(times);
  expect(requestsBy(user, world).filter((request) => request.type === type)).toHaveLength(times);
  wallet.fund = fund;
  [opened, left].forEach((spy) => spy.mockRestore());
});

test('a change that the fund is recharged for isn’t dropped because somebody has supplied the request meanwhile', async () => {
  const name = '/PublishAskBuyDetails';
  const opened = jest.spyOn(Router, 'navigate').mockImplementation();
  const left = jest.spyOn(Router, 'openAnew').mockImplementation();
  logIn();
  const request = requestsBy(user, world).find(({ paused, type }) => !paused && type.price > 10_000)!;
  request.price = request.type.price / 2;
  const wallet = walletOf(world, user);
  const { fund } = wallet;
  wallet.fund = request.price;
  request.left = 3;
  const price = String(Math.floor((0.8 * request.type.price) / 1000) * 10);
  const skuInfo = { Id: request.id, PresettingGoodsId: request.type.id };
  renderScreen(<PublishAskBuyDetails />, { name, params: { type: '修改', skuInfo } });
  fireEvent.changeText(await screen.findByLabelText('求购单价'), price);
  fireEvent.press(screen.getByRole('button', { name: '发布求购' }));
  fireEvent.press(await screen.findByRole('button', { name: '充值并发布' }));
  await waitFor(() => expect(opened).toHaveBeenCalled());

  request.left = 2;
  await reloadRequest();
  wallet.fund = 100 * Number(price);
  await act(async () => tellOpener(name, { end: 'paid', response: {} }));
  fireEvent.press(await screen.findByRole('button', { name: '确认发布' }));
  await waitFor(() => expect(left).toHaveBeenCalled());
  expect(request).toMatchObject({ price: 100 * Number(price), left: 2 });
  wallet.fund = fund;
  [opened, left].forEach((spy) => spy.mockRestore());
});

test('a request can be published while its reference price can’t be loaded', async () => {
  const left = jest.spyOn(Router, 'openAnew').mockImplementation();
  logIn();
  service.before(getPurchasePriceInfo.path, () => reply(null, 404, '服务不存在'));
  service.before(publishRequest.path, () => reply({ ID: '7', IsFreePay: false, ActionParam: '' }));
  const params = { type: '发布', skuInfo: { PresettingGoodsId: world.types[0]!.id, GoodsName: 'Case' } };
  renderScreen(<PublishAskBuyDetails />, { name: '/PublishAskBuyDetails', params });
  fireEvent.changeText(await screen.findByLabelText('求购单价'), '2');
  fireEvent.press(screen.getByRole('button', { name: '发布求购' }));
  fireEvent.press(await screen.findByRole('button', { name: '确认发布' }));
  await screen.findByText(/请核对单价 ¥2.00/);
  expect(service.count(publishRequest.path)).toBe(0);
  fireEvent.press(screen.getByRole('button', { name: '确认发布' }));
  await waitFor(() => expect(left).toHaveBeenCalled());
  service.before(getPurchasePriceInfo.path, undefined);
  service.before(publishRequest.path, undefined);
  left.mockRestore();
});

test('a price that is cut to the highest is explained, and one with too many decimals isn’t', async () => {
  await open();
  const price = screen.getByLabelText('求购单价');
  fireEvent.changeText(price, '12.345');
  expect(price).toHaveDisplayValue('12.34');
  expect(screen.queryByText(/9999999/)).toBeNull();
  fireEvent.changeText(price, '12345678');
  expect(price).toHaveDisplayValue('9999999');
  await screen.findByText('最高可输入9999999');
});

test.each([
  ['changed before the agreement was signed', false],
  ['changed before whoever has signed is back from the payment app', true],
])('a price that was %s isn’t left as it was', async (_when, isBack) => {
  const listened = jest.spyOn(AppState, 'addEventListener');
  jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/PublishAskBuyDetails');
  const { price, ask } = await open();
  service.before(publishRequest.path, () => reply({ ID: '7', IsFreePay: true, ActionParam: 'order' }));
  signState(1);
  await ask(price);
  await screen.findByText(/未签约成功/);

  signState(2);
  if (isBack) {
    await waitFor(() => expect(screen.getByRole('button', { name: '先享后付' })).not.toBeBusy());
    fireEvent.changeText(screen.getByLabelText('求购单价'), String(price - 5));
    await act(async () => listened.mock.calls.forEach(([, changed]) => changed('active')));
    await screen.findByText(/已按签约时的条件发布/);
  }
  service.before(editRequest.path, () => reply({ ID: '7', IsFreePay: false, ActionParam: '' }));
  await ask(price - 5);
  await waitFor(() => expect(service.count(editRequest.path)).toBe(1));
  const { sent } = service.seen.findLast(({ path }) => path === editRequest.path)!;
  expect(sent).toMatchObject({ Id: '7', UnitPrice: String(price - 5) });
});

test.each([{ AutoReceive: 0 }, {}])(
  'whoever changes the request %j that they had is done once signed',
  async (kept) => {
    const { price, ask, tap } = await open();
    service.before(publishRequest.path, () => reply({ ID: '7' }, 1));
    service.before(getPurchaseInfo.path, () =>
      reply({ Id: '7', PresettingGoodsId: '3', UnitPrice: 9, CurCount: 2, ...kept }),
    );
    service.before(editRequest.path, () => reply({ ID: '7', IsFreePay: true, ActionParam: 'order' }));
    signState(1);
    await ask(price);
    fireEvent.press(await screen.findByRole('button', { name: '修改' }));
    await screen.findByText(/未签约成功/);

    signState(2);
    await tap(price);
    await screen.findByText('修改成功');
  },
);
