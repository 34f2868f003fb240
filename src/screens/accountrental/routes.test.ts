import { accountRentalsOf, accountsOf } from '@service/trade/accountRentals/accountRentals';
import { accountRecord, rentalRecord } from '@service/trade/accountRentals/records';
import { testRoutes, type Start } from '@/testing/testRoutes';
import { RentalState } from '@/core/api/accountRentals';

const rental = ({ world }: Start) =>
  [...accountRentalsOf(world).values()].find(({ state, complaint }) => state === RentalState.running && !complaint)!;
const complaint = (start: Start) => ({ orderId: rental(start).num, goodsInfo: rentalRecord(rental(start), start) });
const account = ({ world }: Start) => [...accountsOf(world).values()].find(({ items }) => items.length > 8)!;

testRoutes('accountrental', {
  '/HomeRentMarket': {},
  '/RentGoodsDetail': { params: (start) => ({ goodsInfo: accountRecord(account(start), start) }) },
  '/OrderRentAccountReRent': { params: (start) => ({ shopId: account(start).id }) },
  '/OrderRentAccountDetail': { params: (start) => ({ orderId: rental(start).num }) },
  '/OrederRentAccountList': { params: () => ({ type: 0 }) },
  '/OrederRentAccountListSearch': {},
  '/OrderRentAccountComplaint': { params: complaint },
  '/OrderRentAccountComplaintSec': {
    params: (start) => ({
      ...complaint(start),
      mainName: '账号问题',
      id: '101',
      name: '密码错误',
      isPersonalReason: false,
    }),
  },
  '/OrderRentAccounComplaintResult': { params: () => ({ refundAmount: '12.00', refundDes: '已全额退款' }) },
});
