import {
  FurnaceState,
  FurnaceStateText,
  PublishState,
  SlotState,
  type FurnaceChangeRecord,
  type FurnaceDetailInfo,
  type FurnaceListItem,
  type FurnaceMaterial,
  type FurnaceOutcome,
} from '@/trade/furnace/records';
import type { Visit } from '@service/core/dispatch';
import { asText, iconOf, propertiesOf, say, yuan } from '@service/records/records';
import { isOnMarket, type Listing, type World } from '@service/world';
import { serverTime } from '@service/world/time';
import { levelOf } from '@service/world/people';
import { gradeOf, priceOf, type Outcome } from '../formulas/formulas';
import { boxOf, materialRecord, outcomeRecord } from '../formulas/records';
import { ordersOf } from '../orders/orders';
import { secondsToCancel } from '../orders/records';
import { itemsToList } from './materials';
import { canReplace, fits, type Furnace, furnacesOf, sharesOf, type Slot } from './furnaces';

/** API records of furnaces. */

const texts: Record<Furnace['state'], string> = {
  calculating: FurnaceStateText.unpaid,
  unpaid: FurnaceStateText.unpaid,
  [FurnaceState.pooling]: FurnaceStateText.pooling,
  [FurnaceState.tradingUp]: FurnaceStateText.tradingUp,
  [FurnaceState.onDisplay]: FurnaceStateText.onDisplay,
  [FurnaceState.inReview]: FurnaceStateText.inReview,
  [FurnaceState.completed]: FurnaceStateText.completed,
  [FurnaceState.failed]: FurnaceStateText.failed,
  [FurnaceState.rejected]: FurnaceStateText.failed,
};

/** Lists show a furnace without a deposit among those that are being filled. */
export const codeOf = ({ state }: Furnace): FurnaceState =>
  state === 'calculating' || state === 'unpaid' ? FurnaceState.pooling : state;

const secondsLeft = ({ endsAt }: Furnace): number =>
  Number.isFinite(endsAt) ? Math.max(0, Math.ceil((endsAt - Date.now()) / 1000)) : 0;

const boxName = (type: Slot['material']['type'], visit: Visit): string => {
  const box = boxOf(type, visit);
  return box ? say(box.name, visit) : '';
};

const slotRecord = (slot: Slot, visit: Visit): FurnaceMaterial => {
  const { id, material, state, wear, substituteWear, item, by, order } = slot;
  const shown = { ...material, ...item, wear: state === SlotState.added ? item?.wear : undefined };
  const { HashName, SPName, GoodsImg, Property, MinPrice, ReferencePrice, WearValue } = materialRecord(shown, visit);
  return {
    ID: id,
    State: state,
    HashName,
    SPName,
    WeaponBoxName: boxName(shown.type, visit),
    GoodsImg,
    Icon: '',
    Property,
    SpecialStyle: asText(0),
    MinPrice,
    ReferencePrice,
    WearValue: WearValue || 0,
    FurnaceMatWear: {
      MinWear: wear[0],
      MaxWear: wear[1],
      ReplaceMinWear: substituteWear[0],
      ReplaceMaxWear: substituteWear[1],
    },
    AddUserHead: (state === SlotState.added && by?.avatar) || '',
    OrderNum: order ?? '',
    IsSelf: !!order && by === visit.user,
    CancelOrderSeconds: secondsToCancel(ordersOf(visit.world).get(order ?? '')),
  };
};

const simulated = (outcomes: readonly Outcome[], first: Slot | undefined, visit: Visit): FurnaceOutcome[] =>
  outcomes.map((outcome) => ({
    ...outcomeRecord(outcome, visit),
    ID: outcome.type.id,
    // Special items belong to no collection: they come from the case of the materials.
    WeaponBoxName: boxName(outcome.type.collection ? outcome.type : first!.material.type, visit),
    IsSpecial: !outcome.type.collection,
  }));

const total = (slots: readonly Slot[]): number => slots.reduce((sum, { value }) => sum + value, 0);

const money = (fen: number): string => yuan(fen).toFixed(2);

