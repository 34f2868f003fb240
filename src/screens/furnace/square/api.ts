import { read, type Page } from '@/core/contract';
import type { FurnaceFilter } from './filter';
import type { FurnaceListItem } from '@/trade/furnace/records';

/** Furnaces that still need materials. */
export const findFurnaces = read<
  FurnaceFilter & { SteamGameId: string; FurnaceMasterName: string; PageIndex: number; PageSize: number },
  Page<FurnaceListItem>
>('POST Furnace/HLSquareList');

/** Completed furnaces. */
export const getFurnaceRecords = read<
  { GameId: string; FurnaceMasterName: string; PageIndex: number; PageSize: number },
  Page<FurnaceListItem>
>('GET Furnace/AllHlRecord');

/** Today's most wanted outcomes. */
export const getHotProducts = read<void, { Name: string; HashName: string }[]>('GET Furnace/HlDayMaxGoodsList');
