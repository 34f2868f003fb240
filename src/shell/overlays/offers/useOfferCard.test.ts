import { act, renderHook } from '@testing-library/react-native';
import { AppState, type AppStateStatus } from 'react-native';
import { emit, listen, type NeedSendOfferNotice } from '@/core/events';
import { Router } from '@/core/navigation/router';
import { useOfferCard } from './useOfferCard';

const pushed = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
const bought: NeedSendOfferNotice = { kind: 'needBuyerSend', orderIds: ['O1', 'O2'], tradeKind: 1, payer: undefined };

beforeEach(() => {
  jest.clearAllMocks();
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

const notice = (more: Partial<NeedSendOfferNotice> = {}) => {
  const paid = { ...bought, ...more };
  act(() => emit('needSendOfferNoti', paid));
  return paid;
};
const result = (of: NeedSendOfferNotice, unsent: string[]) => act(() => emit('offerResult', { notice: of, unsent }));
const wait = (time: number) => act(() => jest.advanceTimersByTime(time));

test('what became of the offers shows when it is known, and not before “being sent” was seen', () => {
  const { result: hook } = renderHook(useOfferCard);
  const state = () => hook.current.card?.state;
  result(notice(), []);
  expect(state()).toBe('sending');
  wait(3000);
  expect(state()).toBe('sent');
  wait(5000);
  expect(state()).toBeUndefined();

  const paid = notice();
  wait(4000);
  expect(state()).toBe('sending');
  result(paid, ['O2']);
  // Long enough for whoever reads the payment's dialog first.
  wait(15_000);
  expect(hook.current.card).toMatchObject({ state: 'failed', unsent: ['O2'] });
});

test.each<[when: string, meanwhile: () => unknown]>([
  ['after the card has gone', () => wait(61_000)],
  ['during the next purchase', () => notice({ orderIds: ['O3'] })],
])('offers that weren’t sent show, also when that is known %s', (_when, meanwhile) => {
  const { result: hook } = renderHook(useOfferCard);
  const paid = notice();
  meanwhile();
  result(paid, ['O1', 'O2']);
  wait(4000);
  expect(hook.current.card).toEqual({ notice: paid, state: 'failed', unsent: ['O1', 'O2'] });
});

test('a later purchase doesn’t cover offers that weren’t sent', () => {
  const { result: hook } = renderHook(useOfferCard);
  const first = notice();
  result(first, ['O1']);
  wait(3000);
  const second = notice({ orderIds: ['O3'] });
  result(second, ['O3']);
  wait(3000);
  expect(hook.current.card).toMatchObject({ notice: first, state: 'failed' });
  act(() => hook.current.open());
  expect(hook.current.card).toMatchObject({ notice: second, state: 'failed' });
  wait(20_000);
  expect(hook.current.card).toBeUndefined();
});

test('whoever is in another app meanwhile sees the end when they are back', () => {
  const { result: hook } = renderHook(useOfferCard);
  const paid = notice();
  const before = AppState.currentState;
  let comeBack = (_state: AppStateStatus) => undefined as void;
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_name, listener) => {
    comeBack = listener;
    return { remove: () => undefined };
  });
  AppState.currentState = 'background';
  wait(4000);
  result(paid, ['O1']);
  wait(90_000);
  AppState.currentState = before;
  act(() => comeBack('active'));
  expect(hook.current.card?.state).toBe('failed');
});

test('what the sellers send has one card', () => {
  const { result: hook } = renderHook(useOfferCard);
  notice({ kind: 'needSellerSend' });
  expect(hook.current.card?.state).toBe('sending');
  wait(3000);
  expect(hook.current.card).toBeUndefined();
});

test('another purchase flies into the card, and its time begins anew', () => {
  const { result: hook } = renderHook(useOfferCard);
  notice({ kind: 'needSellerSend', goodsImg: 'first' });
  expect(hook.current.flying).toBeUndefined();
  wait(2500);
  notice({ kind: 'needSellerSend', goodsImg: 'second' });
  expect(hook.current.flying).toBe('second');
  wait(1000);
  expect(hook.current).toMatchObject({ flying: undefined, card: { state: 'sending' } });
});

test.each<[Partial<NeedSendOfferNotice>, string, object]>([
  [{}, '/OrderBuyDetail', { orderId: 'O1', roleType: 0, orderType: 1 }],
  [{ tradeKind: 4 }, '/OrderCounterOfferDetail', { orderId: 'O1', roleType: 0, orderType: 4 }],
  [{ tradeKind: 5 }, '/OrderRentDetail', { orderId: 'O1', roleType: 1, orderType: 5 }],
  [{ tradeKind: 5, isBatch: true }, '/OrderBuyListController', { roleType: 0, index: 0 }],
])('a tapped card %j closes the cash desk and opens %s', (more, name, params) => {
  const closed = jest.fn();
  const unlisten = listen('dismissCashDesk', closed);
  const { result: hook } = renderHook(useOfferCard);
  notice(more);
  act(() => hook.current.open());
  expect(closed).toHaveBeenCalled();
  expect(hook.current.card).toBeUndefined();
  expect(pushed).not.toHaveBeenCalled();
  wait(600);
  expect(pushed.mock.calls).toEqual([[name, params]]);
  unlisten();
});

test.each([
  ['several items', 1, 1],
  ['materials for a trade-up', 10, 1],
  ['several rents', 5, 5],
])('of %s, the card opens the order whose offer wasn’t sent', (_what, tradeKind, orderType) => {
  const { result: hook } = renderHook(useOfferCard);
  result(notice({ tradeKind }), ['O2']);
  wait(3000);
  act(() => hook.current.open());
  wait(600);
  expect(pushed.mock.calls).toEqual([[expect.any(String), expect.objectContaining({ orderId: 'O2', orderType })]]);
});
