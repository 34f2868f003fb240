import { change, post, single, type Page } from '@/core/contract';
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
  RefPrice?: number | string;
  CDTime?: string;
  FrauDwarnings?: string | readonly string[] | null;
  /** Own items, and those of the owner's stock. */
  StockId?: string;
  /** Listings, and what the owner sells. */
  GoodsNum?: string;
  SellPrice?: number | string;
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
export const findStockForFurnace = post<StockQuery & { FurnaceId: string }, Page<MaterialRow>>(
  'SteamUserProfile/QueryStockForFurnace',
);
export const findStockForCloud = post<StockQuery & { YunReplaceId: string }, Page<MaterialRow>>(
  'SteamUserProfile/QueryStockForYunReplace',
);

export const findGoodsForFurnace = post<{ SteamGameId: string; FurnaceId: string }, MaterialRow[]>(
  'SteamGoods/SellGoodsForFurnace',
);
export const findGoodsForCloud = post<{ SteamGameId: string; YunReplaceId: string }, MaterialRow[]>(
  'SteamGoods/SellGoodsForYunReplace',
);

/** What the owner offers in place of what a slot asks for. `ReplaceType` 0: a furnace's, 1: a cloud replace's. */
export const findOwnersGoods = post<{ SteamGameId: string; FurnaceMatId: string; ReplaceType: 0 | 1 }, MaterialRow[]>(
  'SteamGoods/MasterSellGoodsForFurnace',
);

/** Where the cheapest material for a slot is: 1 on the market; anything else names the sheet's tab. */
export const judgeSlot = post<{ GameId: string; FurnaceMatId: string }, { ListType: number }>(
  'SteamGoods/MinPriceTypeSellGoodsForFurnaceJudge',
);

/** Own items for a furnace. A substitute names its slot alone. */
interface Supply {
  StockIds: string[];
  IsReplace: boolean;
  MatId: string;
}
export const supplyFurnace = single(change(post<Supply & { FurnaceId?: string }, unknown>('Furnace/PurchaseSupply')));
export const supplyCloud = single(
  change(post<Supply & { YunReplaceId: string }, unknown>('YunReplace/StockMatSupply')),
);
