import { OrderState, TradeType } from '@/core/api/orders';
import { LeaseState } from '@/core/api/rentOrders';
import { fieldsOf } from '@service/callTypes';
import { rentOwed } from '@service/records/listingRecords';
import {
  accountRentalsOf,
  accountsOf,
  type AccountRental,
  type GameAccount,
} from '@service/trade/accountRentals/accountRentals';
import { bestAccount, bountiesOf, matchSlots, termsOf, type Bounty } from '@service/trade/bounties/bounties';
import { caseOrdersOf } from '@service/trade/cases/orders';
import { missingDeposit } from '@service/trade/cases/owners';
import { caseSetsOf, type CaseSet } from '@service/trade/cases/sets';
import { cloudReplacesOf, type CloudReplace } from '@service/trade/cloudReplaces/cloudReplaces';
import { formulasOf, isMaterial, priceOf, type Formula } from '@service/trade/formulas/formulas';
import { fits, furnacesOf, type Furnace } from '@service/trade/furnaces/furnaces';
import { isLet, rentOrdersOf, whoseRentTurn, type RentOrder } from '@service/trade/leases/leases';
import { luckyOf, type LuckyFurnace } from '@service/trade/luckyFurnaces/luckyFurnaces';
import { counterOffersOf } from '@service/trade/orders/counterOffers';
import { ordersOf, whoseTurn, type Order } from '@service/trade/orders/orders';
import { productsOf, type Product } from '@service/trade/products/products';
import { bondFor, requestFor, requestsBy, type PurchaseRequest } from '@service/trade/purchaseRequests';
import { Flow, walletOf } from '@service/trade/wallets';
import type { Asset, ItemType, Listing, SteamAccount, Trade, User } from '@service/world';
import { inventoryOf, oneOf, players, random, world } from './players';

/*
 * Requests write themselves: each field that a handler asks for holds something that fits, or now and then nonsense. A new call of the app
 * needs a row in `fields` only where it asks for something that no other call does.
 */

/** What a request can be about. */
interface Things {
  account: SteamAccount;
  item: Asset;
  wish: ItemType;
  listing: Listing;
  order: Order;
  lease: RentOrder;
  cases: CaseSet;
  rental: AccountRental;
  game: GameAccount;
  request: PurchaseRequest;
  /** Identical items that a list of buyers was asked for. */
  supply: readonly [id: string, flow: { user: User; assets: Asset[] }];
  formula: Formula;
  furnace: Furnace;
  cloud: CloudReplace;
  lucky: LuckyFurnace;
  product: Product;
  bounty: Bounty;
  /** The number that a call knows an order by. */
  num: string;
}

interface About extends Things {
  me: User;
  /** Whether the call's path has these words. */
  is: (words: RegExp) => boolean;
}

const takes = ({ slots, state }: Furnace, asset: Asset) =>
  state === '100' && slots.some((slot) => !slot.state && fits(slot, asset));
const suits = (furnace: Furnace, user: User) => inventoryOf(user).some((asset) => takes(furnace, asset));
const tradeOf = (is: About['is']): Trade =>
  is(/Transfer/)
    ? 'transfer'
    : is(/^Rent|Sublet/)
      ? 'rent'
      : is(/^(Goods|Order)V2/)
        ? 'package'
        : is(/Pre|ReSell|Large/)
          ? 'presale'
          : 'sale';

