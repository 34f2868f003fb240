/*
 * Runs products through sale, withdrawal and supply to a purchase request, on a fake clock that
 * moves only when a test advances it. Each test builds its own world and relies on the demo user's
 * products or requests in it. A step that is planned for later shows its result only after the
 * clock has passed its end.
 */
import { ProductState } from '@/trade/furnace/products/records';
import { OrderState } from '@/core/api/orders';
import { dispatch } from '@service/core/dispatch';
import { yuan } from '@service/records/records';
import { demoPhone, World, type User } from '@service/world';
import { day, minute } from '@service/world/time';
import { feeOf } from '../orders/delivery';
import { addProduct, isTradable, letTradersBuyProducts, offerProduct, productsOf, withdrawProduct } from './products';
import { ordersOf } from '../orders/orders';
import { requestsBy } from '../purchaseRequests';
import { walletOf } from '../wallets';
import '@service/areas';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a product in pre-sale goes on sale after its cool-down, is bought, and pays', () => {
  const world = new World();
  const user = world.userByPhone(demoPhone);
  const own = () => [...productsOf(world).values()];
  const product = own().find((one) => one.state === ProductState.inStock && !isTradable(one))!;
  // Leaves this product as the only one that can be on sale later, since letTradersBuyProducts
  // picks at random among the fair ones.
  for (const { id, state } of own()) if (state !== ProductState.inStock) productsOf(world).delete(id);
  offerProduct(world, product, 1000, '');
  // Longer than the longest cool-down in the demo stock, seven days.
  jest.advanceTimersByTime(8 * day);
  expect(productsOf(world).get(product.id)!.state).toBe(ProductState.onSale);

  // Set directly, because offerProduct would put it back into pre-sale. One fen is meant to pass
  // as fair for whatever type was drawn.
  product.price = 1;
  // Read after the eight days, so that the demo's own trade, due after three minutes, doesn't
  // count as part of the gain.
  const before = walletOf(world, user).balance;
  letTradersBuyProducts(world, [user.id]);
  expect(product.state).toBe(ProductState.inTrade);
  jest.advanceTimersByTime(minute);
  expect(product.state).toBe(ProductState.sold);
  expect(walletOf(world, user).balance).toBe(before + 1 - feeOf(1));
});

test('a withdrawn product arrives in the chosen inventory', () => {
  const world = new World();
  const { accounts } = world.userByPhone(demoPhone);
  const product = [...productsOf(world).values()].find(({ state }) => state === ProductState.inStock)!;
  withdrawProduct(world, product, accounts[1]!);
  expect(accounts[1]!.inventory.has(product.asset)).toBe(false);
  // Covers the 30 seconds that a withdrawal takes; until then the item is in no inventory.
  jest.advanceTimersByTime(minute);
  expect(accounts[1]!.inventory.has(product.asset)).toBe(true);
});

test('what is supplied to another user’s purchase request is an order of theirs, which the line in their fund opens', async () => {
  const world = new World();
  const [buyer, user] = [demoPhone, '13800138005'].map((phone) => world.userByPhone(phone)) as [User, User];
  // One that is paid later would take nothing from the fund, and so leave no line there.
  const request = requestsBy(buyer, world).find(({ paused, isPaidLater }) => !paused && !isPaidLater)!;
  // The lower end of the wanted range still counts as within it.
  const { asset } = addProduct(world, user, { type: request.type, wear: request.type.wear?.[0] }, { coolDown: 0 });
  const sent = { PurchaseId: request.id, GoodsIds: [asset.stockId], UnitPrice: yuan(request.price), IsYunResult: true };
  const visit = { world, user, language: '1', headers: {}, origin: '' };
  const answer = await dispatch('main', 'POST', 'Purchase/PurchaseSupply', sent, visit);
  expect(answer!.StatusData.ResultData).toMatchObject({ SuccessCount: 1 });
  // supplyProduct plans the end of the trade for the current moment, and only goOn then adds the
  // order to ordersOf.
  jest.advanceTimersByTime(1);
  const { order } = walletOf(world, buyer).movements.at(-1)!;
  expect(ordersOf(world).get(order!.num)).toMatchObject({ state: OrderState.completed, buyer, price: request.price });
  expect(asset.account).toBe(request.receiver);
});
