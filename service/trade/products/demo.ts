/*
 * Stocks the demo user with products and keeps trade going. Each product is added in stock, and
 * some are then moved on by moveProduct, whose plans later finish the withdrawals, pre-sales and
 * the trade. Price, receiver and buyer must be set before a move that leads to their use.
 */
import { ProductState } from '@/trade/furnace/products/records';
import { every } from '@service/core/later';
import { demoPhone, type ItemType } from '@service/world';
import { day, hour, minute } from '@service/world/time';
import { gradeOf, isMaterial, priceOf } from '../formulas/formulas';
import { addProduct, demo, letTradersBuyProducts, moveProduct } from './products';
import { requestsOf } from '../purchaseRequests';
import { payIn } from '../wallets';

/** How often a trader buys something from each user with an open app. */
const BUYING = 45_000;

/** What the first user's cloud replaces have brought by now. */
demo.begin = (world, state) => {
  const { random } = state;
  const user = world.userByPhone(demoPhone);
  const outcomes = world.types.filter(
    (type) =>
      type.game === '730' && type.wear && type.quality.key === 'normal' && gradeOf(type) > 1 && isMaterial(type, world),
  );
  // Some are what others look for.
  const wanted = outcomes.filter((type) =>
    requestsOf(world)
      .get(type)
      ?.some(({ buyer, wear, phase, fade }) => buyer !== user && !wear && !phase && !fade),
  );
  const make = (type: ItemType, coolDown: number, isFurnace = false) => {
    const product = addProduct(world, user, { type }, { coolDown, isFurnace }, state);
    product.madeAt -= random.whole(10, 9000) * minute;
    return product;
  };
  /** What it is sold for, or was. */
  const price = (type: ItemType) => Math.round(priceOf(type, world) * random.between(0.95, 1.1));

  // Every third is tradable at once, and of a type that somebody takes in any condition, if there
  // is one; the other 18 cool down for four hours to a week. Numbers 1, 5, 9 and so on to 25 count
  // as furnace results.
  for (let at = 0; at < 27; at++)
    make(
      random.pick(at % 3 === 0 && wanted.length ? wanted : outcomes),
      at % 3 === 0 ? 0 : random.whole(4, 7 * 24) * hour,
      at % 4 === 1,
    );
  // They leave when their cool-down ends.
  for (let at = 0; at < 3; at++) {
    const product = make(random.pick(outcomes), (at + 1) * day);
    product.receiver = user.accounts[0];
    product.orderNum = random.digits(18);
    // Ends after one, two or three days, not after the 30 seconds of withdrawProduct; goOn then
    // hands the item to the receiver.
    moveProduct(world, product, ProductState.withdrawing, product.asset.tradableAt);
  }
  for (const left of [6 * minute, 2 * day, 5 * day]) {
    const product = make(random.pick(outcomes), left);
    // Stays within the limit of letTradersBuyProducts, 1.2 times priceOf: at 1000 fen it is at
    // most 1100, against 1200.
    product.price = price(product.asset.type);
    moveProduct(world, product, ProductState.preSale, product.asset.tradableAt);
  }
  for (const [status, count] of [
    [ProductState.onSale, 4],
    [ProductState.inTrade, 1],
    [ProductState.sold, 5],
    [ProductState.withdrawn, 4],
  ] as const)
    for (let at = 0; at < count; at++) {
      const product = make(random.pick(outcomes), 0, at === 1);
      product.price = price(product.asset.type);
      product.orderNum = random.digits(18);
      product.buyer = random.pick(world.traders);
      product.receiver = user.accounts[at % 2];
      moveProduct(world, product, status, status === ProductState.inTrade ? Date.now() + 3 * minute : Infinity);
      // Has to follow moveProduct, which sets this to now. The five sold ones get 1, 8, 15, 22 and
      // 29 hours.
      product.since -= (at * 7 + 1) * hour;
    }
  // goOn settles this trade after three minutes, so the buyer's money has to be paid in here.
  for (const product of state.products.values())
    if (product.state === ProductState.inTrade) payIn(world, product, product.buyer!, product.price!);
  every(BUYING, () => letTradersBuyProducts(world));
};
