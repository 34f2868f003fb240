import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { userRecord } from '@service/areas/mine/user';
import { reply, testService } from '@service/testService';
import { demoPhone } from '@service/world';
import { t } from '@/core/i18n/texts';
import { renderScreen } from '@/testing/renderScreen';
import { signIn } from '@/testing/signIn';
import { getPurchaseState, switchPurchases } from './api';
import { AskBuyingView } from './AskBuyingView';

const service = testService();

test('buying is turned off and on again where the server leaves out “false”', async () => {
  const user = service.world.userByPhone(demoPhone);
  signIn(user.id, { LanguageAutoKey: false, USERINFO: userRecord(service.world, user) });
  let isOpen = true;
  service.before(getPurchaseState.path, () => reply(isOpen || null));
  service.before(switchPurchases.path, ({ sent }) => {
    isOpen = (sent as { IsOpen: string }).IsOpen === 'true';
    return reply(isOpen || null);
  });
  renderScreen(<AskBuyingView isShown onPublish={jest.fn()} />);
  for (const next of [false, true]) {
    fireEvent.press(await screen.findByRole('switch', { name: t('ask_state') }));
    await waitFor(() => expect(screen.getByRole('switch', { name: t('ask_state'), checked: next })).toBeEnabled());
    expect(isOpen).toBe(next);
  }
});
