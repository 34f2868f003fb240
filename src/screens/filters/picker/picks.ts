import type { StickerCatalogItem } from '@/core/api/filters';
import { emptySlots, inRow, isPicked, type PickedSticker, type StickerSlotEntry } from '@/trade/listings/stickers';

/** The number of sticker positions on a weapon. */
export const PLACES = 4;

/** The picked items. `slot` is the position to fill next, if `chooseSlot` is set. */
export interface Picks {
  list: readonly StickerSlotEntry[];
  slot: number;
}

export interface PickRules {
  chooseSlot: boolean;
  maxCount: number;
}

const firstEmpty = (list: readonly StickerSlotEntry[]) => list.findIndex((entry) => !isPicked(entry));

/** Adds an item, which may be picked already. Changes nothing when the limit is reached. */
export function pick(picks: Picks, item: StickerCatalogItem, { chooseSlot, maxCount }: PickRules): Picks {
  const { list, slot } = picks;
  const AddTime = Date.now();
  if (chooseSlot) {
    const place = list[slot] && !isPicked(list[slot]) ? slot : firstEmpty(list);
    return place < 0
      ? picks
      : { slot, list: list.map((entry, at) => (at === place ? { ...item, Slot: place, AddTime } : entry)) };
  }
  const picked = list.filter(isPicked);
  return picked.length >= maxCount
    ? picks
    : { slot, list: inRow([...picked, { ...item, Slot: picked.length, AddTime }], maxCount) };
}

/** Clears the position of a picked item. */
export function unpick(list: readonly StickerSlotEntry[], entry: StickerSlotEntry): Picks {
  const left = list.map((each): StickerSlotEntry => (each === entry ? { Name: '', Slot: each.Slot } : each));
  return { list: left, slot: left[firstEmpty(left)]?.Slot ?? 0 };
}

/** The cells of the list of picked items: all positions with `chooseSlot`, otherwise the picked items and one empty cell. */
export function cellsOf(
  list: readonly StickerSlotEntry[],
  { chooseSlot, maxCount }: PickRules,
): readonly StickerSlotEntry[] {
  if (chooseSlot) return list;
  const picked = list.filter(isPicked);
  return picked.length < maxCount ? [...picked, ...emptySlots(1, picked.length)] : picked;
}

/** The item that was picked last. */
export const latest = (list: readonly StickerSlotEntry[]) =>
  list
    .filter(isPicked)
    .reduce<PickedSticker | undefined>(
      (last, entry) => ((entry.AddTime ?? 0) >= (last?.AddTime ?? 0) ? entry : last),
      undefined,
    );
