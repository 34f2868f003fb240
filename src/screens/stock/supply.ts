import type { MatchingRequest, StockItem } from '@/core/api/stock';
import { ToastUtil } from '@/core/ToastUtil';
import type { OpenPage } from '@/core/navigation/page';
import { isSpecial } from '@/trade/shelf/prepare';
import { isMerged } from '@/trade/stock/rules';
import { matchRequest, openSupply } from '@/trade/supply/openSupply';

/** A purchase request, with the item's fields that the supply screens show. */
interface SupplyRequest extends MatchingRequest, Pick<StockItem, 'GoodsName' | 'Icon' | 'Property' | 'Items'> {}

/**
 * Finds the best purchase request for an item, and opens the screen to supply it. For a merged row, that can be several
 * requests at once.
 */
export async function supply(page: OpenPage, item: StockItem, merging: boolean): Promise<void> {
  const { GoodsName, Icon, Property, Items } = item;
  await ToastUtil.showLoading(async () => {
    const match = await matchRequest(item);
    const request: SupplyRequest = { ...match, GoodsName, Icon, Property, Items };
    // With several requests, the platform selects the items. If one of them has a rare pattern, the owner selects
    // instead.
    if (merging && isMerged(item) && !Items.some(isSpecial))
      return page.push('/BatchSupply', { purchaseInfo: request, stockInfo: item });
    const query = { PurchaseId: match.Id, SteamID: match.SteamId };
    await openSupply(page, { skuInfo: request, goodsInfo: request, query });
  });
}
