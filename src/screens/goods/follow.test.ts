import { reply, testService } from '@service/testService';
import { follow } from './follow';
import type { Goods } from './useGoods';

test('what isn’t among the favourites any more counts as unfollowed, also when there are none', async () => {
  const service = testService();
  service.before('Customer/GetFavoritePagesList', () => reply(null));
  await follow({ num: '1', game: '730' } as Goods, false);
  expect(service.seen.map(({ path }) => path)).toEqual(['Customer/GetFavoritePagesList']);
});
