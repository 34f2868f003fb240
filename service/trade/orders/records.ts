import {
  OrderState,
  TradeType,
  type AwaitingDeliveryOrder,
  type OrderRecord,
  type OrderStateRecord,
  type OrderTimes,
} from '@/core/api/orders';
import { payByFund, PayType } from '@/core/api/payments';
import type { TradePartnerSteamProfile } from '@/core/api/tradeOffers';
import type { SignedVisit, Visit } from '@service/core/dispatch';
import { steamAge } from '@service/pictures/address';
import { previewRecord } from '@service/records/listingRecords';
import { averageWear } from '@service/records/packageRecords';
import { iconOf, propertiesOf, say, yuan } from '@service/records/records';
import { itemsOf, type SteamAccount } from '@service/world';
import { randomFrom } from '@service/world/random';
import type { Name } from '@service/world/terms';
import { day, minute, serverTime, timeLeft } from '@service/world/time';
import { isUnderWay, sellerOf, whoseTurn, type Order } from './orders';
import { feeOf } from './delivery';
import { rentOrdersOf } from '../leases/leases';
import { belatedNote } from '../payments';

/** API records of orders, as each of their two sides gets them. */

/** Whoever has waited so long for the other party may remind them, or cancel. */
export const PATIENCE = minute;

/** Until the buyer of a material may cancel its order: never while it waits for the buyer. Then it ends by itself. */
export function secondsToCancel(order: Order | undefined): number {
  if (!order) return 0;
  const { since, until = since + PATIENCE } = order;
  const at = whoseTurn(order) === sellerOf(order) ? since + PATIENCE : until;
  return Math.max(0, (at - Date.now()) / 1000);
}

const seconds = (time: number) => Math.ceil(time / 1000);

/** The names of the ways to pay. */
export const payWays: Record<number, Name> = {
  [PayType.balance]: ['余额', 'Balance'],
  [PayType.alipay]: ['支付宝', 'Alipay'],
  [PayType.instalments]: ['花呗分期', 'Huabei instalments'],
  [payByFund]: ['求购资金', 'Purchase fund'],
};

const ended: readonly OrderState[] = [OrderState.cancelled, OrderState.completed, OrderState.pending];

/** What is left of the state; below 0 once only the money is still on its way. */
function timeLeftOf({ state, until, isPayoutDue }: Order): number {
  if (state === OrderState.settling && isPayoutDue) return -1;
  return until === undefined || ended.includes(state) ? 0 : Math.max(0, seconds(until - Date.now()));
}

const faults = { buyer: 1, seller: 2 };

/** The app puts `PunishMoney` into the gap. */
const penalties: Record<'buyer' | 'seller', Name> = {
  buyer: ['，扣除的定金###$$$归卖家所有', '. The seller keeps the deposit of ###$$$.'],
  seller: ['，并赔付###$$$', '. The buyer gets ###$$$.'],
};

/** Why it was cancelled, and at what cost; while it is settled, how long the trade is protected. */
function reasonOf(order: Order, visit: SignedVisit): string {
  const { state, until, reason, fault, penalty } = order;
  if (state === OrderState.settling && until) return `保护到期时间: ${serverTime(until)}`;
  if (state !== OrderState.cancelled || !reason) return '';
  return say(reason, visit) + (fault && penalty ? say(penalties[fault], visit) : '') + belatedNote(order, visit);
}

/** Settled: the buyer is compensated at once. */
const SETTLED = 900;

function claimOf({ isClaimed, price }: Order, visit: Visit): OrderRecord['AnXinFuOfferRollBackInfo'] {
  if (!isClaimed) return null;
  return {
    Status: SETTLED,
    ReMark: say(
      ['卖家撤回了已交货的饰品，平台已全额赔付', 'The seller took the item back. You got the full price.'],
      visit,
    ),
    CompensationMoney: yuan(price),
  };
}

export const stateRecord = (order: Order, visit: SignedVisit): OrderStateRecord => ({
  OrderNum: order.num,
  OrderState: order.state,
  DetailOrderState: order.state,
  CurrentReasons: reasonOf(order, visit),
  Responsible: order.fault ? faults[order.fault] : 0,
  IsPayFinal: !!order.preSale?.isRestPaid,
});

