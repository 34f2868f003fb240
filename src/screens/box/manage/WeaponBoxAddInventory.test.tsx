import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { caseOwnerPhone } from '@service/trade/cases/demo';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { queryClient } from '@/core/net/queryClient';
import { renderScreen } from '@/testing/renderScreen';
import type { CasePublishing } from '../api';
import WeaponBoxAddInventory from './WeaponBoxAddInventory';
import { signIn } from '@/testing/signIn';

const service = testService();
const owner = service.world.userByPhone(caseOwnerPhone);
const dataSource = [{ BoxHashName: 'Case A', BoxName: 'Case A', Img: '', StockCount: 9, RefSellPrice: 3 }];

const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
const countField = () => screen.getByLabelText(t('box_publish_count'));

beforeEach(async () => {
  jest.useFakeTimers({ doNotFake: ['nextTick', 'setImmediate'] });
  signIn(owner.id, { LanguageAutoKey: false });
  renderScreen(<WeaponBoxAddInventory />, { params: { type: 1, SteamId: owner.accounts[0]!.steamId, dataSource } });
  await wait(100);
  fireEvent.changeText(countField(), '8');
});
afterEach(() => {
  queryClient.clear();
  jest.useRealTimers();
});

test('an update that comes late keeps the count that was typed meanwhile, up to what there is now', async () => {
  service.before('OpenBox/UpdateCanPublishCount', async () => {
    await new Promise((go) => setTimeout(go, 2000));
    return reply({ CanPublishCount: 5, RefSellPrice: 4 });
  });
  fireEvent.press(screen.getByRole('button', { name: new RegExp(t('box_update')) }));
  await wait(500);
  fireEvent.changeText(countField(), '2');
  await wait(3000);
  expect(countField()).toHaveProp('value', '2');
  fireEvent.changeText(countField(), '8');
  expect(countField()).toHaveProp('value', '5');
});

test('a set on sale that comes without the number of further cases takes as many as there are', async () => {
  service.before('OpenBox/UpdateCanPublishCount', () => reply({ CanPublishCount: 5, RefSellPrice: 4 }));
  const set = { GoodsNum: '1', BoxHashName: 'Case A', BoxName: 'Case A', Img: '', UnitPrice: 3, RemainingCount: 2 };
  renderScreen(<WeaponBoxAddInventory />, { params: { type: 0, SteamId: '1', dataSource: [set] } });
  await wait(1000);
  fireEvent.changeText(countField(), '4');
  expect(countField()).toHaveProp('value', '4');
});

test('cases that the server refuses to put on sale stay in the form', async () => {
  const close = jest.spyOn(Router, 'close');
  service.before('OpenBox/PublishBoxGoods', () => reply(null, 1, '库存不足'));
  fireEvent.changeText(screen.getByLabelText(t('box_unit_price')), '2.5');
  fireEvent.press(screen.getByRole('button', { name: t('box_publish') }));
  await wait(1000);
  expect(screen.getByText('库存不足')).toBeOnTheScreen();
  expect(close).not.toHaveBeenCalled();
  expect(countField()).toHaveProp('value', '8');
});

test('cases of which none are left don’t hold up the others, whose terms stay', async () => {
  const sent: string[][] = [];
  service.before('OpenBox/PublishBoxGoods', ({ sent: body }) => {
    sent.push((body as CasePublishing).PublishBoxGoodsItems.map(({ BoxHashName }) => BoxHashName));
    return sent.length > 1 ? reply(true) : reply(null, 300201, '可上架数量不足');
  });
  service.before('OpenBox/UpdateCanPublishCount', ({ sent: body }) =>
    reply({ CanPublishCount: (body as { BoxHashName: string }).BoxHashName === 'Case A' ? 0 : 9 }),
  );
  const both = [...dataSource, { ...dataSource[0]!, BoxHashName: 'Case B', BoxName: 'Case B' }];
  renderScreen(<WeaponBoxAddInventory />, { params: { type: 1, SteamId: '1', dataSource: both } });
  await wait(100);
  for (const label of ['box_unit_price', 'box_publish_count'] as const)
    screen.getAllByLabelText(t(label)).forEach((field) => fireEvent.changeText(field, '3'));
  for (const _try of [1, 2]) {
    fireEvent.press(screen.getByRole('button', { name: t('box_publish') }));
    await wait(1000);
  }
  expect(sent).toEqual([['Case A', 'Case B'], ['Case B']]);
});

