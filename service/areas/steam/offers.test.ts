import '..';
import { LeaseState } from '@/core/api/rentOrders';
import { dispatch } from '@service/core/dispatch';
import { draftRentOrder, paidFor, placeRentOrder } from '@service/trade/leases/leases';
import { payRentOrder, sendRentedItem } from '@service/trade/leases/delivery';
import { payIn } from '@service/trade/wallets';
import { World } from '@service/world';
import { serverTime } from '@service/world/time';

test('an owner who accepts one offer twice at once has let the item, and not taken it back', async () => {
  const world = new World();
  const user = world.userByPhone('13900000005');
  const [account] = user.accounts;
  const asset = [...account!.inventory].find(({ tradableAt }) => tradableAt <= Date.now())!;
  const listing = world.offer(asset, 'rent', {
    ...{ price: 100, deposit: 10_000, listedAt: 0, note: '', bargain: false, secret: false },
    rent: { minDays: 8, maxDays: 30, longPrice: 0, sublet: false },
  });
  const [renter] = world.traders;
  const order = draftRentOrder({ listing, renter: renter!, days: 8, receiver: renter!.accounts[0], security: '101' });
  order.sender = 'renter';
  placeRentOrder(world, order);
  payIn(world, order, renter!, paidFor(order));
  payRentOrder(world, order);
  sendRentedItem(world, order);

  const visit = { world, user, language: '1', headers: {}, origin: '' };
  const sent = {
    SteamId: account!.steamId,
    Content: { Accept: true, Offers: [{ OfferId: order.num }, { OfferId: order.num }] },
  };
  const answer = await dispatch('main', 'POST', 'SteamApi/MultiHandleOffer', sent, visit);
  expect(answer!.StatusData.ResultData).toMatchObject({ Body: { Success: true } });
  expect(order.state).toBe(LeaseState.running);
});

test('whoever checks the partner of an offer reads the same on its invoice and on Steam', async () => {
  const world = new World();
  const user = world.userByPhone('13800138006');
  const visit = { world, user, language: '1', headers: {}, origin: '' };
  const ask = async (path: string, sent: object) =>
    (await dispatch('main', 'POST', path, sent, visit))!.StatusData.ResultData as never;
  const { PageResult }: { PageResult: { BuyerSteamNickName: string; BuyerSteamJoinTime: string }[] } = await ask(
    'OpenBox/InvoiceList',
    { GameId: '730', PageIndex: 1, PageSize: 20 },
  );
  const { Body }: { Body: { players: { personaname: string; timecreated: number }[] } } = await ask(
    'SteamApi/QueryOffers',
    { SteamId: user.accounts[0]!.steamId, Content: {} },
  );
  const partners = Body.players.map(({ personaname, timecreated }) => ({
    BuyerSteamNickName: personaname,
    BuyerSteamJoinTime: serverTime(timecreated * 1000).slice(0, 10),
  }));
  const { BuyerSteamNickName, BuyerSteamJoinTime } = PageResult[0]!;
  expect(partners).toContainEqual({ BuyerSteamNickName, BuyerSteamJoinTime });
});
