import type { BoxOrderRecord, BoxResultItem, CaseListing, CaseOpenStat, TopItem } from '@/screens/box/api';
import { CaseOrderState } from '@/screens/box/api';
import type { SignedVisit, Visit } from '@service/core/dispatch';
import { asText, iconOf, propertiesOf, say, yuan } from '@service/records/records';
import type { CaseItem, CaseOrder } from '@service/trade/cases/orders';
import { secondsLeft } from '@service/trade/cases/orders';
import { dropsOf, isSpecial, isTop, rarityOf, type CaseSet, type Drop } from '@service/trade/cases/sets';
import { belatedNote } from '@service/trade/payments';
import { payWays } from '@service/trade/orders/records';
import type { ItemType } from '@service/world';
import { serverTime } from '@service/world/time';

const kindOf = ({ box }: Pick<CaseSet, 'box'>) => (box.kind === 'capsule' ? 1 : 0);

export function caseSetRecord(set: CaseSet, visit: Visit): CaseListing {
  const { num, owner, account, box, price, minimum, stock } = set;
  const drops = dropsOf(visit.world, account).filter((drop) => drop.box === box);
  return {
    GoodsNum: num,
    BoxName: say(box.name, visit),
    BoxImage: box.icon,
    UnitPrice: yuan(price),
    StartingCount: minimum,
    RemainingCount: stock,
    AlreadyPaddedCount: drops.length - 1 - drops.findLastIndex(isTop),
    GoldenCount: drops.filter(isTop).length,
    GoodsType: kindOf(set),
    SellerHead: owner.avatar,
    SellerUserName: owner.name,
  };
}

/** One row for each kind of case, the one that was opened most first. */
export function tallies(drops: readonly Drop[], visit: Visit): CaseOpenStat[] {
  const count = (own: readonly Drop[], ...codes: number[]) =>
    own.filter(({ type }) => !isSpecial(type) && codes.includes(rarityOf(type))).length;
  return [...new Set(drops.map(({ box }) => box))]
    .map((box) => {
      const own = drops.filter((drop) => drop.box === box);
      return {
        BoxName: say(box.name, visit),
        BoxImage: box.icon,
        OpenCount: own.length,
        GoldenCount: own.filter(({ type }) => isSpecial(type)).length,
        AncientRarity: count(own, 6, 11),
        LegendaryRarity: count(own, 5, 13),
        MythicalRarity: count(own, 4, 12),
        RareRarity: count(own, 3, 14),
      };
    })
    .sort((one, other) => other.OpenCount - one.OpenCount);
}

const itemFacts = (type: ItemType, visit: Visit) => ({
  Rarity: rarityOf(type),
  IsSpecial: isSpecial(type),
  Property: propertiesOf(type, visit),
});

export const dropRecord = ({ type, wear }: Drop, visit: Visit): TopItem => ({
  HashName: type.hashName,
  GoodsName: say(type.name, visit),
  GoodsImg: iconOf(type),
  WearValue: wear === undefined ? null : asText(Number(wear.toFixed(10))),
  ...itemFacts(type, visit),
});

export const fillerRecord = (type: ItemType) => ({
  Rarity: rarityOf(type),
  IsSpecial: isSpecial(type),
  Img: iconOf(type),
});

export const caseItemRecord = (item: CaseItem, visit: Visit): BoxResultItem => ({
  ID: item.id,
  Status: item.state,
  RemainingTime: secondsLeft(item),
  SPName: say(item.asset.type.name, visit),
  Img: iconOf(item.asset.type),
  Wear: item.asset.wear ?? 0,
  ...itemFacts(item.asset.type, visit),
  RetrieveSteamAvatar: item.delivery?.to.avatar ?? '',
  RetrieveSteamNickName: item.delivery?.to.name ?? '',
});

const place = { time: 2_500, cases: 9 };
/** How many buyers and cases are opened before this order. */
export function queueOf({ state, startsAt }: CaseOrder) {
  const left = state === CaseOrderState.opening ? Math.max(0, startsAt - Date.now()) : 0;
  const NeedWaitUserCount = Math.ceil(left / place.time);
  return { NeedWaitUserCount, NeedWaitBoxCount: NeedWaitUserCount * place.cases };
}

export function caseOrderRecord(order: CaseOrder, visit: SignedVisit): BoxOrderRecord {
  const { set, buyer, receiver, state, until } = order;
  const account = receiver ?? buyer.accounts[0];
  const isPaid = state === CaseOrderState.opening || state === CaseOrderState.completed;
  return {
    OrderNum: order.num,
    Status: state,
    CreateTime: serverTime(order.at),
    BoxName: say(set.box.name, visit),
    BoxImg: set.box.icon,
    GoodsType: kindOf(set),
    UnitPrice: yuan(order.price),
    TotalCount: order.count,
    ResultCount: order.items.length,
    TotalMoney: yuan(order.price * order.count),
    RemainingTime: state === CaseOrderState.unpaid ? Math.max(0, Math.ceil((until - Date.now()) / 1000)) : 0,
    CurrentReasons: order.reason ? say(order.reason, visit) + belatedNote(order, visit) : '',
    PayType: order.way === undefined || !isPaid ? '0' : say(payWays[order.way]!, visit),
    SellerSteamNickName: set.account.name,
    SellerSteamPicture: set.account.avatar,
    BuyerSteamNickName: account?.name ?? buyer.name,
    BuyerSteamPicture: account?.avatar ?? buyer.avatar,
    ...queueOf(order),
    Results: order.items.map((item) => caseItemRecord(item, visit)),
  };
}
