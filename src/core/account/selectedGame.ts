import { stored } from '@/core/store';
import type { GameInfo } from '@/core/api/games';

/** The selected game. Components use `useStored('SELECTGAME')`, which re-renders them. */
export const getCurrentGame = (): GameInfo | undefined => stored.get('SELECTGAME');

/** The section that the goods filter opens with. */
export const getFillterDefTitle = (game = getCurrentGame()) => (game?.SteamGameID === '570' ? 'gota2_hero' : 'leixing');
