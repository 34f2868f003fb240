import { demoPhone, type World } from '../world';
import { demoAccount } from '../world/demoAccounts';
import { hour, minute } from '../world/time';
import { AS_FURNACE, tradeUpCloud, type CloudReplace, type cloudStateOf } from './cloudReplaces';
import { openAsTrader, supplyAsTrader } from './cloudReplacesTraders';
import { fillSlot } from './furnaces';

demoAccount(demoPhone, [
  `云列表为空，配方「${AS_FURNACE}」放入后以合炉方式运行`,
  `has an empty cloud list; the formula “${AS_FURNACE}” runs as a furnace there`,
]);

/** Cloud replaces of traders: finished ones, some in which the first user has a part, and open ones. */
export function demoCloudReplaces(world: World, state: ReturnType<typeof cloudStateOf>): void {
  const { random } = state;
  const own = world.userByPhone(demoPhone);
  const open = (count: number, mine = 0): CloudReplace => {
    const cloud = openAsTrader(world, random, state);
    const { furnace } = cloud;
    for (const slot of furnace.slots.slice(0, mine)) fillSlot(furnace, slot, own, slot.material, world);
    for (let at = mine; at < count; at++) supplyAsTrader(cloud, world, random);
    cloud.startedAt -= 30 * minute;
    cloud.endsAt -= random.whole(1, 25) * minute;
    return cloud;
  };
  // The newest comes last.
  for (let at = 34; at > 0; at--) {
    const cloud = open(10, at % 4 === 0 ? 2 : 0);
    tradeUpCloud(world, cloud);
    cloud.result!.at -= at * hour * 1.5 + random.whole(1, 50) * minute;
    // The first user has still to look at the latest.
    if (at > 8) cloud.seenBy.add(own.id);
  }
  for (let at = 0; at < 8; at++) open(random.whole(0, 7), at < 2 ? 1 : 0);
}
