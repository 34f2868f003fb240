import { OrderState, TradeType } from '@/core/api/orders';
import { getReceivedGifts } from '@/screens/mine/api';
import { serveSignedIn } from '@service/core/dispatch';
import { hub } from '@service/core/hub';
import { gameOf } from '@service/records/games';
import { iconOf, say } from '@service/records/records';
import { draftOrder, isOpen, onOrder, ordersOf, placeOrder, type Order } from '@service/trade/orders/orders';
import { payOrder } from '@service/trade/orders/delivery';
import { payIn } from '@service/trade/wallets';
import type { SteamGame, User, World } from '@service/world';
import { randomFrom } from '@service/world/random';
import { minute, serverTime } from '@service/world/time';

const giftsFor = (world: World, user: User): Order[] =>
  [...ordersOf(world).values()]
    .filter(
      (order) =>
        order.tradeType === TradeType.gift &&
        order.buyer !== user &&
        order.receiver?.owner === user &&
        !isOpen(order) &&
        order.state !== OrderState.cancelled,
    )
    .sort((one, other) => other.orderedAt - one.orderedAt);

onOrder((_world, { tradeType, receiver }) => {
  if (tradeType === TradeType.gift && receiver) hub.tell(receiver.owner);
});

const random = randomFrom(`received gifts ${Date.now()}`);

/** A trader gives the user something that another one has on sale. */
function give(world: World, user: User, game: SteamGame): void {
  const [buyer, seller] = [random.pick(world.traders), random.pick(world.traders)];
  const listing = [...world.listings.values()].find(
    (each) => each.seller === seller && each.trade === 'sale' && each.state === 'live' && each.asset.type.game === game,
  );
  const receiver = user.accounts[0];
  if (!listing || !receiver || buyer === seller) return;
  const order = draftOrder({ tradeType: TradeType.gift, buyer, listing, price: listing.price, receiver });
  placeOrder(world, order);
  payIn(world, order, buyer, order.price);
  payOrder(world, order);
}

const lastGift = (world: World, user: User, game: string) =>
  world.part(`last gift ${user.id} ${game}`, () => ({ at: 0 }));

serveSignedIn(getReceivedGifts, ({ gameId }, visit) => {
  const { world, user } = visit;
  const game = gameOf(gameId);
  // Now and then there is a new one. Only who has several accounts has friends here.
  const last = lastGift(world, user, game);
  if (user.accounts.length > 1 && Date.now() - last.at > 3 * minute) {
    for (let count = last.at ? 1 : 3; count > 0; count--) give(world, user, game);
    last.at = Date.now();
  }
  return {
    GiftList: giftsFor(world, user)
      .filter(({ listing }) => listing.asset.type.game === game)
      .map(({ listing: { asset }, state, orderedAt, until, receiver }) => ({
        AssetId: asset.id,
        Time: serverTime(orderedAt),
        State: state,
        DetailsState: state,
        ExceptionTime: until ? Math.max(0, Math.ceil((until - Date.now()) / 1000)) : 0,
        Icon: iconOf(asset.type),
        GoodsName: say(asset.type.name, visit),
        ReceivedSteamHead: receiver!.avatar,
        ReceivedSteamName: receiver!.name,
      })),
  };
});
