import { change, read, type Page } from '@/core/contract';
import type { GoodsProperty } from '@/core/api/market';

export const publishFurnace = change<{ FurnaceID: string; GameId: string }, boolean>('POST Furnace/FurnaceToPublic', {
  failsIf: 'empty',
});

/** The user agrees with what has come out. */
export const confirmResult = change<{ FuranceID: string }, boolean>('POST Furnace/FurnaceConfirm', {
  failsIf: 'empty',
});

/** The server trades up in the game. `Flag`: see `TradeUpFlag`. */
export const tradeUpFurnace = change<{ FurnaceId: string }, { Flag: number; succMsg?: string }>(
  'POST Furnace/OneKeyReplace',
  { failsIf: 'empty' },
);

/** A trade-up that the user has made in the game on the last day. */
export interface RecentTradeUp {
  Id: string;
  /** What a simulation expects most, with its chance as a fraction. */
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
/** What speaks against a trade-up being that of the furnace. */
export interface Comparison {
  ErrorMessage: string;
  /** 1: materials that weren't used; anything else: the wear. */
  ErrorType: number;
  CheckList: CheckedItem[] | null;
}
export const compareTradeUp = read<{ FurnaceId: string; RealReplaceId: string }, Comparison>(
  'POST Furnace/HLFinishCheck',
  { failsIf: 'empty' },
);
