import { act, renderHook, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import type { PushOrderCounts } from '@/core/api/orders';
import { emit } from '@/core/events';
import { stored } from '@/core/store';
import { TestScreen } from '@/testing/renderScreen';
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

test('the counts follow the numbers of pushes, and are loaded again without any', async () => {
  stored.change({ TokenKey: 'token' });
  service.before(path, () => reply(sent));
  const { result } = renderHook(useCounts, { wrapper: TestScreen });
  const stop = followCounts();
  await waitFor(() => expect(result.current.counts).toBeDefined());
  const now = () => {
    const counts = result.current.counts!;
    return {
      all: waitingInAll(counts),
      unread: unreadInAll(counts),
      bought: waiting.bought(counts),
      offersMade: waiting.offersMade(counts),
      offersGot: waiting.offersGot(counts),
    };
  };
  expect(now()).toEqual({ all: 22, unread: 60, bought: 3, offersMade: 2, offersGot: 4 });

  act(() => {
    emit('BuyOfferChangeNoti', { OfferCount: 9, NotPayOrderNumber: 0, ShouHuoOrderNumber: 1 });
    emit('CounterOfferChangeNoti', { UserType: 0, ShouHuoOrderNumber: 0, FaHuoOrderNumber: 8 });
    emit('CounterOfferChangeNoti', { UserType: 1, ShouHuoOrderNumber: 8, FaHuoOrderNumber: 1, ConfirmOrderNumber: 0 });
    emit('RefreshCustomServiceBadge', { total: 0 });
    emit('GroupMessageNoti', { SPBNumber: 1 });
    emit('PushMessageNoti', { SystemNumber: 0, TradeNumber: 1 });
  });
  await waitFor(() => expect(now()).toEqual({ all: 11, unread: 2, bought: 1, offersMade: 0, offersGot: 1 }));
  expect(service.count(path)).toBe(1);

  act(() => emit('BargainMessageNoti'));
  await waitFor(() => expect(now().all).toBe(22));
  stop();
});

test('a group that the server leaves out counts 0', () => {
  const counts = { ...sent, PushTeamMessageModel: null, ConsultUnreadMsgInfo: undefined } as never;
  expect([waitingInAll(counts), unreadInAll(counts)]).toEqual([18, 30]);
});
