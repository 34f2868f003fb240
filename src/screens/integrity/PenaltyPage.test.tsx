import { screen } from '@testing-library/react-native';
import { makeToken } from '@service/core/tokens';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { stored } from '@/core/store';
import { renderScreen } from '@/testing/renderScreen';
import PenaltyPage from './PenaltyPage';

const service = testService();

test.each([false, null])(
  'whoever owes nothing any more can leave, also when the server says so by %s',
  async (owes) => {
    const user = service.world.userByPhone(demoPhone);
    stored.change({ LanguageAutoKey: false, TokenKey: makeToken('access', user.id) });
    service.before('IntegrityPay/ExistIntegrityRevokeRecord', () => reply(owes));
    renderScreen(<PenaltyPage />, { name: '/PenaltyPage' });
    await screen.findByText(/已完成/);
  },
);
