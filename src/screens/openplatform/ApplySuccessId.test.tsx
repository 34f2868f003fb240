import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { copyText } from '@/platform/clipboard';
import { renderScreen } from '@/testing/renderScreen';
import ApplySuccessId from './ApplySuccessId';
import { signIn } from '@/testing/signIn';

jest.mock('@/platform/clipboard', () => ({ copyText: jest.fn() }));

const service = testService();

beforeEach(() => {
  service.seen.length = 0;
  signIn(service.world.userByPhone(demoPhone).id);
  service.before('OpenPlatformApply/UserRelatedSet', () => reply({ AuditStatus: 2 }));
});

test('a generated private key that isn’t copied yet keeps the page open', async () => {
  const close = jest.spyOn(Router, 'close').mockImplementation(() => undefined);
  renderScreen(<ApplySuccessId />, { params: { publicKey: '' } });
  fireEvent.press(screen.getByText(t('api_create_buy_system')));
  fireEvent.press(await screen.findByText(t('sure')));
  const copy = await screen.findByText(t('api_cs8_copy'));
  await waitFor(() => expect(service.count('OpenPlatformApply/UserRelatedSet')).toBe(1));

  jest.mocked(copyText).mockResolvedValueOnce(false);
  fireEvent.press(copy);
  await screen.findByText(t('copy_failed'));
  const save = screen.getByRole('button', { name: t('sy_save') });
  await waitFor(() => expect(save).toBeEnabled());
  fireEvent.press(save);
  fireEvent.press(await screen.findByText(t('api_keys_stay')));
  expect(close).not.toHaveBeenCalled();

  jest.mocked(copyText).mockResolvedValueOnce(true);
  fireEvent.press(copy);
  await screen.findByText(t('api_cs8_copy_success'));
  await waitFor(() => expect(save).toBeEnabled());
  fireEvent.press(save);
  await waitFor(() => expect(close).toHaveBeenCalled());
});

test('a pair that arrives after its user has left replaces no key', async () => {
  const inFront = jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/ApplySuccessId');
  let answer = () => {};
  service.before('OpenPlatformApply/GenerateRsaSecretKey', () => new Promise<void>((resolve) => (answer = resolve)));
  renderScreen(<ApplySuccessId />, { name: '/ApplySuccessId', params: { publicKey: 'in use' } });
  const generate = screen.getByRole('button', { name: t('api_create_buy_system') });
  fireEvent.press(generate);
  fireEvent.press(await screen.findByText(t('sure')));
  await waitFor(() => expect(service.count('OpenPlatformApply/GenerateRsaSecretKey')).toBe(1));
  inFront.mockReturnValue('/ApplyOpenSetting');
  answer();
  await waitFor(() => expect(generate).toBeEnabled());
  expect(service.count('OpenPlatformApply/UserRelatedSet')).toBe(0);
  inFront.mockRestore();
});

test('while a pair is on its way, the old key can’t be saved and the page closed', async () => {
  service.before('OpenPlatformApply/GenerateRsaSecretKey', () => new Promise(() => {}));
  renderScreen(<ApplySuccessId />, { name: '/ApplySuccessId', params: { publicKey: 'in use' } });
  fireEvent.press(screen.getByRole('button', { name: t('api_create_buy_system') }));
  fireEvent.press(await screen.findByText(t('sure')));
  await waitFor(() => expect(service.count('OpenPlatformApply/GenerateRsaSecretKey')).toBe(1));
  fireEvent.press(screen.getByRole('button', { name: t('sy_save') }));
  expect(service.count('OpenPlatformApply/UserRelatedSet')).toBe(0);
});
