import { hasId, sameId } from '@/core/helpers/sameId';
import { CS2 } from '@/core/account/selectedGame';
import { accMul, accSub, compareMoney, saveUpNumber, sum, toMoney } from '@/core/helpers/money';
import type { TextKey } from '@/core/i18n/texts';
import type { ShelfPreference } from '@/core/api/shelving';
import type { OneClickConfig, OneClickPrice, OneClickQuery } from './api';
import {
  isForRent,
  isForSale,
  isMergedRow,
  isPriced,
  leastDeposit,
  longestLease,
  priceText,
  type ShelfItem,
} from './item';
import { withTerms } from './edits';
import { hasLongRent } from './merging';

/** The rows in the format of the pricing request. */
export const getGoodIs = (rows: readonly ShelfItem[], SteamGameID = CS2): OneClickQuery['goodsInfos'] =>
  rows.map(({ GoodsId, Items }) => ({ SteamGameID, GoodsID: GoodsId, AssertID: Items.map(({ AssetId }) => AssetId) }));

type Round = (amount: number) => string;

/**
 * The deposit from one-click pricing: the highest of the platform's minimum, the whole rent, and the user's preferred
 * share of the price.
 */
function calculateRentDeposits(
  row: Pick<ShelfItem, 'ReferencePrice' | 'TypePrice'>,
  price: number | string,
  totals: readonly number[],
  { FillDeposits, DepositsRate }: ShelfPreference,
  round: Round = saveUpNumber,
): string {
  const wanted = FillDeposits && isPriced(DepositsRate) ? accMul(price, DepositsRate) : 0;
  // For an item without a reference price, its sale price is used.
  const least = [row, { ReferencePrice: row.ReferencePrice || price }].map(leastDeposit);
  return [...least, ...[...totals, wanted].map((total) => round(total))].reduce((most, each) =>
    compareMoney(each, most) > 0 ? each : most,
  );
}

const noRents = {
  RentPrice: '',
  LongRentPrice: '',
  RentMaxDay: '',
  RentCustomMaxDay: '',
  RentDeposits: '',
  isCustomDays: false,
} as const;

/** The seller's bond in a pre-sale: a percentage of the price, but at least ¥0.01. */
export function bondOf(price: string, ratio: number | string | null | undefined): string {
  if (!price) return '';
  const bond = toMoney(accMul(accMul(price, ratio), 0.01));
  return isPriced(bond) ? bond : '0.01';
}

/**
 * The suggested price of a row. For identical items, the server may send a single price for their type, without asset
 * ids.
 */
export const priceFor = ({ AssetId, GoodsId }: ShelfItem, prices: readonly OneClickPrice[]) =>
  prices.find(({ AssertsID }) => hasId(AssertsID, AssetId)) ??
  prices.find((price) => !price.AssertsID?.length && sameId(price.GoodsId, GoodsId));

interface PricingTerms {
  preference: ShelfPreference;
  /** For pre-sales: the bond as a percentage of the price. Their deposits are rounded to the nearest cent, not up. */
  preSale?: { ratio: number | string | null | undefined };
}

/** Applies the platform's prices. Rows without one lose their rents and, in a pre-sale, their price. */
export const applyPrices = (
  rows: readonly ShelfItem[],
  prices: readonly OneClickPrice[],
  { preference, preSale }: PricingTerms,
): ShelfItem[] =>
  rows.map((row) => {
    const found = priceFor(row, prices);
    if (!found) return withTerms(row, { ...noRents, ...(preSale && { SellPrice: '', PreSaleDeposit: '' }) });
    const SellPrice = priceText(found.Price);
    const sale = { SellPrice, ...(preSale && { PreSaleDeposit: bondOf(SellPrice, preSale.ratio) }) };
    if (!isPriced(found.ShortRentPrice)) return withTerms(row, { ...sale, ...noRents });
    const days = longestLease(row);
    const [RentPrice, LongRentPrice] = [toMoney(found.ShortRentPrice), priceText(found.LongRentPrice)];
    const totals = [RentPrice, LongRentPrice].map((rent) => accMul(rent, days || 30));
    return withTerms(row, {
      ...sale,
      RentPrice,
      LongRentPrice,
      ...(!days && { RentMaxDay: '30' }),
      RentDeposits: SellPrice
        ? calculateRentDeposits(row, SellPrice, totals, preference, preSale ? toMoney : saveUpNumber)
        : '',
    });
  });

