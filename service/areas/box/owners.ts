import {
  applyAsBoxMaster,
  delistSets,
  getBoxBond,
  getBoxBondRecords,
  getBoxMaster,
  getCasesInStock,
  getInvoices,
  getPublishable,
  getSetsOnSale,
  ItemState,
  publishCases,
  rereadBuyer,
  withdrawBoxBond,
  type CasePublishing,
  type DeliveryInvoice,
  type OwnerCaseSet,
} from '@/screens/box/api';
import { CaseOrderState } from '@/screens/box/api';
import { payCalls } from '@/screens/cashdesk/api';
import { refuse, serveSignedIn, type SignedVisit } from '@service/core/dispatch';
import { fen, say, yuan } from '@service/records/records';
import { boxesOf, type Box } from '@service/trade/cases/boxes';
import { attractTrader, caseOrdersOf, deliveriesOf, secondsLeft, type CaseItem } from '@service/trade/cases/orders';
import {
  canOfferCases,
  caseOwnerOf,
  DEPOSIT,
  depositOf,
  missingDeposit,
  noteDeposit,
} from '@service/trade/cases/owners';
import { addCases, caseSetsOf, takeOffSale, type CaseSet } from '@service/trade/cases/sets';
import { payable } from '@service/trade/payments';
import { canPublish, isCooling } from '@service/trade/stock';
import { trustOf } from '@service/trade/trust';
import { Flow, settle } from '@service/trade/wallets';
import type { Asset } from '@service/world/assets';
import { randomFrom } from '@service/world/random';
import { serverTime } from '@service/world/time';
import { playerOf } from '../cashdesk/gifts';
import { pageOf } from './hall';
import { caseItemRecord } from './records';

const random = randomFrom(`own cases ${Date.now()}`);

const setsOf = ({ world, user }: SignedVisit): CaseSet[] =>
  [...caseSetsOf(world).values()]
    .filter(({ owner, stock }) => owner === user && stock > 0)
    .sort((one, other) => other.since - one.since);

const soldBy = ({ world, user }: SignedVisit) =>
  [...caseOrdersOf(world).values()].filter(({ set }) => set.owner === user);

const isDelivered = ({ state }: CaseItem) => state === ItemState.protected || state === ItemState.done;

serveSignedIn(getBoxMaster, (_sent, visit) => {
  const { world, user } = visit;
  const { isOwner } = caseOwnerOf(world, user);
  // The money for a case comes with the delivery of what was in it.
  const income = (orders: ReturnType<typeof soldBy>) =>
    yuan(orders.reduce((total, { price, items }) => total + price * items.filter(isDelivered).length, 0));
  const sold = soldBy(visit);
  const today = serverTime(Date.now()).slice(0, 10);
  return {
    Status: !isOwner ? 0 : canOfferCases(world, user) ? 100 : -100,
    PayStatus: isOwner || !missingDeposit(world, user) ? 1 : 0,
    Disable: false,
    SumIncome: income(sold),
    TodayIncome: income(sold.filter(({ at }) => serverTime(at).startsWith(today))),
    SellCount: setsOf(visit).length,
  };
});

serveSignedIn(applyAsBoxMaster, (_sent, { world, user }) => {
  if (!trustOf(world, user).level.code) refuse(300110, ['请先开通DudirEdir', 'Please apply for DudirEdir first']);
  if (missingDeposit(world, user)) refuse(300110, ['请先缴纳保证金', 'Please pay the deposit first']);
  caseOwnerOf(world, user).isOwner = true;
  return true;
});

payable(payCalls.boxMasterBondPay, ({ PayMoney }, visit) => {
  const { world, user } = visit;
  if (missingDeposit(world, user) !== fen(PayMoney))
    refuse(300201, ['保证金金额已变更，请刷新后重试', 'The deposit has changed. Please reload.']);
  return {
    amount: [[caseOwnerOf(world, user), fen(PayMoney)]],
    reason: { flow: Flow.deposit },
    id: '',
    paid: () => {
      noteDeposit(world, user, fen(PayMoney), ['缴纳保证金', 'Paid in']);
      // Buyers find the sets again.
      for (const set of setsOf(visit)) attractTrader(world, set);
    },
  };
});

serveSignedIn(getBoxBond, (_sent, { world, user }) => ({ BondRemaining: yuan(depositOf(world, user)) }));

