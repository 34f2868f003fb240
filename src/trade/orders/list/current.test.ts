import { OrderState, type OrderStateRecord, type OrderTimes } from '@/core/api/orders';
import { isInTab, isWaiting, newsOf } from './current';

test.each([
  [OrderState.unpaid, ['-1', '7']],
  [OrderState.completed, ['-1', '6']],
  [OrderState.cancelled, ['-1', '3']],
  [OrderState.toAccept, ['-1', '8']],
  [OrderState.settling, ['-1', '8']],
])('an order in state %i stands in the tabs %j', (state, tabs) => {
  expect(['-1', '7', '8', '6', '3'].filter((tab) => isInTab(state, tab)).sort()).toEqual(tabs.sort());
});

test.each([
  [1, OrderState.toSend, true],
  [1, OrderState.toAccept, false],
  [2, OrderState.toSend, false],
  [2, OrderState.toAccept, true],
  [2, OrderState.preSale, true],
])('with the sender %i, state %i is asked for again: %s', (SendOfferRole, State, isAsked) => {
  expect(isWaiting({ SendOfferRole, State })).toBe(isAsked);
});

test('an order’s news are its latest state and times, without what is empty', () => {
  const state = { OrderNum: 'A', OrderState: 2, DetailOrderState: 8, CurrentReasons: null, IsPayFinal: false };
  const states = [state] as unknown as OrderStateRecord[];
  const news = { State: 2, DetailsState: 8, IsPayeddeposit: false };
  expect(newsOf('A', undefined, [])).toBeUndefined();
  expect(newsOf('B', states, [])).toBeUndefined();
  expect(newsOf('A', states, undefined)).toEqual(news);
  expect(newsOf('7', [{ ...state, OrderNum: 7 }] as unknown as OrderStateRecord[], [])).toEqual(news);
  expect(newsOf('A', states, [{ OrderId: 'A', ExceptionTime: 0 } as OrderTimes])).toEqual({
    ...news,
    ExceptionTime: 0,
  });
});
