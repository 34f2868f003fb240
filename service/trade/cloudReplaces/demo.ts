import { FurnaceState } from '@/trade/furnace/records';
import { every } from '@service/core/later';
import { demoPhone } from '@service/world';
import { hour, minute } from '@service/world/time';
import { demo, drawResult, limitSupply, type CloudReplace } from './cloudReplaces';
import { actForCloudTraders, openAsTrader, supplyAsTrader } from './traders';
import { fillSlot, moveFurnace } from '../furnaces/furnaces';

/** Cloud replaces of traders: finished ones, some in which the first user has a part, and open ones. */
demo.begin = (world, state) => {
  const { random } = state;
  const own = world.userByPhone(demoPhone);
  const open = (count: number, mine = 0, isSuited = false): CloudReplace => {
    const cloud = openAsTrader(world, isSuited, random, state);
    const { furnace } = cloud;
    for (const slot of furnace.slots.slice(0, mine)) fillSlot(furnace, slot, own, slot.material, world);
    for (let at = mine; at < count; at++) supplyAsTrader(cloud, world, random);
    cloud.startedAt -= 30 * minute;
    cloud.endsAt -= random.whole(1, 25) * minute;
    limitSupply(world, cloud);
    return cloud;
  };
  // The newest comes last.
  for (let at = 34; at > 0; at--) {
    const cloud = open(10, at % 4 === 0 ? 2 : 0);
    moveFurnace(cloud.furnace, FurnaceState.completed, world);
    cloud.result = drawResult(world, cloud);
    cloud.result.at -= at * 1.5 * hour + random.whole(1, 50) * minute;
    // The first user has still to look at the latest.
    if (at > 8) cloud.seenBy.add(own.id);
  }
  for (let at = 0; at < 8; at++) open(random.whole(0, 7), at < 2 ? 1 : 0, at > 4);
  every(4_000, () => actForCloudTraders(world));
};
