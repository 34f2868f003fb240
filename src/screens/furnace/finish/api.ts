import { change, confirmed, get, post, withRecord, type Page } from '@/core/contract';
import type { GoodsProperty } from '@/core/api/market';

export const publishFurnace = confirmed(
  post<{ FurnaceID: string; GameId: string }, boolean>('Furnace/FurnaceToPublic'),
);

/** The user agrees with what has come out. */
export const confirmResult = confirmed(post<{ FuranceID: string }, boolean>('Furnace/FurnaceConfirm'));

/** The server trades up in the game. `Flag`: see `TradeUpFlag`. */
export const tradeUpFurnace = withRecord(
  change(post<{ FurnaceId: string }, { Flag: number; succMsg?: string }>('Furnace/OneKeyReplace')),
);

/** A trade-up that the user has made in the game on the last day. */
export interface RecentTradeUp {
  Id: string;
  /** What a simulation expects most, with its chance as a fraction. */
  SimulatedProperty?: GoodsProperty[];
  SimulationImg?: string;
  SimulatedProbability?: number;
  SimulatedValue?: number | string;
  Property?: GoodsProperty[];
  RealImg?: string;
  RealWear?: number | string;
  RealValue?: number | string;
}
interface RecentQuery {
  gameId: string;
  PageIndex: number;
  PageSize: number;
}
export const getRecentTradeUps = get<RecentQuery, Page<RecentTradeUp>>('ReplaceDiagnosis/GetUserReplaceDiagnosis24');

export interface CheckedItem {
  Icon: string;
  Propertys?: GoodsProperty[];
  Wear?: number | string;
  GoodsName: string;
  BoxName?: string;
  RefPrice?: number | string;
}
/** What speaks against a trade-up being that of the furnace. */
export interface Comparison {
  ErrorMessage: string;
  /** 1: materials that weren't used; anything else: the wear. */
  ErrorType: number;
  CheckList: CheckedItem[] | null;
}
export const compareTradeUp = withRecord(
  post<{ FurnaceId: string; RealReplaceId: string }, Comparison>('Furnace/HLFinishCheck'),
);
