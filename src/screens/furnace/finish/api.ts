import { change, read, type Page } from '@/core/contract';
import type { GoodsProperty } from '@/core/api/market';

export const publishFurnace = change<{ FurnaceID: string; GameId: string }, boolean>('POST Furnace/FurnaceToPublic', {
  failsIf: 'empty',
});

/** Confirms the result of a furnace. */
export const confirmResult = change<{ FuranceID: string }, boolean>('POST Furnace/FurnaceConfirm', {
  failsIf: 'empty',
});

/** Trades up with one click: the platform does it in the game. `Flag` is a `TradeUpFlag`. */
export const tradeUpFurnace = change<{ FurnaceId: string }, { Flag: number; succMsg?: string }>(
  'POST Furnace/OneKeyReplace',
  { failsIf: 'empty' },
);

/** A trade-up that the user has made in the game in the last 24 hours. */
export interface RecentTradeUp {
  Id: string;
  /** The most likely outcome in a simulation, with its probability as a fraction. */
  SimulatedProperty?: GoodsProperty[] | null;
  SimulationImg?: string;
  SimulatedProbability?: number;
  SimulatedValue?: number | string;
  Property?: GoodsProperty[] | null;
  RealImg?: string;
  RealWear?: number | null;
  RealValue?: number | string;
}
interface RecentQuery {
  gameId: string;
  PageIndex: number;
  PageSize: number;
}
export const getRecentTradeUps = read<RecentQuery, Page<RecentTradeUp>>(
  'GET ReplaceDiagnosis/GetUserReplaceDiagnosis24',
);

export interface CheckedItem {
  Icon: string;
  Propertys?: GoodsProperty[] | null;
  Wear?: number;
  GoodsName: string;
  BoxName?: string;
  RefPrice?: number;
}
/** Differences that speak against the trade-up belonging to the furnace. */
export interface Comparison {
  ErrorMessage: string;
  /** 1: unused materials, otherwise a different wear. */
  ErrorType: number;
  CheckList: CheckedItem[] | null;
}
export const compareTradeUp = read<{ FurnaceId: string; RealReplaceId: string }, Comparison>(
  'POST Furnace/HLFinishCheck',
  { failsIf: 'empty' },
);
