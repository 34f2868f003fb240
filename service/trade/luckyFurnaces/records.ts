import {
  AddState,
  LuckyState,
  type LuckyFurnaceRecord,
  type LuckyFurnaceSlot,
  type LuckyMaterialInfo,
  type LuckyNews,
  type LuckyProduct,
  type ReelEntry,
  type WinningResult,
} from '@/screens/luckyfurnace/api';
import type { SignedVisit, Visit } from '@service/core/dispatch';
import { asText, iconOf, propertiesOf, say, yuan } from '@service/records/records';
import type { ItemType } from '@service/world';
import { serverTime, timeLeft } from '@service/world/time';
import { gradeOf, isMaterial, priceOf } from '../formulas/formulas';
import { boxOf } from '../formulas/records';
import { orderOfSlot, type LuckyFurnace, type LuckyPrize, type LuckyResult, type LuckySlot } from './luckyFurnaces';
import { secondsToCancel } from '../orders/records';

/** API records of lucky furnaces. */

const boxName = (type: ItemType, visit: Visit): string => {
  const box = boxOf(type, visit);
  return box ? say(box.name, visit) : type.collection ? say(type.collection.name, visit) : '';
};

const materialRecord = ({ item, by }: LuckySlot, visit: Visit): LuckyMaterialInfo => ({
  Rarity: gradeOf(item.type),
  GoodsImg: iconOf(item.type),
  AddUserHead: by.avatar,
  BoxName: boxName(item.type, visit),
});

function slotRecord(slot: LuckySlot, visit: Visit): LuckyFurnaceSlot {
  const { id, by, isAdded } = slot;
  const order = orderOfSlot(slot, visit.world);
  return {
    ...materialRecord(slot, visit),
    MatId: id,
    OrderId: order?.num ?? '',
    AddState: isAdded ? AddState.added : AddState.adding,
    IsUserAdd: by === visit.user,
    AddSource: asText(order ? 2 : 1),
    CancelOrderSeconds: isAdded ? 0 : secondsToCancel(order),
  };
}

/** What the furnace is doing, as its users see it: each opens the result for themselves. */
export function stateFor({ fullAt, result }: LuckyFurnace, { user }: Visit): LuckyState {
  if (fullAt === undefined) return LuckyState.pooling;
  if (!result) return LuckyState.tradingUp;
  if (user && !result.openedBy.has(user.id)) return LuckyState.toOpen;
  return result.winner === user ? LuckyState.won : LuckyState.lost;
}

export function luckyRecord(furnace: LuckyFurnace, visit: Visit): LuckyFurnaceRecord {
  const { id, num, grade, exterior, quality, receiver, slots, result } = furnace;
  const state = stateFor(furnace, visit);
  const isShown = result && (state === LuckyState.won || state === LuckyState.lost);
  return {
    Id: id,
    LuckyNum: num,
    Rarity: grade,
    Exterior: say(exterior.name, visit),
    Quality: say(quality.name, visit),
    LuckyState: state,
    ReplaceTime: result ? serverTime(result.at).slice(5, 16) : '',
    IsUserJoin: slots.some(({ by }) => by === visit.user),
    IsShowCreate: true,
    TAVRolinId: receiver.steamId,
    LuckyFurnaceItems: slots.map((slot) => slotRecord(slot, visit)),
    RealResult: isShown
      ? {
          Rarity: gradeOf(result.type),
          Property: propertiesOf(result.type, visit),
          GoodImg: iconOf(result.type),
          RefPrice: yuan(result.value),
          LuckyUserHead: result.winner.avatar,
          LuckyUsrName: result.winner.name,
        }
      : null,
  };
}

export const reelRecord = ({ reel }: LuckyResult): ReelEntry[] =>
  reel.map((type) => ({ Rarity: gradeOf(type), GoodsImg: iconOf(type) }));

export const winningRecord = ({ type, wear, value, winner }: LuckyResult, visit: Visit): WinningResult => ({
  SPName: say(type.name, visit),
  BoxName: boxName(type, visit),
  LuckyUerHead: winner.avatar,
  LuckyUserName: winner.name,
  GoodsImg: iconOf(type),
  Tips: say(
    winner === visit.user
      ? ['恭喜您成为幸运用户！', 'You are the lucky one!']
      : ['很遗憾，下次好运！', 'Better luck next time!'],
    visit,
  ),
  Wear: wear ?? null,
  RefPrice: yuan(value),
});

export function prizeRecord({ id, asset, state }: LuckyPrize, visit: SignedVisit): LuckyProduct {
  const { type, wear, tradableAt } = asset;
  const left = tradableAt - Date.now();
  return {
    Id: id,
    AssetId: asset.id,
    GoodsImg: iconOf(type),
    Property: propertiesOf(type, visit),
    Rarity: gradeOf(type),
    WearValue: wear ?? null,
    State: state,
    CoolTime: state === 0 && left > 0 ? timeLeft(left, visit.language === '1') : '',
    SPName: say(type.name, visit),
    RefPrice: yuan(priceOf(type, visit.world)),
    IsCanCreate: state === 0 && gradeOf(type) <= 5 && isMaterial(type, visit.world),
  };
}

export function newsRecord({ slots, result }: LuckyFurnace, visit: Visit): LuckyNews {
  const { type, chance, winner } = result!;
  return {
    GoodsId: type.id,
    HashName: type.hashName,
    LuckyUserHead: winner.avatar,
    LuckyUserName: winner.name,
    LuckyFurnaceItems: slots.map((slot) => ({
      ...materialRecord(slot, visit),
      GoodsId: slot.item.type.id,
      HashName: slot.item.type.hashName,
    })),
    Rarity: gradeOf(type),
    RealBoomRate: Math.round(chance * 1000) / 10,
    Property: propertiesOf(type, visit),
    ProductIcon: iconOf(type),
  };
}
