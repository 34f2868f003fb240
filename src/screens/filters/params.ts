import type { ListedFilter, SavedGoodsFilter } from '@/core/api/filters';
import type { WearRange } from '@/trade/propertyFilter/params';
import type { StickerSlotEntry } from '@/trade/listings/stickers';

/** The parameters that the picker shares with its search. */
interface Picking {
  selectedStickers: readonly StickerSlotEntry[];
  /** Every place of the list is a place on the weapon. */
  chooseSlot?: boolean;
  /** The place to fill first. */
  slot?: number;
  /** How many may be picked where places don't count. */
  maxCount: number;
  isPatch?: boolean;
  /** Keychains; counts before `isPatch`. */
  isPendant?: boolean;
}

export interface StickerPickerParams extends Picking {
  /** Called with the whole list at each change, including empty places. */
  sureCallBack?: (list: StickerSlotEntry[]) => void;
}

export interface StickerSearchParams extends Picking {
  searchBlock: (list: StickerSlotEntry[], slot: number) => void;
}

export interface SaveFilterDialogParams {
  /** The default name. */
  name: string;
  dataParam: Omit<SavedGoodsFilter, 'Name'>;
  /** Those that are there already, if they are known: their names can be used again. */
  saved?: readonly ListedFilter[];
  /** Called when the server has the filter. */
  sureAddMyFiller?: () => void;
}

export interface PublishAskBuyFilterParams {
  /** The item's limits of wear. Without both there is no section for wear. */
  minWear?: number | string;
  maxWear?: number | string;
  /** 0: no bound. */
  startWear?: number | string;
  endWear?: number | string;
  /** Ranges to choose from. */
  wearList?: readonly WearRange[];
  styleList?: readonly string[];
  styleName?: string;
  supportFade?: boolean;
  /** Percent; unset: no requirement. */
  fadeStart?: number | string;
  fadeEnd?: number | string;
  onSureClick: (
    startWear: number | string,
    endWear: number | string,
    styleName: string | undefined,
    fadeStart?: number | string,
    fadeEnd?: number | string,
  ) => void;
  onRestClick: () => void;
}
