import { toMoney } from '@/core/helpers/money';
import { formatDate } from '@/core/helpers/time';
import { getTimeDifference } from '@/core/helpers/timeTexts';
import type { LookUp, TextKey } from '@/core/i18n/texts';
import type { OwnListing, SellerRentOrder } from './api';

/** The texts in the cells of own listings. A merged row stands for several identical listings in `Items`. */

export interface Variant {
  isRent: boolean;
  isPre: boolean;
  /** Identical listings are merged into one row. */
  merging: boolean;
}

/**
 * Why a listing is hidden from buyers: the shop is closed, the listing is hidden, or some items of a merged row are.
 * Servers may leave out a `false`.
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
  /** The text is the time until a lease ends. */
  isEnding: boolean;
  hasClock?: boolean;
}

/** The longest lease of a rent listing, or the end of its running lease. */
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

/** Formats the end of a lease from epoch seconds. A lease that hasn't started has no end yet. */
export const leaseEnd = (RentExpire: number | undefined): string =>
  (RentExpire ?? 0) > 0 ? formatDate(Number(RentExpire) * 1000, 'yyyy-MM-dd hh:mm') : '--';

const orderStates: Partial<Record<number, TextKey>> = {
  2: 'os_wait_delivery',
  3: 'os_in_rent',
  4: 'os_in_back',
  5: 'os_back_out_time',
  6: 'os_service_arbitration',
};
/** The order state of a listing; none for merged rows. */
export const orderStateOf = ({ Items, OrderStatus }: Pick<OwnListing, 'Items' | 'OrderStatus'>): TextKey | undefined =>
  Items.length === 1 ? orderStates[OrderStatus ?? 0] : undefined;

/** The listing's price, or its lowest rent per day. */
export const shownPrice = ({ Price, LongRentPrice }: Pick<OwnListing, 'Price' | 'LongRentPrice'>, isRent: boolean) =>
  isRent && (LongRentPrice ?? 0) > 0 && Number(LongRentPrice) < Price ? LongRentPrice! : Price;

/** The rest of the cool-down. For a merged row, only whether some of its items have one. */
export const coolDownOf = ({ Items }: Pick<OwnListing, 'Items'>, t: LookUp): string =>
  Items.length === 1 ? (Items[0]!.CDTime ?? '') : Items.some(({ CDTime }) => CDTime) ? t('kc_include_0cd_tip') : '';

/** The number of items that aren't sold yet. */
export const getGoodsNum = ({ Items }: Pick<OwnListing, 'Items'>): number =>
  Items.filter(({ Status }) => Status !== 9).length;

/** The cost price of a listing for rent. */
export const getIsMerageTextMemo = ({ IsShowLabel, BasePrice }: OwnListing, t: LookUp): string =>
  IsShowLabel || !BasePrice ? t('sale_cost_price') : t('sale_cost_price_with_price', { price: toMoney(BasePrice) });

/** The sublet label of a rent order. */
export function rentTagOf({
  ExtensionTab,
  SubletOrder,
  Status,
}: Pick<SellerRentOrder, 'ExtensionTab' | 'SubletOrder' | 'Status'>): TextKey | undefined {
  if (ExtensionTab === 1 || ExtensionTab === 2)
    return SubletOrder?.Status === 1 || SubletOrder?.Status === 2 ? 'rent_tag_sublet_waiting' : 'rent_tag_sublet';
  return Status === 3 ? 'rent_tag_rented' : undefined;
}

/** Why a rent order can't be selected; empty if its cell already says so. */
export function refusalOfOrder(
  { TransferGoodsNum, ProgressStatus, SourceOrderNum, Status }: SellerRentOrder,
  t: LookUp,
): string | undefined {
  if (TransferGoodsNum) return '';
  if (ProgressStatus === 11 && !SourceOrderNum) return undefined;
  if (Status === 3 && (ProgressStatus === 11 || ProgressStatus === 5)) return undefined;
  return t('not_transfer_tip');
}

/**
 * Whether a lease can be sold with its item. While Steam protects the trade, only sublets can. Servers may leave out
 * a `Source` of 0.
 */
export const isTransferable = ({ ProgressStatus, Source }: Pick<SellerRentOrder, 'ProgressStatus' | 'Source'>) =>
  !(ProgressStatus === 11 && (!Source || Source === 2));
