import type { SteamTradeOffer, TradeOfferSet } from '../api';
import { offerRows, steamIdOf } from './offers';

const own = steamIdOf(1);
const item = { appid: 730, classid: 'a', icon_url: 'old' };
const offer: SteamTradeOffer = { tradeofferid: '1', time_created: 0, accountid_other: 1_600_000_000 };
const set = (...trade_offers: SteamTradeOffer[]) =>
  ({
    trade_offers,
    players: [own, steamIdOf(1_600_000_000)].map((steamid) => ({ steamid })),
    descriptions: [{ classid: 'a', icon_url: 'new.png' }],
    SteamGoodsIcon: '//steam/',
  }) as TradeOfferSet;

test.each<[Partial<SteamTradeOffer>, string, string[]]>([
  [{ items_to_give: [item] }, 'request_you', ['partner 0', 'own 1']],
  [{ items_to_receive: [item] }, 'give_you1', ['partner 1', 'own 0']],
  [{}, 'give_you1', ['partner 0', 'own 0']],
  [{ items_to_give: [item], items_to_receive: [item, item] }, 'change_you', ['partner 2', 'own 1']],
  [{ is_our_offer: true, items_to_give: [item] }, 'give_you', ['own 1', 'partner 0']],
  [{ is_our_offer: true }, 'request_other', ['own 0', 'partner 0']],
  [{ is_our_offer: true, items_to_give: [item], items_to_receive: [item] }, 'change_other', ['own 1', 'partner 1']],
])('%p says "%s"', (more, direction, sides) => {
  const [row] = offerRows(set({ ...offer, ...more }), own)!;
  expect(row!.direction).toBe(direction);
  expect(
    row!.sides.map(({ player, items }) => `${player.steamid === own ? 'own' : 'partner'} ${items.length}`),
  ).toEqual(sides);
});

test('items get the pictures of their kind, and others keep theirs', () => {
  const [row] = offerRows(set({ ...offer, items_to_give: [item, { ...item, classid: 'b' }] }), own)!;
  expect(row!.sides[1].items.map(({ icon_url }) => icon_url)).toEqual(['//steam/new.png', 'old']);
});

test('a response without one of the parties can’t be shown', () => {
  expect(offerRows(set({ ...offer, accountid_other: 7 }), own)).toBeUndefined();
  expect(offerRows(set(offer), steamIdOf(8))).toBeUndefined();
  expect(offerRows(set(), own)).toEqual([]);
});
