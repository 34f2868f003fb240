import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { unsettledFirst } from '@service/trade/purchaseRequests';
import { demoPhone } from '@service/world';
import { followChanges, getUserInfo } from '@/core/account/loaders';
import { getUser } from '@/core/api/user';
import { t, type TextKey } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { latestReload, reload } from '@/core/net/reload';
import { renderScreen } from '@/testing/renderScreen';
import PreferenceSettings from './PreferenceSettings';
import { signIn } from '@/testing/signIn';

const service = testService();

test('a switch stays turned when an older record of the user arrives', async () => {
  const user = service.world.userByPhone(demoPhone);
  signIn(user.id);
  await getUserInfo();
  const stop = followChanges();
  renderScreen(<PreferenceSettings />);
  const toggle = (name: TextKey) => screen.getByRole('switch', { name: t(name) });
  const isOn = () => toggle('setting_allow_bargaining').props.accessibilityState.checked;
  const before = isOn();

  const old = reply(await callApi(getUser, { isSync: 1 }));
  let answer = () => {};
  // The first request is that of the switch itself.
  service.before('Customer/GetUserInfo', () =>
    service.before('Customer/GetUserInfo', () => new Promise((resolve) => (answer = () => resolve(old)))),
  );
  const asked = service.count('Customer/GetUserInfo');
  fireEvent.press(toggle('setting_trade_card'));
  await waitFor(() => expect(service.count('Customer/GetUserInfo')).toBe(asked + 2));
  service.before('Customer/GetUserInfo', undefined);
  fireEvent.press(toggle('setting_allow_bargaining'));
  await waitFor(() => expect(isOn()).toBe(!before));
  answer();
  await act(() => new Promise((resolve) => setTimeout(resolve, 100)));
  expect(isOn()).toBe(!before);
  stop();
});

const me = service.world.userByPhone(demoPhone);
const unsettled = () => unsettledFirst(service.world, me);

test.each<[TextKey, () => unknown]>([
  ['setting_allow_bargaining', () => (me.takesOffers = !me.takesOffers)],
  ['setting_unsettled_first', () => (unsettled().isOn = !unsettled().isOn)],
])('%s that another phone has turned already isn’t turned back', async (name, turnElsewhere) => {
  signIn(me.id);
  await getUserInfo();
  const stop = followChanges();
  renderScreen(<PreferenceSettings />);
  const toggle = () => screen.getByRole('switch', { name: t(name), disabled: false });
  const isOn = () => toggle().props.accessibilityState.checked as boolean;
  await waitFor(toggle);
  const before = isOn();
  turnElsewhere();
  fireEvent.press(toggle());
  await waitFor(() => expect(isOn()).toBe(!before));
  await act(getUserInfo);
  act(() => reload());
  await act(latestReload);
  expect(isOn()).toBe(!before);
  stop();
});

test('the page opens with what another phone has chosen', async () => {
  signIn(me.id);
  const { IsBuyerBargain } = await getUserInfo();
  me.takesOffers = !me.takesOffers;
  renderScreen(<PreferenceSettings />);
  const isOn = !IsBuyerBargain;
  await screen.findByRole('switch', { name: t('setting_allow_bargaining'), checked: isOn });
});
