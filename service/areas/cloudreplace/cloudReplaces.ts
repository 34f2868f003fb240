/*
 * Answers the calls of the cloud trade-up screens: the hall with its latest results and incomes,
 * the user's own cloud list, and the searchable lists with a single detail. Each cloud trade-up
 * has a furnace, from which the handlers read its owner, formula and cost; they filter, sort and
 * page, and leave starting and ending to the trade modules. A result stays out of the hall and the
 * incomes for those with a part in it until markCloudResultSeen has added them to `seenBy`.
 */
import {
  addToCloud,
  endCloudReplace as endCall,
  findCloudReplaces,
  getCloudList,
  getCloudRoom,
  getHall,
  getHallPictures,
  getImportable,
  getIncomes,
  removeFromCloud,
  ReplaceFilter,
} from '@/screens/cloudreplace/api';
import { getCloudReplace } from '@/screens/tradeup/api';
import { FormulaStatus } from '@/core/api/formulas';
import { markCloudResultSeen } from '@/trade/furnace/api';
import { refuse, serve, serveSignedIn, type SignedVisit, type Visit } from '@service/core/dispatch';
import { poster } from '@service/pictures/address';
import { iconOf, propertiesOf, say } from '@service/records/records';
import {
  AS_FURNACE,
  cloudReplacesOf,
  endCloudReplace,
  isOpen,
  roomOf,
  startCloudReplace,
  type CloudReplace,
} from '@service/trade/cloudReplaces/cloudReplaces';
import { cloudDetail, cloudFormula, cloudRecord, incomeRecord } from '@service/trade/cloudReplaces/records';
import { formulasOf, gradeOf, isInSquare, type Formula } from '@service/trade/formulas/formulas';
import { ownFormulaRow } from '@service/trade/formulas/records';
import { furnacesOf } from '@service/trade/furnaces/furnaces';
import { isOf } from '@service/trade/furnaces/records';
import { demoPhone, type World } from '@service/world';
import { demoAccount } from '@service/world/demoAccounts';
import { chosenAccount } from '@service/world/people';
import { day, serverTime } from '@service/world/time';
import { page } from '../home/market';

demoAccount(demoPhone, [
  `云列表为空，配方「${AS_FURNACE}」放入后以合炉方式运行`,
  `has an empty cloud list; the formula “${AS_FURNACE}” runs as a furnace there`,
]);

/** The newest first. */
const newest = (world: World): CloudReplace[] => [...cloudReplacesOf(world).values()].reverse();
/** The finished ones whose result the user may see: those with a part in one have to uncover it first. */
const finished = ({ world, user }: Visit) =>
  newest(world)
    .filter(({ result, furnace, seenBy }) => result && (!user || !isOf(furnace, user) || seenBy.has(user.id)))
    .sort((one, other) => other.result!.at - one.result!.at);

// The hall

serve(getHallPictures, () => {
  const zh = poster(7, ['云汰换', '配方交给云端，材料大家来凑']);
  const en = poster(7, ['Cloud trade-ups', 'Your formula, materials from everybody']);
  return { ImageUrlChineseBlack: zh, ImageUrlChineseWhite: zh, ImageUrlEnglishBlack: en, ImageUrlEnglishWhite: en };
});

/** How many products pass by at the top. */
const SHOWN = 16;

serve(getHall, (_sent, visit) => {
  // `finished` sorts by the time of the result, so the first 16 of these are the latest of the
  // past day.
  const latest = finished(visit).filter(({ result }) => result!.at > Date.now() - day);
  // A result worth exactly its cost counts as kept here, though getIncomes leaves it out. Two kept
  // of three give a rate of 0.6667, and a day without results gives 0 instead of a division by
  // zero.
  const kept = latest.filter(({ result, furnace }) => result!.value >= furnace.simulation.cost);
  return {
    TotalSyntheses: latest.slice(0, SHOWN).map(({ result }) => ({
      Ratity: gradeOf(result!.type),
      Property: propertiesOf(result!.type, visit),
      GoodsImg: iconOf(result!.type),
      SPName: say(result!.type.name, visit),
    })),
    TotalCapRate: latest.length ? Number((kept.length / latest.length).toFixed(4)) : 0,
    InYunReplace: { YunReplaceState: newest(visit.world).some(isOpen) ? 1 : 0 },
  };
});

/** The incomes, by day. */
serve(getIncomes, (_sent, visit) => {
  // A Map keeps the order of insertion, and the results arrive newest first, so the days and the
  // entries within them do too.
  const days = new Map<string, CloudReplace[]>();
  for (const cloud of finished(visit)) {
    const { furnace, result } = cloud;
    // Only formulas in the square with a real gain make an income; breaking even is not enough.
    if (!isInSquare(furnace.formula) || result!.value <= furnace.simulation.cost) continue;
    const date = serverTime(result!.at).slice(0, 10);
    days.set(date, [...(days.get(date) ?? []), cloud]);
  }
  return [...days.values()].map((clouds) => ({
    RecordResponseModels: clouds.map((cloud) => incomeRecord(cloud, visit)),
  }));
});

// The user's cloud list

const own = ({ user, world }: SignedVisit) => newest(world).filter(({ furnace }) => furnace.owner === user);

/**
 * Searches the user's own ones alone, so somebody else's number is refused just like one that
 * doesn't exist.
 */
