import type { PurchaseRequestRecord } from '@/core/api/purchases';
import {
  getMatchingRequest,
  queryStockForSupply,
  type MatchingRequest,
  type StockItem,
  type SupplyItem,
  type SupplyStockQuery,
} from '@/core/api/stock';
import type { GoodsProperty } from '@/core/api/market';
import { t } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { reload } from '@/core/net/reload';
import { ToastUtil } from '@/core/ToastUtil';
import type { OpenPage } from '@/core/navigation/page';
import { getReceivableCount } from './api';

/** The item that a purchase request is for. */
export interface WantedItem {
  GoodsName?: string;
  GoodsImg?: string;
  Icon?: string;
  Property?: readonly GoodsProperty[] | null;
}

/** The fields of a purchase request that are needed to supply it. */
export interface SupplyRequest extends Partial<
  Pick<PurchaseRequestRecord, 'WearMin' | 'WearMax' | 'Style' | 'FadeMin' | 'FadeMax' | 'IsBuyerSendOffer'>
> {
  Id: string;
  UnitPrice: number;
}

/** The query for the items that can be supplied. It is the same for all pages. */
type SupplyQuery = Omit<SupplyStockQuery, 'PageIndex' | 'PageSize'>;

/** The parameters of "/BuyingSupply". */
export interface SupplyParams {
  skuInfo: WantedItem;
  goodsInfo: SupplyRequest;
  /** The first page of the items that can be supplied. */
  dataList: readonly SupplyItem[];
  resultCount: number;
  query: SupplyQuery;
  /** 2 if the screen is above a listing form, which closes together with it. */
  type?: 1 | 2;
  /** The platform keeps the items. */
  isYunResult?: boolean;
}

/** The parameters of "/BatchSupply". */
export interface BatchSupplyParams {
  purchaseInfo: SupplyRequest & WantedItem;
  /** The merged row of the inventory. */
  stockInfo: Pick<StockItem, 'StockId' | 'Items'>;
}

type Opened = Omit<SupplyParams, 'dataList' | 'resultCount'>;

/** Loads the best purchase request for an item. Fails if there is none. Items without wear may lack the field. */
export const matchRequest = ({
  PaintWear,
  GoodsId,
  AssetId,
}: Pick<StockItem, 'GoodsId' | 'AssetId'> & Partial<Pick<StockItem, 'PaintWear'>>): Promise<MatchingRequest> =>
  callApi(getMatchingRequest, { Wear: PaintWear ?? '', PresettingGooodsId: GoodsId, AssetId });

/** Whether the request has ended since its list was loaded. */
async function isOver(Id: string): Promise<boolean> {
  const receivable = await callApi(getReceivableCount, { Id }, { quiet: true }).catch(() => undefined);
  return !!receivable && !receivable.Count;
}

/**
 * Opens the screen that supplies a purchase request, or shows why nothing can be supplied. Resolves to whether it has
 * opened.
 */
export async function openSupply(page: OpenPage, supply: Opened, { replaces = false } = {}): Promise<boolean> {
  const fitting = await callApi(queryStockForSupply, { ...supply.query, PageIndex: 1, PageSize: 20 });
  if (!fitting?.PageResult?.length) {
    const hasEnded = await isOver(supply.goodsInfo.Id);
    ToastUtil.showText(t(hasEnded ? 'request_over' : 'sy_cannotsupply'));
    if (hasEnded) reload();
    return false;
  }
  const params: SupplyParams = { ...supply, dataList: fitting.PageResult, resultCount: fitting.TotalRecord };
  const opens = page.isInFront();
  if (replaces) page.replace('/BuyingSupply', params);
  else page.push('/BuyingSupply', params);
  return opens;
}