/** Each thing is chosen once, when a field first needs it, so that the fields fit together. */
const things: { [Name in keyof Things]: (it: About) => Things[Name] } = {
  account: (it) => (it.is(/ReceiveOrder$/) ? bestAccount(it.bounty, it.me).account! : oneOf(it.me.accounts)),
  item: (it) =>
    oneOf(it.is(/^Purchase.OneTo/) ? it.supply[1].assets : inventoryOf(it.me), (asset) => {
      if (it.is(/^(Furnace|Yun).*Supply/)) return takes(it.is(/^Yun/) ? it.cloud.furnace : it.furnace, asset);
      return it.is(/PublishPre/)
        ? asset.tradableAt > Date.now()
        : !it.is(/OneKeyReplace|Lucky/) || isMaterial(asset.type, world);
    }),
  wish: () => oneOf(inventoryOf(oneOf(players))).type,
  listing: ({ is, me }) => {
    const [trade, isMine] = [
      is(/^Counter/) && random.chance(0.2) ? 'presale' : tradeOf(is),
      is(/Delist|\/Set(?!Barg)|Edit/),
    ];
    const live = [...world.listings.values()].filter(
      (one) => one.trade === trade && one.state === 'live' && (one.seller === me) === isMine,
    );
    const theirs = live.filter(({ seller }) => players.includes(seller));
    return oneOf(theirs.length && random.chance(0.8) ? theirs : live);
  },
  order: ({ is, me }) => {
    const state = is(/Pay|PreSaleOrders/)
      ? OrderState.unpaid
      : is(/ReSell|SteamId/)
        ? OrderState.preSale
        : is(/Send/)
          ? OrderState.toSend
          : is(/Accept/)
            ? OrderState.toAccept
            : 0;
    const isOwn = ({ buyer, listing }: Order) => buyer === me || (!state && listing.seller === me);
    if (is(/^Counter/))
      return oneOf(
        counterOffersOf(world),
        ({ order, stage }) => isOwn(order) && stage === (state ? 'unpaid' : 'waiting'),
      ).order;
    return oneOf(
      ordersOf(world).values(),
      (one) =>
        (isOwn(one) || whoseTurn(one) === me) && (state ? one.state === state : one.state !== OrderState.completed),
    );
  },
  lease: ({ is, me }) =>
    oneOf(rentOrdersOf(world).values(), (one) => {
      if (is(/Send|Accept/)) return whoseRentTurn(one) === me;
      if (is(/Transfer|Revert|Relet|Buyout/)) return isLet(one) && me === (is(/Transfer/) ? one.owner : one.renter);
      if (is(/Sign|Pay|Breach/))
        return (
          one.renter === me && (is(/Sign/) ? one.signBy : is(/Breach/) ? one.penalty : one.state === LeaseState.unpaid)
        );
      return one.renter === me || one.owner === me;
    }),
  cases: ({ is, me }) =>
    oneOf(
      caseSetsOf(world).values(),
      ({ owner, minimum, stock }) => (owner === me) === is(/Delet/) && minimum < 9 && stock > 0,
    ),
  rental: ({ me }) => oneOf(accountRentalsOf(world).values(), ({ renter, state }) => renter === me && state === 2),
  game: (it) => (it.is(/Relet/) ? it.rental.account : oneOf(accountsOf(world).values())),
  request: (it) =>
    it.is(/Supply/)
      ? oneOf([requestFor(it.item, world)].flatMap((request) => request ?? []))
      : oneOf(requestsBy(it.me, world)),
  // The newest, so that all fields are about the same.
  supply: ({ me }) =>
    oneOf(
      [...world.part('supply flows', () => new Map<string, Things['supply'][1]>())]
        .filter(([, { user }]) => user === me)
        .slice(-1),
    ),
  formula: ({ is, me }) =>
    oneOf(formulasOf(world).values(), ({ owner, isPublic }) => owner === me || (isPublic && is(/^Furnace/))),
  furnace: ({ is, me }) =>
    oneOf(furnacesOf(world).values(), (one) =>
      is(/Supply/) ? suits(one, me) : one.owner === me && (!is(/FurnacePay$/) || one.state === 'unpaid'),
    ),
  cloud: ({ is, me }) =>
    oneOf(cloudReplacesOf(world).values(), (one) =>
      is(/Supply/) ? suits(one.furnace, me) : one.furnace.owner === me && !one.result,
    ),
  lucky: ({ is, me }) =>
    oneOf(luckyOf(world).furnaces.values(), ({ slots }) => is(/Second/) || slots.some(({ by }) => by === me)),
  product: ({ me }) => oneOf(productsOf(world).values(), ({ owner, state }) => owner === me && state < 3),
  bounty: ({ is, me }) =>
    oneOf(bountiesOf(world).values(), ({ employer, isKept, state }) =>
      is(/ReceiveOrder$/)
        ? isKept && employer !== me
        : employer === me && state === (is(/Pay$/) ? 101 : is(/Confirm/) ? 301 : 102),
    ),
  num: (it) => {
    if (it.is(/^Rent\/(?!RentTransferPay)/)) return it.lease.num;
    if (it.is(/^OpenBox/))
      return oneOf(caseOrdersOf(world).values(), ({ buyer, state }) => buyer === it.me && !state).num;
    return it.is(/^Kolvandi/) ? it.rental.num : it.order.num;
  },
};
function about(me: User, path: string): About {
  const it = { me, is: (words: RegExp) => words.test(path) } as About;
  for (const [name, choose] of Object.entries(things)) {
    let chosen: [unknown] | undefined;
    Object.defineProperty(it, name, { get: () => (chosen ??= [choose(it)])[0] });
  }
  return it;
}

