import { createContext, use, useEffect } from 'react';
import { stored, useStored } from '@/core/store';
import { sameId, type Id } from '@/core/helpers/sameId';
import type { GameInfo } from '@/core/api/games';

/** Steam's numbers of the games. Packages, resales, cases, trade-ups and furnaces exist in CS2 only, whichever game is selected. */
export const CS2 = '730';
export const DOTA2 = '570';

export const getCurrentGame = (): GameInfo | undefined => stored.get('SELECTGAME');

/** What the platform knows of a game, by Steam's number. */
export const findGame = (id: Id | undefined, games = stored.get('GameDatas')): GameInfo | undefined =>
  games?.find(({ SteamGameID }) => sameId(SteamGameID, id));

/** The game of a page above the main tabs; `undefined` on those, which follow the selected one. `GameScope` provides it. */
export const ThisGame = createContext<{ game: string; turnTo: (game: string) => void } | undefined>(undefined);

/** The game of the page in front, unless that is a main tab. */
let inFront: { game: string } | undefined;
/** The game of the page that is about to open, if `openIn` has set one. */
let next: { game: string } | undefined;

/** Sets the game of the page in front. Returns a function that clears it. */
export function bringToFront(game: string): () => void {
  const own = { game };
  inFront = own;
  next = undefined;
  return () => void (inFront === own && (inFront = undefined));
}

/**
 * Opens a page about a game, or about that of the page in front if there is none. It isn't selected: the main tabs below would load anew,
 * and lose their filters and selected rows.
 */
export function openIn(id: Id | undefined, open: () => void): void {
  const own = (next = { game: findGame(id)?.SteamGameID ?? getGame() });
  open();
  // By then the page has rendered, and keeps it.
  setTimeout(() => void (next === own && (next = undefined)));
}

/** Steam's number of the game of the page in front, which is also that of the page that opens next. In components: `useGame`. */
export const getGame = (): string => (next ?? inFront)?.game ?? getCurrentGame()?.SteamGameID ?? CS2;

/** Selects the game of the main tabs, and of what opens right afterwards. The page in front keeps its own. Returns whether there is such a game. */
export function selectGame(id: Id): boolean {
  const game = findGame(id);
  if (!game) return false;
  stored.set('SELECTGAME', game);
  openIn(game.SteamGameID, () => undefined);
  return true;
}

/** The game of this page: on a main tab the selected one, and above them the one that the page has opened with. */
export function useGame(): string {
  const selected = useStored('SELECTGAME')?.SteamGameID ?? CS2;
  return use(ThisGame)?.game ?? selected;
}

/** The game of this page, as the platform's record. */
export function useGameInfo(): GameInfo | undefined {
  const game = useGame();
  const selected = useStored('SELECTGAME');
  const all = useStored('GameDatas');
  return selected?.SteamGameID === game ? selected : findGame(game, all);
}

/** For a page about one thing: its game, once that is known. What opens from the page is about the same game. */
export function useGameOf(thing: Id | undefined): string {
  const page = use(ThisGame);
  const game = useGame();
  const turnTo = page?.turnTo;
  // Some servers send its number as a number.
  const own = thing ? String(thing) : '';
  useEffect(() => {
    if (own) turnTo?.(own);
  }, [own, turnTo]);
  return own || game;
}

/** Selects another game for the app, and for this page. */
export function useChooseGame(): (id: string) => void {
  const page = use(ThisGame);
  return (id) => void (selectGame(id) && page?.turnTo(id));
}

/** The section that the goods filter opens with. */
export const getFillterDefTitle = (game = getCurrentGame()) => (game?.SteamGameID === DOTA2 ? 'gota2_hero' : 'leixing');
