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

/** One of two options, 0 for "no limit", -1 for no choice yet. Neither -1 nor 0 sets a condition. */
export type Choice = -1 | 0 | 1 | 2;

/**
 * The selection in the property filter, which is all that a list keeps of it. Bounds are the texts of their fields,
 * empty for no bound. A list sets only what its filter has sections for; the rest keeps the values of `noConditions`.
 */
export interface PropertyFilterConditions {
  /** Yuan. In the rent-transfer list it is the price of the transfer. */
  startPrice: string;
  endPrice: string;
  startWear: string;
  endWear: string;
  /** As the item's filter names it: "Phase1", "红宝石", "Ruby". */
  style: string;
  /** Percent, 80 to 100. */
  startFade: string;
  endFade: string;
  /** One pattern, 0 to 1000, or a tier of them such as "Tier1": never both. */
  paintSeed: string;
  selectedTier: string;
  /** A keychain's template, 1 to 99999. */
  startPaint: string;
  endPaint: string;
  /** 0 any stickers, 1 those of the list. */
  stickerType: 0 | 1;
  stickers: StickerSlotEntry[];
  stickerUnscrape: boolean;
  /** Each sticker must be in its own place. */
  chooseSlot: boolean;
  /** 0 no condition, 1 with a keychain (with the chosen one, if there is one), 2 without. */
  pendantType: 0 | 1 | 2;
  pendants: PickedSticker[];
  /** 1 with a name tag, 2 without. */
  alias: Choice;
  /** 1 safe buy, 2 may be paid with pending funds. */
  tradeProtect: Choice;
  /** 1 ordinary, 2 by deposit. */
  compensateWay: Choice;
  /** 1 for rent at once, 2 pre-rent, then with the longest wait in days: a preset (-1 none) or typed. */
  tradeTypeIndex: 0 | 1 | 2;
  maxDeliveryDay: number;
  inputDeliveryDay: string;
  /** Days of cool-down, 1 to 7: bounds, or typed as "at most". */
  startCDTime: string;
  endCDTime: string;
  inputCDTime: string;
  rentStart: string;
  rentEnd: string;
  depositStart: string;
  depositEnd: string;
}

/** The ranges of fade to choose from, in percent. */
export const fadePresets: readonly Pair[] = [
  ['80', '90'],
  ['90', '93'],
  ['93', '95'],
  ['95', '97'],
  ['97', '99'],
  ['99', '100'],
];

/** Nothing selected: the initial state, and that after a reset. */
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

/** The fields of a listing query, without those that set no condition. Without any field the filter's icon isn't highlighted. */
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
    // The query has these two the other way round.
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
