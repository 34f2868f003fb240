import { RentalState } from '@/core/api/accountRentals';
import { isOfferedAt } from '@/screens/accountrental/sums';
import { payCalls, type PaymentFields } from '@/screens/cashdesk/api';
import { refuse, type SignedVisit } from '@service/core/dispatch';
import { fen } from '@service/records/records';
import {
  accountWith,
  draftRental,
  isFree,
  placeRental,
  rentalFor,
  renewRental,
  startRental,
  type GameAccount,
} from '@service/trade/accountRentals/accountRentals';
import { payable } from '@service/trade/payments';
import { voucherFor, VoucherUse } from '@service/trade/vouchers';
import { Flow } from '@service/trade/wallets';
import { serverTime } from '@service/world/time';

interface Wanted {
  KlvRentType: number;
  RentHour: number | string;
  OrderRentPrice: number | string;
}

/** What the hours cost, in fen; refused unless the app has shown the same price. */
function rentOf(account: GameAccount, { KlvRentType, RentHour, OrderRentPrice }: Wanted, deposit: number) {
  const type = Number(KlvRentType);
  const hours = Number(RentHour);
  const rent = type === 1 ? account.hourPrice * hours : account.packages[type];
  const isRight =
    type === 1 ? Number.isInteger(hours) && hours >= account.minHours && hours <= account.maxHours : hours === type;
  if (!rent || !isRight) refuse(300104, ['租赁时长有误', 'It can’t be rented for so long']);
  if (!isOfferedAt(type, Number(serverTime(Date.now()).slice(11, 13))))
    refuse(300104, ['该时间当前租赁类型不可租', 'This package can’t be rented at this hour']);
  if (fen(OrderRentPrice) !== rent! + deposit)
    refuse(300201, ['价格已变动，请重新下单', 'The price has changed. Please order again.']);
  return { hours, rent: rent! };
}

/** What is left to pay, and the voucher that has been taken off. */
function less(price: number, { CouponId }: PaymentFields, visit: SignedVisit) {
  const voucher = voucherFor(CouponId, { use: VoucherUse.accountRental, amount: price }, visit);
  return { amount: Math.max(0, price - (voucher?.face ?? 0)), vouchers: voucher ? [voucher] : [] };
}

const reason = { flow: Flow.rentIn };

payable(payCalls.createKlv, (sent, visit) => {
  const { world, user } = visit;
  const account = accountWith(world, sent.Goods.GoodsId);
  if (!isFree(world, account)) refuse(300201, ['该账号已被租走', 'Somebody else has rented this account']);
  const { deposit } = account;
  const { hours, rent } = rentOf(account, sent, deposit);
  const { amount, vouchers } = less(rent + deposit, sent, visit);
  const rental = draftRental(account, user, { hours, rent, deposit, vouchers });
  return {
    amount: [[rental, amount]],
    reason,
    created: () => placeRental(world, rental),
    paid: () => startRental(world, rental),
    id: rental.num,
    response: { ZelOrderId: rental.num },
  };
});

payable(payCalls.reRentKlv, (sent, visit) => {
  const { world } = visit;
  const rental = rentalFor(visit, sent.OrderId);
  if (rental.state !== RentalState.running) refuse(300201, ['租赁已结束，无法续租', 'This rental has ended']);
  const { hours, rent } = rentOf(rental.account, sent, 0);
  const { amount, vouchers } = less(rent, sent, visit);
  return {
    amount: [[rental, amount]],
    reason,
    paid: () => renewRental(world, rental, { hours, rent, paid: amount, vouchers }),
    id: '',
  };
});
