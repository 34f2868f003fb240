import { stored } from '@/core/store';
import { t as inUse } from '@/core/texts';
import type { GameInfo } from '@/core/api/games';

/** The game that the user has selected. In a drawing it is `useStored('SELECTGAME')`. */
export const getCurrentGame = (): GameInfo | undefined => stored.get('SELECTGAME');

/** The section that the goods filter opens with, by its title. */
export const getFillterDefTitle = (t = inUse, game = getCurrentGame()): string => t(game?.SteamGameID === '570' ? 'gota2_hero' : 'leixing');
