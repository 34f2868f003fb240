import '..';
import type { Page } from '@/core/contract';
import { dispatch } from '@service/core/dispatch';
import { checkBooks } from '@service/books';
import { cancelOrder, unsettledOf } from '@service/trade/orders/delivery';
import { ordersOf } from '@service/trade/orders/orders';
import { paymentIn, receive } from '@service/trade/payments';
import { addProduct } from '@service/trade/products/products';
import {
  bondFor,
  endRequest,
  openRequest,
  requestFor,
  requestsBy,
  requestsOf,
  type PurchaseRequest,
} from '@service/trade/purchaseRequests';
import { canPublish } from '@service/trade/stock';
import { walletOf } from '@service/trade/wallets';
import { demoPhone, World, type Asset } from '@service/world';
import { never } from '@service/world/time';
import { supplyTo } from './supplies';

const world = new World();
const user = world.userByPhone(demoPhone);

async function send(path: string, sent: object, as = user, method = 'POST') {
  const visit = { world, user: as, language: '1', headers: {}, origin: '' };
  const { ResultCode, ResultData } = (await dispatch('main', method, path, sent, visit))!.StatusData;
  return {
    code: ResultCode,
    data: ResultData as Partial<Record<'FlowId' | 'ActionParam' | 'MarkID', string>> & { SuccessCount?: number },
  };
}

/** A free item, and a request for it that takes several. */
const [asset, request] = [...user.accounts[0]!.inventory]
  .filter((each) => canPublish(each) && !each.tradableAt)
  .flatMap((each) => {
    const wanted = requestsOf(world)
      .get(each.type)
      ?.find(({ buyer, left, wear, phase, fade }) => buyer !== user && left > 1 && !wear && !phase && !fade);
    return wanted ? [[each, wanted] as const] : [];
  })[0]!;

test('nobody asks for what is on sale for less', () => {
  const cheaper = ({ type, price, wear, phase, fade }: PurchaseRequest) =>
    !wear && !phase && !fade && price > 1 && world.offers(type, 'sale').bottom <= price;
  expect([...requestsOf(world).values()].flat().filter(cheaper)).toEqual([]);
});

test('what a request doesn’t ask for isn’t supplied to it', async () => {
  const dear = [...requestsOf(world).values()]
    .flat()
    .find(({ type, price }) => type !== asset.type && price > 100_000)!;
  const { FlowId } = (await send('SteamUserProfile/QueryOneToManySupply', { StockId: asset.stockId })).data;
  const PurchaseInfos = [{ PurchaseId: dear.id, UnitPrice: dear.price / 100, SupplyCount: 1 }];
  const { data } = await send('Purchase/OneToManySupply', { FlowId, PurchaseInfos, SumBond: 0 });
  expect([data.SuccessCount, !!asset.heldBy]).toEqual([0, false]);
});

test('whatever is offered for a quick sale can be supplied to the request that it names', async () => {
  const fitting = async (PurchaseId: string, more: object): Promise<string[]> => {
    const sent = { PurchaseId, PageIndex: 1, PageSize: 500, ...more };
    const { data } = await send('SteamUserProfile/QueryStockForSupply', sent);
    return (data as unknown as Page<{ AssetId: string }>).PageResult!.map(({ AssetId }) => AssetId);
  };
  const query = { SteamGameId: '730', SteamId: '-1', PageIndex: 1, PageSize: 500, SortType: -1, ShowType: '0' };
  const { data } = await send('SteamUserProfile/QueryShipmentStock', query);
  const lost: string[] = [];
  const items = (data as unknown as Page<{ AssetId: string }>).PageResult!;
  expect(items.length).toBeGreaterThan(10);
  for (const { AssetId } of items) {
    const { Id } = (await send('Purchase/GetMatchPurchaseInfo', { AssetId })).data as { Id: string };
    if (!(await fitting(Id, {})).includes(AssetId)) lost.push(AssetId);
  }
  expect(lost).toEqual([]);

  const { type } = asset;
  const kept = addProduct(world, user, { type, wear: type.wear?.[0] }, { coolDown: 0 }).asset;
  const Id = requestFor(kept, world)!.id;
  expect(await fitting(Id, { IsYunResult: true })).toContain(kept.id);
});

