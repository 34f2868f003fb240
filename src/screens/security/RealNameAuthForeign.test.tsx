import { act, fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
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
  expect(service.count(certifyForeigner.path)).toBe(1);
  expect(navigate).not.toHaveBeenCalled();
});
