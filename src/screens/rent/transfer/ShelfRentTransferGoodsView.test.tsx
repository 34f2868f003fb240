import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { isLet, rentOrdersOf, transferListingOf, type RentOrder } from '@service/trade/leases/leases';
import { takeBack } from '@service/trade/leases/delivery';
import { endListing } from '@service/trade/shelf';
import { demoPhone } from '@service/world';
import { LeaseStep } from '@/core/api/rentOrders';
import { Router } from '@/core/navigation/router';
import { callApi } from '@/core/net/callApi';
import { queryClient } from '@/core/net/queryClient';
import { latestReload, reload } from '@/core/net/reload';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import { getTransferableLeases, publishTransfers } from '../api';
import ShelfRentTransferGoodsView from './ShelfRentTransferGoodsView';
import { signIn } from '@/testing/signIn';

const service = testService();
const { world } = service;
const owner = world.userByPhone(demoPhone);

test('typed prices stay when one of the leases ends meanwhile', async () => {
  signIn(owner.id, { LanguageAutoKey: false });
  const leases = [...rentOrdersOf(world).values()].filter((lease) => lease.owner === owner && isLet(lease)).slice(0, 2);
  const data = leases.map(({ asset, num }) => ({ AssetId: asset.id, OrderId: num }));
  renderScreen(<ShelfRentTransferGoodsView />, { params: { data } });
  const [price] = await screen.findAllByLabelText('过户价格');
  fireEvent.changeText(price!, '12');
  takeBack(world, leases[1]!);
  await act(async () => {
    reload();
    await latestReload();
  });
  expect(screen.getAllByDisplayValue('12')).toHaveLength(1);
});

test('a lease that ended before the form opened leaves the list, where the others are still selected', async () => {
  signIn(owner.id, { LanguageAutoKey: false });
  const leases = [...rentOrdersOf(world).values()].filter((lease) => lease.owner === owner && isLet(lease)).slice(0, 2);
  takeBack(world, leases[0]!);
  const list = ['Rent/QuerySellerRentOrders'];
  queryClient.setQueryData(list, {});
  const data = leases.map(({ asset, num }) => ({ AssetId: asset.id, OrderId: num }));
  renderScreen(<ShelfRentTransferGoodsView />, { params: { data } });
  await screen.findByText('该租赁单已结束');
  expect(queryClient.getQueryState(list)?.isInvalidated).toBe(true);
});

test.each([
  ['that has ended', (lease: RentOrder) => void takeBack(world, lease)],
  [
    'that the server leaves out once it has ended',
    (lease: RentOrder) => {
      takeBack(world, lease);
      service.before(getTransferableLeases.path, ({ sent }) =>
        JSON.stringify(sent).includes(lease.num) ? reply([]) : undefined,
      );
    },
  ],
  [
    'that was offered in another tab',
    ({ num: OrderNum }: RentOrder) =>
      callApi(publishTransfers, { Assets: [{ OrderNum, Price: '1', Description: '' }] }, { ifUnanswered: () => {} }),
  ],
])('a lease %s doesn’t keep the others from being offered', async (_how, change) => {
  signIn(owner.id, { USERINFO: { UserId: owner.id } as never, LanguageAutoKey: false });
  stored.set(owner.id as `${number}`, true);
  const [lease, ended] = [...rentOrdersOf(world).values()].filter(
    (each) => each.owner === owner && isLet(each) && !transferListingOf(each) && each.step !== LeaseStep.protected,
  );
  const data = [lease!, ended!].map(({ asset, num }) => ({ AssetId: asset.id, OrderId: num }));
  renderScreen(<ShelfRentTransferGoodsView />, { params: { data } });
  const prices = await screen.findAllByLabelText('过户价格');
  [lease!, ended!].forEach(({ deposit, asset }, at) =>
    fireEvent.changeText(prices[at]!, String(Math.min(deposit, asset.type.price) / 100)),
  );
  await act(async () => void (await change(ended!)));
  const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }), { nativeEvent: {} });
  press('知道了');
  await waitFor(() => {
    press('上架过户');
    expect(screen.getAllByLabelText('过户价格')).toHaveLength(1);
  });
  await waitFor(() => {
    press('上架过户');
    expect(transferListingOf(lease!)).toBeDefined();
  });
  endListing(transferListingOf(lease!)!, world);
});

test('new prices whose answer gets lost stay, and can be sent again', async () => {
  const closed = jest.spyOn(Router, 'close').mockImplementation();
  signIn(owner.id, { USERINFO: { UserId: owner.id } as never, LanguageAutoKey: false });
  stored.set(owner.id as `${number}`, true);
  service.before('Rent/SetRentTransferPrice', () => Promise.reject(new TypeError('lost')));
  const lease = [...rentOrdersOf(world).values()].find((each) => each.owner === owner && isLet(each))!;
  const { asset, num, deposit } = lease;
  const data = [{ AssetId: asset.id, OrderId: num }];
  renderScreen(<ShelfRentTransferGoodsView />, { params: { data, isEdite: true } });
  fireEvent.changeText(await screen.findByLabelText('过户价格'), String(Math.min(deposit, asset.type.price) / 100));
  for (const time of [1, 2])
    await waitFor(() => {
      fireEvent.press(screen.getByRole('button', { name: '改价' }), { nativeEvent: {} });
      expect(service.count('Rent/SetRentTransferPrice')).toBe(time);
    });
  expect(closed).not.toHaveBeenCalled();
});

test('the prices of a new offer stay until the server has it', async () => {
  const closed = jest.spyOn(Router, 'close').mockClear().mockImplementation();
  signIn(owner.id, { USERINFO: { UserId: owner.id } as never, LanguageAutoKey: false });
  stored.set(owner.id as `${number}`, true);
  const { asset, num, deposit } = [...rentOrdersOf(world).values()].find(
    (each) => each.owner === owner && isLet(each) && !transferListingOf(each) && each.step !== LeaseStep.protected,
  )!;
  renderScreen(<ShelfRentTransferGoodsView />, { params: { data: [{ AssetId: asset.id, OrderId: num }] } });
  fireEvent.changeText(await screen.findByLabelText('过户价格'), String(Math.min(deposit, asset.type.price) / 100));
  fireEvent.press(screen.getByRole('button', { name: '知道了' }));
  const send = () => fireEvent.press(screen.getByRole('button', { name: '上架过户' }), { nativeEvent: {} });
  service.before(publishTransfers.path, () => Promise.reject(new TypeError('lost')));
  // An empty list says nothing of it.
  service.before(getTransferableLeases.path, () => reply([]));
  service.seen.length = 0;
  send();
  await waitFor(() => expect(service.count(publishTransfers.path)).toBe(1));
  await waitFor(() => expect(screen.getByRole('button', { name: '上架过户' })).not.toBeBusy());
  expect(closed).not.toHaveBeenCalled();
  service.before(publishTransfers.path, undefined);
  service.before(getTransferableLeases.path, undefined);
  service.loseAnswer(publishTransfers.path);
  send();
  await waitFor(() => expect(closed).toHaveBeenCalled());
});
