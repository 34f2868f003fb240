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

/** The rows as one-click pricing asks for them. */
export const getGoodIs = (rows: readonly ShelfItem[], SteamGameID = CS2): OneClickQuery['goodsInfos'] =>
  rows.map(({ GoodsId, Items }) => ({ SteamGameID, GoodsID: GoodsId, AssertID: Items.map(({ AssetId }) => AssetId) }));

type Round = (amount: number) => string;

/**
 * The deposit that one-click pricing asks for: the highest of the platform's minimum, the whole rent, and what the user wants of the price.
 */
function calculateRentDeposits(
  row: Pick<ShelfItem, 'ReferencePrice' | 'TypePrice'>,
  price: number | string,
  totals: readonly number[],
  { FillDeposits, DepositsRate }: ShelfPreference,
  round: Round = saveUpNumber,
): string {
  const wanted = FillDeposits && isPriced(DepositsRate) ? accMul(price, DepositsRate) : 0;
  // An item without a reference price is worth its price.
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

/** The seller's bond in a pre-sale: so many per cent of the price, and at least ¥0.01. */
export function bondOf(price: string, ratio: number | string | null | undefined): string {
  if (!price) return '';
  const bond = toMoney(accMul(accMul(price, ratio), 0.01));
  return isPriced(bond) ? bond : '0.01';
}

/** Identical items may come with one price for their type: it names no item. */
export const priceFor = ({ AssetId, GoodsId }: ShelfItem, prices: readonly OneClickPrice[]) =>
  prices.find(({ AssertsID }) => hasId(AssertsID, AssetId)) ??
  prices.find((price) => !price.AssertsID?.length && sameId(price.GoodsId, GoodsId));

interface PricingTerms {
  preference: ShelfPreference;
  /** Pre-sale: the bond in per cent. Its deposits are rounded, not rounded up. */
  preSale?: { ratio: number | string | null | undefined };
}

/** Applies the platform's prices. A row without any loses its rents, and in a pre-sale its price, too. */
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

/** The first row that one-click pricing has left without a price, and why. */
export function findUnpriced(
  rows: readonly ShelfItem[],
  { SupportSpecial, SupportSticker }: OneClickConfig,
): { name: string; reason: TextKey } | undefined {
  const row = rows.find(({ SellPrice }) => !isPriced(SellPrice));
  const reason = SupportSpecial && SupportSticker ? 'kc_no_oneclick_price_tip1' : 'kc_no_oneclick_price_tip2';
  return row && { name: row.GoodsName, reason };
}

/** What all items for sale come to. */
export const getShelfTotalPrice = (rows: readonly ShelfItem[]): string =>
  toMoney(sum(...rows.filter(isForSale).map(({ SellPrice, Items }) => accMul(SellPrice, Items.length))));

/** The bonds of all items. */
export const sumDeposits = (rows: readonly ShelfItem[]): string =>
  toMoney(sum(...rows.map(({ PreSaleDeposit, Items }) => accMul(PreSaleDeposit, Items.length))));

/** What the bonds cost now. Those of the items that are `listed` are paid already: a new price settles the difference. */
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

/** The first row with a term that is missing or too low. Each check looks at all rows before the next one does. */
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

/** What a merged row says about its items: some have rare patterns, stickers, or both. */
export function getStickersPaintLabelTip(row: Pick<ShelfItem, 'Items'>): TextKey | undefined {
  if (!isMergedRow(row)) return undefined;
  const isSpecial = row.Items.some(({ PaintLabel, PaintSeedLabel }) => PaintLabel || PaintSeedLabel);
  const hasStickers = row.Items.some(({ Stickers }) => Stickers?.length);
  if (isSpecial && hasStickers) return 'kc_some_templates_prints';
  return isSpecial ? 'kc_some_templates' : hasStickers ? 'kc_some_prints' : undefined;
}
