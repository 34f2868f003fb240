import { isEmptyZero } from '@/core/helpers/checks';
import { hasId, sameId } from '@/core/helpers/sameId';
import type { ListedFilter, SavedGoodsFilter } from '@/core/api/filters';
import type { GoodsTypeCondition, PropertyCondition } from '@/core/api/market';
import { pricesOf } from '@/trade/goodsFilter/choices';
import type { GoodsLists } from '@/trade/goodsFilter/lists';
import {
  guaranteeOf,
  noSelection,
  type GoodsFilterEntry,
  type GoodsFilterSection,
  type GoodsFilterSelection,
} from '@/trade/goodsFilter/selection';
import { isPicked } from '@/trade/listings/stickers';

/** Adds the names of the types, which the search in a shop needs. */
function withKeys(conditions: readonly GoodsTypeCondition[], { types }: GoodsLists): GoodsTypeCondition[] {
  return conditions.map((condition) => {
    const group = types.find(({ Id }) => sameId(Id, condition.TypeId));
    return {
      ...condition,
      type: group?.Type,
      SubType: group?.Children.filter(({ Id }) => hasId(condition.SubTypeId, Id)).map(({ Type }) => Type) ?? [],
    };
  });
}

/** The selection that the filter returns to the list. */
export function resultOf(
  selection: GoodsFilterSelection,
  section: GoodsFilterSection | undefined,
  entry: GoodsFilterEntry,
  lists: GoodsLists,
): GoodsFilterSelection {
  const { tempStartWear, tempEndWear, goodsType, ...rest } = selection;
  return {
    ...rest,
    ...pricesOf(selection),
    selectItemData: section,
    goodsType: entry === '1' ? withKeys(goodsType, lists) : goodsType,
    tempStartWear: isEmptyZero(tempStartWear) ? 0 : tempStartWear,
    tempEndWear: isEmptyZero(tempEndWear) ? 0 : tempEndWear,
    myFillterId: '-1',
  };
}

/** The ids of the selected types. Leaves out other fields, which selections from elsewhere may lack. */
const typesIn = (conditions: readonly GoodsTypeCondition[]) =>
  conditions.map(({ TypeId, SubTypeId }) => [TypeId, ...SubTypeId]);
const valuesIn = (conditions: readonly PropertyCondition[]) => conditions.map(({ Key, Values }) => [Key, ...Values]);

/** Compares two values, where a text can equal a number. */
const isSame = (one: number | string, other: number | string) =>
  one === other || (typeof one !== typeof other && Number(one) === Number(other));

/** Whether the selection has changed since the filter was opened. */
export function isChanged(before: GoodsFilterSelection, after: GoodsFilterSelection): boolean {
  const open = (wear: number | string) => (isEmptyZero(wear) ? '' : wear);
  const lists = ({
    goodsType,
    property,
    stickerType,
    stickerList,
    pendantStickerType,
    pendantStickerList,
    tempArrColorKey,
    tradable,
    guaranteeStatus,
    skinId,
  }: GoodsFilterSelection) =>
    JSON.stringify([
      typesIn(goodsType),
      valuesIn(property),
      stickerType,
      stickerList,
      pendantStickerType,
      pendantStickerList,
      tempArrColorKey,
      tradable,
      guaranteeStatus,
      skinId,
    ]);
  return !(
    lists(before) === lists(after) &&
    isSame(before.startPrice, after.startPrice) &&
    isSame(before.endPrice, after.endPrice) &&
    isSame(before.tempStartWear, open(after.tempStartWear)) &&
    isSame(before.tempEndWear, open(after.tempEndWear))
  );
}

