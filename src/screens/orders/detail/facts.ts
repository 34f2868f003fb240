import { OrderState, Role, TradeType, type OrderRecord } from '@/core/api/orders';
import { accSub, compareMoney, money, sum, toMoney } from '@/core/helpers/money';
import type { TextKey, useTexts } from '@/core/i18n/texts';
import { RMB } from '@/core/settings';
import type { OrderDetailRow } from '@/trade/orders/OrderDetailView';
import { amountDue } from '@/trade/orders/viewOrder';
import { isPreSaleOrder } from '@/trade/orders/states';
import { orderTexts } from '@/trade/orders/texts';

type T = ReturnType<typeof useTexts>;

/** The targets of the links among an order's facts. */
export const FactLink = { account: 1, rentAsBuyer: 2, rentAsSeller: 3, claim: 1 } as const;

/** The state of an order that was cancelled before it was paid. */
const UNPAID = 101;

/** The server sends the way to pay as a text, not always in the user's language. */
const payAfterUse: readonly unknown[] = orderTexts.payafteruse;

const bought: Partial<Record<number, TextKey>> = {
  [TradeType.purchase]: 'bought_item',
  [TradeType.preSale]: 'bought_item',
  [TradeType.resale]: 'bought_item',
  [TradeType.furnaceSale]: 'furnace_sale',
  [TradeType.furnaceGift]: 'furnace_give',
  [TradeType.gift]: 'buy_and_give',
  [TradeType.supply]: 'ask_and_buy',
  [TradeType.counterOffer]: 'counter_offer_and_buy',
  [TradeType.rentTransfer]: 'rent_transfer_trade',
};
const sold: Partial<Record<number, TextKey>> = {
  [TradeType.supply]: 'ask_and_sale',
  [TradeType.counterOffer]: 'counter_offer_and_sale',
  [TradeType.rentTransfer]: 'rent_transfer_trade',
};

function tradeTypeOf({ TradeType: type, IsPackageSelling }: OrderRecord, isBuyer: boolean): TextKey | undefined {
  const name = isBuyer ? bought[type] : (sold[type] ?? (bought[type] && 'sold_item'));
  if (IsPackageSelling && (name === 'bought_item' || name === 'sold_item'))
    return isBuyer ? 'package_goods_sell' : 'package_goods_sale';
  return name;
}

/** The facts of an order, card by card, as its buyer or its seller sees them. */
export function factsOf(
  order: OrderRecord,
  roleType: number,
  t: T,
): Record<'trade' | 'account' | 'order' | 'money' | 'party', OrderDetailRow[]> {
  const { State, TradeType: type, TransFee } = order;
  const isBuyer = Number(roleType) === Role.buyer;
  const isPreSale = isPreSaleOrder(order);
  const isTransfer = type === TradeType.rentTransfer;
  const row = (name: TextKey, value: string, more: Partial<OrderDetailRow> = {}): OrderDetailRow => ({
    name: `${t(name)}${t('colon')}`,
    value,
    ...more,
  });
  const when = (isThere: unknown, ...rows: OrderDetailRow[]) => (isThere ? rows : []);

  const tradeType = tradeTypeOf(order, isBuyer);
  const isCancelledUnpaid = State === OrderState.cancelled && order.CancelType === UNPAID;
  const final = row(
    'final_amount',
    order.IsFullPayment || order.IsPayeddeposit ? money(order.FinalAmount) : t('sale_no_pay'),
  );
  // Counter-offers have no bond, and some servers leave out the 0.
  const bond = money(order.Bond ?? 0);
  const isPaidLater = payAfterUse.includes(order.PayType);
  const hasPartnerRows = isPartnerKnown(order, roleType) && (State !== OrderState.toSend || !!order.IsPayeddeposit);

  return {
    trade: when(
      tradeType,
      row('order_trade_type', tradeType ? t(tradeType) : '', {
        ...(isTransfer &&
          !!order.RelatedOrderNum &&
          State === OrderState.completed && {
            clickType: isBuyer ? FactLink.rentAsBuyer : FactLink.rentAsSeller,
            clickValue: t('see_rent_order'),
          }),
      }),
    ),
    account: when(
      order.ShoOrFaSteamNickName,
      row(isBuyer ? 'ask_receive_account' : 'delivery_account', order.ShoOrFaSteamNickName ?? '', {
        header: order.ShoOrFaSteamHead,
        ...(isBuyer &&
          order.IsShouBuyerEditSteamId && { clickType: FactLink.account, clickValue: t('change_account') }),
      }),
    ),
    order: [
      row('order_num', order.OrderNo),
      ...when(order.CreateTime, row('place_order_time', order.CreateTime ?? '')),
      ...when(order.PayType, row('pay_type', order.PayType || '')),
    ],
    money: isBuyer
      ? [
          ...when(!isTransfer, row('total_merchandise', money(order.TotalMoney))),
          ...when(compareMoney(order.CouponMoney, 0) > 0, row('usage_discounts', `-${money(order.CouponMoney)}`)),
          ...(isPreSale
            ? [
                row(
                  'order_deposit',
                  money(sum(order.Bond, TransFee)) +
                    (type === TradeType.resale ? ` (${t('os_re_sale_fee', { price: toMoney(TransFee) })})` : ''),
                ),
                final,
              ]
            : State === OrderState.unpaid
              ? [row('payable_amount', `${RMB}${amountDue(order)}`)]
              : when(!isPaidLater && !isCancelledUnpaid, row('actual_payment', `${RMB}${amountDue(order)}`))),
        ]
      : [
          ...when(
            State !== OrderState.unpaid && !isCancelledUnpaid,
            row('commodity_income', money(accSub(sum(order.FinishTotal, order.BuyerFee), order.SellerFee))),
          ),
          ...when(isPreSale, row('order_deposit', bond), final),
        ],
    party: [
      ...when(isBuyer && order.ZELNickName, row('seller', order.ZELNickName ?? '', { id: order.SellerID })),
      ...when(
        hasPartnerRows,
        row('steam_nick', order.NickName ?? '', { header: order.SteamHead }),
        row('joined_Steam_on', joinDateOf(order)),
      ),
      ...when(isPreSale, row('order_saler_bond', bond)),
    ],
  };
}

/** Whether both sides may see their partner's Steam profile, which they may while they trade. */
export const isPartnerKnown = ({ State, CdTime, IsThirdOrder }: OrderRecord, roleType: number): boolean =>
  State !== OrderState.cancelled &&
  State !== OrderState.completed &&
  State !== OrderState.unpaid &&
  !CdTime &&
  !(Number(roleType) === Role.buyer && IsThirdOrder);

export const joinDateOf = ({ SteamTime }: OrderRecord): string => (SteamTime ?? '').slice(0, 10);
