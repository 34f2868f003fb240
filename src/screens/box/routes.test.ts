import { CaseOrderState, ItemState } from './api';
import { caseItemRecord, caseSetRecord } from '@service/areas/box/records';
import { caseOrdersOf, deliveriesOf } from '@service/trade/cases/orders';
import { noteDeposit } from '@service/trade/cases/owners';
import { caseSetsOf } from '@service/trade/cases/sets';
import { demoPhone } from '@service/world';
import { testRoutes, type Start } from '@/testing/testRoutes';

const firstSet = ({ world }: Start) => [...caseSetsOf(world).values()][0]!;
const orderIn = ({ world }: Start, state: CaseOrderState) =>
  [...caseOrdersOf(world).values()].find((order) => order.state === state)!;

/** The user has offered what was opened, and sends it. */
function ownAll({ world, user }: Start): undefined {
  const account = user.accounts[0]!;
  for (const { set } of caseOrdersOf(world).values()) Object.assign(set, { owner: user, account });
  for (const delivery of deliveriesOf(world)) delivery.from = account;
  noteDeposit(world, user, 1_000, ['缴纳保证金', 'Paid in']);
}

testRoutes('box', {
  '/BoxHall': { isGuest: true },
  '/BoxSearch': { isGuest: true },
  '/BoxHallSearchList': { isGuest: true, params: (start) => ({ searchContent: firstSet(start).box.name[0] }) },
  '/WeaponCaseDetail': {
    isGuest: true,
    params: (start) => ({ goodsInfo: caseSetRecord(firstSet(start), start) }),
  },
  '/WeaponCaseOwnerContainer': {
    params: (start) => {
      const { account, owner } = firstSet(start);
      return { userInfo: { SteamId: account.steamId, SellerHead: owner.avatar, SellerUserName: owner.name } };
    },
  },
  '/BuyCaseSuccess': {},
  '/MyBoxOpeningView': {
    params: (start) => ({ orderId: orderIn(start, CaseOrderState.completed).num, status: CaseOrderState.completed }),
  },
  '/BoxCabinet': {},
  '/RetrieveStyleView': {
    params: (start) => ({
      items: orderIn(start, CaseOrderState.completed)
        .items.filter(({ state }) => state === ItemState.pending)
        .map((item) => caseItemRecord(item, start)),
    }),
  },
  '/BoxOrder': {},
  '/MyBoxOrderContainer': { params: ownAll },
  '/MyBoxOrderDetail': {
    params: (start) => ({ orderId: orderIn(start, CaseOrderState.unpaid).num, roleType: 1 }),
  },
  '/BoxMasterCenter': {},
  '/WeaponBoxManager': {
    params: (start) => {
      ownAll(start);
      return { status: 100 };
    },
  },
  '/WeaponBoxAddInventory': {
    params: ({ world }) => {
      const { accounts } = world.userByPhone(demoPhone);
      const { type } = [...accounts[0]!.inventory].find((asset) => asset.type.kind === 'case')!;
      return {
        type: 1,
        SteamId: accounts[0]!.steamId,
        dataSource: [{ BoxHashName: type.hashName, BoxName: type.name[0], Img: '', StockCount: 12, RefSellPrice: 3.2 }],
      };
    },
  },
  '/DeliverBoxManager': { params: ownAll },
  '/InvoiceList': { params: ownAll },
  '/BoxBond': { params: ownAll },
});