/** The selection in the server's format for saved filters; `undefined` when nothing is selected. */
export function savedOf(
  selection: GoodsFilterSelection,
  entry: GoodsFilterEntry,
  lists: GoodsLists,
): Omit<SavedGoodsFilter, 'Name'> | undefined {
  const {
    goodsType,
    property,
    stickerList,
    pendantStickerList,
    tempArrColorKey,
    startPrice,
    endPrice,
    tempStartWear,
    tempEndWear,
    tradable,
    guaranteeStatus,
    skinId,
  } = selection;
  const bounds = [startPrice, endPrice, tempStartWear, tempEndWear].map((bound) => (isEmptyZero(bound) ? 0 : bound));
  const Stickers = stickerList.filter(isPicked);
  const chosen = [goodsType, property, Stickers, pendantStickerList, tempArrColorKey, skinId].some(
    (list) => list.length > 0,
  );
  if (!chosen && bounds.every((bound) => bound === 0) && tradable === -1 && !guaranteeStatus) return undefined;
  return {
    Type: entry,
    GoodsType: entry === '1' ? withKeys(goodsType, lists) : goodsType,
    Property: property,
    Stickers,
    Keychains: pendantStickerList,
    Color: tempArrColorKey,
    StartPice: bounds[0]!,
    EndPice: bounds[1]!,
    StartPaintWear: bounds[2]!,
    EndPaintWear: bounds[3]!,
    AssetStatus: tradable,
    GuaranteeStatus: guaranteeStatus,
    SkinId: skinId,
  };
}

/** The selection that a list gets when a saved filter is applied. */
export function selectionOf({ ID, Filter }: ListedFilter, entry: GoodsFilterEntry): GoodsFilterSelection {
  const selection: GoodsFilterSelection = {
    ...noSelection,
    goodsType: (Filter.GoodsType ?? []).map(({ Type, TypeEnName, SubType }) => ({
      TypeId: Type.TypeId,
      SubTypeId: (SubType ?? []).map(({ SubTypeId }) => SubTypeId),
      ...(entry === '1' && { type: TypeEnName, SubType: (SubType ?? []).map(({ SubTypeEnName }) => SubTypeEnName) }),
    })),
    property: (Filter.Property ?? []).map(({ PropertyKey, Values }) => ({
      Key: PropertyKey.Key,
      Values: (Values ?? []).map(({ ValueKey }) => ValueKey),
    })),
    tradable: Filter.AssetStatus || -1,
    startPrice: isEmptyZero(Filter.StartPice) ? '' : Filter.StartPice!,
    endPrice: isEmptyZero(Filter.EndPice) ? '' : Filter.EndPice!,
    stickerList: (Filter.Stickers ?? []).map((sticker, Slot) => ({ ...sticker, Slot })),
    pendantStickerList: (Filter.Keychains ?? []).map((charm, Slot) => ({ ...charm, Slot })),
    tempArrColorKey: Filter.Color ?? [],
    tempStartWear: isEmptyZero(Filter.StartPaintWear) ? 0 : Filter.StartPaintWear!,
    tempEndWear: isEmptyZero(Filter.EndPaintWear) ? 0 : Filter.EndPaintWear!,
    myFillterId: ID,
    guaranteeStatus: guaranteeOf(Filter.GuaranteeStatus),
    skinId: Filter.SkinId ?? [],
  };
  return { ...selection, selectItemData: firstFilled(selection) };
}

/** The first section in which a saved filter has selected something. */
function firstFilled({
  goodsType,
  property,
  tempArrColorKey,
  tempStartWear,
  tempEndWear,
  startPrice,
  endPrice,
  tradable,
}: GoodsFilterSelection): GoodsFilterSection | undefined {
  if (goodsType.length) return 'leixing';
  const key = (['Quality', 'Rarity', 'Exterior', 'ItemSet'] as const).find((each) =>
    property.some(({ Key }) => Key === each),
  );
  if (key) return key;
  if (tempArrColorKey.length) return 'kc_color';
  if (tempStartWear || tempEndWear) return 'sy_mosunqujian';
  if (startPrice || endPrice) return 'kc_price_range';
  return tradable === -1 ? undefined : 'kc_trade_stats';
}

/** The highest number after the default name among the existing names; 0 without any. */
export const findMaxSuffixNumber = (names: readonly string[], defaultName: string): number =>
  Math.max(
    0,
    ...names.map((name) =>
      name.startsWith(defaultName) ? Number(/^\d{1,9}$/.exec(name.slice(defaultName.length))?.[0] ?? 0) : 0,
    ),
  );
