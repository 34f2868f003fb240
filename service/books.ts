import { OrderState } from '@/core/api/orders';
import { LeaseState } from '@/core/api/rentOrders';
import { ordersOf } from './trade/orders/orders';
import { rentOrdersOf } from './trade/leases/leases';
import { heldIn, walletOf } from './trade/wallets';
import type { World } from './world';

const { unpaid, completed, cancelled } = OrderState;
const { handOver, running, returning, overdue, arbitration } = LeaseState;

/** What has to be so at any moment: each item has one place and one holder at most, and no money is lost or made. */
export function checkBooks(world: World): void {
  const wrong: string[] = [];
  for (const { steamId, inventory } of world.accounts.values())
    for (const { id, account } of inventory)
      if (account.steamId !== steamId) wrong.push(`item ${id} lies in two inventories`);
  for (const item of world.assets.values()) {
    if (!item.heldBy && !item.account.inventory.has(item)) wrong.push(`item ${item.id} is nowhere`);
    else if (!item.heldBy && heldIn(world, item) && item.sale?.trade !== 'presale')
      wrong.push(`item ${item.id} keeps a bond, and isn’t on pre-sale`);
  }

  for (const user of world.users.values()) {
    const { balance, fund, advanced } = walletOf(world, user);
    if (![balance, fund, advanced].every((fen) => Number.isInteger(fen) && fen >= 0))
      wrong.push(`${user.name} has ${balance}, ${fund} and ${advanced} fen`);
  }
  // What isn't paid, and what is over, holds no money.
  for (const order of ordersOf(world).values())
    if (([unpaid, completed, cancelled] as OrderState[]).includes(order.state) && heldIn(world, order))
      wrong.push(`order ${order.num} keeps money`);
  for (const order of rentOrdersOf(world).values())
    if (
      !([handOver, running, returning, overdue, arbitration] as LeaseState[]).includes(order.state) &&
      heldIn(world, order)
    )
      wrong.push(`lease ${order.num} keeps money`);
  if (wrong.length) throw new Error(wrong.slice(0, 5).join('; '));
}
