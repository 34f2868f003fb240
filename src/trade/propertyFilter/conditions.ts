import type { Pair } from '@/components/filter/RangeInput';
import { divide } from '@/core/helpers/money';
import { handleStyleENToZH } from '@/core/helpers/tags';
import {
  emptySlots,
  getPendantStickerValues,
  isPicked,
  type PickedSticker,
  type StickerSlotEntry,
} from '@/trade/listings/stickers';
import type { SKUListQuery, SKURentQuery, TransferListQuery } from '@/core/api/market';

/** The choice between two options: 1 or 2, 0 for "no limit", -1 before a choice. Only 1 and 2 set a condition. */
export type Choice = -1 | 0 | 1 | 2;

/**
 * The selection in the property filter. Bounds are texts from their fields, empty for no bound. A list only sets the
 * fields that its filter has sections for; all others keep the values of `noConditions`.
 */
export interface PropertyFilterConditions {
  /** In yuan. For rent transfers, the price of the transfer. */
  startPrice: string;
  endPrice: string;
  startWear: string;
  endWear: string;
  /** The name from the item's filter, such as "Phase1", "红宝石" or "Ruby". */
  style: string;
  /** In per cent, from 80 to 100. */
  startFade: string;
  endFade: string;
  /** Either one pattern from 0 to 1000, or a tier such as "Tier1". */
  paintSeed: string;
  selectedTier: string;
  /** The template number of a keychain, from 1 to 99999. */
  startPaint: string;
  endPaint: string;
  /** 0 for any stickers, 1 for those in the list. */
  stickerType: 0 | 1;
  stickers: StickerSlotEntry[];
  stickerUnscrape: boolean;
  /** The stickers must be in their chosen positions. */
  chooseSlot: boolean;
  /** 0 for no condition, 1 with a keychain (the chosen one, if any), 2 without. */
  pendantType: 0 | 1 | 2;
  pendants: PickedSticker[];
  /** 1 with a name tag, 2 without. */
  alias: Choice;
  /** 1 for safe buy, 2 for items that can be paid with pending funds. */
  tradeProtect: Choice;
  /** 1 for the normal way, 2 for the deposit. */
  compensateWay: Choice;
  /**
   * 1 for items that can be rented now, 2 for later rents. The longest wait in days is a preset (-1 for none) or typed.
   */
  tradeTypeIndex: 0 | 1 | 2;
  maxDeliveryDay: number;
  inputDeliveryDay: string;
  /** The days of the cool-down, from 1 to 7: two bounds, or a typed maximum. */
  startCDTime: string;
  endCDTime: string;
  inputCDTime: string;
  rentStart: string;
  rentEnd: string;
  depositStart: string;
  depositEnd: string;
}

/** The ranges of fade that can be chosen, in per cent. */
export const fadePresets: readonly Pair[] = [
  ['80', '90'],
  ['90', '93'],
  ['93', '95'],
  ['95', '97'],
  ['97', '99'],
  ['99', '100'],
];

/** The empty selection, used at first and after a reset. */
export const noConditions: PropertyFilterConditions = {
  startPrice: '',
  endPrice: '',
  startWear: '',
  endWear: '',
  style: '',
  startFade: '',
  endFade: '',
  paintSeed: '',
  selectedTier: '',
  startPaint: '',
  endPaint: '',
  stickerType: 1,
  stickers: emptySlots(5),
  stickerUnscrape: false,
  chooseSlot: false,
  pendantType: 0,
  pendants: [],
  alias: -1,
  tradeProtect: -1,
  compensateWay: -1,
  tradeTypeIndex: 0,
  maxDeliveryDay: -1,
  inputDeliveryDay: '',
  startCDTime: '',
  endCDTime: '',
  inputCDTime: '',
  rentStart: '',
  rentEnd: '',
  depositStart: '',
  depositEnd: '',
};

type Fields = Partial<SKUListQuery & SKURentQuery & TransferListQuery>;

const fraction = (percent: string) => (percent === '' ? undefined : divide(percent, 100));

/**
 * The selection as fields of a listing query. Fields that set no condition are left out. If none is left, the filter's
 * icon isn't highlighted.
 */
export function propertyFields(chosen: PropertyFilterConditions): Fields {
  const { tradeTypeIndex, maxDeliveryDay, inputDeliveryDay, pendantType, alias, tradeProtect, compensateWay } = chosen;
  const stickers = chosen.stickers.filter(isPicked);
  const waits = inputDeliveryDay ? Number(inputDeliveryDay) : maxDeliveryDay === -1 ? undefined : maxDeliveryDay;
  const fields: Fields = {
    StartPice: chosen.startPrice || undefined,
    EndPice: chosen.endPrice || undefined,
    StartPaintWear: chosen.startWear || undefined,
    EndPaintWear: chosen.endWear || undefined,
    PaintIndexLabel: handleStyleENToZH(chosen.style) || undefined,
    StartFade: fraction(chosen.startFade),
    EndFade: fraction(chosen.endFade),
    PaintSeed: chosen.paintSeed || undefined,
    PaintSeedLabel: chosen.selectedTier || undefined,
    StartPattern: chosen.startPaint || undefined,
    EndPattern: chosen.endPaint || undefined,
    Stickers:
      chosen.stickerType === 1 && stickers.length
        ? stickers.map(({ Id, Slot }) => ({
            StickerId: Id,
            Slot: chosen.chooseSlot ? Slot : -1,
            Wear: chosen.stickerUnscrape ? 0 : -1,
          }))
        : undefined,
    HaveKeychains: pendantType ? pendantType === 1 : undefined,
    Keychains: pendantType ? (pendantType === 1 ? getPendantStickerValues(chosen.pendants) : []) : undefined,
    Alias: alias > 0 ? alias === 1 : undefined,
    IsAnXinBuy: tradeProtect > 0 ? tradeProtect === 1 : undefined,
    IsSaveReturn: tradeProtect > 0 ? tradeProtect === 2 : undefined,
    // In the query, the meanings of 1 and 2 are swapped.
    ClaimType: compensateWay > 0 ? (compensateWay === 1 ? 2 : 1) : undefined,
    MaxDeliveryDay: [undefined, 0, waits][tradeTypeIndex],
    StartCDTime: chosen.startCDTime || undefined,
    EndCDTime: chosen.endCDTime || chosen.inputCDTime || undefined,
    StartRentPice: chosen.rentStart || undefined,
    EndRentPice: chosen.rentEnd || undefined,
    StartDeposits: chosen.depositStart || undefined,
    EndDeposits: chosen.depositEnd || undefined,
  };
  return Object.fromEntries(Object.entries(fields).filter(([, value]) => value !== undefined));
}
