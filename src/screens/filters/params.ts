import type { ListedFilter, SavedGoodsFilter } from '@/core/api/filters';
import type { WearRange } from '@/trade/propertyFilter/params';
import type { StickerSlotEntry } from '@/trade/listings/stickers';

/** Parameters that the picker shares with its search page. */
interface Picking {
  selectedStickers: readonly StickerSlotEntry[];
  /** Whether each entry of the list belongs to a numbered position on the weapon. */
  chooseSlot?: boolean;
  /** The position to fill first. */
  slot?: number;
  /** The maximum number of items, unless `chooseSlot` is set. */
  maxCount: number;
  isPatch?: boolean;
  /** Whether to pick keychains. Overrides `isPatch`. */
  isPendant?: boolean;
}

export interface StickerPickerParams extends Picking {
  /** Called with the whole list after each change. The list includes empty positions. */
  sureCallBack?: (list: StickerSlotEntry[]) => void;
}

export interface StickerSearchParams extends Picking {
  searchBlock: (list: StickerSlotEntry[], slot: number) => void;
}

export interface SaveFilterDialogParams {
  /** The suggested name. */
  name: string;
  dataParam: Omit<SavedGoodsFilter, 'Name'>;
  /** The existing filters, if they have loaded: their names can be used again. */
  saved?: readonly ListedFilter[];
  /** Called when the filter is saved. */
  sureAddMyFiller?: () => void;
}

export interface PublishAskBuyFilterParams {
  /** The lowest and highest wear of the item. Without both, the section for wear is hidden. */
  minWear?: number | string;
  maxWear?: number | string;
  /** The selected range of wear; 0 for no limit. */
  startWear?: number | string;
  endWear?: number | string;
  /** Ranges of wear to choose from. */
  wearList?: readonly WearRange[];
  styleList?: readonly string[];
  styleName?: string;
  supportFade?: boolean;
  /** The selected range of fade in per cent; undefined for any. */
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
