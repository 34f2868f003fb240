import { act, renderHook } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { ToastUtil } from '@/core/ToastUtil';
import { useOffer } from './useOffer';
import { signIn } from '@/testing/signIn';

jest.mock('./offer', () => ({
  checkSteamLogin: async () => undefined,
  acceptOffer: async () => ({ needsConfirmation: true }),
}));

test('an offer that was accepted isn’t followed by a failure when its partner’s profile doesn’t come', async () => {
  const service = testService();
  const { id } = service.world.userByPhone(demoPhone);
  signIn(id, { USERINFO: { UserId: id, IsTokenConfirmShow: true } as never });
  service.before('CounterOfferApplication/GetUserSteamInfo', () => reply(null));
  const says = jest.spyOn(ToastUtil, 'showText');
  const { result } = renderHook(() => useOffer({ reload: jest.fn(), isToConfirm: () => true }));
  await act(async () => {
    await result.current.accept({ orderId: '1', isSeller: true });
    await new Promise((resolve) => setTimeout(resolve, 300));
  });
  expect(service.count('CounterOfferApplication/GetUserSteamInfo')).toBe(1);
  expect(says).not.toHaveBeenCalled();
});
