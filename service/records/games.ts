import { getGames, type GameInfo } from '@/core/api/games';
import { serve } from '../core/dispatch';
import { gameIcon } from '../pictures/address';
import type { SteamGame } from '../world';

const game = (SteamGameID: SteamGame, ID: string, name: string): GameInfo => ({
  ID,
  ShortName: name,
  FullName: name,
  GameIcon: gameIcon(SteamGameID),
  CategoryID: '1',
  IsShowGoodDetails: 0,
  SteamGameID,
  IsWebDelivery: 1,
  WebDescript: '',
  WebKeyWords: '',
  ListBackGroudImg: null,
});

export const games = [
  game('730', '9ee1cb7268e444be94fb2bddd19834b2', 'CS2'),
  game('570', '5c0d3f7ab1e24968a7f2d4e81b96c053', 'Dota 2'),
];

/** Takes the Steam game id and the platform's own. */
export const gameOf = (id: string | number | undefined): SteamGame =>
  (games.find(({ ID, SteamGameID }) => ID === id || SteamGameID === String(id)) ?? games[0]!).SteamGameID as SteamGame;

serve(getGames, () => games);
