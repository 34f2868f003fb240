import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import type { OrderRecord } from '@/core/api/orders';
import { pause } from '@/core/helpers/pause';
import { hasEntered } from '@/core/navigation/leaving';
import { Router } from '@/core/navigation/router';
import { queryClient } from '@/core/net/queryClient';
import { renderScreen } from '@/testing/renderScreen';
import OrderResellChangePrice from './OrderResellChangePrice';
import { signIn } from '@/testing/signIn';

const service = testService();

test('whoever may write descriptions can do so although that couldn’t be loaded', async () => {
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  service.before('User/QueryUserSetting', () => reply(null, 500, '系统维护中'));
  const orderDetail = { OrderNo: '1', GoodsName: 'AK-47' } as unknown as OrderRecord;
  renderScreen(<OrderResellChangePrice />, { name: '/Resell', params: { orderDetail, price: 10, isEdit: false } });
  fireEvent.press(await screen.findByLabelText('添加描述'));
  fireEvent.changeText(screen.getByPlaceholderText('请勿填写联系方式等违规内容'), '久经沙场');
  fireEvent.press(screen.getByText('确定'));
  await screen.findByText('久经沙场');
  // A link that closes the page asks first.
  expect(hasEntered({ key: '/Resell' })).toBe(true);
});

test('a new price whose answer gets lost stays, and can be sent again', async () => {
  const EDIT = 'ReSellGoods/ReSellEditPrice';
  const closed = jest.spyOn(Router, 'close').mockImplementation();
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  service.before(EDIT, () => Promise.reject(new TypeError('lost')));
  const orderDetail = { OrderNo: '1', GoodsName: 'AK-47' } as unknown as OrderRecord;
  renderScreen(<OrderResellChangePrice />, { params: { orderDetail, price: 10, resellPrice: 12, isEdit: true } });
  const send = async (time: number) => {
    fireEvent.press(await screen.findByRole('button', { name: '上架' }));
    await waitFor(() => expect(service.count(EDIT)).toBe(time));
    await waitFor(() => expect(screen.getByRole('button', { name: '上架' })).not.toBeBusy());
  };
  await send(1);
  await send(2);
  expect(closed).not.toHaveBeenCalled();
});

test.each([
  [12.5, 1],
  [0, 0],
  [null, 0],
])('a reference price of %s shows in %i texts: without one, nobody reads 0 yuan', async (ReferencePrice, texts) => {
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  service.before('SteamGoods/BatchQueryAssetsInfo', () => reply([{ ReferencePrice }]));
  const orderDetail = { OrderNo: '1', AssetId: `${texts} ${ReferencePrice}` } as unknown as OrderRecord;
  renderScreen(<OrderResellChangePrice />, { params: { orderDetail, price: 10, isEdit: false } });
  await waitFor(() => expect(queryClient.isFetching()).toBe(0));
  // TanStack Query re-renders in a task of its own.
  await act(() => pause(0));
  expect(screen.queryAllByText('参考价')).toHaveLength(texts);
});

test('a purchase is sold on for the price that was typed, beside the one that was paid', async () => {
  jest.spyOn(Router, 'close').mockImplementation();
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  service.before('ReSellGoods/ReSellPublish', () => reply(true));
  const orderDetail = { OrderNo: '1', GoodsName: 'AK-47' } as unknown as OrderRecord;
  renderScreen(<OrderResellChangePrice />, { params: { orderDetail, price: 10.5, resellPrice: '', isEdit: false } });
  fireEvent.changeText(await screen.findByPlaceholderText('请输入价格'), '12.');
  fireEvent.press(screen.getByRole('button', { name: '上架' }));
  await waitFor(() => expect(service.count('ReSellGoods/ReSellPublish')).toBe(1));
  const { sent } = service.seen.find(({ path }) => path === 'ReSellGoods/ReSellPublish')!;
  expect(sent).toEqual({ OrderNum: '1', Price: 10.5, ReSellPrice: '12', Remark: '' });
});

test('whoever leaves while the limit for resales is checked sells nothing', async () => {
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  const inFront = jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Resell');
  service.before('ReSellGoods/ChackUserPreSaleLimit', () => void inFront.mockReturnValue('/Setting'));
  const before = service.count('ReSellGoods/ReSellPublish');
  const orderDetail = { OrderNo: '1', GoodsName: 'AK-47' } as unknown as OrderRecord;
  const params = { orderDetail, price: 10, resellPrice: 12, isEdit: false };
  renderScreen(<OrderResellChangePrice />, { name: '/Resell', params });
  fireEvent.press(await screen.findByRole('button', { name: '上架' }));
  await waitFor(() => expect(screen.getByRole('button', { name: '上架' })).toBeBusy());
  await waitFor(() => expect(screen.getByRole('button', { name: '上架' })).not.toBeBusy());
  expect(service.count('ReSellGoods/ReSellPublish')).toBe(before);
  inFront.mockRestore();
});
