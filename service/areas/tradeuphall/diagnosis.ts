import sharp from 'sharp';
import { updateTradeUps } from '@/core/api/formulas';
import { money } from '@/core/helpers/money';
import {
  getDiagnosisRecords,
  getGrade,
  getGradePicture,
  getIncomeCurve,
  getUpdateState,
  type DiagnosisGrade,
  type DiagnosisRecord,
} from '@/screens/tradeuphall/api';
import { serveSignedIn, type SignedVisit, type Visit } from '@service/core/dispatch';
import { escape } from '@service/core/pages';
import { iconOf, isEnglish, propertiesOf, say, yuan } from '@service/records/records';
import { simulate, tradeUpsOf, type TradeUp } from '@service/trade/formulas/formulas';
import { verifyFurnace } from '@service/trade/furnaces/game';
import type { User } from '@service/world';
import { day, serverTime } from '@service/world/time';
import type { Name } from '@service/world/terms';
import { page } from '../home/market';

/** What a user's real trade-ups come to. */

/** Another user, where the request names one. */
const subjectOf = (id: string | undefined, { world, user }: SignedVisit): User | undefined =>
  id ? world.users.get(id) : user;

const tradeUpsBy = (user: User | undefined, { world }: Visit): TradeUp[] =>
  tradeUpsOf(world).filter((tradeUp) => tradeUp.user === user);

const sum = (tradeUps: readonly TradeUp[], value: (tradeUp: TradeUp) => number): number =>
  tradeUps.reduce((total, tradeUp) => total + value(tradeUp), 0);
const incomeOf = ({ paid, value }: TradeUp): number => value - paid;

const praise: Name[] = [
  ['本月还没有汰换记录', 'No trade-ups this month'],
  ['万事开头难，多模拟再动手', 'Every start is hard. Simulate first!'],
  ['已经摸到门道了', 'You are getting the hang of it'],
  ['眼光不错，收益稳定', 'A good eye, and a steady income'],
  ['多数玩家都该向您请教', 'Most players could learn from you'],
  ['大师手笔，炉炉生金', 'A master at work'],
];

function gradeOf(month: string, user: User | undefined, visit: Visit): DiagnosisGrade {
  const tradeUps = tradeUpsBy(user, visit).filter(({ at }) => serverTime(at).startsWith(month));
  const { length } = tradeUps;
  const share = (matches: (tradeUp: TradeUp) => boolean) =>
    length ? Number((tradeUps.filter(matches).length / length).toFixed(4)) : 0;
  const breakEven = share((tradeUp) => incomeOf(tradeUp) >= 0);
  const level = length ? Math.min(4, Math.floor(breakEven * 5)) : -1;
  return {
    Level: level,
    Description: say(praise[level + 1]!, visit),
    ReplaceCount: length,
    SuccessRate: share(({ materials, product }) => simulate(materials, visit.world).best.type === product.type),
    CapitalPreservationRate: breakEven,
    TotalProfit: yuan(sum(tradeUps, incomeOf)),
    TotalCost: yuan(sum(tradeUps, ({ paid }) => paid)),
    TotalValue: yuan(sum(tradeUps, ({ value }) => value)),
  };
}

serveSignedIn(getGrade, ({ YearMonth, userid }, visit) => gradeOf(YearMonth, subjectOf(userid, visit), visit));

serveSignedIn(getIncomeCurve, ({ TimeType, UserId }, visit) => {
  const tradeUps = tradeUpsBy(subjectOf(UserId, visit), visit);
  if (!tradeUps.length) return [];
  const days = { 1: 7, 2: 30, 3: 182 }[Number(TimeType)] ?? 7;
  const step = days > 100 ? 7 : 1;
  return Array.from({ length: Math.floor(days / step) }, (_, at) => {
    const end = Date.now() - (Math.floor(days / step) - 1 - at) * step * day;
    const recent = tradeUps.filter((tradeUp) => tradeUp.at <= end && tradeUp.at > end - step * day);
    return { Time: serverTime(end), Price: yuan(sum(recent, incomeOf)) };
  });
});

const recordOf = ({ id, materials, product, paid, value }: TradeUp, visit: Visit): DiagnosisRecord => ({
  ReplaceId: id,
  MatsPrice: yuan(paid),
  Income: yuan(value),
  RecordRealMats: materials.map(({ type }) => ({ GoodImg: iconOf(type), Property: propertiesOf(type, visit) })),
  RealGoodImg: iconOf(product.type),
  RealGoodName: say(product.type.name, visit),
  Property: propertiesOf(product.type, visit),
});

