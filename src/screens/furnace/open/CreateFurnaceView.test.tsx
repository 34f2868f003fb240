import type { GestureResponderEvent } from 'react-native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { formulasOf } from '@service/trade/formulas/formulas';
import { demoPhone } from '@service/world';
import { lastTapHere } from '@/core/helpers/tap';
import { hasEntered } from '@/core/navigation/leaving';
import { nextMoment } from '@/core/navigation/sending';
import { Router } from '@/core/navigation/router';
import { latestReload } from '@/core/net/reload';
import { stored } from '@/core/store';
import { getFurnaceVoucherConfig } from '@/trade/furnace/api';
import type { CashDeskParams, Payable } from '@/trade/payment/payable';
import { tellOpener } from '@/trade/payment/usePaymentEnd';
import { renderScreen } from '@/testing/renderScreen';
import { createFurnace, findOwedTopUp, findOwnFurnaces, getFurnaceFormula } from './api';
import CreateFurnaceView from './CreateFurnaceView';
import { signIn } from '@/testing/signIn';

const service = testService();
const user = service.world.userByPhone(demoPhone);

beforeEach(() => signIn(user.id, { LanguageAutoKey: false }));

test('the line about vouchers is there with the terms, and doesn’t push them away later', async () => {
  const formula = [...formulasOf(service.world).values()].find(({ owner }) => owner === user)!;
  let answer = () => {};
  service.before(getFurnaceFormula.path, () => new Promise((resolve) => (answer = () => resolve(undefined))));
  renderScreen(<CreateFurnaceView />, { params: { formulaID: formula.id } });
  await waitFor(() => expect(service.count(getFurnaceVoucherConfig.path)).toBe(1));
  answer();
  await screen.findByText(/^\*邀请新用户注册/);
});

test.each([
  ['at once', true],
  ['once it is worked out, if wears are wanted', false],
])('the deposit of a new furnace is paid %s', async (_when, IsNoWear) => {
  const navigate = jest.spyOn(Router, 'navigate').mockReset();
  stored.set('RECEIVEGOODSSTEAMINFO', { SteamId: '76', NickName: '' } as never);
  const formula = { HLMaterials: [], HLResult: [], IsNoWear, SimulaResultMaxPrice: 12.5 };
  service.before(getFurnaceFormula.path, () => reply(formula));
  service.before(createFurnace.path, () => reply(true));
  // Nothing of this needs the list of the user's furnaces.
  service.before(findOwnFurnaces.path, () => reply(null, 500, '繁忙'));
  renderScreen(<CreateFurnaceView />, { params: { formulaID: 'F1', openRate: 2.5, des: '低磨损' } });
  fireEvent.press(await screen.findByRole('button', { name: '创建' }));
  if (!IsNoWear) fireEvent.press(await screen.findByRole('button', { name: '确定' }));
  await waitFor(() => expect(navigate).toHaveBeenCalled());
  const terms = {
    FormulaID: 'F1',
    ReceiveSteamID: '76',
    GameId: '730',
    Title: '低磨损',
    FurnaceOpenRate: '2.5',
    PublishState: '101',
    IsYunReplace: false,
    IsFreeOpenFee: true,
  };
  const body = { FurnaceID: '', ...terms, PayScene: 4 };
  expect(navigate.mock.calls).toEqual([
    IsNoWear
      ? ['/CashDeskView', expect.objectContaining({ type: 201, money: 12.5, body })]
      : ['/FurnaceContainer', { type: 1 }],
  ]);
  expect(service.seen.filter(({ path }) => path === createFurnace.path).map(({ sent }) => sent)).toEqual(
    IsNoWear ? [] : [{ ...terms, AllowReplace: true }],
  );
});

test('a typed title isn’t lost to a link that closes the page', async () => {
  service.before(getFurnaceFormula.path, () => reply({ HLMaterials: [], HLResult: [], IsNoWear: true }));
  renderScreen(<CreateFurnaceView />, { name: '/Furnace', params: { formulaID: 'F1', des: '低磨损' } });
  fireEvent.press(await screen.findByText('低磨损'));
  expect(hasEntered({ key: '/Furnace' })).toBe(false);
  fireEvent.changeText(screen.getByDisplayValue('低磨损'), '高磨损');
  fireEvent.press(screen.getByRole('button', { name: '确定' }));
  await screen.findByText('高磨损');
  expect(hasEntered({ key: '/Furnace' })).toBe(true);
});