test('the terms of cases stay until the server has them', async () => {
  const close = jest
    .spyOn(Router, 'close')
    .mockClear()
    .mockImplementation(() => undefined);
  const publish = async () => {
    fireEvent.press(screen.getByRole('button', { name: t('box_publish') }));
    await wait(1000);
  };
  service.before('OpenBox/PublishBoxGoods', () => Promise.reject(new TypeError('lost')));
  fireEvent.changeText(screen.getByLabelText(t('box_unit_price')), '2.5');
  service.before('OpenBox/UpdateCanPublishCount', () => reply({ CanPublishCount: 8 }));
  fireEvent.press(screen.getByRole('button', { name: new RegExp(t('box_update')) }));
  await wait(1000);
  await publish();
  service.before('OpenBox/UpdateCanPublishCount', () => reply({}));
  await publish();
  // They have left the account.
  service.before('OpenBox/UpdateCanPublishCount', () => reply({ CanPublishCount: 1 }));
  service.before('OpenBox/QuerySellingBoxList', () => reply({ PageResult: [] }));
  await publish();
  expect(close).not.toHaveBeenCalled();
  service.before('OpenBox/QuerySellingBoxList', () => reply({ PageResult: dataSource }));
  await publish();
  expect(close).toHaveBeenCalled();
});

test('cases whose answer was lost aren’t put on sale again after a look at how many are left', async () => {
  const close = jest
    .spyOn(Router, 'close')
    .mockClear()
    .mockImplementation(() => undefined);
  const press = async (name: string | RegExp) => {
    fireEvent.press(screen.getByRole('button', { name }));
    await wait(1000);
  };
  const lost = () => Promise.reject(new TypeError('lost'));
  let published = 0;
  service.before('OpenBox/PublishBoxGoods', () => {
    published += 1;
    return lost();
  });
  service.before('OpenBox/UpdateCanPublishCount', lost);
  fireEvent.changeText(screen.getByLabelText(t('box_unit_price')), '2.5');
  fireEvent.changeText(countField(), '4');
  await press(t('box_publish'));
  service.before('OpenBox/UpdateCanPublishCount', () => reply({ CanPublishCount: 5 }));
  service.before('OpenBox/QuerySellingBoxList', () => reply({ PageResult: dataSource }));
  await press(new RegExp(t('box_update')));
  await press(t('box_publish'));
  expect(published).toBe(1);
  expect(close).toHaveBeenCalled();
});

test('cases that were refused at first stay in the form when the next try is lost', async () => {
  const close = jest
    .spyOn(Router, 'close')
    .mockClear()
    .mockImplementation(() => undefined);
  const press = async (name: string | RegExp) => {
    fireEvent.press(screen.getByRole('button', { name }));
    await wait(1000);
  };
  service.before('OpenBox/PublishBoxGoods', () => reply(null, 300201, '可上架数量不足'));
  service.before('OpenBox/UpdateCanPublishCount', () => reply({ CanPublishCount: 5 }));
  fireEvent.changeText(screen.getByLabelText(t('box_unit_price')), '2.5');
  await press(t('box_publish'));
  await press(new RegExp(t('box_update')));
  service.before('OpenBox/PublishBoxGoods', () => Promise.reject(new TypeError('lost')));
  await press(t('box_publish'));
  expect(close).not.toHaveBeenCalled();
  expect(countField()).toHaveProp('value', '5');
});
