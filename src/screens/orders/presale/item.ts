import type { AssetPreview } from '@/core/api/market';
import type { Id } from '@/core/helpers/sameId';
import type { ResellChangePriceParams } from '../params';

/** Orders, resales and listings have different names for these fields. */
interface AnyRecord {
  OrderNo?: string;
  GoodsNum?: Id;
  SellGoodsNum?: Id;
  AssetId?: string;
  AssrtID?: string;
  GoodsName?: string;
  GoodsImg?: string;
  Icon?: string;
  CdTime?: string;
  CDTime?: string;
  Asset?: AssetPreview | null;
}

/** The item as the price editor shows it, from any of these records. */
export function itemOf(orderDetail: ResellChangePriceParams['orderDetail']) {
  const record = orderDetail as AnyRecord;
  return {
    orderNum: record.OrderNo ?? '',
    goodsNum: record.GoodsNum || record.SellGoodsNum || '',
    assetId: record.AssetId || record.AssrtID || '',
    name: record.GoodsName ?? '',
    picture: record.GoodsImg || record.Icon,
    coolDown: record.CdTime || record.CDTime,
    asset: record.Asset,
  };
}
