import type { MatchingRequest, StockItem } from '@/core/api/stock';
import { ToastUtil } from '@/core/ToastUtil';
import type { OpenPage } from '@/core/navigation/page';
import { isSpecial } from '@/trade/shelf/prepare';
import { isMerged } from '@/trade/stock/rules';
import { matchRequest, openSupply } from '@/trade/supply/openSupply';

/** A purchase request with what the supply screens show of the item. */
interface SupplyRequest extends MatchingRequest, Pick<StockItem, 'GoodsName' | 'Icon' | 'Property' | 'Items'> {}

/** Finds the purchase request that an item fits best, and opens the screen to supply it: several requests at once for a merged row. */
export async function supply(page: OpenPage, item: StockItem, merging: boolean): Promise<void> {
  const { GoodsName, Icon, Property, Items } = item;
  await ToastUtil.showLoading(async () => {
    const match = await matchRequest(item);
    const request: SupplyRequest = { ...match, GoodsName, Icon, Property, Items };
    // For several requests, the platform chooses the items. One with a rare pattern is chosen by its owner alone.
    if (merging && isMerged(item) && !Items.some(isSpecial))
      return page.push('/BatchSupply', { purchaseInfo: request, stockInfo: item });
    const query = { PurchaseId: match.Id, SteamID: match.SteamId };
    await openSupply(page, { skuInfo: request, goodsInfo: request, query });
  });
}
