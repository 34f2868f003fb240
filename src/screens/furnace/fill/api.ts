import { changeOnce, read, type Page } from '@/core/contract';
import type { AssetPreview, GoodsProperty } from '@/core/api/market';

/** Something that fits an open slot: an own item, or a listing. Steam's facts are merged in. */
export interface MaterialRow extends Partial<
  Pick<AssetPreview, 'PaintWear' | 'Stickers' | 'Keychains' | 'PaintLabel' | 'PaintSeedLabel'>
> {
  AssetId: string;
  HashName: string;
  GoodsName: string;
  Icon: string;
  Property?: GoodsProperty[];
  /** The value that the income is shared out by. */
  RefPrice?: number;
  CDTime?: string;
  FrauDwarnings?: string | readonly string[] | null;
  /** Own items, and those of the owner's stock. */
  StockId?: string;
  /** Listings, and what the owner sells. */
  GoodsNum?: string;
  SellPrice?: number;
  /** Listings on the market: the seller, and how fast they deliver. */
  UserHead?: string;
  UserName?: string;
  IsFirst?: boolean;
  IsAutoShipping?: boolean;
}

interface StockQuery {
  SteamGameId: string;
  SteamId?: string;
  PageIndex: number;
  PageSize: number;
}
export const findStockForFurnace = read<StockQuery & { FurnaceId: string }, Page<MaterialRow>>(
  'POST SteamUserProfile/QueryStockForFurnace',
);
export const findStockForCloud = read<StockQuery & { YunReplaceId: string }, Page<MaterialRow>>(
  'POST SteamUserProfile/QueryStockForYunReplace',
);

export const findGoodsForFurnace = read<{ SteamGameId: string; FurnaceId: string }, MaterialRow[]>(
  'POST SteamGoods/SellGoodsForFurnace',
);
export const findGoodsForCloud = read<{ SteamGameId: string; YunReplaceId: string }, MaterialRow[]>(
  'POST SteamGoods/SellGoodsForYunReplace',
);

/** What the owner offers in place of what a slot asks for. `ReplaceType` 0: a furnace's, 1: a cloud replace's. */
export const findOwnersGoods = read<{ SteamGameId: string; FurnaceMatId: string; ReplaceType: 0 | 1 }, MaterialRow[]>(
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
