import { findFurnaces, getFurnaceRecords, getHotProducts } from '@/screens/furnace/square/api';
import { FurnaceState, SlotState } from '@/trade/furnace/records';
import { serve } from '@service/core/dispatch';
import { pages, drawPage } from '@service/core/pages';
import { say } from '@service/records/records';
import { gradeOf } from '@service/trade/formulas/formulas';
import { furnacesOf, type Furnace } from '@service/trade/furnaces/furnaces';
import { furnaceRow } from '@service/trade/furnaces/records';
import type { World } from '@service/world';
import { levelOf } from '@service/world/people';
import { page } from '../home/market';

/** The lists of furnaces that everybody sees. */

const isBy = ({ owner }: Furnace, name: string | undefined): boolean =>
  owner.name.toLowerCase().includes((name ?? '').trim().toLowerCase());

const open = (world: World): Furnace[] =>
  [...furnacesOf(world).values()]
    .filter(({ state, isPublic }) => state === FurnaceState.pooling && isPublic)
    .sort((one, other) => other.createdAt - one.createdAt);

/** How often an owner's furnaces have brought back what they cost, in per cent. */
function rateOf({ owner }: Furnace, world: World): number {
  const ended = [...furnacesOf(world).values()].filter((one) => one.owner === owner && one.result);
  const won = ended.filter(({ result, simulation }) => result!.value >= simulation.cost);
  return ended.length ? (won.length / ended.length) * 100 : 0;
}

/** "0" stands for special items, which belong to no collection. */
const gradeIn = ({ simulation: { best } }: Furnace): string =>
  best.type.collection ? String(gradeOf(best.type)) : '0';

serve(findFurnaces, (query, visit) => {
  const { world } = visit;
  const { Raritys, UserLevel, HotProducts, ReplaceType } = query;
  const found = open(world).filter(
    (furnace) =>
      isBy(furnace, query.FurnaceMasterName) &&
      (!Raritys.length || Raritys.includes(gradeIn(furnace))) &&
      (!UserLevel.length || UserLevel.includes(String(levelOf(furnace.owner)))) &&
      (!HotProducts.length || HotProducts.includes(furnace.simulation.best.type.hashName)) &&
      (!ReplaceType || (ReplaceType === 1) === furnace.isCloud) &&
      (!query.UserCPR || rateOf(furnace, world) >= query.UserCPR) &&
      furnace.simulation.breakEven * 100 >= query.FormulaCPR &&
      furnace.slots.filter(({ state }) => state === SlotState.empty).length >= query.AddMatCount,
  );
  return { PageResult: page(found, query).map((furnace) => furnaceRow(furnace, visit)), TotalRecord: found.length };
});

serve(getFurnaceRecords, ({ FurnaceMasterName, PageIndex, PageSize }, visit) => {
  const found = [...furnacesOf(visit.world).values()]
    .filter((furnace) => furnace.state === FurnaceState.completed && isBy(furnace, FurnaceMasterName))
    .sort((one, other) => other.result!.at - one.result!.at);
  const shown = page(found, { PageIndex: Number(PageIndex), PageSize: Number(PageSize) });
  return { PageResult: shown.map((furnace) => furnaceRow(furnace, visit)), TotalRecord: found.length };
});

serve(getHotProducts, (_, visit) => {
  const counts = new Map<string, { Name: string; HashName: string; count: number }>();
  for (const { simulation } of open(visit.world)) {
    const { type } = simulation.best;
    const known = counts.get(type.hashName);
    if (known) known.count++;
    else counts.set(type.hashName, { Name: say(type.name, visit), HashName: type.hashName, count: 1 });
  }
  return [...counts.values()]
    .sort((one, other) => other.count - one.count)
    .slice(0, 8)
    .map(({ Name, HashName }) => ({ Name, HashName }));
});

pages.push({
  path: '/site/group',
  draw: (query) =>
    drawPage(query, 'Tavrolin QQ 群', '<p>这里是用户群的邀请页面。</p><p>This page invites to the users’ group.</p>'),
});
