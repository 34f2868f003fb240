import { compareMoney, toMoney } from '@/core/helpers/money';
import type { useTexts } from '@/core/i18n/texts';
import type { OrderDetailRow } from '@/trade/orders/OrderDetailView';
import type { RentAccountOrder } from '@/core/api/accountRentals';
import type { RentalView } from './viewRental';

type T = ReturnType<typeof useTexts>;

const inYuan = (amount: number) => `￥${toMoney(amount)}`;
/** A time without the year. */
const short = (time: string | null) => time?.slice(5) ?? '';

/** The rows with the order's number and time. */
export function orderFacts(order: RentAccountOrder, t: T): OrderDetailRow[] {
  const { ZelOrderId, RentStartTime, RentEndTime } = order;
  return [
    {
      name: `${t('order_num')}${t('colon')}`,
      value: ZelOrderId,
      isCopy: true,
      copyTip: t('ra_rent_order_copy_tip'),
    },
    {
      name: `${t('ra_rent_start_end_time')}${t('colon')}`,
      // The end is unknown until the order is paid.
      value: RentEndTime
        ? t('ra_rent_start_to_end', { start: short(RentStartTime), end: short(RentEndTime) })
        : short(RentStartTime),
    },
  ];
}

function voucherText({ CouponInfos }: RentAccountOrder, t: T): string {
  if (!CouponInfos || typeof CouponInfos === 'string' || !CouponInfos.FaceMoney) return t('ra_voucher_none');
  return t('ra_voucher', { from: CouponInfos.MeetMoney || 0, off: CouponInfos.FaceMoney });
}

/** The rows with the order's amounts. */
export function moneyFacts(order: RentAccountOrder, { refund }: RentalView, t: T): OrderDetailRow[] {
  const rows: [name: Parameters<T>[0], value: string][] = [
    ['ra_rent_price', t('ra_rent_price_pre_hours', { price: toMoney(order.GoodsInfo.RentPrice) })],
    ['lease_time', t('ra_rent_hours', { count: order.RentTotalHours })],
    ['yajin', compareMoney(order.DepositAmount, 0) === 0 ? t('ra_free_deposit') : inYuan(order.DepositAmount)],
    ['spb_vouchers', voucherText(order, t)],
    ['ra_rent_all_price', inYuan(order.RentAmount)],
    ['ra_rent_real_pay', inYuan(order.AcutalPay)],
  ];
  if (refund !== 'none') rows.push(['ra_rent_back_money', refund === 'known' ? inYuan(order.RefundAmount) : '--']);
  return rows.map(([name, value]) => ({ name: `${t(name)}${t('colon')}`, value }));
}
