import { hasId, sameId, type Id } from '@/core/helpers/sameId';
import type { AssetPreview, GoodsProperty } from '@/core/api/market';
import { knownPrice, saveUpNumber, toMoney } from '@/core/helpers/money';
import type { ShelfPreference } from '@/core/api/shelving';
import { filled, firstFilled } from '@/core/helpers/checks';
import type { ListingTerms, OneClickPrice } from './api';
import { patternOf } from './merging';
import {
  blankTerms,
  isPriced,
  ordinaryClaims,
  presetDays,
  priceText,
  styleOf,
  TradeStyle,
  type ShelfEntry,
  type ShelfItem,
  type ShelfTerms,
  usualDays,
} from './item';

/** An item as the listing forms get it: from the inventory, or a listing from any list. */
export interface ShelfSource {
  StockId?: Id | null;
  AssetId?: string | null;
  GoodsId?: string | null;
  PreGoodsId?: string | null;
  GoodsName?: string | null;
  GoodsImg?: string | null;
  Icon?: string | null;
  Property?: readonly GoodsProperty[] | null;
  TypeKey?: string;
  ReferencePrice?: number | string | null;
  RefPrice?: number | string | null;
  SupportRent?: boolean;
  TradableExpires?: string;
  GoodsNum?: string | null;
  SubletGoodsNum?: string | null;
  SellGoodsNum?: string | null;
  RentGoodsNum?: string | null;
  Memo?: string | null;
  PaintWear?: string | null;
  PaintLabel?: string | null;
  PaintSeedLabel?: string | null;
  Stickers?: AssetPreview['Stickers'] | null;
  Keychains?: AssetPreview['Keychains'] | null;
  Items?: readonly ShelfSource[] | null;
}

type Facts = readonly Partial<AssetPreview>[];

const text = (value: unknown): string => (value === null || value === undefined ? '' : String(value));

/** The items of a row. A row without a list of items is an item itself. */
export const itemsOf = (row: ShelfSource): readonly ShelfSource[] =>
  row.Items?.length ? row.Items.map((item) => (row.Items!.length > 1 ? item : filled(item, { ...row }))) : [row];

/** An item with its details from Steam. */
function itemOf(source: ShelfSource, facts: Facts): ShelfEntry {
  const AssetId = text(source.AssetId);
  const known = facts.find((fact) => sameId(fact.AssetId, AssetId));
  return {
    StockId: source.StockId || '',
    AssetId,
    TradableExpires: source.TradableExpires,
    TypeKey: source.TypeKey || known?.TypeKey,
    Memo: text(source.Memo || known?.Memo),
    PaintWear: known?.PaintWear || source.PaintWear || '',
    PaintLabel: text(known?.PaintLabel || source.PaintLabel),
    PaintSeedLabel: text(known?.PaintSeedLabel || source.PaintSeedLabel),
    Stickers: firstFilled(known?.Stickers, source.Stickers) ?? [],
    Keychains: firstFilled(known?.Keychains, source.Keychains) ?? [],
  };
}

const goodsOf = (source: ShelfSource) => ({
  // Sent back exactly as the server has sent it: a text or a number.
  GoodsId: source.GoodsId || source.PreGoodsId || '',
  GoodsName: text(source.GoodsName),
  GoodsImg: source.GoodsImg ?? undefined,
  Icon: source.Icon ?? undefined,
  Property: source.Property ?? [],
  ReferencePrice: knownPrice(source.ReferencePrice, source.RefPrice) ?? undefined,
  SupportRent: source.SupportRent === true,
});

/** The rows for new listings, with the user's default terms. */
export function updateShelfData(data: readonly ShelfSource[], preference: ShelfPreference, facts: Facts): ShelfItem[] {
  return data.flatMap((source) => {
    const items = itemsOf(source).map((item) => itemOf(item, facts));
    const goods = goodsOf(source);
    return [...new Set(items.map(patternOf))].map((pattern) => {
      const Items = items.filter((item) => patternOf(item) === pattern);
      return {
        ...blankTerms(preference),
        ...goods,
        ...Items[0]!,
        TreadeStyleId: goods.SupportRent ? styleOf(preference.DefaultTradeType) : TradeStyle.sale,
        Items,
      };
    });
  });
}