serveSignedIn(getDiagnosisRecords, ({ SortType, PageIndex = '1', PageSize, UserId }, visit) => {
  const days = new Map<string, TradeUp[]>();
  for (const tradeUp of tradeUpsBy(subjectOf(UserId, visit), visit)) {
    const date = serverTime(tradeUp.at).slice(0, 10);
    days.set(date, [...(days.get(date) ?? []), tradeUp]);
  }
  const rows = [...days].map(([date, tradeUps]) => ({ date, tradeUps, income: sum(tradeUps, incomeOf) }));
  const isByPrice = SortType === '1' || SortType === '2';
  const up = SortType === '1' || SortType === '3' ? 1 : -1;
  rows.sort((one, other) => up * (isByPrice ? one.income - other.income : one.date < other.date ? -1 : 1));
  return {
    PageResult: page(rows, { PageIndex: Number(PageIndex), PageSize: Number(PageSize) }).map(
      ({ date, tradeUps, income }) => ({
        ReplaceData: date,
        IncomeForDay: yuan(income),
        RecordResponseModels: tradeUps.map((tradeUp) => recordOf(tradeUp, visit)),
      }),
    ),
    TotalRecord: rows.length,
  };
});

/** How often each user has asked since the last update began: it is ready at the third time. */
const asked = new WeakMap<User, number>();

serveSignedIn(updateTradeUps, (sent, visit) => {
  if (sent.furnaceId) return verifyFurnace(sent.furnaceId, visit);
  asked.set(visit.user, 0);
  return true;
});
serveSignedIn(getUpdateState, (_, { user }) => {
  const times = (asked.get(user) ?? 0) + 1;
  asked.set(user, times);
  return { FetchStatus: times < 3 ? 0 : 1 };
});

serveSignedIn(getGradePicture, async ({ YearMonth }, visit) => {
  const { user } = visit;
  const grade = gradeOf(YearMonth, user, visit);
  const [WIDTH, HEIGHT] = [690, 1050];
  const texts = isEnglish(visit)
    ? ['Trade-up grade', 'Trade-ups', 'Break-even', 'Income']
    : ['汰换评级', '汰换次数', '保本率', '汰换收益'];
  const line = (x: number, y: number, size: number, text: string, more = '') =>
    `<text x="${x}" y="${y}" font-family="sans-serif" font-size="${size}" fill="#fff" text-anchor="middle" ${more}>${escape(text)}</text>`;
  const figure = (x: number, title: string, value: string) =>
    line(x, 850, 34, value, 'font-weight="700"') + line(x, 900, 26, title, 'fill-opacity=".7"');
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${WIDTH}" height="${HEIGHT}">
    <defs>
      <linearGradient id="g" x2=".4" y2="1"><stop offset="0" stop-color="#5474f4"/><stop offset="1" stop-color="#101c3f"/></linearGradient>
      <linearGradient id="m" x2="1" y2="1"><stop offset="0" stop-color="#ffe09a"/><stop offset="1" stop-color="#f08a1a"/></linearGradient>
    </defs>
    <rect width="100%" height="100%" rx="36" fill="url(#g)"/>
    ${line(345, 110, 44, texts[0]!, 'font-weight="700"')}
    ${line(345, 165, 28, `${user.name} · ${YearMonth}`, 'fill-opacity=".75"')}
    <path d="M345 240 L505 325 V490 C505 565 420 625 345 650 C270 625 185 565 185 490 V325 Z" fill="url(#m)"/>
    ${line(345, 520, 210, 'DCBAS'[grade.Level] ?? '?', 'font-weight="700"')}
    ${line(345, 730, 30, grade.Description)}
    ${figure(130, texts[1]!, String(grade.ReplaceCount))}
    ${figure(345, texts[2]!, `${Math.round(grade.CapitalPreservationRate * 100)}%`)}
    ${figure(560, texts[3]!, money(grade.TotalProfit))}
    ${line(345, 1000, 26, 'Tavrolin', 'fill-opacity=".5"')}
  </svg>`;
  const picture = await sharp(Buffer.from(svg)).png().toBuffer();
  return { Base64: `data:image/png;base64,${picture.toString('base64')}` };
});
