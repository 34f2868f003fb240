/*
 * Trades up a full furnace and serves what its users do around the result. Trading up and
 * comparing get their furnace from furnaceToFinish, which has its own conditions, while publishing
 * and confirming take any existing furnace and check its state here. A user's trade-ups of the
 * last day can be listed, and one of them can be held against the furnace to show which materials
 * it lacks.
 */
import {
  compareTradeUp,
  confirmResult,
  getRecentTradeUps,
  publishFurnace,
  tradeUpFurnace as tradeUpCall,
  type CheckedItem,
  type RecentTradeUp,
} from '@/screens/furnace/finish/api';
import { markFurnaceSeen } from '@/trade/furnace/api';
import { TradeUpFlag } from '@/trade/furnace/flags';
import { FurnaceState } from '@/trade/furnace/records';
import { refuse, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { iconOf, propertiesOf, say, yuan } from '@service/records/records';
import { priceOf, simulate, tradeUpsOf, type Material, type TradeUp } from '@service/trade/formulas/formulas';
import { boxOf } from '@service/trade/formulas/records';
import { furnaceToFinish } from '@service/trade/furnaces/game';
import { furnacesOf, showResult, tradeUpFurnace } from '@service/trade/furnaces/furnaces';
import { codeOf } from '@service/trade/furnaces/records';
import { day } from '@service/world/time';
import { page } from '../home/market';
import { furnaceWith } from './furnaces';

/** Trading up a full furnace, and what its users do with the result. */

/** As for formulas, the receiving account decides. */
const flags: Record<number, TradeUpFlag> = { 1: TradeUpFlag.noConnection, 2: TradeUpFlag.neverPlayed };

// Nothing in the furnace changes until both checks have passed. The receiver's place among the
// user's accounts picks the flag: the second gives noConnection, the third neverPlayed. The first
// has none, nor has a receiver that isn't among them, so those go on.
serveSignedIn(tradeUpCall, ({ FurnaceId }, visit) => {
  const { user, world } = visit;
  const furnace = furnaceToFinish(FurnaceId, visit);
  const flag = flags[user.accounts.indexOf(furnace.receiver)];
  if (flag) return { Flag: flag, succMsg: '' };
  // Its materials are gone: the platform has to look for the result.
  if (furnace.played) return { Flag: TradeUpFlag.notNow, succMsg: '' };
  // The trade-up runs first, since its outcome is what showResult puts on display.
  showResult(furnace, tradeUpFurnace(furnace, world), world);
  return { Flag: TradeUpFlag.done, succMsg: '' };
});

/**
 * Sets the likely result beside the real one. The simulation is run again from the stored
 * materials and valued at today's price, while RealValue is the value kept with the trade-up, so
 * the two can date from different times.
 */
const recentRecord = (tradeUp: TradeUp, visit: SignedVisit): RecentTradeUp => {
  const { best } = simulate(tradeUp.materials, visit.world);
  return {
    Id: tradeUp.id,
    SimulatedProperty: propertiesOf(best.type, visit),
    SimulationImg: iconOf(best.type),
    SimulatedProbability: best.chance,
    SimulatedValue: yuan(priceOf(best.type, visit.world)),
    Property: propertiesOf(tradeUp.product.type, visit),
    RealImg: iconOf(tradeUp.product.type),
    RealWear: tradeUp.product.wear,
    RealValue: yuan(tradeUp.value),
  };
};

serveSignedIn(getRecentTradeUps, (query, visit) => {
  // Only the user's own trade-ups count, and one that is exactly a day old has already dropped
  // out. The total is taken before paging.
  const recent = tradeUpsOf(visit.world).filter(({ user, at }) => user === visit.user && at > Date.now() - day);
  return {
    TotalRecord: recent.length,
    PageResult: page(recent, { PageIndex: Number(query.PageIndex), PageSize: Number(query.PageSize) }).map((tradeUp) =>
      recentRecord(tradeUp, visit),
    ),
  };
});

const checkedItem = ({ type, wear }: Pick<Material, 'type' | 'wear'>, visit: SignedVisit): CheckedItem => {
  // Not every type has a box, and BoxName is then empty.
  const box = boxOf(type, visit);
  return {
    Icon: iconOf(type),
    Propertys: propertiesOf(type, visit),
    Wear: wear,
    GoodsName: say(type.name, visit),
    BoxName: box ? say(box.name, visit) : '',
    RefPrice: yuan(priceOf(type, visit.world)),
  };
};

/** Items count as the same when type and wear are. */
const keyOf = ({ type, wear }: Pick<Material, 'type' | 'wear'>) => `${type.id} ${wear}`;

// Compares the materials as lists with repeats, not as sets. Somebody else's trade-up is refused
// in the same way as one that doesn't exist.
serveSignedIn(compareTradeUp, ({ FurnaceId, RealReplaceId }, visit) => {
  const furnace = furnaceToFinish(FurnaceId, visit);
  const tradeUp =
    tradeUpsOf(visit.world).find(({ id, user }) => id === String(RealReplaceId) && user === visit.user) ??
    refuse(3002, ['该汰换记录不存在', 'This trade-up doesn’t exist any more']);
  // A new list of keys, so taking entries out below leaves the stored trade-up as it was.
  const used = tradeUp.materials.map(keyOf);
  const unused = furnace.slots.flatMap(({ item, material }) => {
    // What was really put in wins over what the slot asked for, which matters for the wear and for
    // substitutes. A slot without an item is judged by its material.
    const put = { ...material, ...item };
    // Each match uses up one key, so duplicates have to be there often enough. If the furnace
    // holds A, A, A and the trade-up used A, A, B, the third A finds nothing and is reported as
    // the one missing material.
    const at = used.indexOf(keyOf(put));
    if (at >= 0) used.splice(at, 1);
    return at >= 0 ? [] : [put];
  });
  // Type 1 lists the furnace's materials that the trade-up lacks. Type 2 means that all were
  // found, and then the list holds just the product.
  return unused.length
    ? {
        ErrorMessage: say(
          [
            `有${unused.length}件熔炉材料未用于该次汰换`,
            `This trade-up lacks ${unused.length} of the furnace’s materials`,
          ],
          visit,
        ),
        ErrorType: 1,
        CheckList: unused.map((item) => checkedItem(item, visit)),
      }
    : {
        ErrorMessage: say(
          ['该次汰换与熔炉一致，请重新验证', 'This is the furnace’s trade-up. Please verify again.'],
          visit,
        ),
        ErrorType: 2,
        CheckList: [checkedItem(tradeUp.product, visit)],
      };
});

serveSignedIn(publishFurnace, ({ FurnaceID }, visit) => {
  const furnace = furnaceWith(FurnaceID, visit);
  // This goes by the code that clients see, not by the state, so a furnace whose deposit is still
  // unpaid can be published too. Other cases answer false instead of refusing.
  if (furnace.owner !== visit.user || codeOf(furnace) !== FurnaceState.pooling) return false;
  furnace.isPublic = true;
  // Changes are kept newest first, hence unshift.
  furnace.changes.unshift({ by: visit.user, at: Date.now(), text: ['公开了熔炉', 'Made the furnace public'] });
  return true;
});

serveSignedIn(confirmResult, ({ FuranceID }, visit) => {
  const furnace = furnaceWith(FuranceID, visit);
  if (furnace.state !== FurnaceState.onDisplay) return false;
  // Users are kept by id, and confirming again changes nothing.
  furnace.confirmedBy.add(visit.user.id);
  return true;
});

serveSignedIn(markFurnaceSeen, ({ furnaceId }, { user, world }) => {
  // An unknown furnace is passed over silently and still answers true. The ids kept here clear the
  // mark for new results in getFurnaceNews.
  furnacesOf(world).get(furnaceId)?.seenBy.add(user.id);
  return true;
});
