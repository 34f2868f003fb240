import { statusOf } from '@service/trade/stock';
import { demoPhone, World } from '@service/world';
import { fits } from './inventory';

test('every item has a trade state by which its owner finds it, also in a package', () => {
  const world = new World();
  const items = [world.userByPhone(demoPhone), ...world.traders].flatMap(({ accounts }) =>
    accounts.flatMap(({ inventory }) => [...inventory]),
  );
  const lost = items.filter((asset) => ![1, 2, 3, 4, 5].some((AssetStatus) => fits(asset, { AssetStatus })));
  expect([...new Set(lost.map(statusOf))]).toEqual([]);
});
