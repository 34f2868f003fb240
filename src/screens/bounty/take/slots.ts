import type { BountyDepositInfo } from '@/trade/furnace/payments';
import { sameId, type Id } from '@/core/helpers/sameId';
import type { BountyMaterialSlot, BountyReceiveInfo, BountyStockItem } from '../records';

/** The chosen items, by the id of their slot. Each item is in one slot only. */
export type Placed = Readonly<Record<string, BountyStockItem>>;

/** Puts an item into a slot, or clears the slot. */
export function place(placed: Placed, slotId: Id, item?: BountyStockItem): Placed {
  const others = Object.entries(placed).filter(
    ([id, { AssetId }]) => !sameId(id, slotId) && !sameId(AssetId, item?.AssetId),
  );
  return { ...Object.fromEntries(others), ...(item && { [slotId]: item }) };
}

export const isFull = (slots: readonly BountyMaterialSlot[], placed: Placed): boolean =>
  slots.length > 0 && slots.every(({ ID }) => placed[ID]);

/** The request body for the deposit, with one item for each slot. */
export const depositOf = (
  { SJNum, Materials }: BountyReceiveInfo,
  SteamId: string,
  placed: Placed,
): BountyDepositInfo => ({
  SJNum,
  SteamId,
  ReceiveOrderMats: (Materials ?? []).map(({ ID }) => ({
    MatId: ID,
    AssetId: placed[ID]!.AssetId,
    StockId: placed[ID]!.StockId,
  })),
  PayScene: 4,
});
