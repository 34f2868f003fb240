import type { StickerCatalogItem } from '@/core/api/filters';
import type { KeychainCondition, StickerCondition } from '@/core/api/market';

/** A sticker, patch or keychain picked for a search. */
export interface PickedSticker extends StickerCatalogItem {
  /** The position in the list, from 0. In searches by position, also the position on the weapon. */
  Slot: number;
  /** When the sticker was picked, in milliseconds. */
  AddTime?: number;
}

/** A slot of the selection, with or without a sticker. */
export type StickerSlotEntry = PickedSticker | { Name: ''; Slot: number };

export const isPicked = (entry: StickerSlotEntry): entry is PickedSticker =>
  entry.Name !== '' && !!(entry as PickedSticker).Id;

export const emptySlots = (count: number, from = 0): StickerSlotEntry[] =>
  Array.from({ length: Math.max(count, 0) }, (_, at) => ({ Name: '', Slot: from + at }));

/** Sorts picked stickers first, and adds empty slots up to `count`. */
export function inRow(list: readonly StickerSlotEntry[], count: number): StickerSlotEntry[] {
  const picked = list.filter(isPicked).map((entry, Slot) => ({ ...entry, Slot }));
  return [...picked, ...emptySlots(count - picked.length, picked.length)];
}

/** The picked stickers as query conditions, at any position on the weapon. */
export const getStickerValues = (list: readonly StickerSlotEntry[]): StickerCondition[] =>
  list.flatMap((entry) => (isPicked(entry) && entry.GroupName ? [{ StickerId: entry.Id, Slot: -1 }] : []));

/** The picked keychains as query conditions. */
export const getPendantStickerValues = (list: readonly StickerSlotEntry[]): KeychainCondition[] =>
  list.filter(isPicked).map(({ Id, WrappedSticker = 0, HighlightReel = '' }) => ({
    WrappedSticker,
    KeychainId: Id,
    HighlightReel,
    Slot: '-1',
    Pattern: '-1',
    MinPattern: '-1',
    MaxPattern: '-1',
  }));