test('late money for one furnace leaves the terms that are entered for the next', async () => {
  const navigate = jest.spyOn(Router, 'navigate').mockReset();
  const leave = jest.spyOn(Router, 'openAnew').mockReset();
  stored.set('FurnaceDepositPaySuccessTip', 'true');
  const formula = { HLMaterials: [], HLResult: [], IsNoWear: true, SimulaResultMaxPrice: 12.5 };
  service.before(getFurnaceFormula.path, () => reply(formula));
  renderScreen(<CreateFurnaceView />, { name: '/Furnace', params: { formulaID: 'F1', des: '低磨损' } });
  fireEvent.press(await screen.findByRole('button', { name: '创建' }));
  await waitFor(() => expect(navigate).toHaveBeenCalled());
  const { opener, entry } = navigate.mock.lastCall![1] as CashDeskParams;
  const end = () => act(() => tellOpener(opener, { end: 'paid', response: { FurnaceID: '1' }, entry }));
  fireEvent.press(screen.getByText('低磨损'));
  fireEvent.changeText(screen.getByDisplayValue('低磨损'), '高磨损');
  end();
  expect(leave).not.toHaveBeenCalled();
});

test('a second furnace can’t be opened while the first may be paid: the user’s own take the place of the form', async () => {
  const open = jest.spyOn(Router, 'openAnew').mockReset();
  renderScreen(<CreateFurnaceView />, { name: '/Furnace', params: { formulaID: 'F1' } });
  await screen.findByRole('button', { name: '创建' });
  act(() => tellOpener('/Furnace', { end: 'pending', response: {}, entry: nextMoment() }));
  expect(open).toHaveBeenCalledWith('/FurnaceContainer', { type: 1 });
});

test('a deposit that has risen with the market is shown before it is paid', async () => {
  const navigate = jest.spyOn(Router, 'navigate').mockReset();
  const formula = { HLMaterials: [], HLResult: [], IsNoWear: true, SimulaResultMaxPrice: 12.5 };
  service.before(getFurnaceFormula.path, () => reply(formula));
  renderScreen(<CreateFurnaceView />, { params: { formulaID: 'F1' } });
  fireEvent.press(await screen.findByRole('button', { name: '创建' }));
  await waitFor(() => expect(navigate).toHaveBeenCalled());
  const { askDue } = navigate.mock.lastCall![1] as Payable;
  expect(await askDue!()).toBe(12.5);
  formula.SimulaResultMaxPrice = 13;
  expect(await askDue!()).toBe(13);
  await screen.findByText(/¥13\.00/);
});

test('the terms of a furnace stay when the request gets lost, until there is one furnace more', async () => {
  jest.spyOn(Router, 'navigate').mockReset();
  const left = jest.spyOn(Router, 'openAnew').mockReset();
  const lost = () => {
    throw new TypeError('Network request failed');
  };
  service.before(getFurnaceFormula.path, () =>
    reply({ HLMaterials: [], HLResult: [], IsNoWear: false, SimulaResultMaxPrice: 1 }),
  );
  const furnaces = [{ FurnaceID: 'F1', Title: '低磨损' }];
  service.before(findOwnFurnaces.path, () => reply({ PageResult: furnaces }));
  service.before(createFurnace.path, lost);
  renderScreen(<CreateFurnaceView />, { params: { formulaID: 'F2', openRate: 2.5, des: '低磨损' } });
  const create = async () => {
    const tries = service.count(createFurnace.path);
    fireEvent.press(await screen.findByRole('button', { name: '创建', busy: false }));
    fireEvent.press(await screen.findByRole('button', { name: '确定' }));
    await waitFor(() => expect(service.count(createFurnace.path)).toBe(tries + 1));
    await act(latestReload);
  };
  await create();
  expect(left).not.toHaveBeenCalled();
  service.before(createFurnace.path, () => {
    furnaces.push({ FurnaceID: 'F2', Title: '低磨损' });
    return lost();
  });
  await create();
  await waitFor(() => expect(left).toHaveBeenCalled());
});

test('whoever leaves while earlier deposits are checked opens no furnace', async () => {
  const inFront = jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Furnace');
  stored.set('HasWearCheckTip', 'true');
  service.before(getFurnaceFormula.path, () => reply({ HLMaterials: [], HLResult: [], IsNoWear: false }));
  renderScreen(<CreateFurnaceView />, { name: '/Furnace', params: { formulaID: 'F1', des: '低磨损' } });
  const button = await screen.findByRole('button', { name: '创建' });
  service.before(findOwedTopUp.path, () => void inFront.mockReturnValue('/Setting'));
  const before = service.count(createFurnace.path);
  fireEvent.press(button);
  await waitFor(() => expect(screen.getByRole('button', { name: '创建' })).toBeBusy());
  await waitFor(() => expect(screen.getByRole('button', { name: '创建' })).not.toBeBusy());
  expect(service.count(createFurnace.path)).toBe(before);
  inFront.mockRestore();
});

test('the second tap on the button that has opened the form creates no furnace', async () => {
  stored.set('HasWearCheckTip', 'true');
  service.before(getFurnaceFormula.path, () => reply({ HLMaterials: [], HLResult: [], IsNoWear: false }));
  renderScreen(<CreateFurnaceView />, { params: { formulaID: 'F1', des: '低磨损' } });
  const create = await screen.findByRole('button', { name: '创建' });
  const at = { nativeEvent: { pageX: 195, pageY: 800 } } as GestureResponderEvent;
  lastTapHere(at);
  fireEvent.press(create, at);
  expect(create).toBeEnabled();
});