serveSignedIn(getBoxBondRecords, ({ PageIndex, PageSize }, visit) => {
  const { PageResult, TotalRecord } = pageOf(caseOwnerOf(visit.world, visit.user).movements, PageIndex, PageSize);
  return {
    PageResult: PageResult.map(({ about, amount, at }) => ({
      Type: say(about, visit),
      MoneyType: amount > 0 ? 1 : 2,
      Amount: yuan(Math.abs(amount)),
      CreateTime: serverTime(at),
    })),
    TotalRecord,
  };
});

/** What a buyer has, or waits for. */
const owed: readonly number[] = [ItemState.pending, ItemState.toSend, ItemState.sending, ItemState.toAccept];
const open: readonly number[] = [CaseOrderState.unpaid, CaseOrderState.opening];

serveSignedIn(withdrawBoxBond, (_sent, visit) => {
  const { world, user } = visit;
  const owner = caseOwnerOf(world, user);
  const deposit = depositOf(world, user);
  if (deposit < DEPOSIT) return { Flag: false, ErrorType: 1 };
  const isBusy = soldBy(visit).some(
    ({ state, items }) => open.includes(state) || items.some((item) => owed.includes(item.state)),
  );
  if (isBusy || setsOf(visit).length) return { Flag: false, ErrorType: 2 };
  settle(world, owner, [[user, deposit, { flow: Flow.deposit }]]);
  noteDeposit(world, user, -deposit, ['提取至余额', 'Withdrawn']);
  return { Flag: true, ErrorType: 0 };
});

const accountsOf = ({ user }: SignedVisit, SteamId: unknown) =>
  user.accounts.filter(({ steamId }) => String(SteamId) === '-1' || steamId === SteamId);

/** The cases in an inventory that can be offered, by kind. */
function casesIn(visit: SignedVisit, SteamId: unknown): Map<Box, Asset[]> {
  const found = new Map<Box, Asset[]>();
  for (const { inventory } of accountsOf(visit, SteamId))
    for (const asset of inventory) {
      if (asset.type.kind !== 'case' && asset.type.kind !== 'capsule') continue;
      const box = boxesOf(visit.world).find(({ type }) => type === asset.type);
      if (box && canPublish(asset) && !isCooling(asset)) found.set(box, [...(found.get(box) ?? []), asset]);
    }
  return found;
}

const caseRecord = (box: Box, stock: number, visit: SignedVisit): OwnerCaseSet => ({
  GoodsNum: '',
  BoxHashName: box.hashName,
  BoxName: say(box.name, visit),
  Img: box.icon,
  UnitPrice: 0,
  RemainingCount: 0,
  StockCount: stock,
  RefSellPrice: yuan(box.type!.price),
  Visible: false,
});

serveSignedIn(getSetsOnSale, ({ SteamId, PageIndex, PageSize }, visit) => {
  const accounts = accountsOf(visit, SteamId);
  const sets = setsOf(visit).filter(({ account }) => accounts.includes(account));
  const { PageResult, TotalRecord } = pageOf(sets, PageIndex, PageSize);
  return {
    PageResult: PageResult.map((set) => ({
      ...caseRecord(set.box, casesIn(visit, set.account.steamId).get(set.box)?.length ?? 0, visit),
      GoodsNum: set.num,
      UnitPrice: yuan(set.price),
      RemainingCount: set.stock,
      Visible: canOfferCases(visit.world, visit.user),
    })),
    TotalRecord,
  };
});

serveSignedIn(getCasesInStock, ({ SteamId, PageIndex, PageSize }, visit) => {
  const { PageResult, TotalRecord } = pageOf([...casesIn(visit, SteamId)], PageIndex, PageSize);
  return { PageResult: PageResult.map(([box, { length }]) => caseRecord(box, length, visit)), TotalRecord };
});

serveSignedIn(delistSets, (nums, visit) => {
  const sets = setsOf(visit).filter(({ num }) => nums.includes(num));
  if (!sets.length || sets.length !== nums.length) return false;
  sets.forEach((set) => takeOffSale(visit.world, set));
  return true;
});

