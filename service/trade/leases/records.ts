import {
  LeaseState,
  LeaseStep,
  type RentOrderNews,
  type RentOrderRecord,
  type SubletOrder,
} from '@/core/api/rentOrders';
import { TradeType, type AwaitingDeliveryOrder, type OrderTimes } from '@/core/api/orders';
import { PayType } from '@/core/api/payments';
import type { SignedVisit } from '@service/core/dispatch';
import { previewRecord } from '@service/records/listingRecords';
import { asText, iconOf, say, yuan } from '@service/records/records';
import type { SteamAccount } from '@service/world';
import { day, serverTime } from '@service/world/time';
import { belatedNote } from '../payments';
import { PATIENCE, payWays, steamProfile } from '../orders/records';
import { compensationFor, paidFor, rentOf, wholeRentOf, type RentOrder } from './leases';
import { daysLate, overtimeOf, RETURN_TIME } from './delivery';

/** API records of leases, as each of their two sides gets them. */

const seconds = (time: number) => Math.ceil(time / 1000);

const isOwner = ({ owner }: RentOrder, { user }: SignedVisit) => owner === user;

/** The other side's Steam account. */
export const rentPartnerOf = (order: RentOrder, visit: SignedVisit): SteamAccount => {
  const renters = order.receiver ?? order.renter.accounts[0]!;
  if (isOwner(order, visit) || order.source?.renter === visit.user) return renters;
  // Whoever lets an item on deals with the new renter.
  if (order.sublet) return order.sublet.receiver ?? order.sublet.renter.accounts[0]!;
  return order.source ? (order.source.receiver ?? order.from) : order.from;
};

const timed: readonly LeaseState[] = [LeaseState.unpaid, LeaseState.handOver];
const timeLeft = ({ state, until }: RentOrder) =>
  timed.includes(state) && until !== undefined ? Math.max(0, seconds(until - Date.now())) : 0;

const countdownOf = (order: RentOrder) => ({
  OrderId: order.num,
  ExceptionTime: timeLeft(order),
  SendOfferAfterCancelTotalTime: seconds(PATIENCE),
  SendOfferAfterCancelExpiry: order.state === LeaseState.handOver ? seconds(Date.now() - order.since) : 0,
});
export const rentTimes = (order: RentOrder): OrderTimes => ({
  ...countdownOf(order),
  CancelType: order.isUnpaid ? 101 : 0,
});

/** Why it was closed; while Steam protects the trade, until when. */
function tipsOf(order: RentOrder, visit: SignedVisit): string {
  if (order.step === LeaseStep.protected && order.protectedUntil)
    return `保护到期时间: ${serverTime(order.protectedUntil)}`;
  if (!order.reason) return '';
  return say(order.reason[isOwner(order, visit) ? 'owner' : 'renter'], visit) + belatedNote(order, visit);
}

/** Customer service decides about it, or has done so: a returned lease has no other reason. */
const isArbitrated = ({ state, reason }: RentOrder) =>
  state === LeaseState.arbitration || (state === LeaseState.returned && !!reason);

export const rentNews = (order: RentOrder, visit: SignedVisit): RentOrderNews => ({
  ...countdownOf(order),
  Status: order.state,
  ResetStatus: '',
  ProgressStatus: order.step,
  Tips: tipsOf(order, visit),
  ArbitrationInfo: isArbitrated(order) ? { OrderId: order.num } : null,
});

/** From then on the item can be traded. */
const deliveryOf = ({ asset, orderedAt }: RentOrder) => Math.floor(Math.max(asset.tradableAt, orderedAt) / 1000);

function subletRecord(order: RentOrder): SubletOrder {
  const account = order.receiver ?? order.renter.accounts[0]!;
  return {
    OrderId: order.num,
    Status: order.state,
    ProgressStatus: order.step,
    SendOfferRole: order.sender === 'owner' ? 2 : 1,
    BuyerContractStatus: order.signBy ? 1 : 0,
    DeliveryTime: deliveryOf(order),
    ExceptionTime: timeLeft(order),
    OtherAvatar: account.avatar,
    OtherNickName: account.name,
    OtherJoinTime: steamProfile(account).JoinTime,
  };
}

