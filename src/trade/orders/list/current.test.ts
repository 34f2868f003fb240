import { OrderState, type OrderRecord } from '@/core/api/orders';
import { isInTab, isWaiting, withLatest } from './current';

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

test('a row takes over what is known of its state, and keeps its times when they are not', () => {
  const row = { OrderNo: 'A', State: 1, DetailsState: 1, ExceptionTime: 60 } as OrderRecord;
  const state = { OrderState: 2, DetailOrderState: 8, CurrentReasons: null, Responsible: 0, IsPayFinal: true };
  expect(withLatest(row, undefined, [])).toBe(row);
  expect(withLatest(row, [{ ...state, OrderNum: 'B' }], [])).toBe(row);
  expect(withLatest(row, [{ ...state, OrderNum: 'A' }], undefined)).toMatchObject({
    State: 2,
    DetailsState: 8,
    IsPayeddeposit: true,
    ExceptionTime: 60,
  });
});