serveSignedIn(getPublishable, ({ SteamId, BoxHashName }, visit) => {
  const [box, cases] = [...casesIn(visit, SteamId)].find(([{ hashName }]) => hashName === BoxHashName) ?? [];
  const price = (box ?? boxesOf(visit.world).find(({ hashName }) => hashName === BoxHashName))?.type?.price;
  return { CanPublishCount: cases?.length ?? 0, RefSellPrice: yuan(price ?? 0) };
});

const isCount = (count: unknown): count is number => Number.isInteger(count) && Number(count) > 0;
const tooFew = (): never =>
  refuse(300201, ['可上架数量不足，请更新后重试', 'There aren’t that many cases left. Please update.']);

/** Checks the whole request first, so that a refused one changes nothing. */
function draftPublishing(sent: CasePublishing, visit: SignedVisit): (() => CaseSet)[] {
  const { world, user } = visit;
  const account = accountsOf(visit, sent.SteamId)[0];
  if (!account || String(sent.SteamId) === '-1')
    return refuse(500, ['请选择Steam账号', 'Please choose a Steam account']);
  const stock = casesIn(visit, account.steamId);
  const take = (box: Box, count: number) => {
    const cases = stock.get(box) ?? [];
    if (!isCount(count) || cases.length < count) tooFew();
    return cases.splice(0, count);
  };
  if (sent.BoxPublsihType === 1)
    return sent.PublishBoxGoodsAppendItems.map(({ GoodsNum, AppendCount }) => {
      const set = setsOf(visit).find(({ num }) => num === GoodsNum);
      if (!set) return refuse(300201, ['该套箱已下架', 'These cases are no longer on sale']);
      if (set.account !== account)
        return refuse(500, ['该套箱属于其他Steam账号', 'These cases belong to another Steam account']);
      const cases = take(set.box, AppendCount);
      return () => {
        addCases(world, set, cases);
        return set;
      };
    });
  return sent.PublishBoxGoodsItems.map(({ BoxHashName, UnitPrice, OpenBaseCount, PublishCount }) => {
    const box = [...stock.keys()].find(({ hashName }) => hashName === BoxHashName) ?? tooFew();
    if (!(fen(UnitPrice) > 0) || !isCount(OpenBaseCount) || OpenBaseCount > PublishCount)
      refuse(300201, ['套箱配置有误', 'Price or count can’t be used']);
    const cases = take(box, PublishCount);
    return () => {
      const set: CaseSet = {
        num: random.digits(12),
        owner: user,
        account,
        box,
        price: fen(UnitPrice),
        minimum: OpenBaseCount,
        stock: 0,
        since: Date.now(),
      };
      caseSetsOf(world).set(set.num, set);
      addCases(world, set, cases);
      return set;
    };
  });
}

serveSignedIn(publishCases, (sent, visit) => {
  if (!caseOwnerOf(visit.world, visit.user).isOwner) refuse(300110, ['您还不是箱主', 'You don’t offer cases yet']);
  const steps = draftPublishing(sent, visit);
  if (!steps.length) refuse(300201, ['套箱配置有误', 'Price or count can’t be used']);
  steps.map((publish) => publish()).forEach((set) => attractTrader(visit.world, set));
  return true;
});

const toSend = ({ world, user }: SignedVisit) =>
  deliveriesOf(world)
    .filter(({ from, items }) => from.owner === user && items.some(({ state }) => state === ItemState.toSend))
    .sort((one, other) => secondsLeft(one.items[0]!) - secondsLeft(other.items[0]!));

serveSignedIn(getInvoices, ({ PageIndex, PageSize }, visit) => {
  const { PageResult, TotalRecord } = pageOf(toSend(visit), PageIndex, PageSize);
  return {
    PageResult: PageResult.map(({ id, to, items }): DeliveryInvoice => ({
      InvoiceId: id,
      ID: items[0]!.id,
      RemainingTime: secondsLeft(items[0]!),
      Results: items.map((item) => caseItemRecord(item, visit)),
      BuyerSteamPicture: to.avatar,
      BuyerSteamNickName: to.name,
      BuyerSteamJoinTime: playerOf(to.tradeLink, visit)?.JoinTime.slice(0, 10) ?? '--',
    })),
    TotalRecord,
  };
});

serveSignedIn(rereadBuyer, ({ InvoiceId }, visit) =>
  toSend(visit).some(({ id }) => id === InvoiceId)
    ? true
    : refuse(3002, ['该发货单已更新，请刷新', 'This delivery has moved on. Please reload.']),
);