test.each([
  ['one request', 'PurchasePreSaleSupply', {}],
  ['one request, from what the platform keeps', 'PurchaseSupply', { IsYunResult: true }],
  ['several requests', 'OneToManySupply', {}],
])('nobody supplies to %s at a price that they haven’t seen', async (_what, path, more) => {
  const UnitPrice = request.price / 100 + 1;
  const { FlowId } = (await send('SteamUserProfile/QueryOneToManySupply', { StockId: asset.stockId })).data;
  const one = { PurchaseId: request.id, GoodsIds: [asset.stockId], UnitPrice, ...more };
  const PurchaseInfos = [{ PurchaseId: request.id, UnitPrice, SupplyCount: 1 }];
  const { code } = await send(`Purchase/${path}`, { ...one, FlowId, PurchaseInfos, SumBond: 0 });
  expect([code, !!asset.heldBy]).toEqual([300201, false]);
});

test('an item that is sent twice is supplied once', async () => {
  const before = ordersOf(world).size;
  const GoodsIds = [asset.stockId, asset.stockId];
  const { data } = await send('Purchase/PurchasePreSaleSupply', {
    PurchaseId: request.id,
    GoodsIds,
    UnitPrice: request.price / 100,
    SumBond: 0,
  });
  expect([data.SuccessCount, ordersOf(world).size - before]).toEqual([1, 1]);
});

test('a request that got all its items buys again once one of them comes to nothing', () => {
  const buyer = world.userByPhone('13800138007');
  const wanted = { ...request, id: 'own', buyer, price: 5000, left: 1, isPaidLater: false, receiver: undefined };
  openRequest(wanted, world);
  const order = supplyTo(world, buyer)!;
  expect(wanted.paused).toBeDefined();
  cancelOrder(world, order);
  expect([wanted.left, wanted.paused]).toEqual([1, undefined]);
});

test('money of unsettled sales pays first where the buyer wants that, and a cancelled order turns none of it into cash', async () => {
  for (const each of requestsBy(user, world)) endRequest(each, world);
  const receiver = user.accounts.find(({ steamId }) => unsettledOf(world, user, steamId) > 0)!;
  const price = unsettledOf(world, user, receiver.steamId) + 100;
  const wallet = walletOf(world, user);
  const money = () => [wallet.balance, wallet.fund, wallet.advanced];
  const buy = () => {
    openRequest({ ...request, id: 'own', buyer: user, price, left: 1, isPaidLater: false, receiver }, world);
    return supplyTo(world, user)!;
  };
  wallet.fund = 2 * price;
  const before = money();
  cancelOrder(world, buy());
  expect(money()).toEqual(before);

  await send('Customer/SetQgUseFreezeMoneyFirst', {}, user, 'GET');
  const order = buy();
  expect(money()).toEqual([before[0], 2 * price - 100, before[2]! + price - 100]);
  cancelOrder(world, order);
  expect(money()).toEqual(before);
});

