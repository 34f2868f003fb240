import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { copyText } from '@/platform/clipboard';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import CallbackAddress from './CallbackAddress';

jest.mock('@/platform/clipboard', () => ({ copyText: jest.fn(async () => true) }));

test('while a new key is being made, the old one can’t be copied any more', async () => {
  const service = testService();
  signIn(service.world.userByPhone(demoPhone).id);
  let CallbackPublicKey = 'old';
  let answer = () => undefined as void;
  service.before('OpenPlatformApply/QueryApplyJoinStatus', () => reply({ CallbackPublicKey }));
  service.before('OpenPlatformApply/UserRelatedSet', async () => {
    CallbackPublicKey = 'new';
    await new Promise<void>((resolve) => (answer = resolve));
    return reply({ CallbackPublicKey });
  });
  renderScreen(<CallbackAddress />);
  const copy = () => screen.getByRole('button', { name: t('open_api_copy_rsa') });
  fireEvent.press(await screen.findByRole('button', { name: t('open_api_remake_rsa') }));
  await waitFor(() => expect(service.count('OpenPlatformApply/UserRelatedSet')).toBe(1));
  fireEvent.press(copy());
  await act(async () => answer());
  await waitFor(() => expect(copy()).toBeEnabled());
  fireEvent.press(copy());
  await waitFor(() => expect(jest.mocked(copyText).mock.calls).toEqual([['new']]));
});

test('an address that was saved without a response counts as saved', async () => {
  const service = testService();
  signIn(service.world.userByPhone(demoPhone).id);
  let address = '';
  service.before('OpenPlatformApply/QueryApplyJoinStatus', () => reply({ CallbackAddress: address }));
  service.before('OpenPlatformApply/UserRelatedSet', ({ sent }) => {
    address = (sent as { SetValue: string }).SetValue;
    return reply(null);
  });
  renderScreen(<CallbackAddress />);
  const field = await screen.findByPlaceholderText(t('open_api_input_call_back_tip'));
  fireEvent.changeText(field, 'https://shop.example/new');
  fireEvent.press(screen.getByRole('button', { name: t('sure') }));
  await screen.findByText(t('spb_successful_operation'));
  expect(screen.getByDisplayValue('https://shop.example/new')).toBeTruthy();
});
