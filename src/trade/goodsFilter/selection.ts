import type { Id } from '@/core/helpers/sameId';
import { isEmptyZero } from '@/core/helpers/checks';
import { getPendantStickerValues, getStickerValues, type PickedSticker } from '@/trade/listings/stickers';
import type { GoodsPropertyGroup } from '@/core/api/filters';
import type { GoodsTypeCondition, KeychainCondition, PropertyCondition, StickerCondition } from '@/core/api/market';

/** The filter's sections, named by the key of their title; groups of properties by their own key. */
export type GoodsFilterSection =
  | 'kc_my_fillter'
  | 'leixing'
  | 'gota2_hero'
  | 'hot_skin_fillter'
  | 'yinhua_gun'
  | 'pendant_gun'
  | GoodsPropertyGroup['Key']
  | 'kc_color'
  | 'sy_mosunqujian'
  | 'kc_price_range'
  | 'kc_trade_stats'
  | 'transaction_guarantee';

/** The selection in the goods filter. A list keeps nothing else: its query, its icon and the filter's next opening derive from it. */
export interface GoodsFilterSelection {
  /** The section that was open. */
  selectItemData?: GoodsFilterSection;
  goodsType: GoodsTypeCondition[];
  property: PropertyCondition[];
  /** The trade state from 1 to 5; -1 for none. */
  tradable: number;
  /** In yuan; empty for no bound. */
  startPrice: number | string;
  endPrice: number | string;
  /** 0 for any sticker, 1 for those in the list. The next two fields are the same for keychains. */
  stickerType: 0 | 1;
  stickerList: PickedSticker[];
  pendantStickerType: 0 | 1;
  pendantStickerList: PickedSticker[];
  tempArrColorKey: string[];
  /** Any form of 0 means no bound. An untouched field contains "0.". */
  tempStartWear: number | string;
  tempEndWear: number | string;
  /** The saved filter that is applied; "-1" for none. */
  myFillterId: string;
  /** "1" for safe buy, "2" for items that can be paid with pending funds. */
  guaranteeStatus: '' | '1' | '2';
  skinId: Id[];
}

/** The empty selection, used at first and after a reset. */
export const noSelection: GoodsFilterSelection = {
  goodsType: [],
  property: [],
  tradable: -1,
  startPrice: '',
  endPrice: '',
  stickerType: 1,
  stickerList: [],
  pendantStickerType: 1,
  pendantStickerList: [],
  tempArrColorKey: [],
  tempStartWear: '0.',
  tempEndWear: '0.',
  myFillterId: '-1',
  guaranteeStatus: '',
  skinId: [],
};

/** Converts the guarantee of a menu, a link or a saved filter. For "none", they use '', 0 or no value at all. */
export function guaranteeOf(status: string | number | null | undefined): GoodsFilterSelection['guaranteeStatus'] {
  const guarantee = String(status);
  return guarantee === '1' || guarantee === '2' ? guarantee : '';
}

/** The list that opens the filter, which decides its sections: see `screens/filters/goods/sections.ts`. */
export type GoodsFilterEntry =
  '0' | '1' | '2' | '3' | '4' | '5' | '6' | '7' | '8' | '9' | '10' | '11' | '12' | '13' | '14' | '15' | '16';

/** The parameters of "/CommonGoodsGoodsFillter": the list's selection, and the callbacks for the result. */
export interface GoodsFilterParams extends Partial<GoodsFilterSelection> {
  comeInType?: GoodsFilterEntry;
  /** Called with a changed selection, after the filter has closed. */
  onSureRestClick?: (selection: GoodsFilterSelection) => void;
  onRestClick?: () => void;
  title?: string;
}

/** All query fields that a selection can set. Each list sends some of them. */
export interface GoodsFilterFields {
  GoodsType: GoodsTypeCondition[];
  Property: PropertyCondition[];
  StartPice: number | string;
  EndPice: number | string;
  StartPaintWear: number | string;
  EndPaintWear: number | string;
  Stickers: StickerCondition[];
  Keychains: KeychainCondition[];
  Color: string[];
  SkinId: Id[];
  /** The server has two names for the trade state. */
  Tradable: number;
  AssetStatus: number;
  IsAnXinBuy: boolean;
  IsSaveReturn: boolean;
}

const some = <Item>(list: Item[]): Item[] | undefined => (list.length ? list : undefined);
const set = (bound: number | string) => (isEmptyZero(bound) ? undefined : bound);

/** The selection as fields of a list's query. Fields that set no condition are left out. */
export function filterFields<Name extends keyof GoodsFilterFields>(
  selection: GoodsFilterSelection,
  names: readonly Name[],
): { [Each in Name]?: GoodsFilterFields[Each] } {
  const { startPrice, endPrice, tradable, guaranteeStatus } = selection;
  const hasPrice = !isEmptyZero(startPrice) || !isEmptyZero(endPrice);
  const state = tradable === -1 ? undefined : tradable;
  const values: { [Each in keyof GoodsFilterFields]: GoodsFilterFields[Each] | undefined } = {
    GoodsType: some(selection.goodsType),
    Property: some(selection.property),
    // If one of the bounds is set, both are sent. An empty one means no bound.
    StartPice: hasPrice ? startPrice : undefined,
    EndPice: hasPrice ? endPrice : undefined,
    StartPaintWear: set(selection.tempStartWear),
    EndPaintWear: set(selection.tempEndWear),
    Stickers: selection.stickerType === 1 ? some(getStickerValues(selection.stickerList)) : undefined,
    Keychains:
      selection.pendantStickerType === 1 ? some(getPendantStickerValues(selection.pendantStickerList)) : undefined,
    Color: some(selection.tempArrColorKey),
    SkinId: some(selection.skinId),
    Tradable: state,
    AssetStatus: state,
    IsAnXinBuy: guaranteeStatus ? guaranteeStatus === '1' : undefined,
    IsSaveReturn: guaranteeStatus ? guaranteeStatus === '2' : undefined,
  };
  return Object.fromEntries(names.flatMap((name) => (values[name] === undefined ? [] : [[name, values[name]]]))) as {
    [Each in Name]?: GoodsFilterFields[Each];
  };
}