const timesOf = (order: Order): Omit<OrderTimes, 'OrderId'> => ({
  ExceptionTime: timeLeftOf(order),
  SendOfferAfterCancelTotalTime: seconds(PATIENCE),
  SendOfferAfterCancelExpiry: isUnderWay(order) ? seconds(Date.now() - order.since) : 0,
  CancelType: order.isUnpaid ? 101 : 0,
});
export const timesRecord = (order: Order): OrderTimes => ({ OrderId: order.num, ...timesOf(order) });

/** When an account joined Steam. */
export const joined = ({ steamId, owner }: SteamAccount): number =>
  owner.since - (Number(steamId.slice(-4)) % 3000) * day;

export const steamLevel = (steamId: string): number => randomFrom(steamId).whole(3, 60);

/** What Steam shows of an account to others. */
export function steamProfile(account: SteamAccount): TradePartnerSteamProfile {
  const since = joined(account);
  return {
    SteamName: account.name,
    SteamHead: account.avatar,
    Level: steamLevel(account.steamId),
    JoinTime: serverTime(since),
    LevelIcon: steamAge((Date.now() - since) / (365 * day)),
  };
}

/** The other side's Steam account. */
export const partnerOf = ({ buyer, from, receiver }: Order, visit: SignedVisit): SteamAccount =>
  buyer === visit.user ? from : (receiver ?? buyer.accounts[0]!);

/** The viewer's lease behind the sale of one. */
const leaseOfTransfer = ({ num, tradeType }: Order, { world, user }: SignedVisit) =>
  tradeType === TradeType.rentTransfer
    ? ([...rentOrdersOf(world).values()].find(({ owner, transfer }) => owner === user && transfer?.num === num)?.num ??
      '')
    : '';

/** Where Steam shows its offer. The buyer of a gift passes that on. */
function offerAddress({ num, tradeType, state, isOffered, buyer }: Order, { origin, user }: SignedVisit): string {
  if (tradeType !== TradeType.gift) return isOffered ? `${origin}/play/steam/trades` : '';
  return buyer === user && state === OrderState.toAccept ? `${origin}/play/steam/gift?order=${num}` : '';
}

export function orderRecord(order: Order, visit: SignedVisit): OrderRecord {
  const { buyer, listing, price, discount = 0, preSale, resale, from, receiver, state } = order;
  const { asset, seller } = listing;
  const isBuyer = buyer === visit.user;
  const partner = partnerOf(order, visit);
  const own = isBuyer ? receiver : from;
  // Whoever takes over a lease also advances the rent so far.
  const advance = order.tradeType === TradeType.rentTransfer ? Math.max(0, price - listing.price) : 0;
  const total = price + discount - advance;
  const coolDown = preSale ? asset.tradableAt - Date.now() : 0;
  const items = itemsOf(listing);
  return {
    ...timesOf(order),
    OrderNo: order.num,
    State: state,
    DetailsState: state,
    TradeType: order.tradeType,
    SendOfferRole: order.sender === 'seller' ? 2 : 1,
    ToTalSec: Math.max(0, seconds(coolDown)),
    IsPurchasePreSale:
      (order.tradeType === TradeType.counterOffer || order.tradeType === TradeType.supply) && !!preSale,
    IsPayeddeposit: !!preSale?.isRestPaid,
    IsFullPayment: !!preSale?.isFull,
    IsAutoShipping: seller.delivery.automatic,
    IsCompensation: seller.promises.compensation,
    IsAnXInBuy: seller.promises.safeBuy,
    SaveReturn: seller.promises.saveReturn,
    CdTime: state === OrderState.preSale ? timeLeft(coolDown, visit.language === '1') : '',
    TotalMoney: yuan(total),
    CouponMoney: yuan(discount),
    BuyerFee: yuan(advance),
    // A cancelled order brings nothing, and who sells a lease pays no fee.
    SellerFee: yuan(state === OrderState.cancelled || order.tradeType === TradeType.rentTransfer ? 0 : feeOf(total)),
    FinishTotal: yuan(state === OrderState.cancelled ? 0 : total),
    Bond: yuan(preSale?.deposit ?? 0),
    TransFee: yuan(preSale?.fee ?? 0),
    FinalAmount: yuan(preSale?.rest ?? 0),
    PunishMoney: yuan(order.penalty ?? 0),
    Responsible: order.fault ? faults[order.fault] : 0,
    CurrentReasons: reasonOf(order, visit),
    PayType: state === OrderState.unpaid || order.isUnpaid ? '0' : say(payWays[order.way ?? PayType.balance]!, visit),
    CreateTime: serverTime(order.orderedAt),
    GoodsNo: listing.num,
    IsThirdOrder: false,
    IsQGFreePay: false,
    IsPackageSelling: !!listing.items,
    AssetCount: items.length,
    AvgPaintWear: listing.items ? (averageWear(listing) ?? 0) : (asset.wear ?? 0),
    Assets: items.slice(0, 4).map(({ type }) => ({ Icon: iconOf(type), Property: propertiesOf(type, visit) })),
    GoodsName: say(asset.type.name, visit),
    GoodsImg: iconOf(asset.type),
    AssetId: asset.id,
    GameId: asset.type.game,
    SellerID: seller.id,
    ZELNickName: seller.name,
    SteamHead: partner.avatar,
    NickName: partner.name,
    SteamTime: serverTime(joined(partner)),
    BuyerSteamID: (receiver ?? buyer.accounts[0])?.steamId,
    SellerSteamID: from.steamId,
    ShoOrFaSteamNickName: own?.name ?? '',
    ShoOrFaSteamHead: own?.avatar ?? '',
    IsShouBuyerEditSteamId: isBuyer && state === OrderState.preSale && !resale,
    RelatedOrderNum: leaseOfTransfer(order, visit),
    ReSellGoodsNum: resale?.num ?? '',
    AnXinFuOfferRollBackInfo: isBuyer ? claimOf(order, visit) : null,
    TradeOfferUrl: offerAddress(order, visit),
  };
}

