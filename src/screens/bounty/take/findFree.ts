import type { Id } from '@/core/helpers/sameId';
import { callApi } from '@/core/net/callApi';
import { findListed } from '@/trade/actions/gone';
import { findStockForSlot } from '../api';
import type { BountyDepositInfo } from '@/trade/furnace/payments';

/** The ids of the slots whose chosen items are still in the inventory. */
export async function findFree({ SteamId, ReceiveOrderMats: chosen }: BountyDepositInfo): Promise<Id[]> {
  const found = await Promise.all(
    chosen.map(async (slot) => {
      const { MatId, AssetId } = slot;
      const AddedAssetIds = chosen.filter((other) => other !== slot).map((other) => other.AssetId);
      const [left] = await findListed([AssetId], async (PageIndex, PageSize) => {
        const query = { SteamId, MatId, AddedAssetIds, PageIndex, PageSize };
        const stock = await callApi(findStockForSlot, query, { quiet: true });
        return stock?.PageResult?.map((item) => item.AssetId);
      });
      return left === undefined ? [] : MatId;
    }),
  );
  return found.flat();
}
