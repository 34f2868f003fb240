import { sameId } from '@/core/helpers/sameId';
import { LeaseRole, LeaseState, type RentOrderRecord } from '@/core/api/rentOrders';
import { accDiv, accMul, accSub, isPositive, money, saveUpNumber, sum, toMoney } from '@/core/helpers/money';
import { day, getTotalTime } from '@/core/helpers/time';
import { type LookUp, t as defaultT, type TextKey } from '@/core/i18n/texts';
import { RMB } from '@/core/settings';
import type { OrderDetailRow } from '@/trade/orders/OrderDetailView';
import { isSublet } from './viewLease';

/** The link types on a lease's page, by the order that they open. */
export const LeaseLink = { sublet: 1, source: 2, transferBuyer: 3, transferSeller: 4 } as const;

const { unpaid, handOver, running, returning, overdue, arbitration, returned, boughtOut, cancelled } = LeaseState;
const among = (status: number, ...states: number[]) => states.includes(status);

/**
 * The link to the related order: the new renter's, the first renter's, or the sale of the lease. `null` hides the whole
 * row.
 */
function linkOf(order: RentOrderRecord): [type: number, text: TextKey] | undefined | null {
  const { SubletOrder, SourceOrder, Source, RentTransferOrder: transfer } = order;
  if (SubletOrder) return [LeaseLink.sublet, 'order_rerent_check_new'];
  if (![0, 2].includes(Number(Source)) && SourceOrder) return [LeaseLink.source, 'order_rerent_check_def'];
  if (!transfer) return undefined;
  if (transfer.CurrentRole === 1) return [LeaseLink.transferBuyer, 'transfer_order_view'];
  return transfer.CurrentRole === 2 ? [LeaseLink.transferSeller, 'transfer_order_view'] : null;
}

/** The amount of one instalment of the deposit. For a rent-free lease it includes the waived rent. */
function instalmentOf({ HBFQBaseAmount, HBFQNum = 1, IsRentFree, Price, RentFreeDay = 0 }: RentOrderRecord): string {
  if (!IsRentFree) return toMoney(HBFQBaseAmount);
  return saveUpNumber(accDiv(sum(accMul(HBFQBaseAmount, HBFQNum), accMul(Price, RentFreeDay)), HBFQNum));
}

/** The renter's deposit. For a rent-free lease it includes the waived rent. */
const securedBy = ({ Deposits, IsRentFree, Price, RentFreeDay = 0 }: RentOrderRecord): number =>
  sum(Deposits, IsRentFree ? accMul(Price, RentFreeDay) : 0);

function depositOf(order: RentOrderRecord, isRenter: boolean, t: LookUp): string {
  if (!isRenter) return money(order.Deposits);
  const deposit = money(securedBy(order));
  switch (String(order.DepositsType)) {
    case '201':
      return t('or_deposit_waived', { way: t('order_free_deposit'), deposit });
    case '301':
      return t('or_deposit_waived', { way: t('order_alipay_free_deposit'), deposit });
    case '302':
      return t('or_ya_fen_qi', { count: `${RMB}${instalmentOf(order)}*${order.HBFQNum ?? 1}` });
    default:
      return deposit;
  }
}

/**
 * The rows of a lease's page, for its renter or its owner. `knowsPartner`: also shows the other party's Steam profile.
 */
