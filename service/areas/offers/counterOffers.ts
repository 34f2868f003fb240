import {
  agreeCounterOffer,
  cancelCounterOffer,
  CounterOfferState,
  getCounterOffer,
  getCounterOfferStates,
  getLowestOffer,
  getMyCounterOffers,
  refuseCounterOffer,
  setReservePrice,
  type CounterOfferRecord,
} from '@/core/api/counterOffers';
import { TradeType } from '@/core/api/orders';
import { PayType } from '@/core/api/payments';
import { payCalls } from '@/screens/cashdesk/api';
import { refuse, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { previewRecord } from '@service/records/listingRecords';
import { fen, say, yuan } from '@service/records/records';
import {
  agree,
  codeOf,
  countCounterOffers,
  counterOfferFor,
  counterOffersOf,
  counterOfferState,
  draftCounterOffer,
  endCounterOffer,
  isUnpaid,
  lowestFor,
  onCounterOffer,
  payCounterOffer,
  placeCounterOffer,
  raiseCounterOffer,
  reserveOf,
  type CounterOffer,
} from '@service/trade/orders/counterOffers';
import { quoted } from '@service/trade/news';
import { isOpen, sellerOf } from '@service/trade/orders/orders';
import { feeOf } from '@service/trade/orders/delivery';
import { orderRecord, payWays, steamProfile, timesRecord } from '@service/trade/orders/records';
import { payable, type Bill } from '@service/trade/payments';
import { promiseSubsidy } from '@service/trade/subsidies';
import { voucherFor, VoucherUse } from '@service/trade/vouchers';
import { Flow } from '@service/trade/wallets';
import { isOpenTo, takesOffers, type Listing } from '@service/world';
import { serverTime } from '@service/world/time';
import { receiverOf } from '../cashdesk/purchases';
import { sendMessage } from '../messages/messages';
import { counted } from '../mine/counts';
import { tips } from '../shell/tips';
import { agreedPrice, bargainOn } from './bargains';

/** Counter-offers, for their buyer and their seller. */

Object.assign(tips, {
  5: [
    '<p>1. 低于保留价的还价将无法提交。</p><p>2. 保留价适用于该饰品的全部还价，可随时修改。</p><p>3. 买家看得到最低可还价格。</p>',
    '<p>1. Nobody can offer less than your reserve price.</p><p>2. It applies to all offers for this item, and you can change it at any time.</p><p>3. Buyers see it as the lowest price.</p>',
  ],
  9: [
    '<p>1. 还价需先支付还价金额，卖家同意后即成交。</p><p>2. 卖家拒绝或12小时内未处理，货款将全额退回。</p><p>3. 等待期间您可以加价或取消还价。</p>',
    '<p>1. You pay your offer now. If the seller agrees, the item is yours.</p><p>2. If they decline, or don’t answer within 12 hours, you get all your money back.</p><p>3. Until then you can raise your offer, or withdraw it.</p>',
  ],
} satisfies typeof tips);

counted.CounterOfferOrderMessage = ({ world, user }, game) => countCounterOffers(world, user, game);

const gone = (): never =>
  refuse(300201, ['饰品已售出或信息已变更，请刷新后重试', 'This was sold or has changed. Please look again.']);
const tooLow = (): never => refuse(300202, ['还价低于卖家的最低价', 'The seller doesn’t take so little']);

/** What two people have agreed on is enough, whatever the reserve price says. */
const lowestOf = (listing: Listing, { world, user }: SignedVisit): number =>
  Math.min(lowestFor(listing), agreedPrice(world, listing, user) ?? Infinity);

const offered = (num: string, { world, user }: SignedVisit): Listing => {
  const listing = world.listing(String(num));
  return isOpenTo(user, listing) && (listing.trade === 'sale' || listing.trade === 'presale') ? listing : gone();
};

serveSignedIn(getLowestOffer, ({ goodsNum }, visit) => {
  const listing = visit.world.listing(goodsNum) ?? gone();
  return { MinPrice: yuan(lowestOf(listing, visit)) };
});

/** One offer for each item: another one may have been paid since this one was made. */
function needNoOther({ order: { listing, buyer } }: CounterOffer, { world }: SignedVisit): void {
  const isTwice = counterOffersOf(world).some(
    ({ stage, order }) => stage === 'waiting' && order.listing === listing && order.buyer === buyer,
  );
  if (isTwice)
    refuse(300204, [
      '您已对该饰品还价，可在还价订单中加价',
      'You have made an offer already. You can raise it in your list.',
    ]);
}

function billFor(offer: CounterOffer, visit: SignedVisit): Bill {
  const { order } = offer;
  needNoOther(offer, visit);
  return {
    amount: [[order, order.price]],
    paid: (way) => {
      needNoOther(offer, visit);
      if (!isUnpaid(offer) || !isOpen(order) || order.listing.state !== 'live') gone();
      order.way = way;
      payCounterOffer(visit.world, offer);
    },
    reason: { flow: Flow.purchase, order: { num: order.num, tradeType: order.tradeType, role: 'buyer' } },
  };
}

payable(payCalls.creatCounterOfferOrder, ({ GoodsNum, Amount, PnCode, ...sent }, visit) => {
  const listing = offered(GoodsNum, visit);
  if (!takesOffers(listing) && !agreedPrice(visit.world, listing, visit.user))
    refuse(500, ['卖家不接受还价', 'The seller doesn’t take offers for this item']);
  const amount = fen(Amount);
  if (!(amount < listing.price)) refuse(300203, ['还价须低于售价', 'Offer less than the selling price']);
  if (!(amount > 0 && amount >= lowestOf(listing, visit))) tooLow();
  const voucher = voucherFor(sent.CouponId, { use: VoucherUse.counterOffer, amount, listing }, visit);
  const discount = Math.min(amount, voucher?.face ?? 0);
  const offer = draftCounterOffer({
    buyer: visit.user,
    listing,
    price: amount - discount,
    discount,
    voucher: voucher?.id,
    receiver: receiverOf(sent, visit),
  });
  return {
    ...billFor(offer, visit),
    created: () => {
      placeCounterOffer(visit.world, offer);
      promiseSubsidy(visit.world, offer.order, PnCode);
    },
    response: { OrderNum: offer.order.num },
  };
});

payable(payCalls.counterOfferPayOrders, ({ OrderIds }, visit) => {
  const offer = counterOfferFor(visit, ({ order }) => order.num === String(OrderIds[0]));
  return isUnpaid(offer) && isOpen(offer.order) ? billFor(offer, visit) : gone();
});

/** Only what the buyer has paid counts; a voucher's part stays as it is. */
const room = ({ order }: CounterOffer) => order.listing.price - order.price - (order.discount ?? 0);

payable(payCalls.addPrice, ({ OrderId, Amount }, visit) => {
  const offer = counterOfferFor(visit, ({ order }) => order.num === OrderId);
  const { order } = offer;
  const amount = fen(Amount);
  if (order.buyer !== visit.user || offer.stage !== 'waiting') gone();
  if (!(amount > 0 && amount <= room(offer)))
    refuse(300203, ['加价后不能高于售价', 'That would be more than the price']);
  return {
    amount: [[order, amount]],
    paid: () => raiseCounterOffer(visit.world, offer, amount),
    reason: { flow: Flow.purchase, order: { num: order.num, tradeType: order.tradeType, role: 'buyer' } },
  };
});

function recordOf(offer: CounterOffer, visit: SignedVisit): CounterOfferRecord {
  const { id, order, stage, until, reason } = offer;
  const { listing, buyer } = order;
  const { asset } = listing;
  const seller = sellerOf(order);
  const isPreSale = listing.trade === 'presale';
  const record = orderRecord(order, visit);
  const bargain = bargainOn(visit.world, listing, buyer);
  const reserve = reserveOf(listing);
  return {
    ID: id,
    OrderNo: order.num,
    OrderType: TradeType.counterOffer,
    State: codeOf(offer),
    CreateTime: serverTime(order.orderedAt),
    GoodsNo: listing.num,
    AssetId: asset.id,
    GoodsName: record.GoodsName,
    GoodsImg: record.GoodsImg,
    OriginalPrice: yuan(listing.price),
    // What is still to be paid, or what was offered.
    Price: yuan(isUnpaid(offer) ? order.price : order.price + (order.discount ?? 0)),
    MinPrice: reserve === undefined ? null : yuan(reserve),
    SellerNickname: seller.name,
    SellerHeadSculpture: seller.avatar,
    BuyerNickname: buyer.name,
    BuyerHeadSculpture: buyer.avatar,
    BuyerSteamID: record.BuyerSteamID,
    ExceptionTime:
      stage === 'waiting'
        ? Math.max(0, Math.ceil((until! - Date.now()) / 1000))
        : stage === 'refused' || stage === 'cancelled'
          ? 0
          : timesRecord(order).ExceptionTime,
    IsPurchasePreSale: isPreSale,
    PreSaleInfo: {
      ...(isPreSale && stage === 'agreed'
        ? { State: order.state, DetailsState: order.state, IsPayeddeposit: true }
        : { State: 0, DetailsState: 0, IsPayeddeposit: false }),
      ExceptionTime: record.ExceptionTime,
      ToTalSec: record.ToTalSec,
    },
    IsCanMarkUp: stage === 'waiting' && room(offer) > 0,
    CurrentReasons: reason ? say(reason, visit) : record.CurrentReasons,
    Responsible: record.Responsible,
    PunishMoney: record.PunishMoney,
    Bond: 0,
    TransFee: 0,
    BargainingId: bargain?.id ?? '',
    LatestMsgContent: bargain?.latest(visit) ?? '',
    FrauDwarnings: previewRecord(asset, visit).FrauDwarnings,
    CDTime: previewRecord(asset, visit).CDTime,
  };
}

const [WAITING, AGREED, REFUSED] = [2, 3, 4];
function tabOf(offer: CounterOffer): number {
  if (offer.stage === 'agreed') return AGREED;
  const code = codeOf(offer);
  return code === CounterOfferState.unpaid || code === CounterOfferState.waiting ? WAITING : REFUSED;
}

serveSignedIn(getMyCounterOffers, ({ PageIndex, PageSize, GameId, UserType, state, State = state }, visit) => {
  const isSeller = UserType === '1';
  const found = counterOffersOf(visit.world)
    .filter(
      (offer) =>
        (isSeller ? !isUnpaid(offer) && sellerOf(offer.order) : offer.order.buyer) === visit.user &&
        offer.order.listing.asset.type.game === GameId &&
        tabOf(offer) === Number(State),
    )
    .sort((one, other) => other.order.orderedAt - one.order.orderedAt);
  const start = (Number(PageIndex) - 1) * Number(PageSize);
  return {
    TotalRecord: found.length,
    PageResult: found.slice(start, start + Number(PageSize)).map((offer) => recordOf(offer, visit)),
  };
});

serveSignedIn(getCounterOfferStates, ({ orderIds }, visit) =>
  orderIds.map((num) => {
    const { OrderNum, OrderState: State, CurrentReasons } = counterOfferState(num, visit);
    return { OrderNum, State, CurrentReasons };
  }),
);

serveSignedIn(getCounterOffer, ({ orderId }, visit) => {
  const offer = counterOfferFor(visit, ({ order }) => order.num === orderId);
  const { order } = offer;
  const record = orderRecord(order, visit);
  const receiver = order.receiver ?? order.buyer.accounts[0]!;
  const [seller, buyer] = [steamProfile(order.from), steamProfile(receiver)];
  return {
    ...recordOf(offer, visit),
    GameId: order.listing.asset.type.game,
    AssetPreviewModel: previewRecord(order.listing.asset, visit),
    AnXinFuOfferRollBackInfo: record.AnXinFuOfferRollBackInfo,
    ReceiptSteam: order.buyer === visit.user ? { SteamName: buyer.SteamName, Head: buyer.SteamHead } : null,
    SellerIsMany: sellerOf(order).accounts.length > 1,
    SellerSteamName: seller.SteamName,
    SellerSteamHead: seller.SteamHead,
    SellerSteamDate: seller.JoinTime,
    BuyerSteamName: buyer.SteamName,
    BuyerSteamHead: buyer.SteamHead,
    BuyerSteamDate: buyer.JoinTime,
    SellerSteamID: order.from.steamId,
    SellerID: sellerOf(order).id,
    PayWay: isUnpaid(offer) ? '' : say(payWays[order.way ?? PayType.balance]!, visit),
    SellerFee: yuan(feeOf(order.price + (order.discount ?? 0))),
    IsGenerateOrder: offer.stage === 'agreed',
  };
});

const own = (id: string, visit: SignedVisit, side: 'buyer' | 'seller'): CounterOffer => {
  const offer = counterOfferFor(visit, (each) => each.id === id);
  const user = side === 'buyer' ? offer.order.buyer : sellerOf(offer.order);
  return user === visit.user ? offer : refuse(3002, ['还价不存在', 'There is no such counter-offer']);
};
const movedOn = (): never => refuse(1100101, ['该还价状态已更新', 'This offer has moved on']);

// These may come twice: what has been done already is no failure.
serveSignedIn(agreeCounterOffer, ({ id }, visit) => {
  const offer = own(id, visit, 'seller');
  if (offer.stage === 'waiting') agree(visit.world, offer);
  return offer.stage === 'agreed' || movedOn();
});
serveSignedIn(refuseCounterOffer, ({ id, isRefuse }, visit) => {
  const offer = own(id, visit, 'seller');
  endCounterOffer(visit.world, offer, 'refused');
  if (offer.stage !== 'refused') movedOn();
  if (isRefuse === 'true') offer.order.listing.bargain = false;
  return true;
});
serveSignedIn(cancelCounterOffer, ({ id }, visit) => {
  const offer = own(id, visit, 'buyer');
  endCounterOffer(visit.world, offer, 'cancelled', [
    '买家已取消还价，货款已退回',
    'The buyer has withdrawn it. The money went back.',
  ]);
  return offer.stage === 'cancelled' || movedOn();
});

serveSignedIn(setReservePrice, ({ GoodsNum, Amount }, { world, user }) => {
  const listing = world.listing(GoodsNum);
  if (listing?.seller !== user || listing.state !== 'live') gone();
  const amount = fen(Amount);
  if (!(amount >= 0 && amount <= listing!.price))
    refuse(300203, ['保留价不能高于售价', 'The reserve price is above the selling price']);
  listing!.reserve = amount;
  return true;
});

/** Buyer and seller learn what has become of a counter-offer. */
onCounterOffer((world, { stage, order }) => {
  const [zh, en] = quoted(order.listing.asset.type.name);
  const isSellersNews = stage === 'waiting';
  const user = isSellersNews ? sellerOf(order) : order.buyer;
  if (world.traders.includes(user)) return;
  sendMessage(world, user, {
    kind: '1',
    at: Date.now(),
    content: isSellersNews
      ? [`有人对${zh}还价，请尽快处理`, `Somebody has made an offer for ${en}. Please answer it.`]
      : [`您对${zh}的还价已结束，货款已退回`, `Your offer for ${en} has ended. Your money is back.`],
    order: { OrderId: order.num, TradeType: TradeType.counterOffer, SellType: isSellersNews ? 1 : 2 },
    isRead: false,
  });
});
