import type { ItemType, User, World } from '../world';
import { randomFrom } from '../world/random';

/** What a trader wants to buy: anybody who owns it can supply it. Money in fen. */
export interface PurchaseRequest {
  id: string;
  buyer: User;
  type: ItemType;
  price: number;
  /** How many are still wanted. */
  left: number;
}

/** The open requests by item type, the best price first. */
export const requestsOf = (world: World): Map<ItemType, PurchaseRequest[]> =>
  world.part('purchase requests', () => {
    const random = randomFrom(`${world.seed} purchase requests`);
    const all = new Map<ItemType, PurchaseRequest[]>();
    for (const type of world.types) {
      const requests = Array.from({ length: Math.round(random() * type.heat * 3.5) }, () => ({
        id: random.digits(12),
        buyer: random.pick(world.traders),
        type,
        price: Math.max(1, Math.floor(type.price * random.between(0.8, 0.96))),
        left: random.whole(1, 9),
      }));
      if (requests.length)
        all.set(
          type,
          requests.sort((one, other) => other.price - one.price),
        );
    }
    return all;
  });
