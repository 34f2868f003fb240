import { ComplaintState, RentalState, type RentAccountOrder } from '@/core/api/accountRentals';
import type { AccountItem, RentalRow, RentAccountListing, RentAccountOrderInfo } from '@/screens/accountrental/api';
import type { Visit } from '@service/core/dispatch';
import { previewRecord } from '@service/records/listingRecords';
import { iconOf, say, yuan } from '@service/records/records';
import type { Asset } from '@service/world';
import { worthOf } from '@service/world/assets';
import type { Name } from '@service/world/terms';
import { serverTime } from '@service/world/time';
import { depositFor, rowNumOf, type AccountRental, type GameAccount } from './accountRentals';

function itemRecord(asset: Asset, visit: Visit): AccountItem {
  const { Icon, GoodsName, PaintWear, Keychains, Stickers, Property } = previewRecord(asset, visit);
  return {
    GoodImage: Icon,
    GoodName: GoodsName,
    RefPrice: yuan(worthOf(asset)),
    PaintWear,
    Keychain: Keychains?.[0] ?? null,
    MaxGoodStickers: Stickers,
    Property,
  };
}

const offerOf = (rule: string): Name => {
  const [from, free] = rule.split(',');
  return [`租${from}送${free}`, `${free} h free from ${from}`];
};
const offersOf = ({ offers }: GameAccount, visit: Visit) => offers.map((rule) => say(offerOf(rule), visit));

const heat = (hot: number, visit: Visit) =>
  hot < 1000 ? String(hot) : say([`${(hot / 1000).toFixed(1)}千`, `${(hot / 1000).toFixed(1)}k`], visit);

const worthOfAccount = ({ items, others }: GameAccount): number =>
  [...items.map(worthOf), ...others.map(({ price }) => price)].reduce((sum, each) => sum + each, 0);

export function accountRecord(account: GameAccount, visit: Visit): RentAccountListing {
  const [first, ...further] = account.items.map((item) => itemRecord(item, visit));
  return {
    ...first!,
    KLVId: account.id,
    EnightMaxTypeInfos: further,
    BondMoney: yuan(account.deposit),
    TotalPrice: yuan(worthOfAccount(account)),
    KLVListInfo: {
      MinRentHours: account.minHours,
      Discount: offersOf(account, visit).join(','),
      // Every account can be used there, so lists don't say so.
      PlatSupport: ['蒸汽平台', ...account.platforms.map((name) => say(name, visit))],
      IsAllowPW: account.isRanked ? 1 : 0,
      Hot: account.hot,
      HotFormat: heat(account.hot, visit),
      HourRentMoney: yuan(account.hourPrice),
    },
  };
}

/** With what only the account's own page shows. */
export const accountDetail = (account: GameAccount, visit: Visit): RentAccountListing => ({
  ...accountRecord(account, visit),
  Description: say(account.name, visit),
  GoodsImage: account.others.length
    ? [...account.items.map(({ type }) => type), ...account.others].map((type) => ({
        GoodsImage: iconOf(type),
        GoodsName: say(type.name, visit),
      }))
    : [],
});

export function pricesRecord(account: GameAccount, visit: Visit): RentAccountOrderInfo {
  const price = (hours: number) => yuan(account.packages[hours] ?? 0);
  return {
    RentHours: yuan(account.hourPrice),
    Rent5Hours: price(5),
    Rent7Hours: price(7),
    Rent8Hours: price(8),
    Rent10Hours: price(10),
    Rent24Hours: price(24),
    Rent168Hours: price(168),
    MinRentHour: account.minHours,
    MaxRentHours: account.maxHours,
    Deposit: yuan(depositFor(visit.world, account, visit.user)),
    RentDiscounts: account.offers,
    DisCount: offersOf(account, visit).join(','),
    GoodImage: iconOf(account.items[0]!.type),
    Description: say(account.name, visit),
    KLVGameId: 17,
  };
}

const timeOf = (moment: number | undefined) => (moment === undefined ? null : serverTime(moment));

/** What lists and the order's own page both say. */
const commonRecord = (rental: AccountRental, visit: Visit) => ({
  Status: rental.state,
  IsOrderComplaint: !!rental.complaint,
  ComplaintStatus: rental.complaint?.state ?? ComplaintState.none,
  RentStartTime: timeOf(rental.startedAt ?? rental.orderedAt),
  RentEndTime: timeOf(rental.endsAt),
  RentAmount: yuan(rental.rent),
  DepositAmount: yuan(rental.deposit),
  RentGievDesc: offersOf(rental.account, visit),
  GoodsInfo: {
    MinRentHour: rental.account.minHours,
    GoodsFirstImage: iconOf(rental.account.items[0]!.type),
    GoodsValueTitle: say(rental.account.name, visit),
  },
});

export const rentalRow = (rental: AccountRental, visit: Visit): RentalRow => ({
  ...commonRecord(rental, visit),
  OrderId: rowNumOf(rental),
});

export function rentalRecord(rental: AccountRental, visit: Visit): RentAccountOrder {
  const { account, state } = rental;
  const { GoodsInfo, ...common } = commonRecord(rental, visit);
  const [voucher] = rental.vouchers;
  const answer = rental.complaint?.answer ?? rental.why;
  return {
    ...common,
    ZelOrderId: rental.num,
    ComplaintDealResult: typeof answer === 'string' ? answer : answer ? say(answer, visit) : '',
    RentTotalHours: rental.hours,
    AcutalPay: yuan(rental.paid),
    RefundAmount: yuan(rental.refund),
    CouponInfos: voucher ? { MeetMoney: yuan(voucher.meets), FaceMoney: yuan(voucher.face) } : '{}',
    UnlockCode: state === RentalState.running ? rental.code : null,
    KlvShq: state === RentalState.running ? `${visit.origin}/login-tool` : null,
    GoodsInfo: { ...GoodsInfo, GoodsId: account.id, RentPrice: yuan(account.hourPrice) },
  };
}