describe('a user supplies to another one', () => {
  const buyer = world.userByPhone('13800138007');
  const items = [...user.accounts[0]!.inventory].filter((each) => canPublish(each) && each !== asset);
  const cooling = items.find(({ tradableAt }) => tradableAt > Date.now() && tradableAt !== never)!;
  const free = items.find(({ tradableAt }) => !tradableAt)!;
  const plain = items.find(
    (each) => each.wear === undefined && !each.tradableAt && items.filter(({ type }) => type === each.type).length > 1,
  )!;
  let count = 0;

  function ask(item: Asset, more: Partial<PurchaseRequest> = {}): PurchaseRequest {
    const wanted: PurchaseRequest = {
      id: `asked ${count++}`,
      buyer,
      type: item.type,
      price: 5000,
      left: 2,
      takesCooling: true,
      isAutomatic: false,
      publishedAt: Date.now(),
      receiver: buyer.accounts[0],
      ...more,
    };
    openRequest(wanted, world);
    return wanted;
  }
  const supply = (wanted: PurchaseRequest, item: Asset, more = {}) =>
    send('Purchase/PurchasePreSaleSupply', {
      PurchaseId: wanted.id,
      GoodsIds: [item.stockId],
      UnitPrice: wanted.price / 100,
      SumBond: bondFor(wanted, item) / 100,
      ...more,
    });
  const fundOf = () => walletOf(world, buyer).fund;

  beforeEach(() => void (walletOf(world, buyer).fund = 6000));
  afterEach(() => {
    for (const each of requestsBy(buyer, world)) endRequest(each, world);
    checkBooks(world);
  });

  test('who has switched all purchases off pays for nothing', async () => {
    const wanted = ask(free);
    await send('Purchase/PurchaseStateChangeNew', { IsOpen: 'false' }, buyer, 'GET');
    const { code } = await supply(wanted, free);
    await send('Purchase/PurchaseStateChangeNew', { IsOpen: 'true' }, buyer, 'GET');
    expect([code, fundOf(), !!free.heldBy]).toEqual([300201, 6000, false]);
  });

  test.each<[string, (wanted: PurchaseRequest) => unknown]>([
    ['stopped', ({ id }) => send('Purchase/PurchaseStop', { Id: id }, buyer, 'GET')],
    ['made cheaper', (wanted) => void (wanted.price = 4000)],
    ['made dearer', (wanted) => void (wanted.price = 5500)],
  ])('a request that was %s while its seller paid the deposit takes nothing from its buyer', async (_, change) => {
    const wanted = ask(cooling);
    const { data } = await supply(wanted, cooling, { PayType: 1 });
    await change(wanted);
    receive(world, paymentIn(data.ActionParam!));
    expect([fundOf(), !!cooling.heldBy]).toEqual([6000, false]);
  });

  test('an item that the buyer’s fund no longer covers is its seller’s again at once', async () => {
    const wanted = ask(free);
    walletOf(world, buyer).fund = 100;
    const { code } = await supply(wanted, free);
    expect([code, !!free.heldBy]).toEqual([300201, false]);
  });

  test('a fund that covers one of two requests pays for neither, and the seller keeps both items', async () => {
    const alike = items.filter(({ type, wear }) => wear === undefined && type === plain.type).slice(0, 2);
    const requests = [ask(plain), ask(plain, { price: 4000 })];
    const { data } = await send('SteamUserProfile/QueryOneToManySupply', { StockId: plain.stockId });
    const PurchaseInfos = requests.map(({ id, price }) => ({
      PurchaseId: id,
      UnitPrice: price / 100,
      SupplyCount: 1,
    }));
    const { code } = await send('Purchase/OneToManySupply', { FlowId: data.FlowId, PurchaseInfos, SumBond: 0 });
    expect([alike.length, code, fundOf(), alike.some(({ heldBy }) => heldBy)]).toEqual([2, 300201, 6000, false]);
  });

  test('who asks for what doesn’t exist gets what else they ask for', () => {
    const type = world.types.find(({ special }) => special === 'fade')!;
    walletOf(world, buyer).fund = 2 * type.price;
    ask(plain, { price: 2 * plain.type.price });
    const impossible = { price: 2 * type.price, fade: [Number('x'), 1], publishedAt: Date.now() + 1 } as const;
    ask({ ...plain, type }, impossible);
    expect(supplyTo(world, buyer)?.listing.asset.type === plain.type).toBe(true);
  });

  test('raising prices opens no request that was stopped meanwhile', async () => {
    jest.useFakeTimers();
    const wanted = ask(free, { price: free.type.price });
    const { data } = await send('Purchase/PurchaseOneClickPricing', [wanted.id], buyer);
    endRequest(wanted, world);
    jest.advanceTimersByTime(1000);
    await send('Purchase/GetUpdateRolePermissionProportion', { markId: data.MarkID }, buyer, 'GET');
    jest.useRealTimers();
    expect(requestsBy(buyer, world).includes(wanted)).toBe(false);
  });

  test('an item whose bond wasn’t paid can be supplied again at once, and goes to its buyer once', async () => {
    const wanted = ask(cooling);
    const cancelled = await supply(wanted, cooling, { PayType: 1 });
    const paid = await supply(wanted, cooling, { PayType: 1 });
    expect([cancelled.code, paid.code]).toEqual([0, 0]);
    receive(world, paymentIn(paid.data.ActionParam!));
    expect([fundOf(), wanted.left]).toEqual([1000, 1]);
    // The money of the first payment arrives after all, and goes back.
    const { balance } = walletOf(world, user);
    receive(world, paymentIn(cancelled.data.ActionParam!));
    expect([fundOf(), walletOf(world, user).balance - balance]).toEqual([1000, bondFor(wanted, cooling)]);
  });
});