export function leaseFacts(order: RentOrderRecord, role: number, knowsPartner: boolean, t = defaultT) {
  const isRenter = Number(role) === LeaseRole.renter;
  const { Status: status } = order;
  const isUnpaidCancelled = status === cancelled && order.CancelType === 101;
  const row = (key: TextKey, value: string | undefined, more: Partial<OrderDetailRow> = {}): OrderDetailRow => ({
    name: `${t(key)}${t('colon')}`,
    value,
    ...more,
  });
  const when = (isShown: boolean, ...rows: OrderDetailRow[]) => (isShown ? rows : []);

  const link = isRenter ? undefined : linkOf(order);
  const trade =
    link === null
      ? []
      : [
          row(
            'order_trade_type',
            t(isRenter ? 'lease_rented' : isSublet(order) ? 'order_rerent' : 'lease_let'),
            link && { clickType: link[0], clickValue: t(link[1]) },
          ),
        ];

  const isVouchedFor = sameId(order.DepositsType, 201) || sameId(order.DepositsType, 301);
  const renewals = sum(...(order.ReletOrders ?? []).map(({ Amont }) => Amont));
  const paid = order.IsRentFree
    ? sum(isVouchedFor ? 0 : securedBy(order), renewals)
    : accSub(order.BuyerPay, order.CouponMoney);
  const free = Number(order.SublessorFreeRentDay);

  // A renter who sublets the item trades with the new renter.
  const sub = isRenter && among(Number(order.SubletOrder?.Status), 2, 3, 4, 5) ? order.SubletOrder : undefined;
  const partner = sub ?? (knowsPartner ? order : undefined);
  const isOver = among(status, returned, boughtOut, cancelled, LeaseState.defaulted, LeaseState.transferred);
  // With a lease on credit, only renewals are paid before it ends.
  const isToPay = status === unpaid || (sameId(order.DepositsType, 301) && !isOver);

  return {
    trade,
    account: when(
      !!order.ShoOrFaSteamNickName,
      row(isRenter ? 'ask_receive_account' : 'delivery_account', order.ShoOrFaSteamNickName, {
        header: order.ShoOrFaSteamHead,
      }),
    ),
    order: [
      row('order_num', order.OrderId),
      row('place_order_time', order.PayTime),
      ...when(!!order.PayType, row('pay_type', order.PayType || '')),
      ...when(
        among(status, running, returning, overdue, arbitration, returned, boughtOut),
        row('handover_time', order.TransferTime),
        row('lease_expiration', order.RentExpire),
        row('return_deadline', order.RevertExpire),
      ),
      ...when(among(status, arbitration, returned), row('actual_return', order.RevertTime)),
      ...when(status === boughtOut, row('buyout_time', order.BuyoutTime)),
    ],
    money: [
      ...when(
        free > 0,
        row(
          'order_free_days',
          `${t('sale_days', { count: free })}${(order.DelivererCancelSubletTimers ?? 0) > 0 ? t('order_cancel_discount') : ''}`,
        ),
      ),
      row('yajin', depositOf(order, isRenter, t)),
      ...when(isPositive(order.RefundAmount), row('rent_refund', money(order.RefundAmount))),
      ...when(isRenter && isPositive(order.CouponMoney), row('usage_discounts', `-${money(order.CouponMoney)}`)),
      ...when(
        isRenter && !isUnpaidCancelled,
        isToPay ? row('payable_amount', money(accSub(paid, renewals))) : row('actual_payment', money(paid)),
      ),
      ...when(!isRenter && status !== unpaid && !isUnpaidCancelled, row('estimated_revenue', money(order.RentAmount))),
    ],
    party:
      !isRenter && isOver
        ? []
        : [
            row(isRenter ? 'leaser' : 'leasor', order.OtherUserName, isRenter ? { id: order.SellerID } : {}),
            ...when(
              !!partner && among(status, handOver, running, returning, overdue),
              row('steam_avatar', '', { header: partner?.OtherAvatar }),
              row('steam_nick', partner?.OtherNickName),
              row('joined_Steam_on', partner?.OtherJoinTime?.slice(0, 10)),
            ),
          ],
  };
}

/** The days that a lease has lasted, up to its end or to now (epoch seconds). */
export function daysPassed(order: RentOrderRecord, now: number): number {
  const { Status, TransferTime, BuyoutTime, RevertTime, RentExpire } = order;
  if (!TransferTime) return 0;
  const end = among(Status, running, returning, overdue) ? undefined : BuyoutTime || RevertTime || RentExpire;
  const until = end ? getTotalTime(end) : now * 1000;
  return Math.max(0, Math.ceil((until - getTotalTime(TransferTime)) / day));
}
