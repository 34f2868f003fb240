import { FurnaceState } from '@/trade/furnace/records';
import { refuse, type SignedVisit } from '@service/core/dispatch';
import { later } from '@service/core/later';
import { drawPage, escape, pages } from '@service/core/pages';
import { furnacesOf, showResult, tradeUpFurnace, type Furnace } from './furnaces';
import type { World } from '@service/world';

/** Owners who trade up in the game themselves, and have the platform look for it afterwards. */

const isReady = (furnace: Furnace, world: World): boolean =>
  furnace.state === FurnaceState.tradingUp &&
  !furnace.isCloud &&
  !world.traders.includes(furnace.owner) &&
  !furnace.played;

export const furnaceToFinish = (id: unknown, { user, world }: SignedVisit): Furnace => {
  const furnace = furnacesOf(world).get(String(id));
  return furnace?.owner === user && furnace.state === FurnaceState.tradingUp
    ? furnace
    : refuse(500, ['该熔炉不在汰换中，请刷新后查看', 'This furnace isn’t waiting to be traded up']);
};

/** The second check finds it. */
const SEARCH = 8000;

/** Looks for the trade-up in the game. `false`: nothing was traded up yet. */
export function verifyFurnace(id: unknown, visit: SignedVisit): boolean {
  const furnace = furnaceToFinish(id, visit);
  const tradeUp = furnace.played;
  if (!tradeUp) return false;
  later(SEARCH, () => {
    if (furnace.state === FurnaceState.tradingUp) showResult(furnace, tradeUp, visit.world);
  });
  return true;
}

pages.push({
  path: '/play/game',
  plays: ['CS2：汰换熔炉的材料', 'CS2: trade up a furnace'],
  draw: (query, { world }) => {
    const ready = [...furnacesOf(world).values()].filter((furnace) => isReady(furnace, world));
    const chosen = ready.find(({ id }) => id === query.furnace);
    if (chosen) chosen.played = tradeUpFurnace(chosen, world);
    const rows = ready
      .filter((furnace) => furnace !== chosen)
      .map(
        ({ id, title, num }) =>
          `<li><p>${escape(title || num)}<br><small>${escape(num)}</small></p><a href="/play/game?furnace=${escape(id)}">汰换 · Trade up</a></li>`,
      );
    const done = chosen ? `<p>${escape(chosen.title || chosen.num)}：已汰换 · Traded up</p>` : '';
    return drawPage(query, 'CS2', `${done}<ul>${rows.join('') || '<li>没有集齐的熔炉 · No full furnace</li>'}</ul>`);
  },
});