/** The editable terms, from the current terms of a listing. */
function editableTerms(terms: ListingTerms, preference: ShelfPreference): Partial<ShelfTerms> {
  const days = text(terms.RentMaxDay);
  const isPreset = presetDays.some((preset) => String(preset) === days);
  return {
    TreadeStyleId: styleOf(terms.TradeTypes),
    SellPrice: priceText(terms.SellPrice),
    PreSaleDeposit: priceText(terms.PreSaleDeposit),
    UserDescription: terms.SellDescription || terms.RentDescription || '',
    ...(isPriced(terms.RentPrice) && {
      RentMaxDay: isPreset ? days : Number(days) > 0 ? '' : usualDays(preference),
      RentCustomMaxDay: isPreset || !(Number(days) > 0) ? '' : days,
      isCustomDays: !isPreset && Number(days) > 0,
      RentPrice: toMoney(terms.RentPrice),
      LongRentPrice: priceText(terms.LongRentPrice),
      RentDeposits: toMoney(terms.RentDeposits),
      SupportSublet: terms.SupportSublet === 1,
      ClaimType: terms.ClaimType || ordinaryClaims,
      SubletSellerFreeRentDay: terms.SubletSellerFreeRentDay === 1 ? (1 as const) : ('' as const),
    }),
  };
}

/** The id with which an item's current terms are requested: its stock id, or a number of its listing. */
export const termsIdOf = ({ StockId, SubletGoodsNum, GoodsNum, SellGoodsNum, RentGoodsNum }: ShelfSource): Id =>
  StockId || SubletGoodsNum || GoodsNum || SellGoodsNum || RentGoodsNum || '';

/**
 * One row for each item whose listings are edited, with their current terms. Returns `undefined` if a listing is gone.
 * For a merged row, the remaining items are enough.
 */
export function initEditPriceData(
  editData: readonly ShelfSource[],
  terms: readonly ListingTerms[],
  preference: ShelfPreference,
  facts: Facts,
): ShelfItem[] | undefined {
  const rows: ShelfItem[] = [];
  for (const listing of editData) {
    const before = rows.length;
    for (const item of itemsOf(listing)) {
      const id = termsIdOf(item);
      const found = terms.find(({ StockId, GoodsNums }) => sameId(StockId, id) || hasId(GoodsNums, id));
      if (!found) continue;
      const entry: ShelfEntry = {
        ...itemOf(item, facts),
        StockId: found.StockId || id,
        GoodsNums: found.GoodsNums ?? [],
        Actions: found.Actions ?? [],
        RentSource: found.RentSource ?? undefined,
        SourceOrderNum: found.SourceOrderNum ?? undefined,
      };
      rows.push({
        ...blankTerms(preference),
        ...goodsOf({ ...listing, ReferencePrice: knownPrice(found.ReferencePrice, listing.ReferencePrice) }),
        SupportRent: true,
        ...entry,
        ...editableTerms(found, preference),
        Items: [entry],
      });
    }
    if (rows.length === before) return undefined;
  }
  return rows;
}

/** Whether an item has a rare pattern or gem, which makes it more valuable than its type. */
export const isSpecial = ({ PaintLabel, PaintSeedLabel }: Pick<ShelfEntry, 'PaintLabel' | 'PaintSeedLabel'>): boolean =>
  !!PaintLabel || !!PaintSeedLabel;

/**
 * Replaces the reference prices of special items with their own prices. Without one, the reference price is removed:
 * compared with the price of the item type, a price that is much too low would look normal.
 */
export const withSpecialPrices = (rows: readonly ShelfItem[], prices: readonly OneClickPrice[]): ShelfItem[] =>
  rows.map((row) => {
    if (!isSpecial(row)) return row;
    const price = prices.find(({ AssertsID }) => hasId(AssertsID, row.AssetId))?.Price;
    return isPriced(price)
      ? { ...row, ReferencePrice: saveUpNumber(price) }
      : { ...row, ReferencePrice: undefined, TypePrice: row.ReferencePrice };
  });
