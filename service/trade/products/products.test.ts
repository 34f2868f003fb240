import { ProductState } from '@/trade/furnace/products/records';
import { demoPhone, World } from '@service/world';
import { day, minute } from '@service/world/time';
import { feeOf } from '../orders/delivery';
import { isTradable, letTradersBuyProducts, offerProduct, productsOf, withdrawProduct } from './products';
import { walletOf } from '../wallets';
import '@service/areas';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a product in pre-sale goes on sale after its cool-down, is bought, and pays', () => {
  const world = new World();
  const user = world.userByPhone(demoPhone);
  const own = () => [...productsOf(world).values()];
  const product = own().find((one) => one.state === ProductState.inStock && !isTradable(one))!;
  for (const { id, state } of own()) if (state !== ProductState.inStock) productsOf(world).delete(id);
  offerProduct(world, product, 1000, '');
  jest.advanceTimersByTime(8 * day);
  expect(productsOf(world).get(product.id)!.state).toBe(ProductState.onSale);

  product.price = 1;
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
  jest.advanceTimersByTime(minute);
  expect(accounts[1]!.inventory.has(product.asset)).toBe(true);
});
