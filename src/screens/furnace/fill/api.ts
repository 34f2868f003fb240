import { changeOnce, read, type Page } from '@/core/contract';
import type { AssetPreview, GoodsProperty } from '@/core/api/market';
import type { StockItem } from '@/core/api/stock';

/** An item that fits an open slot. */
export interface Material {
  AssetId: string;
  HashName: string;
  GoodsName: string;
  Icon: string;
  Property: GoodsProperty[] | null;
  /** The reference price, which decides the share of the income. */
  RefPrice: number;
  CDTime: string;
  FrauDwarnings: string | readonly string[] | null;
}
type OwnItem = StockItem & Pick<Material, 'RefPrice' | 'CDTime'>;
interface Listed extends Material {
  GoodsNum: string;
  SellPrice: number;
}
export interface MarketMaterial extends Listed {
  UserHead: string;
  UserName: string;
  /** Whether the seller delivers fast. */
  IsFirst: boolean;
  IsAutoShipping: boolean;
}
/** An item from the stock of the furnace's owner, who adds it without an order of their own. */
export interface Substitute extends Listed {
  StockId: string;
}
/** A row from any source, with Steam's details. */
export type MaterialRow = Material &
  Partial<MarketMaterial & Substitute> &
  Partial<Pick<AssetPreview, 'PaintWear' | 'Stickers' | 'Keychains' | 'PaintLabel' | 'PaintSeedLabel'>>;

interface StockQuery {
  SteamGameId: string;
  SteamId?: string;
  PageIndex: number;
  PageSize: number;
}
export const findStockForFurnace = read<StockQuery & { FurnaceId: string }, Page<OwnItem>>(
  'POST SteamUserProfile/QueryStockForFurnace',
);
export const findStockForCloud = read<StockQuery & { YunReplaceId: string }, Page<OwnItem>>(
  'POST SteamUserProfile/QueryStockForYunReplace',
);

export const findGoodsForFurnace = read<{ SteamGameId: string; FurnaceId: string }, MarketMaterial[]>(
  'POST SteamGoods/SellGoodsForFurnace',
);
export const findGoodsForCloud = read<{ SteamGameId: string; YunReplaceId: string }, MarketMaterial[]>(
  'POST SteamGoods/SellGoodsForYunReplace',
);

/** Items that the owner offers as substitutes for a slot. `ReplaceType`: 0 for a furnace, 1 for a cloud replace. */
export const findOwnersGoods = read<{ SteamGameId: string; FurnaceMatId: string; ReplaceType: 0 | 1 }, Substitute[]>(
  'POST SteamGoods/MasterSellGoodsForFurnace',
);

/** Where the cheapest material for a slot is. `ListType`: 1 for the market, otherwise the index of the tab. */
export const judgeSlot = read<{ GameId: string; FurnaceMatId: string }, { ListType: number }>(
  'POST SteamGoods/MinPriceTypeSellGoodsForFurnaceJudge',
);

/** The user's items for a furnace. For a substitute, `MatId` is set instead of `FurnaceId`. */
interface Supply {
  StockIds: string[];
  IsReplace: boolean;
  MatId: string;
}
export const supplyFurnace = changeOnce<Supply & { FurnaceId?: string }, unknown>('POST Furnace/PurchaseSupply');
export const supplyCloud = changeOnce<Supply & { YunReplaceId: string }, unknown>('POST YunReplace/StockMatSupply');
