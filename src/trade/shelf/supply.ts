import type { MatchingRequest } from '@/core/api/stock';
import { callApi } from '@/core/net/callApi';
import { isEmpty } from '@/core/helpers/checks';
import { getGame } from '@/core/account/selectedGame';
import { emit } from '@/core/events';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import type { OpenPage } from '@/core/navigation/page';
import { stop } from '@/trade/actions/checks';
import { matchRequest, openSupply as openSupplyOf } from '@/trade/supply/openSupply';
import { delistForSupply, getAssetPriceInfo, getListingTerms, type AssetPriceInfo } from './api';
import { paysMore } from './edits';
import type { ShelfItem } from './item';

/**
 * Finds a purchase request that pays more than the user's price. `undefined` if there is none, or if the request fails.
 */
export async function findBetterRequest(row: ShelfItem): Promise<AssetPriceInfo | undefined> {
  const sent = { GameId: getGame(), AssetIds: [row.AssetId] };
  const asked = callApi(getAssetPriceInfo, sent, { quiet: true }).catch(() => null);
  const info = (await ToastUtil.showLoading(asked))?.[0];
  return info && !isEmpty(info.PurchaseModel) && paysMore(info.MaxPurchasePrice, row.SellPrice) ? info : undefined;
}

/**
 * Opens the screen that supplies a purchase request, above this screen or instead of it. Resolves to whether it has
 * opened.
 */
function openSupply(page: OpenPage, row: ShelfItem, match: MatchingRequest, replaces = false): Promise<boolean> {
  const { GoodsName, GoodsImg, Icon, Property } = row;
  const request = { ...match, GoodsName, Icon: GoodsImg || Icon, Property };
  const query = { PurchaseId: match.Id, SteamID: match.SteamId };
  return openSupplyOf(page, { skuInfo: request, goodsInfo: request, query, type: replaces ? 1 : 2 }, { replaces });
}

/** Supplies a purchase request instead of listing the item. An existing listing is taken off sale first. */
export async function supplyInstead(page: OpenPage, row: ShelfItem, editPrice: boolean): Promise<void> {
  // First checks that there is a request, before the item is taken off sale.
  const match = await matchRequest(row);
  if (!editPrice) return void (await openSupply(page, row, match));
  // The request from the dialog may have ended, or its price may be lower now.
  if (!paysMore(match.UnitPrice, row.SellPrice)) stop('request_over');
  // If the user has left the screen, the item stays on sale.
  if (!page.isInFront()) return;
  const numbers = row.Items.flatMap(({ GoodsNums }) => GoodsNums ?? []);
  const goOn = async () => {
    emit('SoldOutSuccessNoti');
    // Hides the success message, since the item is off sale but not supplied yet.
    ToastUtil.hideText(t('spb_successful_operation'));
    if (page.isInFront() && (await openSupply(page, row, match, true).catch(() => false))) return;
    ToastUtil.showLongText(t('delisted_not_supplied'));
    page.close();
  };
  const ids = row.Items.map(({ StockId }) => StockId);
  const hasArrived = async () => !(await callApi(getListingTerms, ids, { quiet: true }))?.length;
  await callApi(delistForSupply, numbers, { ifUnanswered: goOn, hasArrived });
  await goOn();
}
