import { change, read, type Page } from '@/core/contract';
import {
  getItemType,
  getRentListing,
  getSaleListing,
  getTransferListing,
  type AssetPreview,
  type GoodsProperty,
} from '@/core/api/market';

/** A listing among the favourites. */
export interface FavoriteGoods extends Partial<
  Pick<AssetPreview, 'PaintWear' | 'Stickers' | 'Keychains' | 'Gems' | 'PaintLabel'>
> {
  FavoriteId: string;
  /** The listing's number. */
  GoodsId: string;
  /** The same number, which the list fills in. */
  GoodsNum?: string;
  /** 1 on sale, 2 for rent, 3 a rent transfer. */
  GoodsType: number;
  Status: number;
  TradeType: number;
  GoodsName: string;
  GoodsImg: string;
  Price: number | null;
  RentPrice: number | null;
  /** The number of the item type. */
  PreGoodsId: string;
  AssertID: string;
  IsThird: boolean;
  Property?: GoodsProperty[] | null;
  TypeKey: string;
}

/** An item type among the favourites. Prices in yuan; 0 when there is none. */
export interface CollectedSKU {
  CollectionId: string;
  GoodsId: string;
  GoodsName: string;
  GoodsImg: string;
  Property?: GoodsProperty[] | null;
  SellPrice: number;
  WantToBuyPrice: number;
  HirePrice: number;
  MarketPrice: number;
}

interface PageRequest {
  PageIndex: number;
  PageSize: number;
  gameId: string;
}

export const getFavourites = read<PageRequest, Page<FavoriteGoods>>('GET Customer/GetFavoritePagesList');
export const getCollections = read<PageRequest, Page<CollectedSKU>>('GET Customer/GetUserCollections');

/** The calls whose responses say whether a listing or an item type is a favourite. */
const marked = [getFavourites, getSaleListing, getRentListing, getTransferListing];
const collected = [getCollections, getItemType];

/** `GoodsType`: 1 on sale, 2 for rent, 3 a rent transfer. */
export const addFavourite = change<{ GoodsID: string; GoodsType: 1 | 2 | 3 }, unknown>('GET Customer/AddFavorite', {
  affects: marked,
});
/** By `FavoriteId`, which isn't the listing's number. */
export const removeFavourites = change<string[], unknown>('POST Customer/RemoveFavoriteNew', { affects: marked });

/** Favourite item types. Both return whether it was done. */
export const addCollection = change<{ collectionId: string; isPreGoods: 1 }, boolean>('GET Customer/AddCollection', {
  failsIf: 'empty',
  affects: collected,
});
export const removeCollections = change<string[], boolean>('POST Customer/RemoveCollections', {
  failsIf: 'empty',
  affects: collected,
});
/** Takes the numbers of the favourites. */
export const deleteCollections = change<string[], unknown>('POST Customer/RemoveCollectionsNew', {
  affects: collected,
});
