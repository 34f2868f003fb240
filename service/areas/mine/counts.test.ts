import '..';
import { TradeType, type PushOrderCounts } from '@/core/api/orders';
import { dispatch } from '@service/core/dispatch';
import { draftOrder, placeOrder } from '@service/trade/orders/orders';
import { demoPhone, World } from '@service/world';

const world = new World();
const user = world.userByPhone(demoPhone);

/** What waits in a game, but for messages, which belong to none. */
async function waitingTrades(gameId: string) {
  const visit = { world, user, language: '1', headers: {}, origin: '' };
  const answer = await dispatch('main', 'GET', 'User/GetPushOrderMessage', { gameId }, visit);
  const { PushMessage, PushTeamMessageModel, ConsultUnreadMsgInfo, ...trades } = answer!.StatusData
    .ResultData as PushOrderCounts;
  return Object.entries(trades).flatMap(([group, counts]) =>
    Object.entries(counts).flatMap(([name, count]) => (count ? [`${group} ${name} ${count}`] : [])),
  );
}

test('a badge counts what its list shows: the trades of the selected game', async () => {
  expect(await waitingTrades('730')).not.toEqual([]);
  expect(await waitingTrades('570')).toEqual([]);

  const listing = [...world.listings.values()].find(
    ({ asset, trade, state, seller }) =>
      asset.type.game === '570' && trade === 'sale' && state === 'live' && seller !== user,
  )!;
  const [receiver] = user.accounts;
  placeOrder(
    world,
    draftOrder({ tradeType: TradeType.purchase, buyer: user, listing, price: listing.price, receiver }),
  );
  expect(await waitingTrades('570')).toEqual(['BuyOrderMessage NotPayOrderNumber 1']);
});
