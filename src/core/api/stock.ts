import type { Id } from '@/core/helpers/sameId';
import { read, type Page } from '@/core/contract';
import type {
  GemEntry,
  GoodsProperty,
  GoodsTypeCondition,
  InspectionPictures,
  PropertyCondition,
  StickerEntry,
} from '@/core/api/market';
import type { PurchaseRequestRecord } from '@/core/api/purchases';

/** A row of the inventory: one item, or several identical ones in `Items`. Prices in yuan. */
export interface StockItem {
  AssetId: string;
  /** The platform's number for it, which selling uses. */
  StockId: string;
  /** The item type. */
  GoodsId: string;
  GoodsName: string;
  HashName: string;
  /** The Steam account that holds it. */
  SteamId: string;
  Icon: string;
  GoodsImg?: string;
  /** With `Front` it shows the item itself, not the icon of its type. */
  View: InspectionPictures | null;
  Property: GoodsProperty[] | null;
  TypeKey: string;
  /** Empty for items without wear. */
  PaintWear: string;
  PaintLabel: string;
  PaintSeedLabel: string;
  Stickers?: StickerEntry[] | null;
  Keychains?: StickerEntry[] | null;
  Gems: GemEntry[] | null;
  ReferencePrice: number;
  /** What the owner has paid. */
  BasePrice?: number | null;
  /** The row shows no cost price. */
  IsShowLabel?: boolean;
  Memo?: string | null;
  /** Bought on the platform, which knows the cost price. */
  IsZelBuy?: boolean;
  /** 1: in stock. On sale, for rent, sold or in a package: see `refusalOf`. */
  Status: number;
  /** It can be put on sale or rent now; in its cool-down, on pre-sale. */
  CanPublish: boolean;
  /** It can be traded on Steam now. */
  Tradable: boolean;
  /** The end of the trade cool-down; the year 9999 for what never becomes tradable. */
  TradableExpires: string;
  /** It can also be put up for rent. */
  SupportRent?: boolean;
  /** Steam protects the last trade. */
  Sealed?: boolean;
  /** Whoever lists it gets a subsidy. */
  IsShowSubSidy?: boolean;
  FrauDwarnings?: readonly string[] | null;
  /** In `Items`: buyers can see its listing. */
  Visible?: boolean;
  /** Its listings, while it is on sale or for rent. */
  SellGoodsNum?: string;
  RentGoodsNum?: string;
  Items: StockItem[];
}

/** Whose inventory: that of one account ("-1": all), or of the selected accounts of a group. */
export interface StockOwner {
  SteamGameId: string;
  SteamId: string;
  SteamGroups: readonly string[];
}

interface StockConditions extends StockOwner {
  GoodsName?: string;
  GoodsType?: readonly GoodsTypeCondition[];
  Property?: readonly PropertyCondition[];
  Color?: readonly string[];
  /** Yuan; 0: open. */
  StartPice?: number | string;
  EndPice?: number | string;
  StartPaintWear?: number | string;
  EndPaintWear?: number | string;
}

export interface StockFilter extends StockConditions {
  /** -1 all, 1 ready to list, 2 cooling down, 3 listed, 4 never tradable, 5 in a trade. */
  AssetStatus: number;
  SkinId?: readonly Id[];
  /** -1 none, 0 ascending, 1 descending. */
  SortType: number;
  /** -1 none, 1 price, 3 cool-down, 4 wear. */
  SortKey: number;
}

export interface StockQuery extends StockFilter {
  /** "1": identical items are one row. */
  ShowType: '0' | '1';
  PageIndex: number;
  PageSize: number;
}

type Rows = Pick<Page<StockItem>, 'PageResult'>;

export const queryStock = read<StockQuery, Rows>('POST SteamUserProfile/QueryStock');

export interface StockStatistics {
  /** The value of all matching items. */
  Price: number;
  Count: number;
  NextRefreshStockTime?: string;
}
export const getStockStatistics = read<StockFilter, StockStatistics>('POST SteamUserProfile/StockStatistics', {
  zeros: ['Price', 'Count'],
});

/** Reads the next part of an inventory from Steam. It is whole when `LastAssetId` comes back empty. */
export const refreshSteamStock = read<StockOwner & { LastAssetId: string }, { LastAssetId?: string | null } | null>(
  'POST SteamUserProfile/RefreshSteamStock',
);

/** Whether Steam offers wait for the user. */
export const hasWaitingOffer = read<{ gameId: string }, boolean>('GET OneClickOffers/HasOffer', { reload: 'onFocus' });

export interface ShipmentQuery extends StockConditions {
  /** The trade state of the filter; -1: any. */
  Tradable: number;
  SortType: number;
  ShowType: '0' | '1';
  PageIndex: number;
  PageSize: number;
}

/** An item that open purchase requests ask for. */
export interface ShipmentItem extends StockItem {
  /** The highest price that somebody offers. The second field counts where the first is missing or 0. */
  QGMaxPrice: number;
  MaxPrice: number;
}
export const queryShipmentStock = read<ShipmentQuery, Page<ShipmentItem>>('POST SteamUserProfile/QueryShipmentStock');

/** An open purchase request that fits an item of the user. */
export interface MatchingRequest extends Pick<
  PurchaseRequestRecord,
  'Id' | 'UnitPrice' | 'WearMin' | 'WearMax' | 'Style' | 'FadeMin' | 'FadeMax' | 'IsBuyerSendOffer'
> {
  /** The user's Steam account that holds the item. */
  SteamId: string;
}

/** The request that an item is matched to. */
export const getMatchingRequest = read<{ Wear: string; PresettingGooodsId: string; AssetId: string }, MatchingRequest>(
  'POST Purchase/GetMatchPurchaseInfo',
  { failsIf: 'empty' },
);

/** Which items can supply a request: of one Steam account, or what the platform keeps (`IsYunResult`). */
export interface SupplyStockQuery {
  PurchaseId: string;
  SteamID?: string;
  IsYunResult?: boolean;
  YunAssetId?: string;
  PageIndex: number;
  PageSize: number;
}
export interface SupplyItem extends Omit<StockItem, 'Items'> {
  /** Its tags; other lists call them `Property`. */
  Propertys?: GoodsProperty[] | null;
  /** What is left of its cool-down, in words. */
  CDTime?: string | null;
  /** What its seller leaves while it cools down, in yuan. */
  Bond?: number;
  /** The picture of the Steam account that holds it. */
  SteamHead?: string;
  UnitPrice?: number;
}
export const queryStockForSupply = read<SupplyStockQuery, Page<SupplyItem>>(
  'POST SteamUserProfile/QueryStockForSupply',
);
