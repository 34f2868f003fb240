import { applyResults, openOffers } from './resolved';
import type { OneClickOfferItem } from '../api';

const rows = [1, 2, 3, 1].map((State, at) => ({ OrderNum: '1234'[at], State })) as OneClickOfferItem[];

test('only offers to be sent or accepted are dealt with at once', () => {
  expect(openOffers(rows)).toEqual(['1', '2', '4']);
});

test('both result lists count, and what the server does not name stays open', () => {
  const { rows: after, toConfirm } = applyResults(rows, [
    { OrderNum: 2 as never, NeedMobileConfirmation: false, NeedEmailConfirmation: false },
    { OrderNum: '1', NeedMobileConfirmation: true, NeedEmailConfirmation: false },
  ]);
  expect(after.map(({ State }) => State)).toEqual([3, 4, 3, 1]);
  expect(toConfirm).toEqual(['1']);
});