/** The sums that the viewer's income comes from, in words. The owner gets the fees of all others. */
function sums(furnace: Furnace, { user }: Visit) {
  const { owner, result, deposit, extra, openRate, slots } = furnace;
  const shares = sharesOf(furnace);
  const own = shares.find((share) => share.user === user);
  const fees = shares.filter((share) => share.fee && (user === owner || share === own));
  const fee = fees.reduce((sum, share) => sum + share.fee, 0);
  // Each pays whole fen: together that isn't the rate of the whole.
  const terms =
    fees.length === 1
      ? `${money(fees[0]!.fee + fees[0]!.income)} × ${openRate}%`
      : fees.map((share) => money(share.fee)).join(' + ');
  const pot = result ? Math.min(result.value, deposit + extra) : 0;
  return {
    OpenFeeFormula: fee ? `${terms} = ${money(fee)}` : '',
    FurnaceMasterRevenueFormula: own
      ? `${money(pot)} × ${money(own.added)} ÷ ${money(total(slots))}${own.fee ? ` − ${money(own.fee)}` : ''} = ${money(own.income)}`
      : '',
  };
}

/** What the owner has on sale for the open slots, one item for each. */
function offeredBy({ receiver, slots, takesSubstitutes }: Furnace): Listing[] {
  const listings = [...receiver.inventory].flatMap(({ sale }) => (sale && isOnMarket(sale) ? [sale] : []));
  return slots.flatMap((slot) => {
    if (slot.state !== SlotState.empty) return [];
    const at = listings.findIndex(({ asset }) => fits(slot, asset) || (takesSubstitutes && canReplace(slot, asset)));
    return at < 0 ? [] : listings.splice(at, 1);
  });
}

export function furnaceRecord(furnace: Furnace, visit: Visit): FurnaceDetailInfo {
  const { owner, slots, result, simulation, formula, topUp, deposit, extra } = furnace;
  const { user, world } = visit;
  const added = slots.filter(({ state }) => state === SlotState.added);
  const own = total(added.filter(({ by }) => by === user));
  const outcomes = simulated(simulation.outcomes, slots[0], visit).map((outcome) => ({
    ...outcome,
    IsRealInSimulate: false,
  }));
  const onSale = offeredBy(furnace);
  const theirs = [...furnacesOf(world).values()].filter((one) => one.owner === owner);
  const isOwner = owner === user;
  return {
    ID: furnace.id,
    FurnaceNum: furnace.num,
    Title: furnace.title,
    FurnaceState: texts[furnace.state],
    HLFurnaceState: codeOf(furnace),
    IsSelf: isOwner,
    PublishState: Number(furnace.isPublic ? PublishState.open : PublishState.private),
    IsFreeOpenFee: furnace.isFreeAfterLoss,
    IsYunReplace: furnace.isCloud,
    AllowReplace: furnace.takesSubstitutes,
    ReceiveSteamId: furnace.receiver.steamId,
    FormulaId: formula.id,
    SimulaResultMaxPrice: yuan(deposit),
    AllMaterialPrice: yuan(simulation.cost),
    CapitalPreservationRate: simulation.breakEven,
    FurnaceOpenRate: furnace.openRate,
    HLMaterials: slots.map((slot) => slotRecord(slot, visit)),
    HLResult: result
      ? simulated([result], slots[0], visit).map((outcome) => ({
          ...outcome,
          MinPrice: yuan(result.value),
          ReferencePrice: yuan(result.value),
          // Despite its name: the simulation didn't have it.
          IsRealInSimulate: !simulation.outcomes.some(({ type }) => type === result.type),
        }))
      : outcomes,
    RealResultInfo: result ? outcomes : [],
    AddCount: added.length,
    PublicCount: onSale.length,
    PublicTotalPrice: yuan(onSale.reduce((sum, { price }) => sum + price, 0)),
    UserAddPrice: yuan(own),
    UserAddRate: Number(((own / simulation.cost) * 100).toFixed(2)),
    NewUserCount: Math.min(added.length, Number(furnace.num.at(-1)) % 4),
    RemainingTime: secondsLeft(furnace),
    IsConfirm: !!user && furnace.confirmedBy.has(user.id),
    IsMakeMoney: !!result && result.value > simulation.cost,
    ...sums(furnace, visit),
    DepositeExtend:
      isOwner && topUp && !topUp.isBeingPaid
        ? { Deposite: yuan(deposit + extra), NeedSupplementaryMoney: yuan(topUp.due) }
        : null,
    FurnaceAssetids: isOwner ? itemsToList(furnace).map(({ id }) => id) : [],
    HasFade: simulation.outcomes.some(({ type }) => type.special === 'fade'),
    HasGreenGemstone: simulation.outcomes.some(({ type }) => type.special === 'phases'),
    HasTier: simulation.outcomes.some(({ type }) => type.special === 'temper'),
    UserID: owner.id,
    UserNickName: owner.name,
    UserProfile: owner.avatar,
    Level: levelOf(owner),
    CapitalPreservationCount: theirs.filter((one) => one.result && one.result.value >= one.simulation.cost).length,
    FurnaceCount: theirs.length,
  };
}

