import { getCaseDetail, getCaseHall, getCaseNames, getCaseOwner, getOpenRecords, getTopItems } from '@/screens/box/api';
import type { Page } from '@/core/contract';
import { refuse, serve } from '@service/core/dispatch';
import { say } from '@service/records/records';
import { boxesOf } from '@service/trade/cases/boxes';
import {
  caseSetsOf,
  dropsOf,
  isOnSale,
  isTop,
  luckOf,
  rarityOf,
  type CaseSet,
  type Drop,
} from '@service/trade/cases/sets';
import type { World } from '@service/world';
import { day, serverTime } from '@service/world/time';
import { matchesWords } from '../home/market';
import { caseSetRecord, dropRecord, tallies } from './records';

export function pageOf<Row>(rows: readonly Row[], index: unknown, size: unknown): Page<Row> {
  const [at, count] = [Number(index ?? 1), Number(size ?? 20)];
  return { PageResult: rows.slice((at - 1) * count, at * count), TotalRecord: rows.length };
}

/** Cases since the last top drop of this kind. */
const padded = (world: World, { account, box }: CaseSet): number => {
  const drops = dropsOf(world, account).filter((drop) => drop.box === box);
  return drops.length - drops.findLastIndex(isTop);
};

function sorted(world: World, sets: CaseSet[], by: number): CaseSet[] {
  const newest = sets.sort((one, other) => other.since - one.since);
  const highest = (worth: (set: CaseSet) => number) => {
    const worths = new Map(newest.map((set) => [set, worth(set)]));
    return newest.sort((one, other) => worths.get(other)! - worths.get(one)!);
  };
  if (by === 2) return highest(({ price }) => -price);
  if (by === 3) return newest.filter(({ minimum }) => minimum === 1);
  if (by === 4) return highest((set) => padded(world, set));
  if (by === 5) return highest(({ account }) => luckOf(world, account).rate);
  return newest;
}

serve(getCaseHall, ({ SearchValue = '', SortValue, SteamId, PageIndex, PageSize }, visit) => {
  const sets = [...caseSetsOf(visit.world).values()].filter(
    (set) =>
      isOnSale(visit.world, set) && (!SteamId || set.account.steamId === SteamId) && matchesWords(set.box, SearchValue),
  );
  const { PageResult, TotalRecord } = pageOf(sorted(visit.world, sets, Number(SortValue)), PageIndex, PageSize);
  return { PageResult: PageResult.map((set) => caseSetRecord(set, visit)), TotalRecord };
});

const recent = (drops: readonly Drop[]) => drops.filter(({ at }) => at > Date.now() - day);

serve(getCaseDetail, ({ GoodsNum }, visit) => {
  const set = caseSetsOf(visit.world).get(GoodsNum) ?? refuse(3002, ['该套箱不存在', 'There are no such cases']);
  const drops = recent(dropsOf(visit.world, set.account));
  return {
    ...caseSetRecord(set, visit),
    HashName: set.box.hashName,
    BoxsDayRecord: {
      SellerSteamId: set.account.steamId,
      UpdateTime: serverTime(drops.at(-1)?.at ?? visit.world.start),
      BoxsDayRecords: tallies(drops, visit),
    },
  };
});

/** Special items first, then by rarity and value. */
const worth = (drop: Drop) => (isTop(drop) ? 1e12 : 0) + (rarityOf(drop.type) % 10) * 1e9 + drop.type.price;

serve(getTopItems, ({ SteamId, TopsCount, Is24Hours }, visit) => {
  const drops = dropsOf(visit.world, { steamId: SteamId });
  return [...(Is24Hours === 'true' ? recent(drops) : drops)]
    .sort((one, other) => worth(other) - worth(one))
    .slice(0, Number(TopsCount))
    .map((drop) => dropRecord(drop, visit));
});

serve(getCaseNames, ({ PageIndex, PageSize }, visit) => {
  const names = boxesOf(visit.world)
    .filter(({ kind }) => kind === 'case' || kind === 'capsule')
    .map(({ icon, name }) => ({ Image: icon, Name: say(name, visit) }));
  return pageOf(names, PageIndex, PageSize);
});

serve(getCaseOwner, ({ SteamId }, visit) => {
  const account = visit.world.accounts.get(SteamId) ?? refuse(3002, ['该账号不存在', 'There is no such Steam account']);
  const { opened, golden, rate } = luckOf(visit.world, account);
  return {
    SteamId,
    SellerHead: account.owner.avatar,
    SellerUserName: account.owner.name,
    OpenCount: opened,
    GoldenCount: golden,
    GoldenRate: rate,
  };
});

serve(getOpenRecords, ({ SteamId, HashName, PageIndex, PageSize }, visit) => {
  const drops = dropsOf(visit.world, { steamId: SteamId }).filter(({ box }) => !HashName || box.hashName === HashName);
  return pageOf(tallies(drops, visit), PageIndex, PageSize);
});