const worth = ({ type }: Asset) => (Math.max(3, Math.round(type.price * random.between(0.3, 1.1))) / 100).toFixed(2);
const tenAlike = ({ me, item }: About) =>
  inventoryOf(me)
    .filter(({ type }) => type.rarity === item.type.rarity && isMaterial(type, world))
    .slice(0, 10);

/** What a field holds, by its names. */
const fields: Record<string, (it: About) => unknown> = {
  PayType: () => random.pick([-1, -1, 1, 8]),
  'SteamID SteamId ReceiveSteamID ReceiveSteamId ReturnMatSteamId Address': (it) => it.account.steamId,
  Receiver: () => oneOf(oneOf(players).accounts).steamId,
  'StockId GoodsIds': (it) => (it.is(/^Purchase.PurchaseSupply/) ? it.product.asset : it.item).stockId,
  StockIds: (it) => (it.is(/OneKey/) ? tenAlike(it).map(({ stockId }) => stockId) : [it.item.stockId]),
  'GoodsNum GoodsNums BusinessNo': (it) => (it.is(/^OpenBox/) ? it.cases.num : it.listing.num),
  GoodNum: (it) => oneOf(ordersOf(world).values(), ({ buyer, resale }) => buyer === it.me && resale).resale!.num,
  Price: (it) =>
    it.is(/Bargain|Publish|.Set|Edit/)
      ? '1.5'
      : (it.is(/FullPaymentPre/) ? it.order : it.is(/^OpenBox/) ? it.cases : it.listing).price / 100,
  RentAmount: (it) => {
    const { plain, renewed } = rentOwed(it.listing.lease!);
    return (plain + renewed) / 100;
  },
  'SellPrice ReSellPrice': (it) => (it.is(/^Yun/) ? priceOf(it.product.asset.type, world) / 100 : worth(it.item)),
  RentPrice: (it) => Math.max(0.02, it.item.type.price / 50_000).toFixed(2),
  RentDeposits: (it) => worth(it.item),
  Amount: (it) => (it.is(/Create/) ? Math.ceil(it.listing.price * 0.9) / 100 : '0.05'),
  'OrderId orderId OrderNum OrderIds OfferId': (it) => it.num,
  id: (it) =>
    oneOf(
      counterOffersOf(world),
      ({ order, stage }) => stage === 'waiting' && it.me === (it.is(/Cance/) ? order.buyer : order.listing.seller),
    ).id,
  'PurchaseId PurchaseIds Id': (it) => it.request.id,
  PresettingGoodsId: (it) => it.wish.id,
  UnitPrice: (it) => (it.is(/Supply/) ? it.request.price : it.is(/^Purchase/) ? it.wish.price : 1200) / 100,
  SumBond: (it) => (it.is(/OneTo/) ? 0 : bondFor(it.request, it.item) / 100),
  FlowId: (it) => it.supply[0],
  'queryId flowId': (it) => oneOf(world.part('listing jobs', () => new Map()).keys(), (id) => id.startsWith(it.me.id)),
  serialNum: (it) => oneOf(walletOf(world, it.me).movements, ({ flow }) => flow === Flow.recharge).num,
  Token: (it) => world.part(`earnings ${it.me.id}`, (): { token?: { text: string } } => ({})).token?.text,
  'FormulaID FormulaId FormulaIds': (it) => it.formula.id,
  'FurnaceID FurnaceId furnaceId FuranceID': (it) => (it.is(/^Order/) ? '' : it.furnace.id),
  MatId: (it) => (it.is(/^Lucky/) ? oneOf(it.lucky.slots, ({ by, isAdded }) => by === it.me && !isAdded).id : ''),
  LuckyId: (it) => it.lucky.id,
  'RealId LuckyRealId': (it) => oneOf(luckyOf(world).prizes.values(), ({ owner }) => owner === it.me).id,
  'YunReplaceId yunReplaceId': (it) => it.cloud.id,
  'ResultId ResultIds': (it) => it.product.id,
  'SJNum sjNum ID SJId': (it) => it.bounty.id,
  ReceiveOrderMats: (it) =>
    [...matchSlots(it.bounty, it.account)].map(([{ id }, asset]) => ({
      MatId: id,
      AssetId: asset.id,
      StockId: asset.stockId,
    })),
  IDs: (it) =>
    oneOf(
      [...caseOrdersOf(world).values()].flatMap(({ items }) => items),
      ({ state, order }) => state === 100 && order.buyer === it.me,
    ).id,
  BoxHashName: (it) => oneOf(inventoryOf(it.me), ({ type }) => type.kind === 'case').type.hashName,
  PayMoney: (it) => {
    if (it.is(/BoxMaster/)) return missingDeposit(world, it.me) / 100;
    if (!it.is(/^OpenBox/)) return Math.floor(termsOf(it.formula, world).cost * 1.1) / 100;
    const { price, count } = caseOrdersOf(world).get(it.num)!;
    return (price * count) / 100;
  },
  GoodsId: (it) => it.game.id,
  RentHour: (it) => it.game.minHours,
  OrderRentPrice: (it) => (it.game.hourPrice * it.game.minHours + (it.is(/Relet/) ? 0 : it.game.deposit)) / 100,
  OrderType: (it) =>
    it.is(/(PreSale|ReSell)FullPayment/)
      ? it.listing.resale
        ? TradeType.resale
        : TradeType.preSale
      : random.pick<unknown>(it.is(/Recharge/) ? ['3', '4'] : it.is(/CashOut/) ? [2, 5] : [1, 1, 2, undefined]),
  ReplaceBusinessType: () => random.pick([undefined, undefined, undefined, 4]),
  'Money refundMoney': () => random.pick(['12.5', '300', '2000']),
  DepositsType: () => random.pick(['101', '101', '301']),
  RentDay: () => random.pick([8, 22]),
  BuyCount: (it) => it.cases.minimum,
  'RechargeType KlvRentType ReletDay PublishCount OpenBaseCount AppendCount SupplyCount': () => 1,
  'RentMaxDay Count PurchaseCount': () => 30,
  'LongRentPrice Deposit RewardRate': () => 0.1,
  'cancelType PublishType': () => random.pick([1, 1, 2]),
  ComplaintType: () => '101',
  CDKNum: () => 'TAVR-2026-GIFT',
  Sign: () => 'data:image/png',
  'Title Description SellDescription RentDescription Remark CouponId HBFQPayRequest LuckyFurnaceId': () => '',
  'Account ComplaintContent ComplaintImages': () => 'x',
  'Style WearMax FadeMax FurnaceOpenRate BoxPublsihType': () => 0,
};
const fieldsByName = new Map(
  Object.entries(fields).flatMap(([names, choose]) => names.split(' ').map((name) => [name, choose])),
);
const nonsense = ['', '-5', 0, -1, 0.004, '1e6', null, undefined, 'x', true, [], {}];
/** Calls whose body is a list. */
const lists =
  /LargeDel|DelistingGoods$|TransferDel|PurchasePause|Pricing$|PurchaseOpen|BatchPurch|DeletingBox|QueryOrderExp|QueryOffer|CheckOrder/;