export function changeRecords(furnace: Furnace, visit: Visit): FurnaceChangeRecord[] {
  const shares = sharesOf(furnace);
  return furnace.changes.map(({ by, at, slot, text }) => {
    const share = shares.find(({ user }) => user === by);
    return {
      UserNickName: by.name,
      UserProfile: by.avatar,
      AddTime: serverTime(at).slice(0, 16),
      GoodsName: slot ? say((slot.item ?? slot.material).type.name, visit) : '',
      RefPrice: slot ? yuan(slot.value) : null,
      IncomePrice: slot && share ? yuan(Math.floor((share.income * slot.value) / share.added)) : null,
      EditRecord: text ? say(text, visit) : '',
    };
  });
}

const notices: Partial<Record<Furnace['state'], readonly [string, string]>> = {
  unpaid: ['请在倒计时结束前缴纳押金', 'Pay the deposit in time'],
  [FurnaceState.pooling]: ['距离拼炉结束', 'Time left to fill it'],
  [FurnaceState.tradingUp]: ['请在倒计时结束前完成汰换', 'Trade up in time'],
};

export function furnaceRow(furnace: Furnace, visit: Visit): FurnaceListItem {
  const { owner, simulation, result, state, slots } = furnace;
  const { best, cost, outcomes } = simulation;
  const { user, world } = visit;
  const prices = outcomes.map(({ type }) => priceOf(type, world));
  const shown = result ?? best;
  const isCalculating = state === 'calculating';
  const notice = notices[state];
  return {
    FurnaceID: furnace.id,
    FurnaceState: codeOf(furnace),
    HL_FurnaceState: codeOf(furnace),
    Title: furnace.title,
    Rarity: gradeOf(shown.type),
    GoodsImage: iconOf(shown.type),
    Property: propertiesOf(shown.type, visit),
    HashName: result?.type.hashName ?? '',
    SPName: result ? say(result.type.name, visit) : '',
    CapitalPreservationRate: simulation.breakEven,
    MinIncome: yuan(Math.max(0, cost - Math.min(...prices))),
    MaxIncome: yuan(Math.max(0, Math.max(...prices) - cost)),
    SynthesisRate: simulation.success,
    AllMatRefPrice: yuan(cost),
    RealPrice: yuan(result?.value ?? 0),
    RealOutRate: result?.chance ?? 0,
    IsMakeMoney: !!result && result.value > cost,
    ReplaceTime: result ? serverTime(result.at).slice(0, 16) : '',
    Checked: !!user && furnace.seenBy.has(user.id),
    IsConfirm: !!user && furnace.confirmedBy.has(user.id),
    RemainingTime: secondsLeft(furnace),
    Announcement: notice ? say(notice, visit) : '',
    IsAutoBestResult: false,
    IsSpecialStyleDeposit: !!best.type.special,
    IsFreeOpenFee: furnace.isFreeAfterLoss,
    IsYunReplace: furnace.isCloud,
    IsFurnaceUser: owner === user,
    PublishState: Number(furnace.isPublic ? PublishState.open : PublishState.private),
    FurnaceMasterName: owner.name,
    UserProfile: owner.avatar,
    Level: levelOf(owner),
    AddUserHeads: [...new Set(slots.flatMap(({ by, state: at }) => (at === SlotState.added && by?.avatar) || []))],
    FormulaId: furnace.formula.id,
    FurnaceOpenRate: furnace.openRate,
    CanPayment: owner === user && state === 'unpaid',
    IsCalculate: owner === user && isCalculating,
    SimulaMaxResultPrice: isCalculating ? null : yuan(furnace.deposit),
    CanCancel:
      owner === user && !furnace.takeResult && codeOf(furnace) === FurnaceState.pooling && slots.every(({ by }) => !by),
  };
}

/** Whoever has opened a furnace or added something to it finds it among their own. */
export const isOf = ({ owner, slots }: Furnace, user: Visit['user']): boolean =>
  owner === user || slots.some(({ by }) => by === user);

export const ownFurnaces = (world: World, user: Visit['user']): Furnace[] =>
  [...furnacesOf(world).values()].filter((furnace) => isOf(furnace, user)).reverse();
