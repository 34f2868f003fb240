/* eslint-disable @typescript-eslint/ban-ts-comment */
// @ts-nocheck: see ledger.ts
/*
 * Requests write themselves: each field that a handler asks for holds something that fits, or now and then nonsense. A new call of the app
 * needs a row in `fields` only where it asks for something that no other call does.
 */
module.exports = (s, world, players, { O, L, none }) => {
  let random;
  const any = (rows) => {
    const all = [...rows];
    if (!all.length) throw none;
    return random.pick(all);
  };
  const where = (rows, test) => any([...rows].filter(test));
  const itemsOf = (user) => user.accounts.flatMap(({ inventory }) => [...inventory]);
  const takes = ({ slots, state }, asset) =>
    state === '100' && slots.some((slot) => !slot.state && s.fits(slot, asset));
  const suits = (furnace, user) => itemsOf(user).some((asset) => takes(furnace, asset));
  const tradeOf = (is) =>
    is(/Transfer/)
      ? 'transfer'
      : is(/^Rent|Sublet/)
        ? 'rent'
        : is(/^(Goods|Order)V2/)
          ? 'package'
          : is(/Pre|ReSell|Large/)
            ? 'presale'
            : 'sale';

  /** What a request can be about. Each thing is chosen once, when a field first needs it, so that the fields fit together. */
  const things = {
    account: (it) => (it.is(/ReceiveOrder$/) ? s.bestAccount(it.bounty, it.me, world).account : any(it.me.accounts)),
    item: (it) =>
      where(itemsOf(it.me), (asset) => {
        if (it.is(/^(Furnace|Yun).*Supply/)) return takes(it.is(/^Yun/) ? it.cloud.furnace : it.furnace, asset);
        return it.is(/PublishPre/)
          ? asset.tradableAt > Date.now()
          : !it.is(/OneKeyReplace|Lucky/) || s.isMaterial(asset.type, world);
      }),
    wish: () => any(itemsOf(any(players))).type,
    listing: ({ is, me }) => {
      const [trade, isMine] = [
        is(/^Counter/) && random.chance(0.2) ? 'presale' : tradeOf(is),
        is(/Delist|\/Set(?!Barg)|Edit/),
      ];
      const live = [...world.listings.values()].filter(
        (one) => one.trade === trade && one.state === 'live' && (one.seller === me) === isMine,
      );
      const theirs = live.filter(({ seller }) => players.includes(seller));
      return any(theirs.length && random.chance(0.8) ? theirs : live);
    },
    order: ({ is, me }) => {
      const state = is(/Pay|PreSaleOrders/)
        ? O.unpaid
        : is(/ReSell|SteamId/)
          ? O.preSale
          : is(/Send/)
            ? O.toSend
            : is(/Accept/)
              ? O.toAccept
              : 0;
      const isOwn = ({ buyer, listing }) => buyer === me || (!state && listing.seller === me);
      if (is(/^Counter/))
        return where(
          s.counterOffersOf(world),
          ({ order, stage }) => isOwn(order) && stage === (state ? 'unpaid' : 'waiting'),
        ).order;
      return where(
        s.ordersOf(world).values(),
        (one) => (isOwn(one) || s.whoseTurn(one) === me) && (state ? one.state === state : one.state !== O.completed),
      );
    },
    lease: ({ is, me }) =>
      where(s.rentOrdersOf(world).values(), (one) => {
        if (is(/Send|Accept/)) return s.whoseRentTurn(one) === me;
        if (is(/Transfer|Revert|Relet|Buyout/)) return s.isLet(one) && me === (is(/Transfer/) ? one.owner : one.renter);
        if (is(/Sign|Pay|Breach/))
          return one.renter === me && (is(/Sign/) ? one.signBy : is(/Breach/) ? one.penalty : one.state === L.unpaid);
        return one.renter === me || one.owner === me;
      }),
    cases: ({ is, me }) =>
      where(
        s.caseSetsOf(world).values(),
        ({ owner, minimum, stock }) => (owner === me) === is(/Delet/) && minimum < 9 && stock > 0,
      ),
    rental: ({ me }) => where(s.accountRentalsOf(world).values(), ({ renter, state }) => renter === me && state === 2),
    game: (it) => (it.is(/Relet/) ? it.rental.account : any(s.accountsOf(world).values())),
    request: (it) =>
      it.is(/Supply/) ? any([s.requestFor(it.item, world)].filter(Boolean)) : any(s.requestsBy(it.me, world)),
    formula: ({ is, me }) =>
      where(s.formulasOf(world).values(), ({ owner, isPublic }) => owner === me || (isPublic && is(/^Furnace/))),
    furnace: ({ is, me }) =>
      where(s.furnacesOf(world).values(), (one) =>
        is(/Supply/) ? suits(one, me) : one.owner === me && (!is(/FurnacePay$/) || one.state === 'unpaid'),
      ),
    cloud: ({ is, me }) =>
      where(s.cloudReplacesOf(world).values(), (one) =>
        is(/Supply/) ? suits(one.furnace, me) : one.furnace.owner === me && !one.result,
      ),
    lucky: ({ is, me }) =>
      where(s.luckyOf(world).furnaces.values(), ({ slots }) => is(/Second/) || slots.some(({ by }) => by === me)),
    product: ({ me }) => where(s.productsOf(world).values(), ({ owner, state }) => owner === me && state < 3),
    bounty: ({ is, me }) =>
      where(s.bountiesOf(world).values(), ({ employer, isKept, state }) =>
        is(/ReceiveOrder$/)
          ? isKept && employer !== me
          : employer === me && state === (is(/Pay$/) ? 101 : is(/Confirm/) ? 301 : 102),
      ),
    /** The number that a call knows an order by. */
    num: (it) => {
      if (it.is(/^Rent\/(?!RentTransferPay)/)) return it.lease.num;
      if (it.is(/^OpenBox/))
        return where(s.caseOrdersOf(world).values(), ({ buyer, state }) => buyer === it.me && !state).num;
      return it.is(/^Kolvandi/) ? it.rental.num : it.order.num;
    },
  };
  function about(me, path) {
    const it = { me, is: (words) => words.test(path) };
    for (const [name, choose] of Object.entries(things)) {
      let chosen;
      Object.defineProperty(it, name, { get: () => (chosen ??= [choose(it)])[0] });
    }
    return it;
  }

  const worth = ({ type }) => (Math.max(3, Math.round(type.price * random.between(0.3, 1.1))) / 100).toFixed(2);
  const rentOwed = ({ days, leasedDays, renewed, dayPrice }) =>
    (dayPrice * (leasedDays + 2 * Math.max(0, leasedDays - days + renewed))) / 100;
  const tenAlike = ({ me, item }) =>
    itemsOf(me)
      .filter(({ type }) => type.rarity === item.type.rarity && s.isMaterial(type, world))
      .slice(0, 10);

  const fields = {
    PayType: () => random.pick([-1, -1, 1, 8]),
    'SteamID SteamId ReceiveSteamID ReceiveSteamId ReturnMatSteamId Address': (it) => it.account.steamId,
    Receiver: () => any(any(players).accounts).steamId,
    'StockId GoodsIds': (it) => (it.is(/^Purchase.PurchaseSupply/) ? it.product.asset : it.item).stockId,
    StockIds: (it) => (it.is(/OneKey/) ? tenAlike(it).map(({ stockId }) => stockId) : [it.item.stockId]),
    'GoodsNum GoodsNums BusinessNo': (it) => (it.is(/^OpenBox/) ? it.cases.num : it.listing.num),
    GoodNum: (it) => where(s.ordersOf(world).values(), ({ buyer, resale }) => buyer === it.me && resale).resale.num,
    Price: (it) =>
      it.is(/Bargain|Publish|.Set|Edit/)
        ? '1.5'
        : (it.is(/FullPaymentPre/) ? it.order : it.is(/^OpenBox/) ? it.cases : it.listing).price / 100,
    RentAmount: (it) => rentOwed(it.listing.lease),
    'SellPrice ReSellPrice': (it) => (it.is(/^Yun/) ? s.priceOf(it.product.asset.type, world) / 100 : worth(it.item)),
    RentPrice: (it) => Math.max(0.02, it.item.type.price / 50_000).toFixed(2),
    RentDeposits: (it) => worth(it.item),
    Amount: (it) => (it.is(/Create/) ? Math.ceil(it.listing.price * 0.9) / 100 : '0.05'),
    'OrderId orderId OrderNum OrderIds OfferId': (it) => it.num,
    id: (it) =>
      where(
        s.counterOffersOf(world),
        ({ order, stage }) => stage === 'waiting' && it.me === (it.is(/Cance/) ? order.buyer : order.listing.seller),
      ).id,
    'PurchaseId PurchaseIds Id': (it) => it.request.id,
    PresettingGoodsId: (it) => it.wish.id,
    UnitPrice: (it) => (it.is(/Supply/) ? it.request.price : it.is(/^Purchase/) ? it.wish.price : 1200) / 100,
    SumBond: (it) => (it.is(/OneTo/) ? 0 : s.bondFor(it.request, it.item) / 100),
    FlowId: (it) =>
      where(
        world.part('supply flows', () => new Map()),
        ([, { user }]) => user === it.me,
      )[0],
    'queryId flowId': (it) =>
      where(world.part('listing jobs', () => new Map()).keys(), (id) => id.startsWith(it.me.id)),
    serialNum: (it) => where(s.walletOf(world, it.me).movements, ({ flow }) => flow === s.Flow.recharge).num,
    Token: (it) => world.part(`earnings ${it.me.id}`, () => ({})).token?.text,
    'FormulaID FormulaId FormulaIds': (it) => it.formula.id,
    'FurnaceID FurnaceId furnaceId FuranceID': (it) => (it.is(/^Order/) ? '' : it.furnace.id),
    MatId: (it) => (it.is(/^Lucky/) ? where(it.lucky.slots, ({ by, isAdded }) => by === it.me && !isAdded).id : ''),
    LuckyId: (it) => it.lucky.id,
    'RealId LuckyRealId': (it) => where(s.luckyOf(world).prizes.values(), ({ owner }) => owner === it.me).id,
    YunReplaceId: (it) => it.cloud.id,
    'ResultId ResultIds': (it) => it.product.id,
    'SJNum sjNum ID SJId': (it) => it.bounty.id,
    ReceiveOrderMats: (it) =>
      [...s.matchSlots(it.bounty, it.account, world)].map(([{ id }, asset]) => ({ MatId: id, AssetId: asset.id })),
    IDs: (it) =>
      where(
        [...s.caseOrdersOf(world).values()].flatMap(({ items }) => items),
        ({ state, order }) => state === 100 && order.buyer === it.me,
      ).id,
    BoxHashName: (it) => where(itemsOf(it.me), ({ type }) => type.kind === 'case').type.hashName,
    PayMoney: (it) =>
      (it.is(/BoxMaster/) ? s.missingDeposit(world, it.me) : Math.floor(s.termsOf(it.formula, world).cost * 1.1)) / 100,
    GoodsId: (it) => it.game.id,
    RentHour: (it) => it.game.minHours,
    OrderRentPrice: (it) => (it.game.hourPrice * it.game.minHours + (it.is(/Relet/) ? 0 : it.game.deposit)) / 100,
    OrderType: (it) => random.pick(it.is(/Recharge/) ? ['3', '4'] : it.is(/CashOut/) ? [2, 5] : [1, 1, 2, undefined]),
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

  function write(me, path, isText) {
    const record = (it) => {
      const get = (known, name) => {
        if (typeof name === 'symbol' || name === 'toJSON' || name === 'then') return undefined;
        if (!(name in known)) known[name] = fill(name, it);
        return known[name];
      };
      return new Proxy({}, { get });
    };
    const fill = (name, it) => {
      if (random.chance(0.04)) return random.pick(nonsense);
      const choose = fieldsByName.get(name);
      try {
        // Now and then it is about what another has.
        const value = choose?.(random.chance(0.05) ? about(any(players), path) : it);
        if (choose) return /(Ids|IDs|Nums|Images)$/.test(name) ? [value].flat() : isText ? String(value) : value;
      } catch {
        // There is nothing of that kind.
        return '';
      }
      if (/Paramt?e|^Content$/.test(name) || (name === 'Goods' && /Kolvandi|PreSaleFull/.test(path)))
        return random.chance(0.7) ? record(it) : null;
      if (/(Goods|Assets|Results|Infos|Items|Offers)$/.test(name))
        return [1, 2].slice(random.whole(0, 1)).map(() => record(about(me, path)));
      const value = random.pick(/^(Is|Accept|RentFree|Support)/.test(name) ? [true, false] : [1, 2, ...nonsense]);
      return isText ? String(value) : value;
    };
    const it = about(me, path);
    const body = record(it);
    // What a handler takes as “the rest” has to be there before.
    for (const name of path.endsWith('Supply') ? ['StockIds', 'IsReplace', 'MatId'] : ['PayType', 'SteamID'])
      void body[name];
    return lists.test(path)
      ? [it.is(/Purch/) ? it.request.id : it.is(/Delet/) ? it.cases.num : it.is(/Delist/) ? it.listing.num : it.num]
      : body;
  }

  return { any, write, roll: (next) => void (random = next) };
};