/** What is known of an order's own page alone. */
const onItsPage: readonly (keyof OrderRecord)[] = [
  'IsThirdOrder',
  'IsFullPayment',
  'IsAutoShipping',
  'IsCompensation',
  'IsAnXInBuy',
  'SaveReturn',
  'CouponMoney',
  'SellerFee',
  'FinishTotal',
  'FinalAmount',
  'PayType',
  'GoodsNo',
  'GameId',
  'SellerID',
  'NickName',
  'SteamTime',
  'BuyerSteamID',
  'SellerSteamID',
  'IsShouBuyerEditSteamId',
  'RelatedOrderNum',
  'ReSellGoodsNum',
  'AnXinFuOfferRollBackInfo',
  'TradeOfferUrl',
];

/** An order in a list, which names the other party's account where the page names the viewer's own. */
export function orderRow(order: Order, visit: SignedVisit): OrderRecord {
  const { name, avatar } = partnerOf(order, visit);
  const row = { ...orderRecord(order, visit), ShoOrFaSteamNickName: name, ShoOrFaSteamHead: avatar };
  for (const name of onItsPage) delete row[name];
  return row;
}

/** What the list of deliveries says of an order: 1 to be sent, 2 to be accepted, 3 to be confirmed on Steam; else others are at work. */
function deliveryState(order: Order, visit: SignedVisit): number {
  if (order.state === OrderState.sendUnconfirmed || order.state === OrderState.acceptUnconfirmed) return 3;
  return order.state === OrderState.toAccept && whoseTurn(order) === visit.user ? 2 : 1;
}

/** A sold item that waits for its delivery. */
export function deliveryRecord(order: Order, visit: SignedVisit): AwaitingDeliveryOrder {
  const { asset } = order.listing;
  const record = orderRecord(order, visit);
  return {
    OrderNum: order.num,
    OrderType: order.tradeType,
    IsSeller: true,
    State: deliveryState(order, visit),
    PayTime: serverTime(order.orderedAt),
    ExceptionTime: record.ExceptionTime ?? 0,
    AssetID: asset.id,
    GoodsName: record.GoodsName,
    GoodsImg: record.GoodsImg,
    Property: previewRecord(asset, visit).Property,
    FrauDwarnings: previewRecord(asset, visit).FrauDwarnings,
    TotalMoney: record.TotalMoney,
    RentDay: 0,
  };
}
