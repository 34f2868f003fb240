import { getIncome, getIncomeCurves, type IncomeCurvePoint } from '@/screens/wallet/api';
import { serveSignedIn } from '@service/core/dispatch';
import { yuan } from '@service/records/records';
import { demoPhone, type User, type World } from '@service/world';
import { randomFrom } from '@service/world/random';
import { day, momentOf, serverTime } from '@service/world/time';

/** What a day has brought. Money in fen. */
interface Day {
  at: number;
  amount: number;
  count: number;
  profit: number;
}

const DAYS = 365;

/** Somebody's last year, the oldest day first. Dota 2 has had a smaller part in it. */
const yearOf = (world: World, user: User, kind: 'sale' | 'rent', game: string): Day[] =>
  world.part(`income ${kind} ${game} ${user.id}`, () => {
    if (user.phone !== demoPhone) return [];
    const random = randomFrom(`${world.seed} income ${kind} ${game}`);
    return Array.from({ length: DAYS }, (_, index) => {
      const count = random.whole(0, game === '730' ? 6 : 2);
      const amount = count * random.whole(40, kind === 'sale' ? 900 : 60) * 100;
      return {
        at: world.start - (DAYS - 1 - index) * day,
        amount,
        count,
        profit: Math.round(amount * random.between(-0.05, 0.18)),
      };
    });
  });

const total = (days: readonly Day[], field: 'amount' | 'count' | 'profit') =>
  days.reduce((sum, each) => sum + each[field], 0);

serveSignedIn(getIncome, ({ SteamGameID, StartTime, EndTime }, { world, user }) => {
  const [from, to] = [StartTime ? momentOf(StartTime) : 0, EndTime ? momentOf(EndTime) : Infinity];
  const daysOf = (kind: 'sale' | 'rent') =>
    yearOf(world, user, kind, SteamGameID).filter(({ at }) => at >= from && at < to);
  const [sales, rents] = [daysOf('sale'), daysOf('rent')];
  return {
    SellingInCome: {
      TransAmount: yuan(total(sales, 'amount')),
      TransCount: total(sales, 'count'),
      Profit: yuan(total(sales, 'profit')),
    },
    RentInCome: { TransAmount: yuan(total(rents, 'amount')), TransCount: total(rents, 'count') },
  };
});

serveSignedIn(getIncomeCurves, (_sent, { world, user }) => {
  const curveOf = (kind: 'sale' | 'rent'): IncomeCurvePoint[] =>
    yearOf(world, user, kind, '730').map(({ at, amount, count, profit }) => ({
      Time: `${serverTime(at).slice(0, 10)} 00:00:00`,
      TransAmount: yuan(amount),
      Count: count,
      ...(kind === 'sale' && { Profit: yuan(profit) }),
    }));
  return { SellCurves: curveOf('sale'), RentCurves: curveOf('rent') };
});
