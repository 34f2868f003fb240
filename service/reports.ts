import { reportFormula, reportFurnace, reportGoods } from '@/core/api/reports';
import { getTradeRecord } from '@/core/api/sellers';
import { answerUser, refuse } from './dispatch';
import { yuan } from './records';
import type { World } from './world';
import { minute } from './world/time';

// Reports are taken, and read by nobody: there is no platform behind this service.
answerUser(reportGoods, () => true);
answerUser(reportFormula, () => true);
answerUser(reportFurnace, () => true);

/** When each user has looked at other people's records. */
const looks = (world: World) => world.part('looks at records', () => new Map<string, number[]>());
const MOST = 10;

answerUser(getTradeRecord, ({ GoodsNum }, { world, user }) => {
  const seller = world.listing(GoodsNum)?.seller;
  if (!seller?.record.open) return refuse(3002, ['该卖家未公开交易信息', 'This seller doesn’t show a trade record']);
  const lately = (looks(world).get(user.id) ?? []).filter((moment) => moment > Date.now() - 5 * minute);
  if (lately.length >= MOST) return refuse(1001, ['操作太频繁', 'Too many requests']);
  looks(world).set(user.id, [...lately, Date.now()]);
  const { saved, accounts, sold, soldFor, bought, boughtFor } = seller.record;
  return { SaveTradeCount: saved, TradeSteamCount: accounts, SellCount: sold, SellTotalPrice: yuan(soldFor), BuyCount: bought, BurTotalPrice: yuan(boughtFor) };
});
