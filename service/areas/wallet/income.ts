import { getIncome, getIncomeCurves, type IncomeCurvePoint } from '@/screens/wallet/api';
import { serveSignedIn } from '@service/core/dispatch';
import { yuan } from '@service/records/records';
import { ordersOf } from '@service/trade/orders/orders';
import { Flow, walletOf } from '@service/trade/wallets';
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

/** The year before the service's start, the oldest day first. Dota 2 has had a smaller part in it, and nothing for rent. */
const pastOf = (world: World, user: User, kind: 'sale' | 'rent', game: string): Day[] =>
  world.part(`income ${kind} ${game} ${user.id}`, () => {
    if (user.phone !== demoPhone || (kind === 'rent' && game !== '730')) return [];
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

/** What has been paid since. Only what is sold can be of another game than CS2. */
const paidTo = (world: World, user: User, kind: 'sale' | 'rent', game: string): Day[] =>
  walletOf(world, user)
    .movements.filter(({ flow }) => flow === (kind === 'sale' ? Flow.sale : Flow.rentOut))
    .flatMap(({ at, amount, order }) => {
      const { listing, price, discount = 0, cost } = ordersOf(world).get(order?.num ?? '') ?? {};
      if ((listing?.asset.type.game ?? '730') !== game) return [];
      const profit = cost === undefined ? 0 : amount - cost;
      return [{ at, amount: price === undefined ? amount : price + discount, count: 1, profit }];
    });

const daysOf = (...of: Parameters<typeof paidTo>): Day[] => [...pastOf(...of), ...paidTo(...of)];

const total = (days: readonly Day[], field: 'amount' | 'count' | 'profit') =>
  days.reduce((sum, each) => sum + each[field], 0);

serveSignedIn(getIncome, ({ SteamGameID, StartTime, EndTime }, { world, user }) => {
  const [from, to] = [StartTime ? momentOf(StartTime) : 0, EndTime ? momentOf(EndTime) : Infinity];
  const inPeriod = (kind: 'sale' | 'rent') =>
    daysOf(world, user, kind, SteamGameID).filter(({ at }) => at >= from && at < to);
  const [sales, rents] = [inPeriod('sale'), inPeriod('rent')];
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
  const curveOf = (kind: 'sale' | 'rent'): IncomeCurvePoint[] => {
    const days = daysOf(world, user, kind, '730').map((each) => ({ ...each, date: serverTime(each.at).slice(0, 10) }));
    return [...new Set(days.map(({ date }) => date))].map((name) => {
      const of = days.filter(({ date }) => date === name);
      return {
        Time: `${name} 00:00:00`,
        TransAmount: yuan(total(of, 'amount')),
        Count: total(of, 'count'),
        ...(kind === 'sale' && { Profit: yuan(total(of, 'profit')) }),
      };
    });
  };
  return { SellCurves: curveOf('sale'), RentCurves: curveOf('rent') };
});
