import { screen } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { renderScreen } from '@/testing/renderScreen';
import PenaltyPage from './PenaltyPage';
import { signIn } from '@/testing/signIn';

const service = testService();

test.each([false, null])(
  'whoever owes nothing any more can leave, also when the server says so by %s',
  async (owes) => {
    const user = service.world.userByPhone(demoPhone);
    signIn(user.id, { LanguageAutoKey: false });
    service.before('IntegrityPay/ExistIntegrityRevokeRecord', () => reply(owes));
    renderScreen(<PenaltyPage />, { name: '/PenaltyPage' });
    await screen.findByText(/已完成/);
  },
);
