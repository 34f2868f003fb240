import { useState } from 'react';
import { stored, useStored } from '@/core/store';
import type { GameInfo } from '@/core/api/games';

/** Steam's numbers of the games. Packages, resales, cases, trade-ups and furnaces exist in CS2 only, whichever game is selected. */
export const CS2 = '730';
export const DOTA2 = '570';

export const getCurrentGame = (): GameInfo | undefined => stored.get('SELECTGAME');

/** Steam's number of the selected game. */
export const getGame = (): string => getCurrentGame()?.SteamGameID ?? CS2;

/** The same in components: re-renders when another game is selected. */
export const useGame = (): string => useStored('SELECTGAME')?.SteamGameID ?? CS2;

/**
 * The game that was selected when a page opened. A tapped notice or a friend's code selects another one above it, and its items stay
 * what they are.
 */
export const useOpenedGame = (): string => useState(getGame)[0];

/** The section that the goods filter opens with. */
export const getFillterDefTitle = (game = getCurrentGame()) => (game?.SteamGameID === DOTA2 ? 'gota2_hero' : 'leixing');