/** Settled: the owner is compensated as soon as the renter is in default. */
const SETTLED = 3;

function claimOf(order: RentOrder, visit: SignedVisit) {
  if (order.state !== LeaseState.defaulted) return { ClaimStatus: 0, ClaimOrder: null };
  return {
    ClaimStatus: SETTLED,
    ClaimOrder: {
      ClaimType: order.claim,
      ClaimAmount: yuan(compensationFor(order)),
      ClaimDescription: say(
        [
          '租客逾期未归还饰品，平台已核实报价记录，并按约定的赔付方式赔付到您的余额。',
          'The renter didn’t return the item. We have checked the trade offers, and paid the compensation into your balance.',
        ],
        visit,
      ),
      ClaimDetail: [{ Attachments: [iconOf(order.asset.type)] }],
    },
  };
}

const endOf = ({ state, endedAt }: RentOrder, ...wanted: LeaseState[]) =>
  wanted.includes(state) && endedAt ? serverTime(endedAt) : '';

/** On credit all is paid at the end: not the days that a new renter has taken over, and the deposit only for an item that is kept. */
function billOf(order: RentOrder): number {
  const { state, security, discount, deposit, waived = -overtimeOf(order) } = order;
  const isKept = state === LeaseState.boughtOut || state === LeaseState.defaulted;
  // A late return is paid for out of the deposit, a late buy-out on top of it.
  if (security !== '301' || state === LeaseState.cancelled) return paidFor(order) - (isKept ? waived : 0);
  return rentOf(order) - discount - waived + (isKept ? deposit : 0);
}

/** The days at three times the rent that come after the longest plain lease. */
export const TRIPLE_DAYS = 7;

