import { demoPhone, World, type User } from '.';

/** Everything but the moments, which follow the start. */
const outline = (user: User) => [
  user.id,
  user.name,
  user.accounts.map(({ steamId, hidden, inventory }) => [
    steamId,
    hidden,
    [...inventory].map(({ id, type, wear, sale, rent }) => [id, type.hashName, wear, sale?.num, rent?.num]),
  ]),
];

test('a restarted world is the same, and knows whom its tokens name', () => {
  const before = new World();
  const guest = before.userByPhone('13900139000');
  const after = new World();
  expect([...after.listings.keys()]).toEqual([...before.listings.keys()]);
  expect(outline(after.userByPhone(demoPhone))).toEqual(outline(before.userByPhone(demoPhone)));
  // somebody else comes first this time
  after.userByPhone('13700137000');
  expect(outline(after.signedIn(guest.id)!)).toEqual(outline(guest));
  expect(after.signedIn('12345678901234')).toBeUndefined();
});
