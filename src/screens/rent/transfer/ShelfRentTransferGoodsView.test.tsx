import { act, fireEvent, screen } from '@testing-library/react-native';
import { testService } from '@service/testService';
import { makeToken } from '@service/core/tokens';
import { isLet, rentOrdersOf } from '@service/trade/leases/leases';
import { takeBack } from '@service/trade/leases/delivery';
import { demoPhone } from '@service/world';
import { latestRenewal, renew } from '@/core/net/renewal';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import ShelfRentTransferGoodsView from './ShelfRentTransferGoodsView';

const { world } = testService();
const owner = world.userByPhone(demoPhone);

test('typed prices stay when one of the leases ends meanwhile', async () => {
  stored.change({ TokenKey: makeToken('access', owner.id), LanguageAutoKey: false });
  const leases = [...rentOrdersOf(world).values()].filter((lease) => lease.owner === owner && isLet(lease)).slice(0, 2);
  const data = leases.map(({ asset, num }) => ({ AssetId: asset.id, OrderId: num }));
  renderScreen(<ShelfRentTransferGoodsView />, { params: { data } });
  const [price] = await screen.findAllByLabelText('过户价格');
  fireEvent.changeText(price!, '12');
  takeBack(world, leases[1]!);
  await act(async () => {
    renew();
    await latestRenewal();
  });
  expect(screen.getAllByDisplayValue('12')).toHaveLength(1);
});
