import { useState } from 'react';
import { StackActions } from '@react-navigation/native';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { loginByPhone } from '@/core/api/login';
import { t } from '@/core/i18n/texts';
import { emit, listen } from '@/core/events';
import { completeLogin } from '@/core/login/completion';
import { getLoginOrigin } from '@/core/login/device';
import { navigationRef, Router } from '@/core/navigation/router';
import { useIsInFront } from '@/core/navigation/useIsInFront';
import { callApi } from '@/core/net/callApi';
import { reload } from '@/core/net/reload';
import { stored } from '@/core/store';
import { Coverable } from '@/testing/Coverable';
import { renderScreen } from '@/testing/renderScreen';
import { useBarNotice } from '@/trade/selection/useBar';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import SteamPriceDeal from './SteamPriceDeal';
import TokenBottomPriceSelectView from './TokenBottomPriceSelectView';

const service = testService();
const HANDLE = 'SteamApi/MultiHandleOffer';

// Searching by role takes seconds in a list of this length.
const button = RegExp(`^(${t('os_receive_offer')}|${t('sure_offer')})$`);
const buttons = () => screen.queryAllByText(button);

beforeEach(async () =>
  completeLogin(
    await callApi(loginByPhone, { PhoneNo: demoPhone, VerfyCode: '888888', ...(await getLoginOrigin()) }),
    true,
  ),
);

test('offers wait for an account, its authenticator known or not, and its login is renewed on Steam’s page', async () => {
  const { steamId } = service.world.userByPhone(demoPhone).accounts[0]!;
  stored.remove('STEAMTOKEN');
  const open = jest.spyOn(Router, 'push').mockImplementation(() => undefined);
  service.before('SteamApi/QueryAuthenticatorInfo', () => new Promise(() => undefined));
  renderScreen(<SteamPriceDeal />, { params: { steamID: steamId } });
  await screen.findAllByText(button);
  service.before('SteamApi/QueryOffers', () => reply({ HttpStatusCode: 200, ErrorCode: 15, Body: '' }));
  act(() => reload());
  fireEvent.press(await screen.findByText(t('login_now')));
  expect(open).toHaveBeenCalledWith('/BindSteamView', { steamId });
  open.mockRestore();
  for (const path of ['QueryAuthenticatorInfo', 'QueryOffers']) service.before(`SteamApi/${path}`, undefined);
});

test('who goes on tapping accepts no offer but the one that he has read', async () => {
  renderScreen(<SteamPriceDeal />);
  const tap = () => fireEvent.press(buttons()[0]!, { nativeEvent: { pageX: 300, pageY: 200 } });
  const before = (await screen.findAllByText(button)).length;
  let now = Date.now();
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => now);
  let load = (_: unknown) => {};
  service.before('SteamApi/QueryOffers', () => new Promise((resolve) => (load = resolve)));
  tap();
  await waitFor(() => expect(buttons()).toHaveLength(before - 1));
  // Impatient taps on the same place, where the next offer is now: while the list loads again, and afterwards.
  for (let taps = 0; taps < 4; taps++) {
    if (taps === 2) load(undefined);
    now += 200;
    tap();
    await act(() => new Promise((resolve) => setTimeout(resolve, 50)));
  }
  expect(service.count(HANDLE)).toBe(1);
  service.before('SteamApi/QueryOffers', undefined);
  now += 1200;
  tap();
  await waitFor(() => expect(service.count(HANDLE)).toBe(2));
  clock.mockRestore();
});

test('who selects an offer by two taps doesn’t accept it with the bar that has come up there', async () => {
  renderScreen(
    <>
      <SteamPriceDeal />
      <TokenBottomPriceSelectView isFocused />
    </>,
  );
  const at = { nativeEvent: { pageX: 300, pageY: 780 } };
  await screen.findAllByText(button);
  service.seen.length = 0;
  fireEvent.press(screen.getAllByText(RegExp(`^${t('os_exchange_offer')} - `))[0]!, at);
  fireEvent.press(await screen.findByText(t('agree_offers')), at);
  expect(service.count(HANDLE)).toBe(0);
  fireEvent.press(screen.getByText(t('agree_offers')), { nativeEvent: { pageX: 300, pageY: 700 } });
  await waitFor(() => expect(service.count(HANDLE)).toBe(1));
});

test('“select all” and “accept” mean the list in front, and none under it, though a browser suspends that', async () => {
  const Page = () => (
    <Coverable isCovered={!useIsInFront()}>
      <SteamPriceDeal />
    </Coverable>
  );
  renderScreen(<Page />);
  await screen.findAllByText(button);
  await act(async () => navigationRef.dispatch(StackActions.push('/Test')));
  await screen.findAllByText(button);
  service.seen.length = 0;
  act(() => emit('TokenPriceDealListNoti', 'sale_select_all'));
  act(() => emit('TokenPriceDealListNoti', 'put_on_shelves'));
  await waitFor(() => expect(buttons()).toHaveLength(0));
  expect(service.count(HANDLE)).toBe(1);
});

test('back from the tabs of another account, the bar shows what is selected here', async () => {
  const shown: unknown[] = [];
  const end = listen('TokenPriceNoti', ({ selectNum }) => void shown.push(selectNum));
  let selected = 3;
  const Bar = () => {
    const [selectNum] = useState(() => selected--);
    useBarNotice('TokenPriceNoti', { selectNum });
    return null;
  };
  const Page = () => (
    <Coverable isCovered={!useIsInFront()}>
      <Bar />
    </Coverable>
  );
  renderScreen(<Page />);
  await act(async () => navigationRef.dispatch(StackActions.push('/Test')));
  await act(async () => navigationRef.dispatch(StackActions.pop()));
  expect(shown).toEqual([3, 2, 3]);
  end();
});
