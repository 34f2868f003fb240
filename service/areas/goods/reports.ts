import { reportFormula, reportFurnace, reportGoods } from '@/core/api/reports';
import { getTradeRecord } from '@/core/api/sellers';
import { serveSignedIn, refuse } from '@service/core/dispatch';
import { yuan } from '@service/records/records';
import type { World } from '@service/world';
import { minute } from '@service/world/time';

// Reports are accepted and dropped: nobody is there to read them.
serveSignedIn(reportGoods, () => true);
serveSignedIn(reportFormula, () => true);
serveSignedIn(reportFurnace, () => true);

/** When each user has looked at other people's records. */
const looks = (world: World) => world.part('looks at records', () => new Map<string, number[]>());
const MOST = 10;

serveSignedIn(getTradeRecord, ({ GoodsNum }, { world, user }) => {
  const seller = world.listing(GoodsNum)?.seller;
  if (!seller?.record.open) return refuse(3002, ['该卖家未公开交易信息', 'This seller doesn’t show a trade record']);
  const lately = (looks(world).get(user.id) ?? []).filter((moment) => moment > Date.now() - 5 * minute);
  if (lately.length >= MOST) return refuse(1001, ['操作太频繁', 'Too many requests']);
  looks(world).set(user.id, [...lately, Date.now()]);
  const { saved, accounts, sold, soldFor, bought, boughtFor } = seller.record;
  return {
    SaveTradeCount: saved,
    TradeSteamCount: accounts,
    SellCount: sold,
    SellTotalPrice: yuan(soldFor),
    BuyCount: bought,
    BurTotalPrice: yuan(boughtFor),
  };
});
