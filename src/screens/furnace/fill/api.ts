import { changeOnce, read, type Page } from '@/core/contract';
import type { AssetPreview, GoodsProperty } from '@/core/api/market';
import type { StockItem } from '@/core/api/stock';

/** Something that fits an open slot. */
export interface Material {
  AssetId: string;
  HashName: string;
  GoodsName: string;
  Icon: string;
  Property: GoodsProperty[] | null;
  /** The value that the income is shared out by. */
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
  /** How fast the seller delivers. */
  IsFirst: boolean;
  IsAutoShipping: boolean;
}
/** From the stock of the furnace's owner, who adds it without a purchase. */
export interface Substitute extends Listed {
  StockId: string;
}
/** A row of any source, with Steam's facts. */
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

/** What the owner offers in place of what a slot asks for. `ReplaceType` 0: a furnace's, 1: a cloud replace's. */
export const findOwnersGoods = read<{ SteamGameId: string; FurnaceMatId: string; ReplaceType: 0 | 1 }, Substitute[]>(
  'POST SteamGoods/MasterSellGoodsForFurnace',
);

/** Where the cheapest material for a slot is: 1 on the market; anything else names the sheet's tab. */
export const judgeSlot = read<{ GameId: string; FurnaceMatId: string }, { ListType: number }>(
  'POST SteamGoods/MinPriceTypeSellGoodsForFurnaceJudge',
);

/** Own items for a furnace. A substitute names its slot alone. */
interface Supply {
  StockIds: string[];
  IsReplace: boolean;
  MatId: string;
}
export const supplyFurnace = changeOnce<Supply & { FurnaceId?: string }, unknown>('POST Furnace/PurchaseSupply');
export const supplyCloud = changeOnce<Supply & { YunReplaceId: string }, unknown>('POST YunReplace/StockMatSupply');
