import { read, type Page } from '@/core/contract';
import type { FurnaceFilter } from './filter';
import type { FurnaceListItem } from '@/trade/furnace/records';

/** Furnaces that are being filled. */
export const findFurnaces = read<
  FurnaceFilter & { SteamGameId: string; FurnaceMasterName: string; PageIndex: number; PageSize: number },
  Page<FurnaceListItem>
>('POST Furnace/HLSquareList');

/** Furnaces that have ended. */
export const getFurnaceRecords = read<
  { GameId: string; FurnaceMasterName: string; PageIndex: number; PageSize: number },
  Page<FurnaceListItem>
>('GET Furnace/AllHlRecord');

/** The outcomes that most furnaces are after today. */
export const getHotProducts = read<void, { Name: string; HashName: string }[]>('GET Furnace/HlDayMaxGoodsList');
