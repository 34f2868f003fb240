import { get, post, type Page } from '@/core/contract';
import type { FurnaceFilter } from './filter';
import type { FurnaceListItem } from '@/trade/furnace/records';

/** Furnaces that are being filled. */
export const findFurnaces = post<
  FurnaceFilter & { SteamGameId: string; FurnaceMasterName: string; PageIndex: number; PageSize: number },
  Page<FurnaceListItem>
>('Furnace/HLSquareList');

/** Furnaces that have ended. */
export const getFurnaceRecords = get<
  { GameId: string; FurnaceMasterName: string; PageIndex: number; PageSize: number },
  Page<FurnaceListItem>
>('Furnace/AllHlRecord');

/** The outcomes that most furnaces are after today. */
export const getHotProducts = get<void, { Name: string; HashName: string }[]>('Furnace/HlDayMaxGoodsList');
