import '..';
import { LeaseState } from '@/core/api/rentOrders';
import { payByFund } from '@/core/api/payments';
import { dispatch } from '@service/core/dispatch';
import { rentOrdersOf } from '@service/trade/leases/leases';
import { demoPhone, World } from '@service/world';

const world = new World();
const user = world.userByPhone(demoPhone);
const lease = [...rentOrdersOf(world).values()].find(
  ({ owner, state, asset, protectedUntil }) =>
    owner === user && state === LeaseState.running && !asset.rent && !protectedUntil,
)!;
const { asset } = [...world.listings.values()].find(({ seller, trade }) => seller === user && trade === 'presale')!;

test.each([
  ['lease', 'Rent/PublishRentTransferGoods', {}, { OrderNum: lease.num, Price: '20', Description: '' }],
  [
    'pre-sale',
    'SteamUserProfile/PublishPreGoodsAndPay',
    { PayType: payByFund, PublishType: 2 },
    { StockId: asset.stockId, SellPrice: '500', Deposit: '1', Description: '' },
  ],
])('a %s that is named twice isn’t offered twice', async (_what, path, terms, row) => {
  const visit = { world, user, language: '1', headers: {}, origin: '' };
  const before = world.listings.size;
  const answer = await dispatch('main', 'POST', path, { ...terms, Assets: [row, row] }, visit);
  expect(answer!.StatusData.ResultCode).toBe(3002);
  expect(world.listings.size).toBe(before);
});