/** For its own page. */
export function rentRecord(order: RentOrder, visit: SignedVisit): RentOrderRecord {
  const { asset, owner, renter, from, receiver, state, startedAt, endsAt, deposit, security, renewals } = order;
  const { instalments = 3, sublet = order.pastSublet } = order;
  const isOwners = isOwner(order, visit);
  const partner = rentPartnerOf(order, visit);
  const own = isOwners ? from : receiver;
  const returnBy = endsAt + RETURN_TIME;
  const renewed = renewals.reduce((total, each) => total + each.days, 0);
  const isCredit = security === '301';
  // A rent that a chance covers is a part of the deposit until the item is back.
  const freeDays = order.isFree ? order.days - renewed : 0;
  const secured = isOwners ? deposit : Math.max(0, deposit - order.price * freeDays);
  const early = Math.floor((endsAt - (order.endedAt ?? endsAt)) / day);
  return {
    ...rentNews(order, visit),
    OrderId: order.num,
    Status: state,
    GameId: asset.type.game,
    SendOfferRole: order.sender === 'owner' ? 2 : 1,
    BuyerContractStatus: order.signBy ? 1 : 0,
    Source: order.source ? 1 : 0,
    SourceOrder: order.source ? { OrderId: order.source.num } : null,
    SubletOrder: sublet ? subletRecord(sublet) : null,
    RentTransferOrder:
      isOwners && order.transfer
        ? { CurrentRole: order.transfer.role === 'buyer' ? 1 : 2, OrderNum: order.transfer.num }
        : null,
    ExtensionTab: asText(order.mark),
    CancelType: order.isUnpaid ? 101 : 0,
    DeliveryTime: deliveryOf(order),
    ServiceTime: Math.floor(Date.now() / 1000),
    // Counted from the order on. The owner has this long once it was paid and signed, and the item has cooled down.
    SellerNotSendOfferCancelOrderTime: seconds(Math.max(order.since, asset.tradableAt) + PATIENCE) - deliveryOf(order),
    PayTime: serverTime(order.orderedAt),
    TransferTime: startedAt ? serverTime(startedAt) : '',
    RentExpire: startedAt ? serverTime(endsAt) : '',
    RevertExpire: startedAt ? serverTime(returnBy) : '',
    RevertTime: endOf(order, LeaseState.returned, LeaseState.arbitration),
    BuyoutTime: endOf(order, LeaseState.boughtOut),
    RevertEarlyDay: state === LeaseState.returned ? Math.max(0, early) : 0,
    RevertTimeoutDay: daysLate(order),
    Price: yuan(order.price),
    RentDay: order.days,
    ReletDay: renewed,
    MaxRentDay: order.maxDays,
    RentDayMax3Multiple: TRIPLE_DAYS,
    ReletOrders: renewals.map(({ amount, days, multiple }) => ({
      Amont: yuan(amount),
      RentDay: days,
      Multiple: multiple,
    })),
    RentAmount: yuan((isOwners ? wholeRentOf : rentOf)(order)),
    Deposits: yuan(secured),
    DepositsType: security,
    HBFQBaseAmount: yuan(Math.ceil(secured / instalments)),
    HBFQNum: instalments,
    HBFQFreeFeeTime: 8 * 24 * 60,
    BuyerPay: yuan(billOf(order) + order.discount),
    CouponMoney: yuan(order.discount),
    RefundAmount: yuan(isOwners ? 0 : (order.refund ?? 0)),
    PayType:
      state === LeaseState.unpaid || order.isUnpaid
        ? ''
        : say(payWays[order.way ?? (isCredit ? PayType.alipay : PayType.balance)]!, visit),
    IsRentFree: !!order.isFree,
    RentFreeDay: freeDays,
    SublessorFreeRentDay: order.mark === 2 ? 1 : 0,
    // A renter who has found a new one has a day free.
    SubletSellerFreeRentDay: sublet ? 1 : 0,
    DelivererCancelSubletTimers: 0,
    SubletOrderBuyerCancelTimes: 0,
    SubletGiveOutVoucher: false,
    SubletGiveRentFreeTimes: 0,
    SubletFailedReason: '',
    TimeoutRentDay: 0,
    ...claimOf(order, visit),
    TradeOfferUrl: order.isOffered ? `${visit.origin}/play/steam/trades` : '',
    BuyerSteamID: (receiver ?? renter.accounts[0])?.steamId,
    SellerSteamID: from.steamId,
    ShoOrFaSteamNickName: own?.name ?? '',
    ShoOrFaSteamHead: own?.avatar ?? '',
    OtherUserName: (isOwners ? renter : owner).name,
    OtherAvatar: partner.avatar,
    OtherNickName: partner.name,
    OtherJoinTime: steamProfile(partner).JoinTime,
    SellerID: owner.id,
    GoodsName: say(asset.type.name, visit),
    GoodsImg: iconOf(asset.type),
    AssetId: asset.id,
    Asset: previewRecord(asset, visit),
  };
}

/** An order in a list. */
export function rentRow(order: RentOrder, visit: SignedVisit): RentOrderRecord {
  const row = rentRecord(order, visit);
  delete row.Asset;
  delete row.ServiceTime;
  return row;
}

/** A lease whose hand-over waits for its owner, or for the renter. */
export function rentDeliveryRecord(order: RentOrder, visit: SignedVisit): AwaitingDeliveryOrder {
  const { Property, FrauDwarnings } = previewRecord(order.asset, visit);
  const states: Partial<Record<LeaseStep, number>> = { [LeaseStep.sendUnconfirmed]: 3, [LeaseStep.toAccept]: 2 };
  return {
    OrderNum: order.num,
    OrderType: TradeType.rent,
    IsSeller: order.owner === visit.user,
    State: order.isAccepted ? 3 : (states[order.step] ?? 1),
    PayTime: serverTime(order.orderedAt),
    ExceptionTime: timeLeft(order),
    AssetID: order.asset.id,
    GoodsName: say(order.asset.type.name, visit),
    GoodsImg: iconOf(order.asset.type),
    Property,
    FrauDwarnings,
    TotalMoney: yuan(wholeRentOf(order)),
    RentDay: order.days,
  };
}
