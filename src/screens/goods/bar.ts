import { isPositive, sum, toMoney, type Amount } from '@/core/helpers/money';
import { isEmpty } from '@/core/helpers/checks';
import type { TextKey } from '@/core/i18n/texts';
import { isOwn, isPreSale, rentButtonOf, rentRange, type ListingRecord, type Side } from '@/trade/listings/listing';
import type { GoodsDetailParams, OwnRecord } from './params';

/** The input for the bar's price and buttons. `is3D` marks the pages with the 3D model or the game, where some buttons differ. */
export interface BarInput {
  listing: ListingRecord;
  side: Side;
  params: Pick<GoodsDetailParams, 'from' | 'saleInfo' | 'stockInfo'>;
  /** The current time in seconds since 1970. */
  now: number;
  is3D?: boolean;
  /** Whether the bar belongs to the page with the game. */
  isInGame?: boolean;
}

/** The actions behind the buttons. */
export type ActionName =
  | 'offShelf'
  | 'talk'
  | 'counterOffer'
  | 'give'
  | 'shareLink'
  | 'buy'
  | 'preSale'
  | 'transfer'
  | 'rent'
  | 'price'
  | 'privatePrice'
  | 'salePrices'
  | 'stockPrices'
  | 'lease';

export interface BarButton {
  action: ActionName;
  title: TextKey;
  isMain?: boolean;
}

const isFromSale = ({ from }: BarInput['params']) => from === '自售' || from === '私密';
const isFromStock = ({ from }: BarInput['params']) => from === '库存';

const orderStates: Partial<Record<number, TextKey>> = {
  2: 'os_wait_delivery',
  3: 'os_in_rental',
  4: 'os_in_back',
  5: 'os_back_out_time',
  6: 'os_service_arbitration',
};

/** The state of the current lease, if the user owns the item. */
function leaseState({ listing, params }: Pick<BarInput, 'listing' | 'params'>): TextKey | undefined {
  if (!isOwn(listing)) return undefined;
  return orderStates[Number((isFromSale(params) && params.saleInfo?.[0]?.OrderStatus) || listing.OrderStatus)];
}

const isEditable = (record: OwnRecord | undefined) => [2, 4, 6].includes(Number(record?.Status));

/** The main button of the bar. */
function mainButton({ listing, side, params, now, is3D }: BarInput): BarButton | undefined {
  const editor: ActionName = isFromSale(params) ? 'salePrices' : isFromStock(params) ? 'stockPrices' : 'price';
  const own = isOwn(listing);
  if (side === 'rent') {
    const title = rentButtonOf(listing, now);
    if (!title) return undefined;
    // Rentals with `Source` 2 are edited like pre-sales, whichever page was opened from.
    if (own) return { action: listing.Source === 2 ? 'price' : editor, title };
    return { action: 'rent', title: params.from === '免租专区' && !is3D ? 'rent_free' : title };
  }
  if (listing.IsSecret)
    return own ? { action: 'privatePrice', title: 'os_change_price' } : { action: 'buy', title: 'buy' };
  if (isFromStock(params) && !isEditable(params.stockInfo?.[0])) return undefined;
  return own || editor !== 'price' ? { action: editor, title: 'os_change_price' } : { action: 'buy', title: 'buy' };
}

/** The buttons from left to right, with the main one at the end. */
export function buttonsOf(input: BarInput): BarButton[] {
  const { listing, side, params, is3D } = input;
  const own = isOwn(listing);
  const lease = leaseState(input);
  if (lease && params.from !== '租赁过户') return [{ action: 'lease', title: lease }];
  if (params.from === '租赁过户') {
    return [
      ...(own ? [{ action: 'offShelf', title: 'os_off_shelf' } as const] : []),
      { action: 'transfer', title: own ? 'os_change_price' : 'transfer', isMain: true },
    ];
  }
  const isSale = side === 'buy';
  const canBargain = isSale && !own && !!listing.IsAllowCounterOffer && !isFromSale(params);
  const bargaining: BarButton[] = canBargain
    ? is3D
      ? [{ action: 'talk', title: 'os_counter_offer' }]
      : [
          { action: 'talk', title: 'talk_price' },
          { action: 'counterOffer', title: 'os_counter_offer' },
        ]
    : [];
  if (isPreSale(listing))
    return isSale ? [...bargaining, { action: 'preSale', title: own ? 'os_change_price' : 'buy', isMain: true }] : [];

  const buttons = [...bargaining];
  if (own && (is3D || !listing.IsSecret)) buttons.unshift({ action: 'offShelf', title: 'os_off_shelf' });
  if (isSale && !own && !isFromSale(params))
    buttons.splice(is3D ? 0 : buttons.length, 0, { action: 'give', title: 'os_send' });
  if (isSale && own && listing.IsSecret && !is3D) buttons.push({ action: 'shareLink', title: 'sale_share_url' });
  const main = mainButton(input);
  if (main) buttons.push({ ...main, isMain: true });
  return buttons;
}