/** The first row that has no price after one-click pricing, and the reason. */
export function findUnpriced(
  rows: readonly ShelfItem[],
  { SupportSpecial, SupportSticker }: OneClickConfig,
): { name: string; reason: TextKey } | undefined {
  const row = rows.find(({ SellPrice }) => !isPriced(SellPrice));
  const reason = SupportSpecial && SupportSticker ? 'kc_no_oneclick_price_tip1' : 'kc_no_oneclick_price_tip2';
  return row && { name: row.GoodsName, reason };
}

/** The total price of all items for sale. */
export const getShelfTotalPrice = (rows: readonly ShelfItem[]): string =>
  toMoney(sum(...rows.filter(isForSale).map(({ SellPrice, Items }) => accMul(SellPrice, Items.length))));

/** The sum of all bonds. */
export const sumDeposits = (rows: readonly ShelfItem[]): string =>
  toMoney(sum(...rows.map(({ PreSaleDeposit, Items }) => accMul(PreSaleDeposit, Items.length))));

/** The amount to pay for the bonds now. For items that are already `listed`, only the difference is due. */
export function bondsDue(rows: readonly ShelfItem[], listed: readonly ShelfItem[]): string {
  const ids = new Set(rows.flatMap(({ Items }) => Items.map(({ StockId }) => StockId)));
  const paid = listed.map((row) => ({ ...row, Items: row.Items.filter(({ StockId }) => ids.has(StockId)) }));
  return accSub(sumDeposits(rows), sumDeposits(paid));
}

interface Refusal {
  row: ShelfItem;
  reason: TextKey;
  values?: Record<string, string | number>;
}

type Check = readonly [fails: (row: ShelfItem) => boolean, reason: TextKey, values?: (row: ShelfItem) => object];

const isTooCheap = (price: string, least: number | string) => !price || compareMoney(price, least) < 0;

/** The first row with a term that is missing or too low. Each check runs on all rows before the next check. */
export function findMissing(
  rows: readonly ShelfItem[],
  { longRentDay, leastPrice = 0 }: { longRentDay: number; leastPrice?: number | string },
): Refusal | undefined {
  const sale: Check[] = [
    [({ SellPrice }) => !SellPrice, 'kc_input_sell_price'],
    [({ SellPrice }) => isTooCheap(SellPrice, 0.02), 'kc_input_moeny_less_than'],
    [
      ({ SellPrice }) => isTooCheap(SellPrice, leastPrice),
      'kc_input_moeny_less_than_money',
      () => ({ price: leastPrice }),
    ],
  ];
  const rent: Check[] = [
    [(row) => longestLease(row) <= 0, 'kc_input_most_rent_day'],
    [({ RentPrice }) => !isPriced(RentPrice), 'kc_input_rent_money'],
    [(row) => hasLongRent(row, longRentDay) && !isPriced(row.LongRentPrice), 'kc_input_long_rent_money'],
    [({ RentDeposits }) => !RentDeposits, 'kc_input_deposit'],
    [isDepositTooLow, 'kc_deposit_more_than_reference_price', (row) => ({ price: leastDeposit(row) })],
  ];
  for (const [checks, applies] of [
    [sale, isForSale],
    [rent, isForRent],
  ] as const)
    for (const [fails, reason, values] of checks) {
      const row = rows.find((each) => applies(each) && fails(each));
      if (row) return { row, reason, values: values?.(row) as Refusal['values'] };
    }
  return undefined;
}

export const isDepositTooLow = (row: Pick<ShelfItem, 'RentDeposits' | 'ReferencePrice' | 'TypePrice'>): boolean =>
  compareMoney(toMoney(row.RentDeposits), leastDeposit(row)) < 0;

/** The hint on a merged row if some of its items have rare patterns, stickers or both. */
export function getStickersPaintLabelTip(row: Pick<ShelfItem, 'Items'>): TextKey | undefined {
  if (!isMergedRow(row)) return undefined;
  const isSpecial = row.Items.some(({ PaintLabel, PaintSeedLabel }) => PaintLabel || PaintSeedLabel);
  const hasStickers = row.Items.some(({ Stickers }) => Stickers?.length);
  if (isSpecial && hasStickers) return 'kc_some_templates_prints';
  return isSpecial ? 'kc_some_templates' : hasStickers ? 'kc_some_prints' : undefined;
}
