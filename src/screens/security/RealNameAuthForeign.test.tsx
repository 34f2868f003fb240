import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { AppState } from 'react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { getCertificate } from '@/core/api/verification';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import { tellOpener } from '@/trade/payment/usePaymentEnd';
import { certifyForeigner } from './api';
import RealNameAuthForeign from './RealNameAuthForeign';
import { signIn } from '@/testing/signIn';

const service = testService();

test('without a prepared payment, nobody pays: it would only recharge the wallet', async () => {
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  service.before(certifyForeigner.path, () => reply(null));
  const navigate = jest.spyOn(Router, 'navigate').mockReturnValue();
  renderScreen(<RealNameAuthForeign />);
  const press = async (name: string | RegExp) =>
    act(async () => fireEvent.press((await screen.findAllByRole('button', { name })).at(-1)!));
  await press(new RegExp(t('document_type')));
  await press(t('set_real_name_passport'));
  fireEvent.changeText(screen.getByLabelText(t('real_name')), 'Ann Lee');
  fireEvent.changeText(screen.getByLabelText(t('id_number')), 'X1234567');
  for (const field of ['country_region', 'birth_date'] as const) {
    await press(new RegExp(t(field)));
    await press(t('sure'));
  }
  await press(t('set_pay_auth'));
  await press(t('set_sure_pay'));
  await waitFor(() => expect(service.count(certifyForeigner.path)).toBe(1));
  expect(navigate).not.toHaveBeenCalled();
});

test.each([
  ['paid', true],
  ['unpaid', false],
] as const)('whoever returns minutes after the payment (%s) sees their certificate: %s', async (end, isSeen) => {
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  jest.useFakeTimers();
  const listeners: ((state: 'active') => void)[] = [];
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_event, listener) => {
    listeners.push(listener as never);
    return { remove: jest.fn() } as never;
  });
  jest.spyOn(Router, 'getCurrentKey').mockReturnValue('/Test');
  const push = jest.spyOn(Router, 'push').mockReset();
  service.before(getCertificate.path, () => reply({ IsCertificate: 0 }));
  renderScreen(<RealNameAuthForeign />);
  act(() => tellOpener('/Test', { end, response: undefined }));
  await act(() => jest.advanceTimersByTimeAsync(20_000));
  service.before(getCertificate.path, () => reply({ IsCertificate: 1 }));
  act(() => listeners.forEach((listener) => listener('active')));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(push.mock.calls.map(([name]) => name)).toEqual(isSeen ? ['/RealNameAuthResult'] : []);
  jest.useRealTimers();
});
