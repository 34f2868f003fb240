import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { Linking } from 'react-native';
import { decideAll } from '@service/outside/staff';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t, type TextKey } from '@/core/i18n/texts';
import { callApi } from '@/core/net/callApi';
import { latestReload } from '@/core/net/reload';
import { renderScreen } from '@/testing/renderScreen';
import { applyToJoin, RelatedSetType, setRelated, type ApiPowers } from './api';
import ApplyOpenSetting from './ApplyOpenSetting';
import { signIn } from '@/testing/signIn';

const service = testService();
const PROVIDERS = 'OpenPlatformApply/UserBindAuthorizationList';

beforeEach(() => signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false }));

test('who may trade for the user isn’t left out because it couldn’t be loaded', async () => {
  service.before(PROVIDERS, () => reply(null, 500, '系统维护中'));
  renderScreen(<ApplyOpenSetting />);
  const again = await screen.findByText(/重试/);
  service.before(PROVIDERS, () => reply([{ ID: '1', ServiceProviderHead: '', ServiceProviderName: '云端店铺助手' }]));
  fireEvent.press(again);
  await screen.findByText('云端店铺助手');
});

test('a power is on once there is a key, and selling is allowed on its page', async () => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined);
  const ways = { ifUnanswered: () => undefined };
  await callApi(applyToJoin, { DockingType: 1, DockingLanguage: 'Go' }, ways);
  decideAll(service.world);
  renderScreen(<ApplyOpenSetting />);
  const isOn = (name: TextKey) => screen.getByRole('switch', { name: t(name) }).props.accessibilityState.checked;
  const tap = async (name: TextKey) => fireEvent.press(await screen.findByRole('switch', { name: t(name) }));
  await tap('buy');
  fireEvent.press(await screen.findByText(t('cancel')));
  expect(isOn('buy')).toBe(false);

  await callApi(setRelated, { SetType: RelatedSetType.publicKey, SetValue: 'key' });
  await act(latestReload);
  await tap('buy');
  await waitFor(() => expect(isOn('buy')).toBe(true));
  await tap('open_api_sell');
  fireEvent.press(await screen.findByText(t('sale_go_setting')));
  await waitFor(() => expect(open).toHaveBeenCalledWith(expect.stringContaining('/play/open-api')));
  expect([isOn('buy'), isOn('open_api_sell')]).toEqual([true, false]);
});

test('an identity that may be a new one already isn’t reset once more', async () => {
  service.before('OpenPlatformApply/QueryApplyJoinStatus', () => reply({ OpenApiKey: 'id' }));
  service.before('OpenPlatformApply/UserRelatedSet', () => reply(null));
  renderScreen(<ApplyOpenSetting />);
  fireEvent.press(await screen.findByText('重置'));
  fireEvent.press(await screen.findByText('确定'));
  await screen.findByText(t('may_have_gone_through'));
  await waitFor(() => expect(screen.queryByText('重置身份ID')).toBeNull());
});

test('a power that was switched off on another phone isn’t sent as on again', async () => {
  service.seen.length = 0;
  const POWERS = 'OpenPlatformApply/UserOpenApiPowerSetNew';
  let state = { OpenApiKey: 'id', PublicKey: 'key', IsBuy: true, IsRent: true, IsSell: true };
  service.before('OpenPlatformApply/QueryApplyJoinStatus', () => reply(state));
  service.before(POWERS, ({ sent }) => reply((state = { ...state, ...(sent as ApiPowers) })));
  renderScreen(<ApplyOpenSetting />);
  const buying = await screen.findByRole('switch', { name: t('buy') });
  state = { ...state, IsSell: false };
  fireEvent.press(buying);
  await waitFor(() => expect(service.count(POWERS)).toBe(1));
  expect(service.seen.findLast(({ path }) => path === POWERS)?.sent).toMatchObject({
    IsBuy: false,
    IsRent: true,
    IsSell: false,
  });
});
