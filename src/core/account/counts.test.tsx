import { act, renderHook, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import type { PushOrderCounts } from '@/core/api/orders';
import { emit } from '@/core/events';
import { stored } from '@/core/store';
import { TestScreen } from '@/testing/renderScreen';
import { reload } from '@/core/net/reload';
import { followCounts, unreadInAll, useCounts, waiting, waitingInAll } from './counts';

const path = 'User/GetPushOrderMessage';
const service = testService();
const sent: PushOrderCounts = {
  BuyOrderMessage: { NotPayOrderNumber: 1, ShouHuoOrderNumber: 2 },
  LeaseOrderMessage: { NotPayOrderNumber: 0, ShouHuoOrderNumber: 1 },
  CounterOfferOrderMessage: { ConfirmOrderNumber: 1, ShouHuoOrderNumber: 2, FaHuoOrderNumber: 3 },
  PurchaseOrderMessage: { ShouHuoOrderNumber: 1 },
  SellOrderMessage: { FaHuoOrderNumber: 1 },
  RentOrderMessage: { FaHuoOrderNumber: 1 },
  PushMessage: { SystemNumber: 10, TradeNumber: 20 },
  PushTeamMessageModel: { SPBNumber: 30 },
  ConsultUnreadMsgInfo: { Total: 4 },
  PushBargainingMessageModel: { NoReadCount: 5 },
};

test('the counts are loaded again after pushes of any kind, several at once', async () => {
  stored.change({ TokenKey: 'token' });
  let answer = sent;
  service.before(path, () => reply(answer));
  const { result } = renderHook(useCounts, { wrapper: TestScreen });
  const stop = followCounts();
  await waitFor(() => expect(result.current.counts).toBeDefined());
  const counts = () => result.current.counts!;
  expect([waitingInAll(counts()), unreadInAll(counts())]).toEqual([22, 60]);
  expect([waiting.bought(counts()), waiting.offersMade(counts()), waiting.offersGot(counts())]).toEqual([3, 2, 4]);

  for (const [push, unread] of [
    [() => emit('RefreshCustomServiceBadge', { total: 0 }), 50],
    [() => reload(), 40],
    [() => emit('readList', '3'), 30],
  ] as const) {
    const before = service.count(path);
    answer = { ...sent, PushMessage: { SystemNumber: unread - 50, TradeNumber: 20 } };
    act(() => {
      push();
      push();
    });
    await waitFor(() => expect(unreadInAll(counts())).toBe(unread));
    expect(service.count(path)).toBe(before + 1);
  }
  stop();
});

test('a group that the server leaves out counts 0', () => {
  const counts = { ...sent, PushTeamMessageModel: null, ConsultUnreadMsgInfo: undefined } as never;
  expect([waitingInAll(counts), unreadInAll(counts)]).toEqual([18, 30]);
});
