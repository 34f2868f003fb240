import { fireEvent, screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import ApplySelectIntegrity from './ApplySelectIntegrity';

test('a level can be chosen though the server leaves out the code 0 of the base level', async () => {
  const service = testService();
  signIn(service.world.userByPhone(demoPhone).id, { LanguageAutoKey: false });
  service.before('IntegrityPay/QueryIntegrityTypeInfo', () =>
    reply([
      { IntegrityTypeCinese: '基础认证' },
      { IntegrityPayType: 2, IntegrityTypeCinese: '提现认证', CanApply: true },
    ]),
  );
  const navigate = jest.spyOn(Router, 'navigate').mockImplementation();
  renderScreen(<ApplySelectIntegrity />, { name: '/ApplySelectIntegrity' });
  fireEvent.press(await screen.findByRole('radio', { name: '提现认证' }));
  fireEvent.press(screen.getByText('立即升级'));
  expect(navigate).toHaveBeenCalledWith('/ApplyIntegrityPassage', { level: 2 });
});
