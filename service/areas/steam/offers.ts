import { OrderState, TradeType } from '@/core/api/orders';
import {
  handleConfirmations,
  handleOffers,
  queryConfirmations,
  queryOffers,
  querySteamLevel,
  type ConfirmationRow,
  type SteamPlayerInfo,
  type SteamTradeOffer,
} from '@/screens/steam/api';
import { serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { identityOf } from '@service/outside/steam';
import { steamAge } from '@service/pictures/address';
import { iconOf, say, yuan } from '@service/records/records';
import { moveOrder, ordersOf, sellerOf, whoseTurn, type Order } from '@service/trade/orders/orders';
import { acceptOffer, confirmOnSteam } from '@service/trade/orders/delivery';
import { joined, steamLevel } from '@service/trade/orders/records';
import { offerSources, type SteamOffer } from '@service/trade/steamOffers';
import { isSignedIn } from '@service/trade/steamTroubles';
import type { ItemType, SteamAccount, User, World } from '@service/world';
import { randomFrom } from '@service/world/random';
import { never } from '@service/world/time';
import { ownAccount } from './accounts';
import { answer, refusal } from './relay';

const SIGNED_OUT = 15;
const firstSteamId = 76561197960265728n;
const pictures = '//pictures.local/';
const seconds = (time: number) => Math.floor(time / 1000);

const accountIn = (order: Order, user: User): SteamAccount | undefined =>
  sellerOf(order) === user ? order.from : (order.receiver ?? user.accounts[0]);
const partnerIn = (order: Order, user: User): SteamAccount | undefined =>
  sellerOf(order) === user ? (order.receiver ?? order.buyer.accounts[0]) : order.from;

/** The trade offers that wait for the owner of an account: to be accepted, or to be confirmed after sending or accepting them. */
const offersOf = (world: World, account: SteamAccount): SteamOffer[] => [
  ...[...ordersOf(world).values()]
    .filter(
      (order) =>
        order.state !== OrderState.toSend &&
        whoseTurn(order) === account.owner &&
        // The friend accepts a gift.
        !(order.tradeType === TradeType.gift && order.buyer === account.owner) &&
        accountIn(order, account.owner) === account,
    )
    .map((order) => offerOf(world, order, account.owner)),
  ...offerSources.flatMap((source) => source(world, account)),
];

function offerOf(world: World, order: Order, user: User): SteamOffer {
  const isSeller = sellerOf(order) === user;
  const types = [order.listing.asset.type];
  return {
    id: order.num,
    partner: partnerIn(order, user),
    isOurs: (order.sender === 'seller') === isSeller,
    isToConfirm: order.state !== OrderState.toAccept,
    gives: isSeller ? types : [],
    receives: isSeller ? [] : types,
    since: order.since,
    agree: () => agree(world, order),
    decline: () => decline(world, order),
  };
}

const itemOf = ({ game, id }: ItemType) => ({ appid: Number(game), classid: id });

const offerRecord = (offer: SteamOffer): SteamTradeOffer => ({
  tradeofferid: offer.id,
  time_created: seconds(offer.since),
  is_our_offer: offer.isOurs,
  accountid_other: Number(BigInt(offer.partner?.steamId ?? firstSteamId) - firstSteamId),
  trade_offer_state: offer.isToConfirm ? 9 : 2,
  items_to_give: offer.gives.map(itemOf),
  items_to_receive: offer.receives.map(itemOf),
});

const playerRecord = (account: SteamAccount): SteamPlayerInfo => ({
  steamid: account.steamId,
  personaname: account.name,
  avatarmedium: account.avatar,
  avatarfull: account.avatar,
  avatar: account.avatar,
  timecreated: seconds(joined(account)),
});

serveSignedIn(queryOffers, ({ SteamId }, { user, world }) => {
  const account = ownAccount(user, SteamId);
  if (!isSignedIn(account)) return refusal(SIGNED_OUT);
  const offers = offersOf(world, account);
  const types = new Set(offers.flatMap(({ gives, receives }) => [...gives, ...receives]));
  return answer({
    trade_offers: offers.map(offerRecord),
    trade_offers_received: offers.filter(({ isOurs }) => !isOurs).map(offerRecord),
    players: [...new Set([account, ...offers.flatMap(({ partner }) => partner ?? [])])].map(playerRecord),
    descriptions: [...types].map((type) => ({ classid: type.id, icon_url: iconOf(type).replace(pictures, '') })),
    SteamGoodsIcon: pictures,
    SteamSeniorityIcons: Array.from({ length: 20 }, (_, years) => steamAge(years + 1)),
  });
});

serveSignedIn(querySteamLevel, ({ Content }) => answer({ player_level: steamLevel(Content.SteamId) }));

/** Accepts an offer, or confirms it; the authenticator in the app does both at once. */
function agree(world: World, order: Order): void {
  if (order.state !== OrderState.toAccept || acceptOffer(world, order)) confirmOnSteam(world, order);
}

function decline(world: World, order: Order): void {
  if (order.state === OrderState.toAccept) moveOrder(world, order, OrderState.toSend);
  else confirmOnSteam(world, order, false);
}

serveSignedIn(handleOffers, ({ SteamId, Content }, { user, world }) => {
  const account = ownAccount(user, SteamId);
  if (!isSignedIn(account)) return refusal(SIGNED_OUT);
  const waiting = offersOf(world, account);
  // Each once: a second time would accept what comes after it, such as the return of an item.
  const ids = new Set(Content.Offers.map(({ OfferId }) => OfferId));
  const offers = [...ids].map((OfferId) => waiting.find(({ id }) => id === OfferId));
  // One that has moved on is no longer there, and the others are left alone.
  if (!offers.length || offers.includes(undefined)) return answer({ Success: false });
  for (const offer of offers) (Content.Accept ? offer!.agree : offer!.decline)();
  return answer({ Success: true });
});

/** Ids of confirmations that have an answer. */
const answeredOf = (world: World): Set<string> => world.part('answered confirmations', () => new Set());

/** What the owner of an account has put on Steam's own market, and something else that wants to be confirmed. */
function makeConfirmations(account: SteamAccount, visit: SignedVisit): ConfirmationRow[] {
  const random = randomFrom(`confirmations ${account.steamId}`);
  const listed = [...account.inventory].filter(({ sale, rent, tradableAt }) => !sale && !rent && tradableAt !== never);
  const types = [...new Set(listed.map(({ type }) => type))];
  const labels = { accept: say(['确认', 'Confirm'], visit), cancel: say(['取消', 'Cancel'], visit) };
  const common = (place: number) => ({
    id: random.digits(11),
    nonce: random.digits(19),
    creation_time: seconds(visit.world.start - place * 400_000),
    ...labels,
  });
  const rows: ConfirmationRow[] = types.slice(0, 4).map((type, place) => ({
    ...common(place),
    type: 3,
    type_name: say(['市场挂单', 'Market listing'], visit),
    icon: iconOf(type),
    headline: say([`以 ¥ ${yuan(type.price).toFixed(2)} 出售`, `Sell for ¥ ${yuan(type.price).toFixed(2)}`], visit),
    summary: [say(type.name, visit)],
  }));
  rows.push({
    ...common(5),
    type: 5,
    type_name: say(['手机号变更', 'Phone number'], visit),
    icon: '',
    headline: say(['更改绑定的手机号', 'Change the phone number'], visit),
    summary: [say(['如非本人操作，请取消', 'Cancel this if it wasn’t you'], visit)],
  });
  return rows;
}

const confirmationsOf = (account: SteamAccount, visit: SignedVisit): ConfirmationRow[] =>
  visit.world
    .part(`confirmations ${account.steamId} ${visit.language}`, () => makeConfirmations(account, visit))
    .filter(({ id }) => !answeredOf(visit.world).has(id));

/** Steam takes confirmations from the present authenticator only. */
const isItsDevice = ({ steamId }: SteamAccount, DeviceId: string, { world }: SignedVisit) =>
  identityOf(world, steamId).authenticator.device_identifier === DeviceId;

serveSignedIn(queryConfirmations, ({ SteamId, Content }, visit) => {
  const account = ownAccount(visit.user, SteamId);
  const needauth = !isSignedIn(account);
  if (needauth || !isItsDevice(account, Content.DeviceId, visit))
    return answer({ Confirmation: { success: false, needauth, conf: [] } });
  return answer({ Confirmation: { success: true, needauth: false, conf: confirmationsOf(account, visit) } });
});

serveSignedIn(handleConfirmations, ({ SteamId, Content }, visit) => {
  const account = ownAccount(visit.user, SteamId);
  if (!isSignedIn(account)) return refusal(SIGNED_OUT);
  const waiting = confirmationsOf(account, visit);
  const isWaiting = ({ ConfirmationId, ConfirmationKey, ConfirmType }: (typeof Content.Confirmations)[number]) =>
    waiting.some(({ id, nonce, type }) => id === ConfirmationId && nonce === ConfirmationKey && type === ConfirmType);
  if (!isItsDevice(account, Content.DeviceId, visit) || !Content.Confirmations.every(isWaiting))
    return answer({ Success: false });
  for (const { ConfirmationId } of Content.Confirmations) answeredOf(visit.world).add(ConfirmationId);
  return answer({ Success: true });
});
