import { findListing } from './listings';
import type { Visit } from '@service/core/dispatch';
import { World, demoPhone } from '@service/world';

const world = new World();
const me = world.userByPhone(demoPhone);
const [first, second, third] = [...world.listings.values()].filter(
  ({ seller, trade }) => seller === me && trade === 'sale',
);
const seenBy = (user: Visit['user'], num: string) => findListing(num, ['sale'], { world, user } as Visit);

it('a listing that is ordered, off sale or repriced is there for its owner alone', () => {
  expect(seenBy(undefined, first!.num)).toBe(first);
  world.withdraw(first!, 'off');
  world.withdraw(second!, 'ordered');
  const repriced = world.change(third!, { price: 5000 });
  expect([first, second, third].map((listing) => seenBy(world.traders[0], listing!.num))).toEqual([
    undefined,
    undefined,
    undefined,
  ]);
  // The owner still finds the present listing by the old number.
  expect([first, second, third].map((listing) => seenBy(me, listing!.num)?.num)).toEqual([
    first!.num,
    second!.num,
    repriced.num,
  ]);
  expect(seenBy(undefined, repriced.num)).toBe(repriced);
});
