import { read, type Nothing } from '@/core/contract';

export interface GameInfo {
  ID: string;
  ShortName: string;
  FullName: string;
  GameIcon: string;
  CategoryID: string;
  IsShowGoodDetails: number;
  SteamGameID: string;
  IsWebDelivery: number;
  WebDescript: string;
  WebKeyWords: string;
  ListBackGroudImg: string | null;
}

export const getGames = read<Nothing, GameInfo[]>('GET Game/GetGameDatas', { failsIf: 'empty' });
