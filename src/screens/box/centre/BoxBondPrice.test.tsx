import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { Router } from '@/core/navigation/router';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import BoxBondPrice from './BoxBondPrice';

const service = testService();

test('an owner whose deposit is used up can pay it anew, also where the server leaves out the 0', async () => {
  signIn(service.world.userByPhone(demoPhone).id);
  service.before('OpenBox/GetUserOpenBoxBondRemaining', () => reply({}));
  const opened = jest.spyOn(Router, 'navigate').mockImplementation(() => undefined);
  renderScreen(<BoxBondPrice />);
  fireEvent.press(await screen.findByRole('button', { name: t('text_pay_btn') }));
  await waitFor(() =>
    expect(opened).toHaveBeenCalledWith('/CashDeskView', expect.objectContaining({ money: '2000.00' })),
  );
});