const ownCloud = (id: string, visit: SignedVisit): CloudReplace =>
  own(visit).find((cloud) => cloud.id === String(id)) ??
  refuse(3002, ['该云汰换不存在或已删除', 'This cloud trade-up doesn’t exist any more']);

serveSignedIn(getCloudList, (_sent, visit) =>
  own(visit)
    .filter(({ result }) => !result)
    .map((cloud) => cloudFormula(cloud, visit)),
);

/** The user's formulas that could be traded up, and aren't in the cloud already. */
function importable(visit: SignedVisit): Formula[] {
  // Only open trade-ups block their formula: once one is no longer open, the same formula can be
  // added again.
  const used = own(visit)
    .filter(isOpen)
    .map(({ furnace }) => furnace.formula);
  return [...formulasOf(visit.world).values()].filter(
    (formula) =>
      formula.owner === visit.user &&
      formula.status !== FormulaStatus.removed &&
      formula.materials.every(({ wear }) => wear !== undefined) &&
      !used.includes(formula),
  );
}

serveSignedIn(getImportable, (_sent, visit) => importable(visit).map((formula) => ownFormulaRow(formula, visit)));

serveSignedIn(getCloudRoom, (_sent, { user, world }) => ({ LeftAddFormulaCount: roomOf(world, user) }));

serveSignedIn(addToCloud, ({ FormulaIds }, visit) => {
  const { user, world } = visit;
  const found = importable(visit).filter(({ id }) => FormulaIds.includes(id));
  // All or nothing: if one of three ids can't be added, two are found and the call is refused. An
  // id given twice is refused as well, since it is found only once.
  if (!found.length || found.length !== FormulaIds.length)
    return refuse(500, ['部分配方已无法添加，请刷新后重试', 'Some of these formulas can’t be added any more']);
  // Tested for the whole batch before the first one starts, so a full list never takes in just a
  // part of it.
  if (found.length > roomOf(world, user))
    return refuse(500, ['云列表已满', 'There isn’t enough room in your cloud list']);
  for (const formula of found) startCloudReplace(world, user, formula);
  return true;
});

serveSignedIn(removeFromCloud, ({ YunReplaceId }, visit) => {
  const cloud = ownCloud(YunReplaceId, visit);
  const { Count, IsFurnace } = cloudFormula(cloud, visit);
  // Judged by the same record that getCloudList sends, so the refusal agrees with what the list
  // shows.
  if (Count || IsFurnace) return refuse(500, ['已有材料，无法删除', 'It has materials: it can’t be removed']);
  return cloudReplacesOf(visit.world).delete(cloud.id);
});

serveSignedIn(endCall, ({ ReturnMatSteamId, YunReplaceId }, visit) => {
  const { user, world } = visit;
  // The arguments are worked out first, so a trade-up that isn't the user's is refused before
  // anything ends.
  endCloudReplace(world, ownCloud(YunReplaceId, visit), chosenAccount(user, ReturnMatSteamId));
  return true;
});

// The lists, and a single one

serveSignedIn(findCloudReplaces, ({ ReplaceState, SortPrice, ShowType, YunNum, ...query }, visit) => {
  const { user, world } = visit;
  const state = Number(ReplaceState);
  const number = YunNum.trim().toLowerCase();
  // ShowType '1' shows everybody's, any other value those the user has a part in. The state
  // `tradedUp` asks for a result, `all` takes both, and the rest ask for none. The number may
  // match in part and in either case, and an empty one matches everything.
  const found = newest(world).filter(
    ({ endedAt, furnace, result, num }) =>
      !endedAt &&
      (ShowType === '1' || isOf(furnace, user)) &&
      (state === ReplaceFilter.all || (state === ReplaceFilter.tradedUp) === !!result) &&
      num.toLowerCase().includes(number),
  );
  // The latest change comes first.
  const moment = ({ result, startedAt }: CloudReplace) => result?.at ?? startedAt;
  const cost = ({ furnace }: CloudReplace) => furnace.simulation.cost;
  const order = Number(SortPrice);
  // 2 puts the dearest first and any other number but 0 the cheapest; 0 or no number falls back to
  // the latest change. The filter has made a new array, so sorting leaves the world's own order
  // alone.
  found.sort((one, other) =>
    order ? (order === 2 ? cost(other) - cost(one) : cost(one) - cost(other)) : moment(other) - moment(one),
  );
  return {
    TotalRecord: found.length,
    PageResult: page(found, { PageIndex: Number(query.PageIndex), PageSize: Number(query.PageSize) }).map((cloud) =>
      cloudRecord(cloud, visit),
    ),
  };
});

serve(getCloudReplace, ({ yunReplaceId }, visit) => {
  // Furnaces move on by themselves.
  furnacesOf(visit.world);
  // Read only after furnacesOf, which is called for its effect and not its value. An unknown
  // number gives null here, not a refusal.
  const cloud = cloudReplacesOf(visit.world).get(String(yunReplaceId));
  return cloud ? cloudDetail(cloud, visit) : null;
});

serveSignedIn(markCloudResultSeen, ({ yunReplaceId }, { user, world }) => {
  const cloud = cloudReplacesOf(world).get(String(yunReplaceId));
  // Without a result there is nothing to uncover, so a trade-up still under way is refused like a
  // missing one.
  if (!cloud?.result) return refuse(3002, ['该云汰换不存在', 'This cloud trade-up doesn’t exist any more']);
  // A set, so repeating the call changes nothing.
  cloud.seenBy.add(user.id);
  return true;
});
