import '..';
import { dispatch } from '@service/core/dispatch';
import { cancelOrder } from '@service/trade/orders/delivery';
import { ordersOf } from '@service/trade/orders/orders';
import { openRequest, requestsOf } from '@service/trade/requests';
import { canPublish } from '@service/trade/stock';
import { demoPhone, World } from '@service/world';
import { supplyTo } from './supplies';

const world = new World();
const user = world.userByPhone(demoPhone);

async function send(path: string, sent: object) {
  const visit = { world, user, language: '1', headers: {}, origin: '' };
  const { ResultCode, ResultData } = (await dispatch('main', 'POST', path, sent, visit))!.StatusData;
  return { code: ResultCode, data: ResultData as { FlowId: string; SuccessCount?: number } };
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

test('what a request doesn’t ask for isn’t supplied to it', async () => {
  const dear = [...requestsOf(world).values()]
    .flat()
    .find(({ type, price }) => type !== asset.type && price > 100_000)!;
  const { FlowId } = (await send('SteamUserProfile/QueryOneToManySupply', { StockId: asset.stockId })).data;
  const PurchaseInfos = [{ PurchaseId: dear.id, SupplyCount: 1 }];
  const { data } = await send('Purchase/OneToManySupply', { FlowId, PurchaseInfos, SumBond: 0 });
  expect(data.SuccessCount).toBe(0);
  expect(asset.heldBy).toBeUndefined();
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