/** The body of a user's request. `isText`: in a query, everything is. */
export function write(me: User, path: string, isText: boolean): unknown {
  /** What a handler takes as “the rest” has to be there before: `names`. */
  const record = (it: About, names: readonly string[] = []): Record<string, unknown> => {
    const get = (known: Record<string, unknown>, name: string | symbol) => {
      if (typeof name === 'symbol' || name === 'toJSON' || name === 'then') return undefined;
      if (!(name in known)) known[name] = fill(name, it);
      return known[name];
    };
    const made = new Proxy<Record<string, unknown>>({}, { get });
    for (const name of names) void made[name];
    return made;
  };
  const fill = (name: string, it: About): unknown => {
    if (random.chance(0.04)) return random.pick(nonsense);
    const choose = fieldsByName.get(name);
    try {
      // Now and then it is about what another has.
      const value = choose?.(random.chance(0.05) ? about(oneOf(players), path) : it);
      if (choose) return /(Ids|IDs|Nums|Images)$/.test(name) ? [value].flat() : isText ? String(value) : value;
    } catch {
      // There is nothing of that kind.
      return '';
    }
    if (/Paramt?e|^Content$/.test(name) || (name === 'Goods' && /Kolvandi|PreSaleFull/.test(path)))
      return random.chance(0.7) ? record(it) : null;
    if (/(Goods|Assets|Results|Infos|Items|Offers)$/.test(name))
      return [1, 2]
        .slice(random.whole(0, 1))
        .map(() => record(about(me, path), it.is(/OneTo/) ? ['PurchaseId', 'UnitPrice'] : []));
    const value = random.pick(/^(Is|Accept|RentFree|Support)/.test(name) ? [true, false] : [1, 2, ...nonsense]);
    return isText ? String(value) : value;
  };
  const it = about(me, path);
  const body = record(it, fieldsOf(path, 'sent'));
  return lists.test(path)
    ? [it.is(/Purch/) ? it.request.id : it.is(/Delet/) ? it.cases.num : it.is(/Delist/) ? it.listing.num : it.num]
    : body;
}
