import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { acceptOrderOffer, getTradePartner } from '@/core/api/tradeOffers';
import { pause } from '@/core/helpers/pause';
import { t } from '@/core/i18n/texts';
import { ToastUtil } from '@/core/ToastUtil';
import { renderScreen } from '@/testing/renderScreen';
import { getWaitingOffers, OfferStep, resolveOffers } from '../api';
import OrderDealPrice from './OrderDealPrice';
import { signIn } from '@/testing/signIn';

jest.mock('@/trade/orders/offer', () => ({
  ...jest.requireActual<object>('@/trade/orders/offer'),
  checkSteamLogin: async () => undefined,
}));

test('whoever asks who an offer goes to is shown nobody else, however late the profiles come', async () => {
  const service = testService();
  const { id } = service.world.userByPhone(demoPhone);
  signIn(id, { USERINFO: { UserId: id, IsTokenConfirmShow: true } as never });
  const orders = ['1', '2'];
  service.before(getWaitingOffers.path, () => {
    const State = service.count(resolveOffers.path) ? OfferStep.toConfirm : OfferStep.toSend;
    return reply(orders.map((OrderNum) => ({ OrderNum, State, GoodsName: 'AK-47' })));
  });
  service.before(resolveOffers.path, () =>
    reply({ sendOfferResults: orders.map((OrderNum) => ({ OrderNum, NeedMobileConfirmation: true })) }),
  );
  const arrivals = new Map<string, () => void>();
  service.before(getTradePartner.path, async ({ sent }) => {
    const { orderId } = sent as { orderId: string };
    await new Promise<void>((arrive) => arrivals.set(orderId, arrive));
    return reply({ SteamName: `partner ${orderId}`, SteamHead: '', Level: 1 });
  });
  renderScreen(<OrderDealPrice />);
  fireEvent.press(await screen.findByRole('button', { name: t('ob_one_key_deal_price') }));
  await waitFor(() => expect(arrivals.has('1')).toBe(true));
  const buttons = await screen.findAllByRole('button', { name: t('os_token_confirmation') });
  await waitFor(() => expect(buttons[1]).toBeEnabled());
  fireEvent.press(buttons[1]!);
  await waitFor(() => expect(arrivals.has('2')).toBe(true));
  arrivals.get('1')!();
  await act(() => pause(50));
  arrivals.get('2')!();
  expect(await screen.findByText('partner 2')).toBeOnTheScreen();
  expect(screen.queryByText('partner 1')).toBeNull();
});

test('offers that went out at once aren’t followed by a failure when a partner’s profile doesn’t come', async () => {
  const service = testService();
  const { id } = service.world.userByPhone(demoPhone);
  signIn(id, { USERINFO: { UserId: id, IsTokenConfirmShow: true } as never });
  service.before(getWaitingOffers.path, () => reply([{ OrderNum: '1', State: 1, GoodsName: 'AK-47' }]));
  service.before(resolveOffers.path, () =>
    reply({ sendOfferResults: [{ OrderNum: '1', NeedMobileConfirmation: true }] }),
  );
  service.before('CounterOfferApplication/GetUserSteamInfo', () => reply(null, 500, '繁忙'));
  const says = jest.spyOn(ToastUtil, 'showText');
  renderScreen(<OrderDealPrice />);
  const all = await screen.findByRole('button', { name: t('ob_one_key_deal_price') });
  fireEvent.press(all);
  await waitFor(() => expect(service.count('CounterOfferApplication/GetUserSteamInfo')).toBe(1));
  // Who sells isn't known here.
  expect(service.seen.at(-1)?.sent).toEqual({ orderId: '1' });
  await waitFor(() => expect(all).not.toBeBusy());
  expect(says).not.toHaveBeenCalled();
});

test('a sale is accepted as a sale, also where the server leaves out its type’s 0', async () => {
  const service = testService();
  signIn(service.world.userByPhone(demoPhone).id);
  service.before(getWaitingOffers.path, () =>
    reply([{ OrderNum: '1', State: OfferStep.toAccept, GoodsName: 'AK-47' }]),
  );
  service.before(acceptOrderOffer.path, () => reply({}));
  renderScreen(<OrderDealPrice />);
  fireEvent.press(await screen.findByRole('button', { name: t('os_receive_offer') }));
  await waitFor(() => expect(service.count(acceptOrderOffer.path)).toBe(1));
});
