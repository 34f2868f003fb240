import { toMoney } from '@/core/helpers/money';
import { formatDate } from '@/core/helpers/time';
import { getTimeDifference } from '@/core/helpers/timeTexts';
import type { LookUp, TextKey } from '@/core/i18n/texts';
import type { OwnListing, SellerRentOrder } from './api';

/** What the cells of own listings say. A merged row stands for several identical listings in `Items`. */

export interface Variant {
  isRent: boolean;
  isPre: boolean;
  /** Identical listings are one row. */
  merging: boolean;
}

/**
 * How a listing is hidden from buyers: its shop is closed, it alone is hidden, or some of a merged row are. Servers may leave out a `false`.
 */
export function hiddenOf(
  { IsShopOnline, Visible, Items }: Pick<OwnListing, 'IsShopOnline' | 'Visible' | 'Items'>,
  { isRent, isPre, merging }: Variant,
): 'hidden_text' | 'hidden_text_for_ask' | 'hidden_part_text' | undefined {
  if (!IsShopOnline) return 'hidden_text';
  if (isRent || !isPre || !merging) return Visible ? undefined : 'hidden_text_for_ask';
  const seen = Items.filter((item) => item.Visible === true).length;
  if (seen === Items.length) return undefined;
  return seen ? 'hidden_part_text' : 'hidden_text_for_ask';
}

export interface Badge {
  text: string;
  /** It counts down to the end of a lease. */
  isEnding: boolean;
  hasClock?: boolean;
}

/** How long a rent listing can be leased, or when its running lease ends. */
export function leaseOf(
  { OrderStatus, RentExpire, RentMaxDay }: Pick<OwnListing, 'OrderStatus' | 'RentExpire' | 'RentMaxDay'>,
  isPre: boolean,
  t: LookUp,
  now = Date.now(),
): Badge | undefined {
  const isLet = isPre ? !!RentExpire : OrderStatus === 3;
  if (isLet) {
    const left = RentExpire ? getTimeDifference(RentExpire, t, now) : '';
    return left ? { text: t('sale_days_become_due', { count: left }), isEnding: true } : undefined;
  }
  if (!isPre && OrderStatus && OrderStatus > 2) return undefined;
  return RentMaxDay ? { text: t('sale_days', { count: RentMaxDay }), isEnding: false } : undefined;
}

/** When a lease ends, from epoch seconds. One that hasn't begun has no end yet. */
export const leaseEnd = (RentExpire: number | undefined): string =>
  (RentExpire ?? 0) > 0 ? formatDate(Number(RentExpire) * 1000, 'yyyy-MM-dd hh:mm') : '--';

const orderStates: Partial<Record<number, TextKey>> = {
  2: 'os_wait_delivery',
  3: 'os_in_rent',
  4: 'os_in_back',
  5: 'os_back_out_time',
  6: 'os_service_arbitration',
};
/** What happens to the item of a single listing. */
export const orderStateOf = ({ Items, OrderStatus }: Pick<OwnListing, 'Items' | 'OrderStatus'>): TextKey | undefined =>
  Items.length === 1 ? orderStates[OrderStatus ?? 0] : undefined;

/** The lowest day's rent of a listing, or its price. */
export const shownPrice = ({ Price, LongRentPrice }: Pick<OwnListing, 'Price' | 'LongRentPrice'>, isRent: boolean) =>
  isRent && (LongRentPrice ?? 0) > 0 && Number(LongRentPrice) < Price ? LongRentPrice! : Price;

/** What is left of the cool-down. A large cell of a merged row only says that some of its items have one. */
export const coolDownOf = ({ Items }: Pick<OwnListing, 'Items'>, t: LookUp): string =>
  Items.length === 1 ? (Items[0]!.CDTime ?? '') : Items.some(({ CDTime }) => CDTime) ? t('kc_include_0cd_tip') : '';

/** The items that aren't sold yet. */
export const getGoodsNum = ({ Items }: Pick<OwnListing, 'Items'>): number =>
  Items.filter(({ Status }) => Status !== 9).length;

/** The cost price of something that is for rent. */
export const getIsMerageTextMemo = ({ IsShowLabel, BasePrice }: OwnListing, t: LookUp): string =>
  IsShowLabel || !BasePrice ? t('sale_cost_price') : t('sale_cost_price_with_price', { price: toMoney(BasePrice) });

/** Whether a rent order is sublet, as its cell says it. */
export function rentTagOf({
  ExtensionTab,
  SubletOrder,
  Status,
}: Pick<SellerRentOrder, 'ExtensionTab' | 'SubletOrder' | 'Status'>): TextKey | undefined {
  if (ExtensionTab === 1 || ExtensionTab === 2)
    return SubletOrder?.Status === 1 || SubletOrder?.Status === 2 ? 'rent_tag_sublet_waiting' : 'rent_tag_sublet';
  return Status === 3 ? 'rent_tag_rented' : undefined;
}

/** Why a rent order can't be selected; an empty text where its cell says so already. */
export function refusalOfOrder(
  { TransferGoodsNum, ProgressStatus, SourceOrderNum, Status }: SellerRentOrder,
  t: LookUp,
): string | undefined {
  if (TransferGoodsNum) return '';
  if (ProgressStatus === 11 && !SourceOrderNum) return undefined;
  if (Status === 3 && (ProgressStatus === 11 || ProgressStatus === 5)) return undefined;
  return t('not_transfer_tip');
}

/** While Steam protects the trade, an order of one's own can't be transferred. Servers may leave out its 0. */
export const isTransferable = ({ ProgressStatus, Source }: Pick<SellerRentOrder, 'ProgressStatus' | 'Source'>) =>
  !(ProgressStatus === 11 && (!Source || Source === 2));
