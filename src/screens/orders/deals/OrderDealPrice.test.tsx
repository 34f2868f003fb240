import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { makeToken } from '@service/core/tokens';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { stored } from '@/core/store';
import { ToastUtil } from '@/core/ToastUtil';
import { renderScreen } from '@/testing/renderScreen';
import { getWaitingOffers, resolveOffers } from '../api';
import OrderDealPrice from './OrderDealPrice';

jest.mock('@/trade/orders/offer', () => ({ checkSteamLogin: async () => undefined }));

test('offers that went out at once aren’t followed by a failure when a partner’s profile doesn’t come', async () => {
  const service = testService();
  const { id } = service.world.userByPhone(demoPhone);
  stored.change({ TokenKey: makeToken('access', id), USERINFO: { UserId: id, IsTokenConfirmShow: true } as never });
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
  await waitFor(() => expect(all).not.toBeBusy());
  expect(says).not.toHaveBeenCalled();
});
