import { getMatchingRequest, type MatchingRequest } from '@/core/api/stock';
import { callApi, emptyResponse } from '@/core/net/callApi';
import { getCurrentGame } from '@/core/account/selectedGame';
import { ToastUtil } from '@/core/ToastUtil';
import { unlessLeft } from '@/trade/actions/checks';
import { openSupply as openSupplyOf } from '@/trade/supply/openSupply';
import { getAssetPriceInfo, type AssetPriceInfo } from './api';
import { paysMore } from './edits';
import type { ShelfItem } from './item';

/** Somebody's purchase request that pays more than the user asks; `undefined` without one, and when that can't be found out. */
export async function findBetterRequest(row: ShelfItem): Promise<AssetPriceInfo | undefined> {
  const sent = { GameId: getCurrentGame()?.SteamGameID || '730', AssetIds: [row.AssetId] };
  ToastUtil.showLoading();
  try {
    const infos = await unlessLeft(callApi(getAssetPriceInfo, sent, { quiet: true }).catch(() => null));
    const info = infos?.[0];
    return info?.PurchaseModel && paysMore(info.MaxPurchasePrice, row.SellPrice) ? info : undefined;
  } finally {
    ToastUtil.hideLoading();
  }
}

/** The purchase request that an item fits; fails where there is none. */
export async function matchRequest(row: ShelfItem): Promise<MatchingRequest> {
  const sent = { Wear: String(row.PaintWear ?? ''), PresettingGooodsId: row.GoodsId, AssetId: row.AssetId };
  const match = await unlessLeft(callApi(getMatchingRequest, sent));
  if (!match) throw emptyResponse();
  return match;
}

/** Opens the screen that supplies an item to a request: over this screen, or in its place. Resolves with whether it could. */
export function openSupply(row: ShelfItem, match: MatchingRequest, replaces = false): Promise<boolean> {
  const { GoodsName, GoodsImg, Icon, Property } = row;
  const request = { ...match, GoodsName, Icon: GoodsImg || Icon, Property };
  const query = { PurchaseId: match.Id, SteamID: match.SteamId };
  return openSupplyOf({ skuInfo: request, goodsInfo: request, query, type: replaces ? 1 : 2 }, { replaces });
}
