import { demoPhone, type Asset, type User, type World } from '../world';
import { rollAsset } from '../world/assets';
import { randomFrom } from '../world/random';
import { day } from '../world/time';

/** An item that its owner has let. Money in fen, moments in milliseconds. */
export interface RentOrder {
  num: string;
  asset: Asset;
  owner: User;
  renter: User;
  /** A day's rent. */
  price: number;
  deposit: number;
  days: number;
  since: number;
  endsAt: number;
  /** Steam protects the trade that brought it to its renter. */
  isProtected: boolean;
  /** The renter has let it again. */
  isSublet: boolean;
}

/** The first user's leases: those that are offered for transfer, one that is protected, one that is sublet, and one that is neither. */
function demoRents(world: World): Map<string, RentOrder> {
  const random = randomFrom(`${world.seed} rent orders`);
  const owner = world.userByPhone(demoPhone);
  const orders = new Map<string, RentOrder>();
  const add = (order: Omit<RentOrder, 'num' | 'owner' | 'isProtected' | 'isSublet'>, more: Partial<RentOrder> = {}) => {
    const num = random.digits(18);
    orders.set(num, { ...order, num, owner, isProtected: false, isSublet: false, ...more });
  };
  for (const { inventory } of owner.accounts)
    for (const asset of inventory) {
      const { lease, deposit = 0 } = asset.rent ?? {};
      if (!lease) continue;
      const { renter, dayPrice: price, days, endsAt } = lease;
      add({ asset, renter, price, deposit, days, since: endsAt - days * day, endsAt });
    }
  const types = world.types.filter(({ rentable, price }) => rentable && price > 20_000 && price < 300_000).slice(0, 30);
  for (const more of [{ isProtected: true }, { isSublet: true }, {}]) {
    const type = random.pick(types);
    // It is with its renter, and in none of the owner's inventories.
    const asset = rollAsset(type, owner.accounts[0]!, random, world.extras);
    world.assets.set(asset.id, asset);
    const days = random.pick([22, 30, 45]);
    const since = world.start - (more.isProtected ? 2 : 9) * day;
    add(
      {
        asset,
        renter: random.pick(world.traders),
        price: Math.round(type.price * 0.0016),
        deposit: type.price,
        days,
        since,
        endsAt: since + days * day,
      },
      more,
    );
  }
  return orders;
}

/** By order number. */
export const rentOrdersOf = (world: World): Map<string, RentOrder> => world.part('rent orders', () => demoRents(world));

/** The running lease of an item. */
export const rentOrderOf = (asset: Asset, world: World): RentOrder | undefined =>
  [...rentOrdersOf(world).values()].find((order) => order.asset === asset && order.endsAt > Date.now());