/** Whether the bar has buttons. A lease for sale always has them, whatever its count and its shop's state. */
export function hasBar(input: BarInput): boolean {
  const { listing, side, params, is3D, isInGame } = input;
  if (params.from === '租赁过户') return true;
  if (leaseState(input)) return true;
  const { Total, IsShopOnline, IsSecret, IsVisible, IsDeliverer, Tradeable } = listing;
  const isOthers = side === 'rent' && !!IsDeliverer && !isOwn(listing);
  if (isInGame && !Tradeable) return false;
  return (Total ?? 0) > 0 && !!IsShopOnline && !!(IsSecret || IsVisible) && (is3D || !isOthers);
}

/**
 * Whether the listing is sold or off sale, for owners, who can still load it. Items that are rented out will return, and leases for sale have no
 * count.
 */
export const isOver = (input: Pick<BarInput, 'listing' | 'params'>): boolean =>
  input.listing.Total === 0 && input.params.from !== '租赁过户' && !leaseState(input);

interface PriceLine {
  label?: TextKey;
  /** An amount with two decimals, or a range of daily rents such as "1.20~1.50". */
  amount: string;
  isDaily?: boolean;
}

type Rented = Pick<BarInput, 'listing' | 'side'>;
const rentsOf = ({ listing, side }: Rented): [short: Amount, long: Amount] =>
  side === 'rent' ? [listing.Price, listing.LongRentPrice] : [listing.ShortPrice, listing.LongPrice];

/** The rents per day for short and long leases, the lower one first. */
export const rentText = (input: Rented & Pick<BarInput, 'params'>): string =>
  input.params.from === '免租专区' ? '0' : rentRange(...rentsOf(input));

/** The price, followed by the deposit. */
export function priceLines(input: BarInput): PriceLine[] {
  const { listing, side, params, is3D } = input;
  const { SellingPrice, SellPrice, Price, Deposits, Deposit, TransferFee } = listing;
  if (params.from === '租赁过户') return [{ label: 'transfer_for', amount: toMoney(SellPrice) }];
  const rent: PriceLine = { label: 'os_rent_price', amount: rentText(input), isDaily: true };
  const deposit: PriceLine[] = (Deposits ?? 0) > 0 ? [{ label: 'yajin', amount: toMoney(Deposits) }] : [];
  if (isFromStock(params)) {
    // A price of 0 may mean that the item isn't offered that way.
    const hasSale = isPositive(SellingPrice);
    return [
      ...(hasSale ? [{ label: 'sy_market_sellprice', amount: toMoney(SellingPrice) } as const] : []),
      ...(isPositive(rentsOf(input)[0]) ? [rent] : []),
      ...(hasSale ? [] : deposit),
    ];
  }
  const isSale = side === 'buy';
  const price: PriceLine[] = isSale
    ? isEmpty(SellingPrice)
      ? []
      : [{ label: is3D ? 'sy_market_sellprice' : undefined, amount: toMoney(SellingPrice) }]
    : isEmpty(Price)
      ? []
      : [rent];
  if (params.from === '免租专区') return price;
  if (isPreSale(listing)) return [...price, { label: 'sale_off_bond', amount: toMoney(sum(Deposit, TransferFee)) }];
  return isSale ? price : [...price, ...deposit];
}
