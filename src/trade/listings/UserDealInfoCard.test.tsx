import { act, screen, waitFor } from '@testing-library/react-native';
import { createRef } from 'react';
import { reply, testService } from '@service/testService';
import { stored } from '@/core/store';
import { t } from '@/core/i18n/texts';
import type { UserInfo } from '@/core/api/user';
import { renderScreen } from '@/testing/renderScreen';
import { roughly, UserDealInfoCard, type DealInfoHandle } from './UserDealInfoCard';
import { signIn } from '@/testing/signIn';

test.each([
  [0, '0'],
  [0.5, '约1'],
  [1234.5, '约1235'],
  [9999.6, '约10000'],
  [10_000, '约1万'],
  [14_999, '约1万'],
  [15_000, '约2万'],
])('%s yuan are told as %s', (yuan, text) => {
  stored.set('LanguageAutoKey', false);
  expect(roughly(yuan, t)).toBe(text);
});

test('the record shows to those who show their own, until they have looked too often', async () => {
  const service = testService();
  const { world } = service;
  const me = [...world.users.values()].at(-1)!;
  const { num, seller } = [...world.listings.values()].find(
    (listing) => listing.seller.record.open && listing.state === 'live',
  )!;
  const card = createRef<DealInfoHandle>();
  const look = () => act(async () => card.current?.showModal(num, 100, 100));
  signIn(me.id, { LanguageAutoKey: false, USERINFO: { UserId: me.id, IsTradeMsgInfo: false } as UserInfo });
  renderScreen(<UserDealInfoCard ref={card} />);
  await look();
  expect(screen.getByText(/在偏好设置中开启/)).toBeTruthy();

  act(() => card.current?.hideModal());
  stored.set('USERINFO', { UserId: me.id, IsTradeMsgInfo: true } as UserInfo);
  service.before('Customer/GetUserTradeMsgInfo', () => reply(null));
  await look();
  await screen.findByText(t('refused'));
  expect(screen.queryByText(/在偏好设置中开启/)).toBeNull();

  service.before('Customer/GetUserTradeMsgInfo', () => reply({ TradeSteamCount: 1 }));
  await look();
  await screen.findByText('交易对象 1 个');
  expect(screen.getByText('0')).toBeTruthy();
  expect(screen.getAllByText('0 个')).toHaveLength(2);
  act(() => card.current?.hideModal());

  service.before('Customer/GetUserTradeMsgInfo', undefined);
  await look();
  await screen.findByText(String(seller.record.saved));
  for (let times = 0; times < 10; times++) {
    act(() => card.current?.hideModal());
    await look();
  }
  await waitFor(() => expect(screen.getByText('看太快了，过五分钟再看吧')).toBeTruthy());
  expect(screen.queryByText(String(seller.record.saved))).toBeNull();
});
