import { demoAccount, demoBelongings } from '@service/world/demoAccounts';
import { randomFrom } from '@service/world/random';
import { fillInventory } from '@service/world/stocking';

/** Has more items than can be selected at once, none of them in its cool-down. */
const collector = demoAccount('13800138007', ['库存里有上千件饰品', 'has a thousand items']);

demoBelongings.set(collector, (world, { accounts }) =>
  fillInventory(world, accounts[0]!, randomFrom(`${world.seed} collector`), 1000, 0),
);
